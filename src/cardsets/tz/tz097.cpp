/*
 * Pays for the ability with an ally card from the hand, not one in play, and with durability, in
 * return for a random discard by the opponent.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Discard an ally. Your opponent discards a random card.
struct tz097 final : SpecificCard {
    void Init() override {
        Artifact("Disguise Kit",
                 {.cost = 5, .durability = 2, .rarity = Uncommon, .use = Rogue, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        Discard(FirstTarget());
        DiscardAtRandom(TheirSide());
        LoseDurability();
    }
};

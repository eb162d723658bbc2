/*
 * Queues an ally from hand and finishes the work when that ally enters play. The two steps are
 * linked by the summoned field, and durability is lost in the second, so a summon that never
 * arrives costs none.
 */
#include "cardmodel/SpecificCard.h"

// 1: Summon an ally from your hand without paying its cost. It has 1 attack and 1 health. Wave Modulator loses 1
// durability.
struct tz167 final : SpecificCard {
    Card summoned;

    void Init() override {
        Armor("Wave Modulator", {.cost = 3,
                                 .defense = 1,
                                 .durability = 4,
                                 .rarity = Rare,
                                 .use = Elemental,
                                 .abilityCost = 1,
                                 .abilityTargets = 1});
        parent->UsesResources = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        summoned = FirstTarget();
        GameModel::QueuePart2(summoned);
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!summoned || card != summoned) return;
        // Cleared once matched, so the same card entering play again later keeps its own stats.
        summoned = {};
        // Base and current values are set together, so the 1/1 becomes the ally's new base; the
        // updates follow once all of them are in place.
        card->BaseAttack = card->Attack = 1;
        card->BaseHealth = card->MaxHealth = card->CurHealth = 1;
        card->UpdateAttack();
        card->UpdateHealth();
        LoseDurability();
    }
};

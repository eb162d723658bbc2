/*
 * Trades an ally card in hand for a lasting bonus; the targets are picked one after the other,
 * first the discard, then the Homunculus.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Discard an ally. A friendly Homunculus gains +1 attack and +1 health.
struct kn071 final : SpecificCard {
    void Init() override {
        Artifact("Abomination Factory",
                 {.cost = 2, .durability = 3, .rarity = Common, .use = Mage, .abilityCost = 1, .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_FriendlyTypeAllies(Homunculus);
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        if (FirstTarget()) Discard(FirstTarget());
        // Without a second target the discard still happens and the durability is still spent.
        if (targets.Count() > 1) Gain(targets[1], 1, 1);
        ClearTargets();
        LoseDurability();
    }
};

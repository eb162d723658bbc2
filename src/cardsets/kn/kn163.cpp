#include "cardmodel/SpecificCard.h"

// 1D: A friendly ally gains +1 attack and +1 health. If it has 8 or more health then, draw a card.
struct kn163 final : SpecificCard {
    void Init() override {
        Armor("Gold-Laced Shield", {.cost = 4,
                                    .defense = 1,
                                    .durability = 3,
                                    .rarity = Common,
                                    .use = Neutral,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        Gain(ally, 1, 1);
        if (ally->CurHealth > 7) Draw();
        LoseDurability();
    }
};

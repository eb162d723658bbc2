/*
 * Armor whose ability trades one friendly ally for a bonus on another. GetAbilityTargets serves
 * both picks and tells them apart by whether targets is still empty.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Destroy a friendly Twilight Tribe ally. Another friendly ally gains +2 attack and +2 health.
struct kn165 final : SpecificCard {
    void Init() override {
        Armor("Ritualist's Headdress", {.cost = 2,
                                        .defense = 1,
                                        .durability = 3,
                                        .rarity = Uncommon,
                                        .use = Neutral,
                                        .abilityCost = 1,
                                        .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    // The sacrifice can't also take the bonus, so a lone Twilight Tribe ally isn't enough. Two
    // Twilight Tribe allies are.
    bool CanUseAbility() override { return MyAllies().Count() >= 2 && MyAllies(TwilightTribe).Count() >= 1; }
    CardList GetAbilityTargets() override {
        if (targets.IsEmpty()) return MyAllies(TwilightTribe);
        return Where(MyAllies(), [this](Card ally) { return ally != FirstTarget(); });
    }
    void OnUseAbility() override {
        // Both effects wait for both picks, so no ally is destroyed without another gaining.
        if (targets.Count() == 2) {
            Destroy(FirstTarget());
            Gain(targets[1], 2, 2);
        }
        ClearTargets();
        LoseDurability();
    }
};

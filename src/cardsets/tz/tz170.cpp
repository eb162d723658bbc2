#include "cardmodel/SpecificCard.h"

// 2VA: Up to 2 friendly allies gain shroud. At the start of your turn, all allies lose shroud.
struct tz170 final : SpecificCard {
    void Init() override {
        Armor("Arthyle's Cloak", {.cost = 5,
                                  .defense = 2,
                                  .durability = 4,
                                  .rarity = Uncommon,
                                  .use = Warrior | Priest | Elemental,
                                  .abilityCost = 2,
                                  .abilityTargets = 2});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Shroud;
    }
    CardList GetAbilityTargets() override { return GetTargets_DifferentFriendlyAllies(); }
    void OnUseAbility() override {
        for (Card ally : std::exchange(targets, {})) ally->SetKeywordAbility(Shroud);
    }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        for (Card ally : AllAllies()) ally->RemoveKeywordAbility(Shroud);
    }
};

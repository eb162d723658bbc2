#include "cardmodel/SpecificCard.h"

// 1VA: Until the start of your next turn, a friendly ally has ambush and stealth. Cloak of Obscurity loses 1
// durability.
struct om135 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Armor("Cloak of Obscurity", {.cost = 4,
                                     .defense = 1,
                                     .durability = 4,
                                     .rarity = Rare,
                                     .use = Hunter | Rogue,
                                     .abilityCost = 1,
                                     .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnTurnStart() override { usedOn = {}; }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        if (IsImmune(FirstTarget())) return;
        usedOn = FirstTarget();
        LoseDurability();
    }
    bool CheckHasStealth(Card check) override { return check == usedOn; }
    bool CheckHasAmbush(Card check) override { return check == usedOn; }
};

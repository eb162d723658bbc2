#include "cardmodel/SpecificCard.h"

// 0VA: Discard a card. Soulbound Armor becomes a Homunculus ally. Its attack is its durability, and its health is its
// defense.
struct kn178 final : SpecificCard {
    void Init() override {
        Armor("Soulbound Armor", {.cost = 6,
                                  .defense = 4,
                                  .durability = 4,
                                  .rarity = Rare,
                                  .use = Mage | Elemental,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    bool CanUseAbility() override { return parent->IsItem() && !GameModel::Hand().IsEmpty(); }
    void OnUseAbility() override {
        GameData& data = GameModel::Data();
        const bool usedShadowEnergy = std::exchange(data.UsedShadowEnergy, false);
        Discard(FirstTarget());
        data.UsedShadowEnergy = usedShadowEnergy;
        BecomeAlly(Homunculus, Electric, parent->Durability, parent->Defense);
    }
};

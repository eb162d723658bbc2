#include "cardmodel/SpecificCard.h"

// 1VA: A weapon or armor loses 2 durability.
struct om142 final : SpecificCard {
    void Init() override {
        Weapon("Staff of Disintegration", {.cost = 3,
                                           .attack = 1,
                                           .durability = 2,
                                           .rarity = Rare,
                                           .use = Mage,
                                           .abilityCost = 1,
                                           .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        CardList gear = GameModel::Items();
        gear.Add(GameModel::EnemyItems());
        return Where(gear, [](Card item) {
            return (item->IsWeapon() || item->IsArmor()) && item->CanBeTargetedBy(GameModel::GetHero(), false);
        });
    }
    void OnUseAbility() override { FirstTarget()->DecreaseDurability(false, true); }
};

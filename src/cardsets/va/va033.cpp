#include "cardmodel/SpecificCard.h"

// 2: Your weapon gains +1 durability.
struct va033 final : SpecificCard {
    void Init() override {
        Ally("Zoe Silversmith", {.cost = 3,
                                 .attack = 2,
                                 .health = 5,
                                 .rarity = Common,
                                 .use = Human,
                                 .abilityCost = 2,
                                 .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Items(),
                     [this](Card item) { return item->IsWeapon() && item->CanGainBonus && CanTarget(item); });
    }
    void OnUseAbility() override {
        FirstTarget()->Durability += 1;
        FirstTarget()->UpdateDurability(false);
    }
};

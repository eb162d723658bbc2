/*
 * Trades item durability for attack that builds up on the ally. The target filter decides which
 * items can pay, and the ability then charges the chosen item before raising the attack.
 */
#include "cardmodel/SpecificCard.h"

// 0VA: One of your items loses 1 durability. Barrenland Gremlin gains 1 attack.
struct tz031 final : SpecificCard {
    void Init() override {
        Ally("Barrenland Gremlin", {.cost = 1,
                                    .attack = 0,
                                    .health = 3,
                                    .sub = Homunculus,
                                    .rarity = Common,
                                    .use = Neutral,
                                    .attackType = Claw,
                                    .abilityCost = 0,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Items(),
                     [this](Card item) { return item->IsItem() && item->HasActualDurability() && CanTarget(item); });
    }
    void OnUseAbility() override {
        FirstTarget()->DecreaseDurability(false, false);
        // The gain goes to the base value, which starts at 0, so three uses bring it to 3.
        parent->GainBaseAttack(1);
    }
};

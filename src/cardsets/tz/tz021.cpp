#include "cardmodel/SpecificCard.h"

// 1: Destroy a friendly item, support or attachment, then deal 4 Fire damage to an enemy.
struct tz021 final : SpecificCard {
    void Init() override {
        Ally("Hellfire Besieger", {.cost = 5,
                                   .attack = 3,
                                   .health = 6,
                                   .sub = Ravager,
                                   .rarity = Rare,
                                   .use = Shadow,
                                   .attackType = Fire,
                                   .abilityCost = 1,
                                   .abilityTargets = 2});
    }
    CardList GetAbilityTargets() override {
        return targets.IsEmpty() ? GetTargets_AttachmentsAndItems(MySide()) : GetTargets_AllEnemies();
    }
    void OnUseAbility() override {
        const CardList chosen = targets;
        ClearTargets();
        if (chosen.IsEmpty()) return;
        const bool isDestroyed = GameModel::CheckCanItemBeDestroyed(chosen[0]);
        DealDamage(chosen[0], 99);
        if (chosen.Count() > 1 && isDestroyed) DealDamage(chosen[1], 4, Fire);
    }
};

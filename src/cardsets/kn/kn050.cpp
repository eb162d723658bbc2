#include "cardmodel/SpecificCard.h"

// 1: Discard an ally. Deal 3 damage to an enemy. If the discarded ally was Undead, ready one of your resources.
struct kn050 final : SpecificCard {
    void Init() override {
        Ally("Corpse Shifter", {.cost = 4,
                                .attack = 2,
                                .health = 6,
                                .sub = Undead,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .abilityCost = 1,
                                .abilityTargets = 2});
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_AllEnemies();
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        Card corpse = FirstTarget(), enemy = targets.Count() > 1 ? targets[1] : Card();
        ClearTargets();
        if (!corpse) return;
        const bool wasUndead = corpse->IsA(Undead);
        Discard(corpse);
        DealDamage(enemy, 3, AttackTypeEnum::None);
        if (wasUndead) GameModel::RenewResources(1);
    }
};

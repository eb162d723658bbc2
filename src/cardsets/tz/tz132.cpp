#include "cardmodel/SpecificCard.h"

// 1D: Exile an ally from a graveyard. If it was a Fire ally, deal 2 Fire damage to an enemy ally.
struct tz132 final : SpecificCard {
    void Init() override {
        Artifact("Tar-written Scroll",
                 {.cost = 2, .durability = 3, .rarity = Common, .use = Shadow, .abilityCost = 1, .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        if (targets.IsEmpty()) return InGraveyards([](Card card) { return card->IsAlly(); });
        CloseGraveyard();
        return targets[0]->AttackType == Fire ? GetTargets_EnemyAllies() : CardList();
    }
    void OnUseAbility() override {
        const CardList chosen = std::exchange(targets, {});
        if (chosen.Count() > 0) GameModel::ExileFromGraveyard(chosen[0]);
        if (chosen.Count() > 1) SpellDamage(chosen[1], 2, Fire);
        LoseDurability();
    }
};

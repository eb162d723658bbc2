#include "cardmodel/SpecificCard.h"

// 3VA: Heal your hero or a friendly ally for 3.
struct va008 final : SpecificCard {
    void Init() override {
        Hero("Zhanna Mist", {.health = 26, .use = Human | Priest, .abilityCost = 3, .abilityTargets = 1});
    }
    void StartTargeting() override {
        ClearTargets();
        MoveToCastPosition();
    }
    CardList GetAbilityTargets() override {
        CardList found;
        if (parent->IsDamaged()) found.Add(parent);
        found.Add(Where(GameModel::Allies(), [](Card ally) { return ally->IsDamaged(); }));
        return found;
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        DoNewEffect(healSwirl, target);
        Heal(target, 3);
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [](Card card) {
            const int healed = std::min(card->MaxHealth - card->CurHealth, 3);
            if (!card->IsHero()) return healed * card->Attack;
            return card->CurHealth < 15 ? 100 : healed * 3;
        });
    }
    float AI_ActionScore() override { return std::max(parent->MaxHealth - parent->CurHealth, 3) * 5 / 3.0f; }
};

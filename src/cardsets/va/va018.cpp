#include "cardmodel/SpecificCard.h"

// 3VA: Until the start of your next turn, your hero and friendly allies have stealth.
struct va018 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Moonstalker", {.health = 28, .use = Shadow | Vorrak, .abilityCost = 3}); }
    bool CanUseAbility() override { return !usedAbility; }
    void OnUseAbility() override { usedAbility = true; }
    bool CheckHasStealth(Card check) override { return usedAbility && IsMine(check) && !IsImmune(check); }
    void OnTurnStart() override { usedAbility = false; }
    float AI_ActionScore() override { return !usedAbility && GameModel::EnemyAllies().Count() > 1 ? 100 : -100; }
};

#include "cardmodel/SpecificCard.h"

// A friendly ally gains 2 attack. Another friendly ally gains 2 health.
struct tz130 final : SpecificCard {
    void Init() override { Ability("Arm and Reinforce", {.cost = 3, .rarity = Common, .use = Human, .targets = 2}); }
    bool DontShowTargetDone() override { return true; }
    CardList GetTargets() override { return GetTargets_DifferentFriendlyAllies(); }
    bool CanCast() override { return GetTargets().Count() >= 2; }
    void OnCast() override {
        const CardList chosen = targets;
        if (chosen.Count() > 0) chosen[0]->GainBaseAttack(2);
        if (chosen.Count() > 1) chosen[1]->GainHealth(2);
        MoveCastCardToGraveyard();
    }
};

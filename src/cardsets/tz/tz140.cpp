#include "cardmodel/SpecificCard.h"

// An enemy ally loses 2 attack. Another enemy ally loses 2 health.
struct tz140 final : SpecificCard {
    void Init() override {
        Ability("Hinder and Debilitate", {.cost = 3, .rarity = Common, .use = Shadow, .targets = 2});
    }
    bool DontShowTargetDone() override { return true; }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [this](Card ally) { return !targets.Contains(ally); });
    }
    bool CanCast() override { return GetTargets().Count() >= 2; }
    void OnCast() override {
        const CardList chosen = targets;
        if (chosen.Count() > 0) chosen[0]->GainBaseAttack(-2);
        if (chosen.Count() > 1) chosen[1]->GainHealth(-2);
        MoveCastCardToGraveyard();
    }
};

#include "cardmodel/SpecificCard.h"

// An enemy ally is set ablaze. Deal 2 Fire damage to it. This damage can't be reduced.
struct va083 final : SpecificCard {
    void Init() override { Ability("Flaming Arrow", {.cost = 3, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        DoNewEffect(FireCloud, FirstTarget());
        FirstTarget()->SetOnFire(MyHero());
        FirstTarget()->Damage(2, MyHero(), false, true, Fire);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 2); }
};

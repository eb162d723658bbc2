#include "cardmodel/SpecificCard.h"

// Deal 3 damage to an enemy ally, or 5 if your hero wears armor.
struct va069 final : SpecificCard {
    void Init() override { Ability("Shield Bash", {.cost = 3, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), MyArmor() ? 5 : 3);
        DoNewEffect(bloodImpact, FirstTarget());
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 3); }
};

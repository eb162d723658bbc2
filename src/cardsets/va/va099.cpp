/*
 * Deals 3 Arcane damage to one chosen enemy. The AI chooses its target for the same 3, so the two
 * numbers must change together.
 */
#include "cardmodel/SpecificCard.h"

// Deal 3 Arcane damage to an enemy.
struct va099 final : SpecificCard {
    void Init() override { Ability("Smite", {.cost = 3, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(oldSmitePriest, FirstTarget());
        SpellDamage(FirstTarget(), 3, Arcane);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 3); }
};

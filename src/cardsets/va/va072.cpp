#include "cardmodel/SpecificCard.h"

// An enemy ally is frozen for 3 turns. If it was already frozen, deal 5 Ice damage to it.
struct va072 final : SpecificCard {
    void Init() override { Ability("Freezing Grip", {.cost = 3, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        Card target = FirstTarget();
        const bool wasFrozen = target->IsFrozen();
        DoNewEffect(OldFreezeMage, target);
        target->Freeze(3);
        if (wasFrozen) SpellDamage(target, 5, Ice);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetToDisable(GetTargets()); }
};

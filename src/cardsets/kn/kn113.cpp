/*
 * Picks two targets in order, first the friendly killer and then its victim, with GetTargets
 * switching lists once the first is chosen.
 */
#include "cardmodel/SpecificCard.h"

// A friendly Vorrak ally that isn't frozen or disabled destroys an enemy ally that costs 4 or less.
struct kn113 final : SpecificCard {
    void Init() override { Ability("Death from Above", {.cost = 2, .rarity = Common, .use = Vorrak, .targets = 2}); }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return Prey();
        return Where(GetTargets_FriendlyTypeAllies(CardSubTypeEnum::Vorrak),
                     [](Card ally) { return !ally->IsDisabled() && !ally->IsFrozen(); });
    }
    // Before a choice is made GetTargets lists friendly allies only, so the victims need their own
    // check here.
    bool CanCast() override { return SpecificCard::CanCast() && !Prey().IsEmpty(); }
    bool DontShowTargetDone() override { return true; }
    void OnCast() override {
        BlockInput(1);
        DoNewEffect(bloodImpact, targets[1]);
        // The friendly ally, not the hero, is the source of this damage.
        targets[1]->Damage(99, FirstTarget());
        MoveCastCardToGraveyard();
    }

private:
    CardList Prey() const {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CastCost <= 4; });
    }
};

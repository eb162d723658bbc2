#include "cardmodel/SpecificCard.h"

// Exhaust a ready friendly ally. Destroy an enemy ally.
struct va101 final : SpecificCard {
    void Init() override { Ability("Assassination", {.cost = 3, .rarity = Common, .use = Rogue, .targets = 2}); }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) {
            return !ally->IsEffectivelyExhausted() && !ally->IsDisabled() && !ally->IsFrozen();
        });
    }
    bool CanCast() override { return !GetTargets_EnemyAllies().IsEmpty() && !GetTargets().IsEmpty(); }
    void OnCast() override {
        if (targets.Count() != 2) {
            TakeBack();
            return;
        }
        targets[0]->SetFullyExhausted(true);
        targets[1]->Damage(99, targets[0]);
        BlockInput(1);
        MoveCastCardToGraveyard();
    }

private:
    // The player ended the choice early.
    void TakeBack() {
        GameModel::AddHand(parent);
        ClearTargets();
        GameModel::RenewResources(GameModel::Data().Cost);
    }
};

#include "cardmodel/SpecificCard.h"

// Return an ally to its owner's hand. Its owner draws 2 cards.
struct kn137 final : SpecificCard {
    void Init() override { Ability("Road Less Traveled", {.cost = 3, .rarity = Uncommon, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        CardList allies = GameModel::Allies();
        allies.Add(GetTargets_EnemyAllies());
        return Where(allies, [this](Card ally) { return HasRoomInHand(ally->OriginalOwner); });
    }
    void OnCast() override {
        Card ally = FirstTarget();
        if (!GameModel::CheckHasSteadfast(ally)) {
            GameModel::ReturnAllyToHandFromPlay(ally, true);
            for (int i = 0; i < 2; ++i) GameModel::Draw(ally->OwnerSide);
        }
        MoveCastCardToGraveyard();
        BlockInput(1);
    }
    Card AI_PickBestTarget() override {
        Card best = Best(Movable(), [this](Card ally) {
            return ally->IsCanAttack != IsMine(ally) ? ally->Attack + ally->CurHealth : 0;
        });
        return best ? best : GetTargets().FirstOrNone();
    }
    float AI_ActionScore() override { return Movable().IsEmpty() ? -100 : 0; }

private:
    CardList Movable() {
        return Where(GetTargets(), [](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
};

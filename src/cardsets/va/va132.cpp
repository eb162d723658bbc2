/*
 * Sends an ally of either side back to hand, provided its owner has room.
 */
#include "cardmodel/SpecificCard.h"

// Return an ally to its owner's hand.
struct va132 final : SpecificCard {
    void Init() override { Ability("Retreat!", {.cost = 2, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        CardList allies = GetTargets_FriendlyAllies();
        allies.Add(GetTargets_EnemyAllies());
        // Room is checked for the original owner, who may not be the ally's present controller.
        return Where(allies, [this](Card ally) { return HasRoomInHand(ally->OriginalOwner); });
    }
    void OnCast() override {
        // A steadfast ally can be chosen but stays, and the spell is spent.
        if (!GameModel::CheckHasSteadfast(FirstTarget())) GameModel::ReturnAllyToHandFromPlay(FirstTarget(), true);
        MoveCastCardToGraveyard();
        BlockInput(1);
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [this](Card ally) {
            // Counts enemies that can attack and own allies that can't; the others are worth 0.
            const int worth = ally->IsCanAttack != IsMine(ally) ? ally->Attack + ally->CurHealth : 0;
            return GameModel::CheckHasSteadfast(ally) ? worth - 200 : worth;
        });
    }
    float AI_ActionScore() override {
        if (!CanCast() || GameModel::EnemyAllies().IsEmpty()) return -100;
        return GameModel::CheckHasSteadfast(AI_PickBestTarget()) ? -110 : 50;
    }
};

#include "cardmodel/SpecificCard.h"

// Choose one: a friendly ally joins the crew of your ship; an ally that you own returns from your opponent's side to
// your hand; exile an enemy crew member; return one of your crew members to your hand.
struct ki156 final : SpecificCard {
    void Init() override { Ability("Walk the Plank", {.cost = 0, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        CardList all = GetTargets_FriendlyAllies();
        all.Add(Where(GetTargets_EnemyAllies(),
                      [this](Card ally) { return ally->OriginalOwner == MySide() && HasRoomInHand(MySide()); }));
        if (!GameModel::IsHandFull(TheirSide())) all.Add(CrewOf(TheirSide()));
        all.Add(CrewOf(MySide()));
        return all;
    }
    void OnCast() override {
        if (Card sailor = FirstTarget()) Push(sailor);
        BlockInput(1);
        MoveCastCardToGraveyard();
    }

private:
    CardList CrewOf(OwnerSideEnum side) const {
        Card ship = GameModel::GetShipForSide(side);
        return ship ? Where(ship->Script().Crew(), [this](Card crew) { return CanTarget(crew); }) : CardList();
    }
    void Push(Card sailor) const {
        if (GameModel::AlliesContains(sailor)) {
            if (IsMine(sailor))
                JoinCrew(sailor);
            else if (!GameModel::CheckHasSteadfast(sailor) && HasRoomInHand(sailor->OriginalOwner))
                GameModel::ReturnAllyToHandFromPlay(sailor, true);
        } else if (Card ship = sailor->listedIn) {
            ship->RemoveAttachedCard(sailor, true);
            if (!IsMine(sailor)) return GameModel::Exile(sailor, true, false);
            sailor->ResetCard(false, MySide());
            GameModel::AddHand(sailor);
        }
    }
};

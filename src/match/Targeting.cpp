#include "match/GameModel.h"

namespace {

void FinishChoice() {
    GameData& data = GameModel::Data();
    if (MatchScreen* screen = GameModel::Game()) screen->RemoveTargetingLines(data.Attacker);
    data.CastedCard = Card();
    data.CastedFromButton = false;
    if (data.IsAttacking) {
        GameModel::OnTargeted(data.Attacker, data.Target);
        GameModel::Attack(data.Attacker, data.Target, true);
        data.IsAttacking = false;
    } else {
        GameModel::FinishCast();
    }
}

void AskForNextTarget() {
    const GameData& data = GameModel::Data();
    MatchScreen* screen = GameModel::Game();
    if (screen) screen->DeselectCard();
    GameModel::GameStateActivate(GameState::target);
    GameModel::HighlightCards(GameModel::GetTargetChoices());
    data.Attacker->HighlightCard(true);
    if (screen) screen->DrawHighlightedCards();
}

}  // namespace

void GameModel::SetTarget(Card card, bool recordMove) {
    Command([&] {
        ::GameData& data = Data();
        MatchScreen* screen = Game();
        if (screen) screen->HideCard();
        if (recordMove) Record().RecordMove(MatchRecord::MoveTypeEnum::target, card);
        if (card) {
            data.Target = card;
            data.Attacker->Script().SetTarget(card);
            if (screen) screen->AddTarget(data.Attacker, card);
            --data.TargetsNeeded;
            ++data.TargetsPicked;
        } else {
            data.TargetsNeeded = 0;
        }
        if (data.TargetsNeeded <= 0)
            FinishChoice();
        else
            AskForNextTarget();
    });
}

void GameModel::DoneTargeting() {
    Command([] {
        ::GameData& data = Data();
        Record().RecordMove(MatchRecord::MoveTypeEnum::cast);
        if (MatchScreen* screen = Game()) {
            screen->PlaySound("click");
            screen->RemoveTargetingLines(data.Attacker);
        }
        data.CastedCard = Card();
        FinishCast();
    });
}

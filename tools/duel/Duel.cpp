/*
 * Drives a match by tokens instead of a screen. A token is a letter for the kind of move followed
 * by a card's number, or by '-' for none; "M0" and "ET" stand apart. Play lets time pass until a
 * side must decide, asks that side's player for a token, records it and applies it. The static
 * functions work on whichever model is current, so a Scope has to be alive around them.
 */
#include "Duel.h"

#include <stdexcept>
#include <utility>

#include "cardmodel/SpecificCard.h"
#include "match/MoveSteps.h"

namespace {

// Stops players that go on moving without ever ending their turn: the 200th move is still played,
// the 201st throws.
constexpr int MOST_MOVES_A_TURN = 200;

Card CardOf(const std::string& token) { return GameModel::GetCardFromGuid(std::stoi(token.substr(1))); }

std::string Name(Card card) { return card->GetCardName() + " (" + std::to_string(card.Guid()) + ")"; }

}  // namespace

Duel::Duel(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first, OwnerSideEnum begins)
    : model(std::make_unique<GameModel>()) {
    record.mid = matchId;
    record.mpIsObserving = true;
    // The model keeps the address of this member, so a Duel has to stay where it was built.
    model->record = &record;
    GameModel::Scope scope(*model);
    MatchSetup::CreateCards(decks, first);
    GameModel::GameStateActivate(GameState::initializing);
    GameModel::SetCurSide(begins);
}

void Duel::Play(Player& player, Player& enemy, void (*beforeMove)(const std::string& token)) {
    GameModel::Scope current = Current();
    int turn = 0, moves = 0;
    while (!IsOver() && GameModel::TurnCounter() < MOST_TURNS) {
        if (!WaitsForMove()) {
            PassTime();
            continue;
        }
        // Stores the present turn and compares the one before with it, so the count starts again
        // with each new turn.
        if (std::exchange(turn, GameModel::TurnCounter()) != GameModel::TurnCounter()) moves = 0;
        if (++moves > MOST_MOVES_A_TURN) throw std::runtime_error("The turn does not end: " + record.mpHistory);
        std::string token = (GameModel::CurSide() == OwnerSideEnum::Player ? player : enemy).Next();
        if (beforeMove) beforeMove(token);
        // Recorded before it is applied, so if Apply throws, the history already ends with the
        // move that failed.
        record.mpHistory += token;
        Apply(token);
    }
}

bool Duel::WaitsForMove() {
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
        case GameState::sacrifice:
        case GameState::action:
        case GameState::target:
            return true;
        default:
            return false;
    }
}

bool Duel::IsAtRest() { return GameModel::CurGameState() != GameState::target && !GameModel::Data().queuedClickedCard; }

void Duel::PassTime() { GameModel::Update(1); }

void Duel::Apply(const std::string& token) {
    static GameController controller;
    // Tokens without a card number must not reach CardOf, where std::stoi would throw. "S-" gives
    // an empty card and so skips the sacrifice below; "S12" gives card 12.
    Card card = token[1] == '-' || token == "M0" || token == "ET" ? Card() : CardOf(token);
    switch (token[0]) {
        case 'M':
            controller.Mulligan(token == "M0" ? GameModel::GetHero() : Card());
            break;
        case 'S':
            card ? controller.SacrificeCard(card) : MoveSteps::SkipSacrifice();
            break;
        case 'C':
        case 'c':
            // Both branches of the conditional must be void, hence the cast of what Cast returns.
            card ? static_cast<void>(controller.Cast(card)) : MoveSteps::DoneTargeting();
            break;
        case 'A':
            controller.StartAttack(card);
            break;
        case 'T':
            card ? MoveSteps::SetTarget(card) : MoveSteps::CancelTargeting();
            break;
        case 'E':
            MoveSteps::EndTurn();
            break;
        default:
            throw std::invalid_argument("no such move: " + token);
    }
}

// The fixed tokens come first because they hold no number to look up. A letter that Apply would
// reject isn't refused here but read as a target.
std::string Duel::InWords(const std::string& token) {
    if (token == "M0") return "takes another hand";
    if (token == "M-") return "keeps the hand";
    if (token == "S-") return "sacrifices nothing";
    if (token == "C-") return "is done with targets";
    if (token == "T-") return "takes it back";
    if (token == "ET") return "ends the turn";
    Card card = CardOf(token);
    switch (token[0]) {
        case 'S':
            return "sacrifices " + Name(card);
        case 'C':
            // Depends on where the card is now: once a card has left the hand, the same token
            // would read "uses".
            return (GameModel::HandContains(card) ? "casts " : "uses ") + Name(card);
        case 'c':
            return "goes on with " + Name(card);
        case 'A':
            return "attacks with " + Name(card);
        default:
            return "on " + Name(card);
    }
}

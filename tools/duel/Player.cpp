/*
 * Makes players by name and plays the random one. Next picks a token by the phase of the match.
 * NextAct and NextTarget share givenUp: a card that ran out of targets is put there and isn't
 * chosen again until the turn counter changes.
 */
#include "Player.h"

#include "ComputerPlayer.h"
#include "cardmodel/SpecificCard.h"
#include "match/MoveSteps.h"

std::unique_ptr<Player> Player::Make(const std::string& name, Random& random) {
    if (name == "random") return std::make_unique<RandomPlayer>(random);
    if (std::optional<AIConfig> config = AIConfig::Get(name)) return std::make_unique<ComputerPlayer>(*config);
    throw std::invalid_argument("no player is called " + name);
}

std::string RandomPlayer::Next() {
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
            return GameModel::TurnCounter() == 1 && Chance(50) ? "M0" : "M-";
        case GameState::sacrifice: {
            const CardList& hand = GameModel::Hand();
            if (hand.IsEmpty() || Chance(15)) return "S-";
            return "S" + std::to_string(hand[Pick(hand.Count())].Guid());
        }
        case GameState::action:
            return NextAct();
        case GameState::target:
            return NextTarget();
        default:
            throw std::logic_error("No move can be made now");
    }
}

std::string RandomPlayer::NextAct() {
    const GameData& data = GameModel::Data();
    // A queued card is answered before anything is drawn at random.
    if (data.queuedClickedCard) return "c" + std::to_string(data.queuedClickedCard.Guid());
    if (GameModel::IsSimulating()) GameModel::HighlightCards();  // copies do it only when asked
    if (std::exchange(turn, GameModel::TurnCounter()) != GameModel::TurnCounter()) givenUp.Clear();
    CardList ready = SpecificCard::Where(data.HighlightedCards, [this](Card card) { return !givenUp.Contains(card); });
    if (ready.IsEmpty() || Chance(5)) return "ET";
    Card card = ready[Pick(ready.Count())];
    std::string guid = std::to_string(card.Guid());
    if (GameModel::HandContains(card)) return "C" + guid;
    // A weapon attacks through its hero: for a highlighted weapon the token is "A" with the hero's
    // guid. The hero itself is only clicked, with "C".
    const Card hero = GameModel::GetHero(), attacker = card == GameModel::GetWeapon(hero) ? hero : card;
    if (card != hero && GameModel::MayAttack(attacker) && (!card->CanUseAbility() || Chance(50)))
        return "A" + std::to_string(attacker.Guid());
    return "C" + guid;
}

std::string RandomPlayer::NextTarget() {
    const CardList targets = GameModel::GetTargetChoices();
    // Without this, NextAct could start the same card over and over in one turn.
    if (targets.IsEmpty()) givenUp.Add(GameModel::Data().Attacker);
    // The order sets the odds. With targets left and both ways out open, "T-" comes in 2% of
    // cases, "C-" in 20% of the remaining 98%, which is 19.6%, and a target in 78.4%.
    if (MoveSteps::MayCancel() && (targets.IsEmpty() || Chance(2))) return "T-";
    if (targets.IsEmpty() || (MoveSteps::MayBeDone() && Chance(20))) return "C-";
    return "T" + std::to_string(targets[Pick(targets.Count())].Guid());
}

/*
 * Runs a duel in frames, with the delays and input blocks of a match screen. Received tokens wait
 * at the end of the history until they are played: on the Player's turn by MoveByHand, on the
 * Enemy's by the replay controller. Frame drives both, together with the clock, the coroutines and
 * the model. PlayUntil and RunOutOfTime call it in a loop with a limit, so a match that hangs ends
 * the loop.
 */
#include "ShownClient.h"

#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"

namespace {

// Uneven, because no rule may depend on the frame in which something ends.
float SecondsOf(int frame) {
    // Five lengths in turn: frame 7 takes the third, 1/30 of a second.
    constexpr std::array SECONDS = {1 / 60.0f, 0.25f, 1 / 30.0f, 0.1f, 0.05f};
    return SECONDS[static_cast<std::size_t>(frame) % SECONDS.size()];
}
// Five frames last 0.45 seconds together, so this is about 1,800 seconds of match time.
constexpr int MOST_FRAMES = 20'000;  // for all the turns that it may be behind

// As long as on the match screen.
Routine Fight(MatchScreen* screen, MatchScreen::AttackShow attack) {
    screen->blockedInput = true;
    co_yield 0.1f;
    // The first value is targetStrikesFirst itself, the second its opposite. If it is true the
    // target strikes back first, otherwise the attacker strikes first.
    for (const bool isStrikeBack : {attack.targetStrikesFirst, !attack.targetStrikesFirst}) {
        // Asked again before each blow, since the first may have killed one of the two. The loop
        // then skips the blow with its waits, but cleanUp is still reached.
        if (!GameModel::StillInPlayAndAlive(attack.attacker) || !GameModel::StillInPlayAndAlive(attack.target) ||
            GameModel::Data().AbortCombat)
            continue;
        co_yield 0.5f;
        isStrikeBack ? attack.strikeBack() : attack.strike();
        co_yield 2.0f;
    }
    screen->blockedInput = false;
    attack.cleanUp();
}

}  // namespace

ShownClient::ShownClient(const std::array<MatchSetup::Deck, 2>& decks, int matchId, OwnerSideEnum first,
                         OwnerSideEnum begins)
    : duel(decks, matchId, first, begins) {
    // The model keeps this address, so the client must stay where it was constructed.
    duel.model->game = this;
}

// The flag blocks together with the countdown; Frame clears it when the countdown has run out.
void ShownClient::BlockInput(float seconds) {
    blockedInput = true;
    MatchScreen::BlockInput(seconds);
}

void ShownClient::CancelTargeting() {
    duel.record.RecordMove(MatchRecord::MoveTypeEnum::target);
    MoveSteps::CancelTargeting();
}

bool ShownClient::ShowAttack(const AttackShow& attack) {
    // Fight takes the attack by value, because it goes on for many frames after this reference is
    // gone.
    CoroutineManager::Start(Fight(this, attack));
    return true;
}

void ShownClient::ShowDeck(OwnerSideEnum side, Card) {
    const bool isPlayersTurn = GameModel::CurSide() == OwnerSideEnum::Player;
    if (isPlayersTurn && !IsBlocked()) openPile = GameModel::Deck(side);
}

// With what the screen offers: buttons, and the cards that can be seen. An open deck without a choice can be closed.
void ShownClient::MoveByHand() {
    if (GameModel::CurGameState() == GameState::target) {
        // This holds all waiting tokens, not just one. The number is read up to the first
        // character that isn't a digit, so "T12C5" gives 12.
        const std::string next = NextMoves();
        const CardList choices = GameModel::GetTargetChoices();
        if (next.starts_with("T-")) {
            if (!MoveSteps::MayCancel()) throw std::runtime_error("nothing takes the choice back");
        } else if (next.starts_with("C-")) {
            const bool canClose = !openPile.IsEmpty() && choices.IsEmpty();
            if (!canClose && !MoveSteps::MayBeDone()) throw std::runtime_error("nothing ends the choice");
        } else if (const Card target(std::stoi(next.substr(1))); !openPile.Contains(target)) {
            if (GameModel::DeckContains(target)) throw std::runtime_error("the deck to choose from is closed");
            // A target in a graveyard takes two frames. The token stays unplayed here, and the
            // next frame finds the card in openPile and applies it.
            if (GameModel::GraveyardContains(target)) {
                openPile = GameModel::Graveyard(target->OriginalOwner);
                return;  // the hand chooses in the next frame
            }
        }
    } else if (!openPile.IsEmpty()) {
        return openPile.Clear();  // it lies over the board
    }
    Duel::Apply(replay.GetNextCmd());
}

// Who has nothing to do looks through a graveyard and puts it away again.
void ShownClient::Look() {
    // While targets are chosen, the open pile may be the one to choose from, so it stays as it is.
    if (GameModel::CurGameState() == GameState::target) return;
    openPile = openPile.IsEmpty() ? CardList(GameModel::EnemyGraveyard()) : CardList();
}

bool ShownClient::IsBlocked() const {
    return blockedInput || blockedInputCountdown > 0 || GameModel::Data().DoingAttackAnimation ||
           GameModel::HasDelayedEffects();
}

bool ShownClient::IsQuiet() const {
    const GameModel& model = GameModel::Model();
    // A card that is dying, or an ally at 0 health, is still waiting to be cleared away, even if
    // nothing else is going on.
    for (int guid = 1; guid <= model.cards.Count(); ++guid)
        if (Card(guid)->isDying || (Card(guid)->IsAlly() && Card(guid)->CurHealth == 0)) return false;
    return NextMoves().empty() && !blockedInput && !replay.IsBusy() && CoroutineManager::Count() == 0;
}

bool ShownClient::PlayUntil(GameState::GameStateType phase) {
    for (int frame = 0; frame < MOST_FRAMES; ++frame) {
        // Checked before each frame, so a phase already reached costs none. A match that is over
        // needn't become quiet.
        if (GameModel::CurGameState() == phase && (IsQuiet() || Duel::IsOver())) return true;
        Frame(SecondsOf(frame));
    }
    return false;
}

std::string ShownClient::RunOutOfTime(int frames) {
    const std::size_t known = duel.record.mpHistory.size();
    for (int frame = 0; frame < MOST_FRAMES && (!NextMoves().empty() || frames > 0 || IsBlocked()); ++frame) {
        // The given frames count down only once everything received is played. A block can prolong
        // the loop beyond them.
        if (NextMoves().empty()) --frames;
        Frame(SecondsOf(frame));
    }
    if (!Duel::WaitsForMove() || GameModel::CurSide() != OwnerSideEnum::Player) return "";
    duel.record.mpIsObserving = false;
    GameModel::Timeout();
    duel.record.mpIsObserving = true;
    // Everything behind the old length was added by the timeout.
    return duel.record.mpHistory.substr(known);
}

// A player's hand moves as soon as the screen lets it.
bool ShownClient::IsTimeForNext() const {
    // Two characters are needed because "C-" ends a choice of targets while "C12" is an act. "M"
    // and "S" have phases of their own; the rest, such as "ET" or "A3", waits for the action
    // phase.
    const std::string next = NextMoves().substr(0, 2);
    if (next.empty()) return false;
    const bool isTarget = next[0] == 'T' || next == "C-";
    return GameModel::CurGameState() == (next[0] == 'M'   ? GameState::mulligan
                                         : next[0] == 'S' ? GameState::sacrifice
                                         : isTarget       ? GameState::target
                                                          : GameState::action);
}

void ShownClient::Frame(float seconds) {
    engine::Clock::BeginFrame(seconds);
    CoroutineManager::Update();
    const bool isPlayersTurn = GameModel::CurSide() == OwnerSideEnum::Player;
    if (isPlayersTurn && !IsBlocked()) IsTimeForNext() ? MoveByHand() : Look();
    // The subtraction runs only while a countdown is on, so the block is lifted once: 0.1 left and
    // a frame of 0.25 give -0.15. If targets are still needed, the match goes back to choosing
    // them, otherwise to the action phase.
    if (blockedInputCountdown > 0 && (blockedInputCountdown -= seconds) <= 0) {
        blockedInput = false;
        bool isChoosing = GameModel::CurGameState() == GameState::target && GameModel::Data().TargetsNeeded > 0;
        GameModel::GameStateActivate(isChoosing ? GameState::target : GameState::action, true);
    }
    GameModel::Update(seconds);
    // The block is asked for again, as the update just before may have started an attack or an
    // effect.
    if (GameModel::CurSide() == OwnerSideEnum::Enemy && !IsBlocked()) replay.Update(seconds);
    waitForInput = false;  // a shown card stands still at once
}

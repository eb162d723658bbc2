/*
 * Runs the match forward by one frame and answers whether anyone may act at the moment. OnFrame
 * serves the HUD, the network and the Escape key; Step then counts down the timers, updates the
 * rules, lets the controller of the side to move act, and starts queued draws. Much of it turns on
 * the input block: BlockInput sets a flag and a countdown, IsInputBlocked keeps the controllers
 * idle meanwhile, and EndInputBlock clears both and brings the highlights back. loadingScene is
 * tested again between these stages, so that nothing later in the frame touches a match that is
 * being left.
 */
#include "core/AudioManager.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "engine/ui/Pointer.h"
#include "match/ai/AIController.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "matchscreen/NetworkMatch.h"
#include "matchscreen/Popup.h"
#include "presentation/cards/CardText.h"
#include "session/Campaign.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "shell/TutorialManager.h"
#include "tween/sTween.h"

using namespace engine;
using Side = OwnerSideEnum;

static constexpr float LONGEST_UNREST = 3;  // longer than any number rises or card flies

void Gameplay::OnFrame(float seconds) {
    if (loadingScene || GameManager::IsChangingScene()) return;
    FollowLanguage();
    hud->UpdateGUI(*this);
    if (!loadingScene) network->Step(*this, seconds);
    if (loadingScene || exiting) return;
    // The exchange empties speech as it is read, so a text is shown once. Being a pointer to a
    // member, it takes the words from the match record now, not when ShowSpeech was called.
    if (speech && CanDrawOtherGUI())
        HeaderMenu::Instance().ShowMessageAvatar(GameManager::match.*std::exchange(speech, nullptr));
    // One press undoes one thing: a wait for a tap first, then the card looked at, then an open
    // browser. A browser that may not be closed doesn't swallow the key, which then goes to the
    // game menu.
    if (Input::Get().WasPressed(Key::Escape) && !Pointer::Get().WroteText() &&
        HeaderMenu::Instance().CanDrawOtherGUI()) {
        if (waitForInput)
            waitForInput = false;  // as a tap does
        else if (clickedCard)
            HideCard();
        else if (CardBrowser* open = CardBrowser::Open(); open && open->CanClose())
            hud->OnBrowserClose();
        else
            hud->OnButtonGameMenu();
    }
    Step(seconds);
}

void Gameplay::FollowLanguage() {
    // cardLanguage starts empty, so the first language to arrive refreshes the faces but leaves
    // the campaigns alone.
    const std::string now = cards::CardText::Language(), before = std::exchange(cardLanguage, now);
    if (now == before) return;
    if (!before.empty() && GameManager::match.qid != 0) GameManager::RenewCampaigns();
    for (const auto& object : objects)
        if (object && object->cardScript) object->UpdateFace();
}

void Gameplay::Step(float seconds) {
    sacrificePlace->SetActive(IsPlayersTurn() && GameModel::CurGameState() == GameState::sacrifice &&
                              !IsInputBlocked());
    // Lowered only while above zero, so EndInputBlock runs once, in the frame in which the time is
    // up. A block set through BlockInput(bool) has no countdown of its own and stays until another
    // call lifts it or a timed block runs out.
    if (blockedInputCountdown > 0 && (blockedInputCountdown -= seconds) <= 0) EndInputBlock();
    if (blockedPopupCountdown > 0 && (blockedPopupCountdown -= seconds) <= 0) {
        blockedPopupCountdown = 0;
        Popup::Hide();
    }
    GameModel::Update(seconds);
    if (loadingScene) return;
    const bool isPlayersTurn = GameModel::CurSide() == Side::Player;
    if (isPlayersTurn && GameModel::Allies().Count() == 1) ShowHelp("allies");

    if (!IsInputBlocked() && !waitForInput && !GameModel::Data().DoingAttackAnimation)
        controllers[size_t(GameModel::CurSide())]->Update(seconds);
    if (loadingScene) return;
    UpdateAIWatchdog();
    // What another player shows stands for a moment, or until a tap; what the player looks at waits for one.
    if (waitForInput && !IsPlayersTurn() &&
        (!clickedCard || (IsReadable(clickedCard) && (secondsToRead -= seconds) <= 0)))
        waitForInput = false;

    // A card that lost its way would keep the player from ending the turn.
    const bool isUnsettled = IsPlayersTurn() && !IsInputBlocked() && !clickedCard && !IsAnimationsDone();
    // Only an unbroken stretch counts; a single settled frame starts it again from zero.
    unsettledSeconds = isUnsettled ? unsettledSeconds + seconds : 0;
    if (unsettledSeconds > LONGEST_UNREST) {
        // Gives the repeated layout another 3 seconds to settle before the next attempt.
        unsettledSeconds = 0;
        UpdateHand(true);
    }

    report.PassTime(seconds, IsPlayersTurn());
    if (!IsPlayersTurn())
        playedTurnStart = false;
    else if (!playedTurnStart && GameModel::CurGameState() == GameState::sacrifice) {
        playedTurnStart = true;
        AudioManager::PlaySound("turnstart");
    }
    // The countdown restarts every 0.7 seconds even with empty queues, so a new draw waits about
    // that long at most. A round takes one card per side: three cards queued for one side leave in
    // three rounds, about 1.4 seconds from first to last.
    if ((drawQueueCountdown -= seconds) > 0) return;
    drawQueueCountdown = DRAW_DELAY;
    if (!drawQueue[0].empty() || !drawQueue[1].empty()) AudioManager::PlaySound("draw");
    for (const Side side : {Side::Player, Side::Enemy})
        if (!drawQueue[size_t(side)].empty()) ProcessDrawCard(side);
}

void Gameplay::EndInputBlock() {
    // Both must be cleared before DrawHighlightedCards, which returns at once while either is set.
    blockedInputCountdown = 0;
    blockedInput = false;
    const bool isTargeting = GameModel::CurGameState() == GameState::target && GameModel::Data().TargetsNeeded >= 1;
    GameModel::GameStateActivate(isTargeting ? GameState::target : GameState::action, true);
    DrawHighlightedCards();
}

void Gameplay::UpdateAIWatchdog() {
    // Null for an opponent that is no AIController; the watchdog then stays reset. The phase test
    // below relies on the order of the enum from draw to discard.
    auto* opponent = dynamic_cast<AIController*>(controllers[1].get());
    const GameState::GameStateType phase = GameModel::CurGameState();
    const bool isItsTurn = opponent && !TutorialManager::isPlayingTutorial && GameModel::CurSide() == Side::Enemy &&
                           CanDrawOtherGUI() && phase >= GameState::draw && phase <= GameState::discard &&
                           (!clickedCard || opponent->IsBusy());
    if (!isItsTurn) return aiWatchdog.Reset();
    const GameManager::Match& match = GameManager::match;
    opponent->Recover(aiWatchdog.Tick(Clock::UnscaledDeltaTime(), int(match.mpHistory.size()), match.mpTurnIndex, phase,
                                      GameModel::TurnCounter()));
}

bool Gameplay::IsPlayersTurn() const {
    return gameModel && GameModel::CurSide() == Side::Player && !GameManager::match.mpIsObserving;
}

// Until a card's effect has come to its end, no move may get in its way. The computer waits while the player reads;
// another player does not.
bool Gameplay::IsInputBlocked() const {
    const bool isReading = GameManager::match.mid == 0 && HeaderMenu::Instance().IsShowingMessage();
    return blockedInput || blockedInputCountdown > 0 || isReading || GameModel::HasDelayedEffects();
}

// A block can be lengthened but not shortened: with 2 seconds left, a call for 1 changes nothing
// and a call for 3 makes it 3. Zero is ignored too, as it would set the flag without a countdown
// to lift it. On the player's turn the highlights go out even if the block stays as it was.
void Gameplay::BlockInput(float seconds) {
    if (GameModel::IsSimulating()) return;
    if (GameModel::CurSide() == Side::Player)
        for (const Card card : CardList(GameModel::Data().HighlightedCards)) Highlight(card, false);
    if (blockedInputCountdown >= seconds) return;
    blockedInput = true;
    blockedInputCountdown = seconds;
}

// Unlike with BlockInput, the latest call wins, even if it is shorter.
void Gameplay::BlockPopups(float seconds) {
    Popup::Hide();
    blockedPopupCountdown = seconds;
}

// Step doesn't update the controllers during an input block, so a pause no longer than the rest of
// that block would add nothing.
void Gameplay::PauseControllers(float seconds) {
    if (GameModel::IsSimulating() || seconds <= blockedInputCountdown) return;
    for (auto& controller : controllers) controller->Pause(seconds);
}

bool Gameplay::IsMoving(Card card) {
    const CardObject* object = card ? ObjectOf(card) : nullptr;
    return object && sTween::IsMoving(&object->Owner());
}

// A card without an object counts as readable, since there is no flight to wait for; otherwise
// Step would go on waiting for a tap.
bool Gameplay::IsReadable(Card card) const {
    const CardObject* object = card ? ObjectOf(card) : nullptr;
    return card && (!object || (!sTween::IsMoving(&object->Owner()) && object->Get<CardComposite>()->IsReadable()));
}

// Cards in the hands and decks and among resources and locations are not asked, nor are those
// shown in a browser, so their movement doesn't hold the player up.
bool Gameplay::IsAnimationsDone() const {
    if (IsInputBlocked() || exiting) return false;
    const auto isAnimating = [this](Card card) {
        const CardObject* object = ObjectOf(card);
        return object && !CardBrowser::IsShown(card) && object->IsAnimating();
    };
    for (const Side side : {Side::Player, Side::Enemy}) {
        if (const Card hero = GameModel::GetHero(side); hero && isAnimating(hero)) return false;
        for (const CardList* zone :
             {static_cast<const CardList*>(&GameModel::Allies(side)),
              static_cast<const CardList*>(&GameModel::Items(side)), &GameModel::Graveyard(side)})
            for (const Card card : *zone)
                if (isAnimating(card)) return false;
    }
    return true;
}

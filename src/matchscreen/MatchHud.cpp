/*
 * Draws the match's interface from the model once a frame and collects the player's button
 * presses. UpdateGUI refreshes panels, turn and browser, then lets the controller of the side to
 * move call ShowButton, and at last hides the buttons that were not asked for. A press only sets a
 * flag, which the controller has to read in its pass, because HideButtons clears button1Pressed
 * and button2Pressed at the end. The menu's and the browser's handlers act at once instead.
 */
#include "matchscreen/MatchHud.h"

#include <algorithm>

#include "cardmodel/SpecificCard.h"
#include "core/base/Loc.h"
#include "engine/Input.h"
#include "engine/scenefile/SceneValue.h"
#include "match/GameModel.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/EndGame.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/NetworkMatch.h"
#include "matchscreen/Popup.h"
#include "matchscreen/TestMode.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Lobby.h"
#include "session/Match.h"
#include "shell/HeaderPanel.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

// Names a phase for the player; null for those that pass by themselves.
const char* PhaseTerm(GameState::GameStateType phase) {
    // Null also steers the callers: UpdateTurn hides the turn panel, and UpdateSides leaves titles
    // and highlighting as they are unless the match is over.
    switch (phase) {
        case GameState::draw:
            return "GAME_PHASE_DRAW";
        case GameState::mulligan:
            return "GAME_PHASE_MULLIGAN";
        case GameState::sacrifice:
            return "GAME_PHASE_SACRIFICE";
        case GameState::action:
            return "GAME_PHASE_ACTION";
        case GameState::target:
            return "GAME_PHASE_TARGET";
        case GameState::discard:
            return "GAME_PHASE_FINISHED";
        default:
            return nullptr;
    }
}

// One of several targets may have been the last there was.
bool MayChooseMore() {
    // With three cards highlighted and two of them selected the answer is yes, with all three no.
    // Without an attacker, or with nothing highlighted, it is no as well.
    const GameData& data = GameModel::Data();
    for (const Card card : data.HighlightedCards)
        if (data.Attacker && !data.Attacker->Script().SelectedTargetsContains(card)) return true;
    return false;
}

// What the player can do now; null while there is nothing to do.
const char* HintTerm(const Gameplay& game) {
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
            return "GAME_HINT_MULLIGAN";
        case GameState::sacrifice:
            return game.clickedCard ? "GAME_HINT_CARD" : "GAME_HINT_SACRIFICE";
        case GameState::action:
            if (GameModel::Data().DoingAttackAnimation || game.blockedInput) return nullptr;
            if (game.clickedCard) return "GAME_HINT_CARD";
            // Without a highlighted card there is nothing left to act with, so the hint turns to
            // ending the turn.
            return GameModel::Data().HighlightedCards.IsEmpty() ? "GAME_HINT_END" : "GAME_HINT_ACTION";
        case GameState::target:
            if (GameModel::Data().TargetsNeeded <= 0) return nullptr;  // what was chosen takes effect
            // A card that is looked at and is itself a possible target keeps the hint about
            // targets.
            if (game.clickedCard && !GameModel::Data().HighlightedCards.Contains(game.clickedCard))
                return "GAME_HINT_CARD";
            return MayChooseMore() ? "GAME_HINT_TARGET" : "GAME_HINT_DONE";
        default:
            return nullptr;
    }
}

std::string NameOf(Side side) {
    const std::string name = NetworkMatch::NameOf(side);
    const Card hero = GameModel::GetHero(side);
    // The hero's name stands in for a side without a name of its own; without a hero the result is
    // empty.
    return name.empty() && hero ? std::string(hero->CardName) : name;
}

// The rules name their tips by these words.
constexpr std::pair<std::string_view, HeaderMenu::HelpID> TIPS[] = {
    {"sacrifice", HeaderMenu::HelpID::sacrifice},
    {"sacrificeMore", HeaderMenu::HelpID::sacrificeMore},
    {"sacrificeSkip", HeaderMenu::HelpID::sacrificeSkip},
    {"action0", HeaderMenu::HelpID::action0},
    {"action1", HeaderMenu::HelpID::action1},
    {"allies", HeaderMenu::HelpID::allies},
    {"cardView", HeaderMenu::HelpID::cardView},
    {"enemyCard", HeaderMenu::HelpID::enemyCard},
    {"allyAttack", HeaderMenu::HelpID::allyAttack},
    {"allyAbility", HeaderMenu::HelpID::allyAbility},
    {"heroView", HeaderMenu::HelpID::heroView},
    {"heroAbility", HeaderMenu::HelpID::heroAbility},
    {"target", HeaderMenu::HelpID::target},
    {"dragAndDrop", HeaderMenu::HelpID::dragAndDrop},
};

}  // namespace

void MatchHud::UpdateGUI(Gameplay& game) {
    SetBottomText(NetworkMatch::BottomLine());
    // The opponent's hero serves as the sign that the match has been set up; the panels have
    // nothing to show before.
    const bool hasBegun = bool(GameModel::GetHero(Side::Enemy));
    left->Owner().SetActive(hasBegun);
    right->Owner().SetActive(hasBegun);
    if (!hasBegun) {
        turnPanel->SetActive(false);
        // Still needed on this early way out, so that no button or press from before is carried
        // into the match.
        return HideButtons();
    }
    {
        GameModel::Scope live(GameModel::LiveModel());  // never what the computer opponent tries out
        UpdateSides();
        UpdateTurn(game);
        UpdateBrowser(game);
    }
    // The list must be empty before the controller's pass, for HideButtons spares whatever is in
    // it.
    shownButtons.clear();
    // With mid set, the opponent's controller gets its pass too, even while input is blocked.
    // Otherwise just the player's does, and only while input is free, so the buttons vanish as
    // soon as it is blocked.
    const bool isReplayed = GameManager::match.mid != 0 && !game.IsPlayersTurn();
    if (isReplayed || (game.IsPlayersTurn() && !game.IsInputBlocked()))
        game.controllers[size_t(GameModel::CurSide())]->UpdateGUI();
    // Goes last: it needs the finished list, and it drops the presses the controller has had its
    // chance to read.
    HideButtons();
}

// The side to move shows turn and phase, the other one its name; after the match both show their names.
void MatchHud::UpdateSides() {
    left->Show(Side::Player);
    right->Show(Side::Enemy);
    const char* phase = PhaseTerm(GameModel::CurGameState());
    const bool isPlayers = GameModel::CurSide() == Side::Player;
    const bool hasNews = phase || GameModel::Model().gameState.IsOver();
    // Phases that pass by themselves change nothing here, which keeps the panels from flickering
    // between two named phases. Once the match is over phase is null, and both sides go to their
    // idle form.
    if (hasNews) {
        left->SetTurn(phase && isPlayers);
        right->SetTurn(phase && !isPlayers);
    }
    // The counter goes up with each side's turn, so two of them share a number: 0 and 1 give turn
    // 1, 2 and 3 give turn 2.
    const std::string turn = phase ? Loc::T("GAME_TURN_PHASE", GameModel::TurnCounter() / 2 + 1, Loc::T(phase)) : "";
    for (const Side side : {Side::Player, Side::Enemy}) {
        Text& title = side == Side::Player ? *left->title : *right->title;
        const bool isActive = side == GameModel::CurSide();
        // An empty title is filled in any case, as the match may open in a phase without a name.
        if (hasNews || title.text.empty())
            title.text = phase && isActive ? turn : NameOf(side) + NetworkMatch::RatingOf(side);
    }
}

void MatchHud::UpdateTurn(const Gameplay& game) {
    // In the player's turn the attachments of a card that is looked at lie fanned out on the right.
    const bool isCovered = game.IsPlayersTurn() && game.clickedCard && game.clickedCard->HasAttachments();
    // The panel makes room for a fanned-out card and for an open browser.
    const bool isOn = PhaseTerm(GameModel::CurGameState()) && !isCovered && !CardBrowser::Open();
    right->Owner().SetActive(!isCovered);
    turnPanel->SetActive(isOn);
    // The texts may go stale while the panel is hidden; they are written anew in the pass that
    // shows it.
    if (!isOn) return;
    const bool isPlayers = game.IsPlayersTurn();
    turnTitle->text = isPlayers ? Loc::T("GAME_YOUR_TURN") : Loc::T("GAME_OPPONENT_TURN", NameOf(GameModel::CurSide()));
    turnTitle->color = isPlayers ? Color{0.95f, 0.74f, 0.38f, 1} : Color{0.6f, 0.66f, 0.72f, 1};
    const char* hint = isPlayers                          ? HintTerm(game)
                       : GameManager::match.mpIsObserving ? "GAME_HINT_SPECTATOR"
                                                          : "GAME_HINT_WAIT";
    const std::string& move = game.report.Text();
    // The reported move takes precedence in the opponent's turn; in the player's own turn it does
    // so only if the report is of a toll. Otherwise the hint is shown, or nothing if there is
    // none.
    turnHint->text = (!isPlayers || game.report.IsOfToll()) && !move.empty() ? move : hint ? Loc::T(hint) : "";
}

void MatchHud::UpdateBrowser(const Gameplay& game) {
    const CardBrowser* open = CardBrowser::Open();
    // The panel steps aside while one of the cards is looked at and comes back when that card is
    // put away, as the browser itself stays open.
    browser->SetActive(open && !game.clickedCard);
    if (!open) return;
    browserTitle->text = open->Title();
    const bool canPress = !game.IsInputBlocked();
    // "Next" leads to older cards and "previous" to newer ones, here as in the handlers.
    nextButton->Owner().SetActive(canPress && open->HasOlder());
    prevButton->Owner().SetActive(canPress && open->HasNewer());
    closeButton->Owner().SetActive(canPress && open->CanClose());
}

void MatchHud::Press(bool& button) {
    GameManager::PressedGUIButton("click");
    // The flag stays up until someone takes it: HideButtons for the move buttons,
    // TakePauseButtonPress for the pause button.
    button = true;
}

void MatchHud::ShowButton(const Ref<Button>& button, const std::string& text) {
    // Has to be repeated in each pass, or HideButtons switches the button off. The pointer is kept
    // only until then.
    shownButtons.push_back(button.Get());
    button->Owner().Child("Label")->Get<Text>()->text = text;
    button->Owner().SetActive(true);
}

void MatchHud::HideButtons() {
    // Buttons that were shown are left untouched rather than switched off and on again, so they
    // stay active from frame to frame. Outside a pass the list is empty and all of them go.
    for (const auto& button : {buttonBR1, buttonBR2, buttonBR1Red, buttonBR2Red, buttonMiddle, buttonMiddleRed,
                               buttonMiddle1, buttonMiddle2})
        if (std::ranges::find(shownButtons, button.Get()) == shownButtons.end()) button->Owner().SetActive(false);
    shownButtons.clear();
    button1Pressed = button2Pressed = false;
}

void MatchHud::ShowPauseButton(const std::string& label) {
    // An empty label takes the button away.
    pauseButton->Owner().SetActive(!label.empty());
    pauseButton->Owner().Child("Label")->Get<Text>()->text = label;
}

void MatchHud::ShowHelp(std::string_view topic) {
    // A topic that is not in TIPS is passed over silently, so a new one needs its entry there.
    const auto tip = std::ranges::find(TIPS, topic, [](const auto& entry) { return entry.first; });
    // It would cover a menu, or the aim amid a drag, and the next chance comes soon.
    if (tip == std::end(TIPS) || GameManager::match.mid != 0 || TestMode::IsOn() || IsMenuOpen() ||
        HeaderPanel::Top() || Input::Get().IsHeld(MouseButton::Left))
        return;
    HeaderMenu::Instance().ShowHelp(tip->second);
}

bool MatchHud::CanDrawOtherGUI() const { return !IsMenuOpen() && HeaderMenu::Instance().CanDrawOtherGUI(); }

// --- menu ---

void MatchHud::OnButtonGameMenu() {
    // The menu must not open over a message that waits for an answer.
    if (HeaderMenu::Instance().IsShowingMessage()) return;
    GameManager::PressedGUIButton("click");
    Popup::Hide();
    // Set at each press, since the same template serves spectators, who have nothing to concede.
    gameMenu->Child("Panel/Concede/Label")
        ->Get<Text>()
        ->SetTerm(GameManager::match.mpIsObserving ? "MENU_LEAVE" : "MENU_CONCEDE");
    // The same button opens and closes the menu.
    gameMenu->SetActive(!IsMenuOpen());
}

void MatchHud::OnButtonResume() {
    GameManager::PressedGUIButton("click");
    gameMenu->SetActive(false);
}

void MatchHud::OnButtonOptions() {
    gameMenu->SetActive(false);
    HeaderMenu::Instance().OnButtonOptions();
}

void MatchHud::OnButtonHelp() {
    gameMenu->SetActive(false);
    HeaderMenu::Instance().OnButtonHelp();
}

void MatchHud::OnButtonConcede() {
    // The menu closes first, whichever way is taken below; otherwise it would stay open beneath
    // the question.
    OnButtonResume();
    // A spectator leaves without being asked, as no defeat follows.
    if (GameManager::match.mpIsObserving) return Gameplay::Instance()->Leave();
    if (GameModel::CurGameState() == GameState::waiting) return GameManager::LobbyLeaveGame();  // nothing is lost yet
    // The match can end while the question is open, so the dialog is given a way to ask whether
    // there is still one to concede. Both the instance and its exiting flag are tested.
    const auto isPlaying = [] { return Gameplay::Instance() && !Gameplay::Instance()->exiting; };
    HeaderMenu::Instance().ShowMessageOKCancel(
        Loc::T("GAME_END_IN_DEFEAT"), [] { Gameplay::Instance()->OnDefeat(); }, {}, 0, isPlaying);
}

void MatchHud::OnButtonQuit() {
    OnButtonResume();
    HeaderMenu::Instance().Exit(Loc::T("EXIT_CONFIRM"));
}

void MatchHud::OnBrowserNext() {
    GameManager::PressedGUIButton("click");
    // The browser is looked up at the press, since it may have closed since the buttons were last
    // updated.
    if (CardBrowser* open = CardBrowser::Open()) open->ShowOlder();
}

void MatchHud::OnBrowserPrev() {
    GameManager::PressedGUIButton("click");
    if (CardBrowser* open = CardBrowser::Open()) open->ShowNewer();
}

void MatchHud::OnBrowserClose() {
    GameManager::PressedGUIButton("click");
    if (CardBrowser* open = CardBrowser::Open()) open->CloseByPlayer();
}

// --- end ---

void MatchHud::ShowEnd(std::string_view result) {
    // Clears away the move buttons and any press still pending before the result appears.
    HideButtons();
    CardInfoPanel::Reset();
    for (const auto& object : {gameMenuButton, gameMenu, turnPanel, browser, Ref(&left->Owner()), Ref(&right->Owner())})
        object->SetActive(false);
    endPanel->Show(result);
}

void MatchHud::Describe(Type<MatchHud>& type) {
    // The fields listed here are the links to other objects. The press flags and shownButtons are
    // state of the running match and are left out.
    FIELD(buttonBR1).Required();
    FIELD(buttonBR2).Required();
    FIELD(buttonBR1Red).Required();
    FIELD(buttonBR2Red).Required();
    FIELD(buttonMiddle).Required();
    FIELD(buttonMiddleRed).Required();
    FIELD(buttonMiddle1).Required();
    FIELD(buttonMiddle2).Required();
    FIELD(left).Required();
    FIELD(right).Required();
    FIELD(gameMenuButton).Required();
    FIELD(gameMenu).Required();
    FIELD(turnPanel).Required();
    FIELD(turnTitle).Required();
    FIELD(turnHint).Required();
    FIELD(bottomText).Required();
    FIELD(pauseButton).Required();
    FIELD(browser).Required();
    FIELD(browserTitle).Required();
    FIELD(closeButton).Required();
    FIELD(prevButton).Required();
    FIELD(nextButton).Required();
    FIELD(endPanel).Required();
    CALL(OnButton1);
    CALL(OnButton2);
    CALL(OnPauseButton);
    CALL(OnButtonGameMenu);
    CALL(OnButtonResume);
    CALL(OnButtonOptions);
    CALL(OnButtonHelp);
    CALL(OnButtonConcede);
    CALL(OnButtonQuit);
    CALL(OnBrowserNext);
    CALL(OnBrowserPrev);
    CALL(OnBrowserClose);
}

#include "matchscreen/MatchHud.h"

#include <algorithm>

#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/App.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "match/GameModel.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/EndGame.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Popup.h"
#include "server/GameManager.h"
#include "server/Match.h"

using namespace engine;
using Side = OwnerSideEnum;

namespace {

// Names a phase for the player; null for those that pass by themselves.
const char* PhaseTerm(GameState::GameStateType phase) {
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

// What the player can do now; null while there is nothing to do.
const char* HintTerm(const Gameplay& game) {
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
            return "GAME_HINT_MULLIGAN";
        case GameState::sacrifice:
            return game.clickedCard ? "GAME_HINT_CARD" : "GAME_HINT_SACRIFICE";
        case GameState::action:
            if (game.clickedCard) return "GAME_HINT_CARD";
            return GameModel::Data().HighlightedCards.IsEmpty() ? "GAME_HINT_END" : "GAME_HINT_ACTION";
        case GameState::target:
            return "GAME_HINT_TARGET";
        default:
            return nullptr;
    }
}

std::string NameOf(Side side) {
    const std::string name = side == Side::Player ? GameManager::match.playerName : "";
    const Card hero = GameModel::GetHero(side);
    return name.empty() && hero ? std::string(hero->CardName) : name;
}

// The tips by their numbers in the settings, which remember what was read.
struct Tip {
    std::string_view topic;
    int id;
    const char* term;
};
constexpr Tip TIPS[] = {
    {"sacrifice", 0, "AUTOHELP_SACRIFICE"},
    {"sacrificeMore", 1, "AUTOHELP_SACRIFICE_MORE"},
    {"sacrificeSkip", 2, "AUTOHELP_SACRIFICE_SKIP"},
    {"action0", 3, "AUTOHELP_ACTION0"},
    {"action1", 4, "AUTOHELP_ACTION1"},
    {"allies", 5, "AUTOHELP_ALLIES"},
    {"cardView", 6, "AUTOHELP_CARDVIEW"},
    {"enemyCard", 7, "AUTOHELP_ENEMYCARD"},
    {"allyAttack", 8, "AUTOHELP_ALLYATTACK"},
    {"allyAbility", 9, "AUTOHELP_ALLYABILITY"},
    {"heroView", 10, "AUTOHELP_HEROVIEW"},
    {"heroAbility", 11, "AUTOHELP_HEROABILITY"},
    {"target", 12, "AUTOHELP_TARGET"},
    {"dragAndDrop", 18, "AUTOHELP_DRAGANDDROP"},
};

}  // namespace

void MatchHud::UpdateGUI(Gameplay& game) {
    SetBottomText("");
    if (!GameModel::GetHero(Side::Enemy)) return HideButtons();
    {
        GameModel::Scope live(GameModel::LiveModel());  // never what the computer opponent tries out
        UpdateSides();
        UpdateTurn(game);
        UpdateBrowser(game);
    }
    shownButtons.clear();
    if (game.IsPlayersTurn() && !game.IsInputBlocked()) game.controllers[0]->UpdateGUI();
    HideButtons();
}

// The side to move shows turn and phase, the other one its name.
void MatchHud::UpdateSides() {
    left->Show(Side::Player);
    right->Show(Side::Enemy);
    const char* phase = PhaseTerm(GameModel::CurGameState());
    const bool isPlayers = GameModel::CurSide() == Side::Player;
    if (phase) {
        left->SetTurn(isPlayers);
        right->SetTurn(!isPlayers);
    }
    const std::string turn = phase ? Loc::T("GAME_TURN_PHASE", GameModel::TurnCounter() / 2 + 1, Loc::T(phase)) : "";
    for (const Side side : {Side::Player, Side::Enemy}) {
        Text& title = side == Side::Player ? *left->title : *right->title;
        const bool isActive = side == GameModel::CurSide();
        if (phase || title.text.empty()) title.text = phase && isActive ? turn : NameOf(side);
    }
}

void MatchHud::UpdateTurn(const Gameplay& game) {
    // The attachments of a card that is looked at lie on the right.
    const bool isCovered = game.clickedCard && game.clickedCard->HasAttachments();
    const bool isOn = PhaseTerm(GameModel::CurGameState()) && !isCovered && !CardBrowser::Open();
    right->Owner().SetActive(!isCovered);
    turnPanel->SetActive(isOn);
    if (!isOn) return;
    const bool isPlayers = game.IsPlayersTurn();
    turnTitle->text = isPlayers ? Loc::T("GAME_YOUR_TURN") : Loc::T("GAME_OPPONENT_TURN", NameOf(GameModel::CurSide()));
    turnTitle->color = isPlayers ? Color{0.95f, 0.74f, 0.38f, 1} : Color{0.6f, 0.66f, 0.72f, 1};
    const char* hint = isPlayers ? HintTerm(game) : "GAME_HINT_WAIT";
    turnHint->text = hint ? Loc::T(hint) : "";
}

void MatchHud::UpdateBrowser(const Gameplay& game) {
    const CardBrowser* open = CardBrowser::Open();
    browser->SetActive(open && !game.clickedCard);
    if (!open) return;
    browserTitle->text = open->Title();
    const bool canPress = !game.IsInputBlocked();
    nextButton->Owner().SetActive(canPress && open->HasOlder());
    prevButton->Owner().SetActive(canPress && open->HasNewer());
    closeButton->Owner().SetActive(canPress && open->CanClose());
}

void MatchHud::Press(bool& button) {
    GameManager::PressedGUIButton("click");
    button = true;
}

void MatchHud::ShowButton(const Ref<Button>& button, const std::string& text) {
    shownButtons.push_back(button.Get());
    button->Owner().Child("Label")->Get<Text>()->text = text;
    button->Owner().SetActive(true);
}

void MatchHud::HideButtons() {
    for (const auto& button : {buttonBR1, buttonBR2, buttonBR1Red, buttonBR2Red, buttonMiddle, buttonMiddleRed,
                               buttonMiddle1, buttonMiddle2})
        if (std::ranges::find(shownButtons, button.Get()) == shownButtons.end()) button->Owner().SetActive(false);
    shownButtons.clear();
    button1Pressed = button2Pressed = false;
}

void MatchHud::ShowPauseButton(const std::string& label) {
    pauseButton->Owner().SetActive(!label.empty());
    pauseButton->Owner().Child("Label")->Get<Text>()->text = label;
}

void MatchHud::ShowHelp(std::string_view topic) {
    const auto tip = std::ranges::find(TIPS, topic, &Tip::topic);
    Gameplay* game = Gameplay::Instance();
    if (tip == std::end(TIPS) || !game || GameManager::match.mid != 0 || !GamePrefs::GetBool("showHelp", true)) return;
    const std::string viewed = GamePrefs::GetString("helpViewed"), id = std::to_string(tip->id);
    const auto seen = Split(viewed, ",");
    if (std::ranges::find(seen, id) != seen.end()) return;
    GamePrefs::SetString("helpViewed", viewed.empty() ? id : viewed + "," + id);
    game->BlockInput(true);
    avatarMessage->Say("Advisor: " + Loc::T(tip->term), [] {
        if (Gameplay* match = Gameplay::Instance()) match->BlockInput(false);
    });
}

void MatchHud::ShowMessageOK(const std::string& text) { dialog->Show("", text, {{Loc::T("OK"), nullptr}}); }

// --- menu ---

void MatchHud::OnButtonGameMenu() {
    if (IsShowingMessage()) return;
    GameManager::PressedGUIButton("click");
    Popup::Hide();
    gameMenu->SetActive(!IsMenuOpen());
}

void MatchHud::OnButtonResume() {
    GameManager::PressedGUIButton("click");
    gameMenu->SetActive(false);
}

void MatchHud::OnButtonConcede() {
    OnButtonResume();
    const auto concede = [] {
        if (Gameplay* game = Gameplay::Instance()) game->OnDefeat();
    };
    dialog->Show(Loc::T("MENU_CONCEDE"), Loc::T("GAME_END_IN_DEFEAT"),
                 {{Loc::T("MENU_CONCEDE"), concede}, {Loc::T("Cancel"), nullptr}});
}

void MatchHud::OnButtonQuit() {
    OnButtonResume();
    dialog->Show(Loc::T("GAME_QUIT"), Loc::T("EXIT_CONFIRM"),
                 {{Loc::T("GAME_QUIT"), [] { App::Get().Quit(); }}, {Loc::T("Cancel"), nullptr}});
}

void MatchHud::OnBrowserNext() {
    GameManager::PressedGUIButton("click");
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
    HideButtons();
    avatarMessage->Close();
    CardInfoPanel::Reset();
    dialog->Owner().SetActive(false);
    for (const auto& object : {gameMenuButton, gameMenu, turnPanel, browser, Ref(&left->Owner()), Ref(&right->Owner())})
        object->SetActive(false);
    endPanel->Show(result);
}

void MatchHud::Describe(Type<MatchHud>& type) {
    type.Field("buttonBR1", &MatchHud::buttonBR1).Required();
    type.Field("buttonBR2", &MatchHud::buttonBR2).Required();
    type.Field("buttonBR1Red", &MatchHud::buttonBR1Red).Required();
    type.Field("buttonBR2Red", &MatchHud::buttonBR2Red).Required();
    type.Field("buttonMiddle", &MatchHud::buttonMiddle).Required();
    type.Field("buttonMiddleRed", &MatchHud::buttonMiddleRed).Required();
    type.Field("buttonMiddle1", &MatchHud::buttonMiddle1).Required();
    type.Field("buttonMiddle2", &MatchHud::buttonMiddle2).Required();
    type.Field("left", &MatchHud::left).Required();
    type.Field("right", &MatchHud::right).Required();
    type.Field("gameMenuButton", &MatchHud::gameMenuButton).Required();
    type.Field("gameMenu", &MatchHud::gameMenu).Required();
    type.Field("turnPanel", &MatchHud::turnPanel).Required();
    type.Field("turnTitle", &MatchHud::turnTitle).Required();
    type.Field("turnHint", &MatchHud::turnHint).Required();
    type.Field("bottomText", &MatchHud::bottomText).Required();
    type.Field("pauseButton", &MatchHud::pauseButton).Required();
    type.Field("browser", &MatchHud::browser).Required();
    type.Field("browserTitle", &MatchHud::browserTitle).Required();
    type.Field("closeButton", &MatchHud::closeButton).Required();
    type.Field("prevButton", &MatchHud::prevButton).Required();
    type.Field("nextButton", &MatchHud::nextButton).Required();
    type.Field("dialog", &MatchHud::dialog).Required();
    type.Field("avatarMessage", &MatchHud::avatarMessage).Required();
    type.Field("endPanel", &MatchHud::endPanel).Required();
    type.Call("OnButton1", &MatchHud::OnButton1);
    type.Call("OnButton2", &MatchHud::OnButton2);
    type.Call("OnPauseButton", &MatchHud::OnPauseButton);
    type.Call("OnButtonGameMenu", &MatchHud::OnButtonGameMenu);
    type.Call("OnButtonResume", &MatchHud::OnButtonResume);
    type.Call("OnButtonConcede", &MatchHud::OnButtonConcede);
    type.Call("OnButtonQuit", &MatchHud::OnButtonQuit);
    type.Call("OnBrowserNext", &MatchHud::OnBrowserNext);
    type.Call("OnBrowserPrev", &MatchHud::OnBrowserPrev);
    type.Call("OnBrowserClose", &MatchHud::OnBrowserClose);
}

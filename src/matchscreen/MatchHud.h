#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Controls.h"
#include "matchscreen/HudSide.h"

class EndGame;
class Gameplay;

// The match's interface: both sides' panels, whose turn it is and what can be done, the buttons of the moves, menu and
// messages. Sits on the root of the template MatchHud.
class MatchHud : public engine::Component {
public:
    // The buttons of the player's moves. BR: bottom right; the others stand in the bottom's middle, 1 and 2 side by
    // side. Those named 1, Middle and their red forms report to button1Pressed, those named 2 to button2Pressed.
    engine::Ref<engine::Button> buttonBR1, buttonBR2, buttonBR1Red, buttonBR2Red;
    engine::Ref<engine::Button> buttonMiddle, buttonMiddleRed, buttonMiddle1, buttonMiddle2;
    bool button1Pressed = false, button2Pressed = false;

    engine::Ref<HudSide> left, right;  // the local player's, the opponent's
    engine::Ref<engine::SceneObject> gameMenuButton, gameMenu, turnPanel, browser;
    engine::Ref<engine::Text> turnTitle, turnHint, bottomText, browserTitle;
    engine::Ref<engine::Button> closeButton, prevButton, nextButton, pauseButton;  // of the browser; of spectators
    engine::Ref<EndGame> endPanel;

    // The interface pass, once a frame, before the match's own step. It lets the controller of the side to move show
    // its buttons, and hides those that were not shown.
    void UpdateGUI(Gameplay& game);
    void ShowButton(const engine::Ref<engine::Button>& button, const std::string& text);  // for this frame
    void OnButton1() { Press(button1Pressed); }
    void OnButton2() { Press(button2Pressed); }

    // The clock, or what there is to know beside whose turn it is.
    void SetBottomText(const std::string& text) { bottomText->text = text == turnTitle->text ? "" : text; }
    void ShowPauseButton(const std::string& label);
    void OnPauseButton() { Press(pausePressed); }
    bool TakePauseButtonPress() { return std::exchange(pausePressed, false); }
    void ShowHelp(std::string_view topic);  // what a new player needs to know now, once each
    bool IsMenuOpen() const { return gameMenu->ActiveSelf(); }
    bool CanDrawOtherGUI() const;  // no dialog or menu covers the board

    void OnButtonGameMenu();
    void OnButtonResume();
    void OnButtonOptions();
    void OnButtonHelp();
    void OnButtonConcede();
    void OnButtonQuit();
    void OnBrowserNext();
    void OnBrowserPrev();
    void OnBrowserClose();
    void ShowEnd(std::string_view result);  // "victory", "defeat" or "draw"

    static void Describe(engine::Type<MatchHud>& type);

private:
    static void Press(bool& button);
    void UpdateSides();
    void UpdateTurn(const Gameplay& game);
    void UpdateBrowser(const Gameplay& game);
    void HideButtons();

    std::vector<engine::Button*> shownButtons;  // of this pass
    bool pausePressed = false;
};

#pragma once
#include <string>
#include <string_view>

#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"

class Gameplay;

// The match's interface: portraits, health bars, names, the phase, the buttons of the moves, menu, messages and the
// panels at the end. Sits on the root of the template MatchHud.
class MatchHud : public engine::Component {
public:
    // The buttons of the player's moves. BR: bottom right; the others stand in the bottom's middle, 1 and 2 side by side.
    // Those named 1, Middle and their red forms report to button1Pressed, those named 2 to button2Pressed.
    engine::Ref<engine::Button> buttonBR1, buttonBR2, buttonBR1Red, buttonBR2Red;
    engine::Ref<engine::Button> buttonMiddle, buttonMiddleRed, buttonMiddle1, buttonMiddle2;
    bool button1Pressed = false, button2Pressed = false;

    // The interface pass, once a frame, before the match's own step. It lets the controller of the side to move show its
    // buttons, and hides those that were not shown.
    void UpdateGUI(Gameplay& game);
    void ShowButton(const engine::Ref<engine::Button>& button, const std::string& text);  // for this frame

    void SetBottomText(const std::string& text);
    void ShowPauseButton(const std::string& label);
    bool TakePauseButtonPress();
    void ShowHelp(std::string_view topic);  // what a new player needs to know now, once each
    void ShowMessage(const std::string& text);
    void ShowMessageOK(const std::string& text);
    bool IsShowingMessage() const;
    bool IsMenuOpen() const;
    bool CanDrawOtherGUI() const;  // no dialog or menu covers the board
    void OnButtonGameMenu();
    void ShowEnd(std::string_view result);  // "victory", "defeat" or "draw"

    static void Describe(engine::Type<MatchHud>& type);
};

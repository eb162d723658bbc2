#pragma once
#include "shell/HeaderPanel.h"

// The menu that leads to every screen of the game.
class MenuPanel : public HeaderPanel {
public:
    void OnButtonLogOff();
    void OnButtonExit();
    static void Describe(engine::Type<MenuPanel>& type);
};

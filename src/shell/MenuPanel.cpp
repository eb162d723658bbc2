#include "shell/MenuPanel.h"

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Session.h"

using namespace engine;

void MenuPanel::OnButtonLogOff() {
    OnButtonClose();
    HeaderMenu::Instance().LeaveGame(
        [] {
            GameManager::LogOut();
            GameManager::LoadScene("Login");
        },
        Loc::T("LOGOFF_CONFIRM"));
}

void MenuPanel::OnButtonExit() {
    OnButtonClose();
    HeaderMenu::Instance().Exit(Loc::T("EXIT_CONFIRM"));
}

void MenuPanel::Describe(Type<MenuPanel>& type) {
    DescribePanel(type);
    CALL(OnButtonLogOff);
    CALL(OnButtonExit);
}

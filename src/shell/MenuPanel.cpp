#include "shell/MenuPanel.h"

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Session.h"

using namespace engine;

void MenuPanel::OnButtonLogOff() {
    OnButtonClose();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("LOGOFF_CONFIRM"), [] {
        HeaderMenu::Instance().LeaveGame([] {
            GameManager::LogOut();
            GameManager::LoadScene("Login");
        });
    });
}

void MenuPanel::OnButtonExit() {
    OnButtonClose();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("EXIT_CONFIRM"), [] { HeaderMenu::Instance().Exit(); });
}

void MenuPanel::Describe(Type<MenuPanel>& type) {
    DescribePanel(type);
    CALL(OnButtonLogOff);
    CALL(OnButtonExit);
}

#include "shell/MenuPanel.h"

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "server/GameManager.h"
#include "server/Session.h"
#include "shell/Header.h"

using namespace engine;

void MenuPanel::OnButtonLogOff() {
    OnButtonClose();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("LOGOFF_CONFIRM"), [] {
        Header::Leave([] {
            GameManager::LogOut();
            GameManager::LoadScene("Login");
        });
    });
}

void MenuPanel::OnButtonExit() {
    OnButtonClose();
    HeaderMenu::Instance().ShowMessageOKCancel(Loc::T("EXIT_CONFIRM"),
                                               [] { Header::Leave([] { HeaderMenu::Instance().OnExitConfirm(); }); });
}

void MenuPanel::Describe(Type<MenuPanel>& type) {
    DescribePanel(type);
    CALL(OnButtonLogOff);
    CALL(OnButtonExit);
}

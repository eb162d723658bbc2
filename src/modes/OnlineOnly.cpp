#include "modes/OnlineOnly.h"

#include "core/base/Loc.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Session.h"
#include "shell/SceneButton.h"

bool LeaveWithoutServer() {
    if (!GameManager::session.isOffline) return false;
    HeaderMenu::Instance().ShowMessageOK(Loc::T("MODE_NEEDS_SERVER"),
                                         [] { GameManager::LoadScene(SceneButton::HomeScene()); });
    return true;
}

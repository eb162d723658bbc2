#include "session/RegisterSession.h"

#include "session/KongregateAPI.h"
#include "session/LoginScreen.h"
#include "session/Preloader.h"
#include "session/UpdateGame.h"

void RegisterSession() {
    REGISTER(KongregateAPI);
    REGISTER(LoginScreen);
    REGISTER(NewsListItem);
    REGISTER(Preloader);
    REGISTER(UpdateGame);
    REGISTER(WelcomeGame);
}

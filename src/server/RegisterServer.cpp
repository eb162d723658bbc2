/*
 * Registers five component types in one call; a new one needs its line here.
 */
#include "server/RegisterServer.h"

#include "server/LoginScreen.h"
#include "server/Preloader.h"
#include "server/UpdateGame.h"

void RegisterServer() {
    REGISTER(LoginScreen);
    REGISTER(NewsListItem);
    REGISTER(Preloader);
    REGISTER(UpdateGame);
    REGISTER(WelcomeGame);
}

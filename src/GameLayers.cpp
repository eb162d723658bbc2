#include "GameLayers.h"

#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "deckbuilder/RegisterDeckBuilder.h"
#include "matchscreen/RegisterMatchScreen.h"
#include "modes/RegisterModes.h"
#include "presentation/RegisterPresentation.h"
#include "session/RegisterSession.h"
#include "shell/RegisterShell.h"
#include "shop/RegisterShop.h"

void RegisterGameLayers() {
    static const bool isDone = [] {
        LoadCardSets();
        // From below; a new layer adds its line here.
        RegisterCore();
        RegisterPresentation();
        RegisterSession();
        RegisterShell();
        RegisterMatchScreen();
        RegisterShop();
        RegisterDeckBuilder();
        RegisterModes();
        return true;
    }();
    (void)isDone;
}

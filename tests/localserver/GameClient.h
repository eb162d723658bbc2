#pragma once
#include "../FreshGame.h"
#include "Home.h"
#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "presentation/RegisterPresentation.h"

// The game's own client at the server, without a screen.
struct GameClient : FreshGame {
    explicit GameClient(const Home& home) : FreshGame(640, 360, home.folder / "player") {
        static const bool isRegistered = (LoadCardSets(), RegisterCore(), RegisterPresentation(), true);
        (void)isRegistered;
        GameManager::session.isOffline = false;
    }
};

#pragma once
#include <chrono>
#include <thread>

#include "Home.h"
#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/ui/Driver.h"
#include "presentation/RegisterPresentation.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Player.h"
#include "session/Session.h"

// The game's own client at the server, without a screen.
struct GameClient : engine::Driver {
    explicit GameClient(const Home& home) {
        engine::Files::SetPersistentFolder(home.folder / "player");
        GamePrefs::Unload();
        static const bool isRegistered = (LoadCardSets(), RegisterCore(), RegisterPresentation(), true);
        (void)isRegistered;
        GameManager::session = {.isOffline = false};
        GameManager::player = {};
        GameManager::decks = {};
        GameManager::scenes = {};
        GameManager::Start();
    }
    ~GameClient() { CoroutineManager::StopAll(); }
};

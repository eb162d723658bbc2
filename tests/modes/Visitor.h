#pragma once
#include <doctest/doctest.h>

#include <cstdlib>
#include <string>

#include "../localserver/Home.h"
#include "GameLayers.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Driver.h"
#include "session/Content.h"
#include "session/GameManager.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"

// The whole game on a small screen, for a new player who is logged in at the server at home.
struct Visitor : engine::Driver {
    explicit Visitor(Home& home) : Driver(640, 360) {
        engine::Files::SetPersistentFolder(home.folder / "client");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        GameManager::scenes = {};  // the test before may have ended on its way to another one
        GameManager::Start();
        GameManager::content.lastAnnouncement = engine::Clock::Now() + std::chrono::hours(1);  // no news in between
        Player player(home, "ann@example.org");
        REQUIRE(player.ComeNew(6) == "OK");
        GameManager::session.isOffline = false;
        GameManager::Login("ann@example.org", "secret", nullptr);
        REQUIRE(Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    }
    ~Visitor() {
        GameManager::LogOut();
        GameManager::session.isOffline = true;
        CoroutineManager::StopAll();
    }
    bool Reaches(const std::string& scene) {
        return Until([&] { return engine::Scenes::ActiveName() == scene && !GameManager::isServerProcessing; });
    }
};

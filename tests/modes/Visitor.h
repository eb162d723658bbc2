#pragma once
#include <doctest/doctest.h>

#include <cstdlib>
#include <string>

#include "../FreshGame.h"
#include "../localserver/Home.h"
#include "GameLayers.h"
#include "engine/base/Clock.h"
#include "engine/scenes/Scenes.h"

// The whole game on a small screen, for a new player who is logged in at the server at home.
struct Visitor : FreshGame {
    explicit Visitor(Home& home) : FreshGame(640, 360, home.folder / "client") {
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        GameManager::content.lastAnnouncement = engine::Clock::Now() + std::chrono::hours(1);  // no news in between
        Player player(home, "ann@example.org");
        REQUIRE(player.ComeNew(6) == "OK");
        GameManager::session.isOffline = false;
        GameManager::Login("ann@example.org", "secret", nullptr);
        REQUIRE(Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    }
    bool Reaches(const std::string& scene) {
        return Until([&] { return engine::Scenes::ActiveName() == scene && !GameManager::isServerProcessing; });
    }
};

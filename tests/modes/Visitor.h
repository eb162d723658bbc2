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
        LogIn();
    }
    void LogIn() {
        GameManager::session.isOffline = false;
        GameManager::Login("ann@example.org", "secret", nullptr);
        REQUIRE(Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    }
    // His game is killed, and started again at once.
    void Restart() {
        GameManager::LinkDisconnect();
        GameManager::link = {};
        GameManager::match = {};
        GameManager::tournaments = {};
        GameManager::scenes = {};
        Load("MainMenu");
        LogIn();
    }
    // The player is asked something, and answers.
    void Answer(const std::string& question, bool isYes) {
        REQUIRE(Until([&] { return IsShown("Dialog/Panel/Body"); }));
        CHECK(TextOf("Dialog/Panel/Body") == question);
        Wait(0.5);
        Click(isYes ? "Dialog/Panel/Choices/First" : "Dialog/Panel/Choices/Second");
        Wait(0.3);
    }
    bool Reaches(const std::string& scene) {
        return Until([&] { return engine::Scenes::ActiveName() == scene && !GameManager::isServerProcessing; });
    }
};

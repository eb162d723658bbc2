/*
 * Brings up a client that is logged in at a local server and has money to spend, ready for tests
 * at the merchant's. The constructor makes the account at the server, puts the money straight into
 * its database and only then logs the client in, so that the login already finds it. A test calls
 * Enter next, before it taps or clicks there.
 */
#pragma once
#include <chrono>
#include <thread>

#include "../FreshGame.h"
#include "../localserver/Home.h"
#include "GameLayers.h"
#include "engine/render/Camera.h"
#include "localserver/Accounts.h"
#include "localserver/Rewards.h"
#include "session/HeaderMenu.h"

// A new player with money in his pocket, at the server and before a screen.
struct Hall : FreshGame {
    explicit Hall(Home& home, int width = 640, int height = 360)
        : FreshGame(width, height, home.folder / "player"), home(home) {
        GamePrefs::SetInt("showHelp", 0);
        RegisterGameLayers();
        GameManager::session.isOffline = false;
        Player bob(home, "bob@example.org");
        REQUIRE(bob.ComeNew() == "OK");
        id = std::stoi(bob.id);
        Give({"5000g", "3000sv"});
        GameManager::Login(bob.login, bob.password, nullptr);
        REQUIRE(Until([] { return GameManager::session.loggedOn; }));
    }
    // Writes to the server's database without telling the client, whose own figures stay as they
    // were until it next hears from the server.
    void Give(std::initializer_list<const char*> rewards) {
        Database db(home.folder / "server.db");
        for (const char* token : rewards) Rewards::Give(db, id, token);
        Rewards::TakeList(db, id);
    }

    // The card or product of that number on the table.
    glm::vec2 PlaceOf(int card) {
        const auto& place = Find("Card " + std::to_string(card)).transform;
        return glm::vec2(engine::Camera::Main()->WorldToScreen(place.Position()));
    }
    void Tap(int card) { Click(PlaceOf(card)); }
    void Enter() {
        Load("Merchant");
        REQUIRE(Until([this] { return !GameManager::shop.merchantPrice.empty() && IsShown("Menu/Tiles"); }));
        Wait(0.5);
    }
    void Confirm() {  // the header's message
        // Waits for the message and for the end of the server call, so that the press meets a
        // finished answer.
        REQUIRE(Until([] { return HeaderMenu::Instance().IsShowingMessage() && !GameManager::isServerProcessing; }));
        Wait(0.5);
        Click("Dialog/Panel/Choices/First");
        REQUIRE(Until([] { return !HeaderMenu::Instance().IsShowingMessage(); }));
    }

    Home& home;
    int id = 0;
};

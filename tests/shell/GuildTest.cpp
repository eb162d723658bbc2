/*
 * Plays one long story of two players against a real local server, through the same buttons,
 * fields and dialogs a player uses. Each step builds on what the server kept from the one before,
 * so the order cannot be changed: Ann founds the guild, Ben joins and takes it over, Ann returns
 * by invitation, and Ben disbands it. Only one of them is logged in at a time, so every change of
 * player is a full logout and login that loads the guild screen afresh.
 */
#include <doctest/doctest.h>

#include <fmt/format.h>

#include <cstdlib>
#include <fstream>

#include "../localserver/Home.h"
#include "Screen.h"
#include "engine/base/Clock.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/InputField.h"
#include "session/Content.h"
#include "session/GameManager.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"

using engine::Scenes;
using GameManager::player;

namespace {

// Ann and Ben at the server at home, one after the other at the same machine.
struct Guests : Screen {
    Home home;
    Guests() : Screen(320, 180) {
        while (Header().IsShowingMessage()) Key(engine::Key::Escape), Wait(0.5);  // of the test before
        home.End();
        // Written while the server is stopped, so that it starts with these settings. The stream
        // is a temporary and closes at the end of the statement, before Start.
        std::ofstream(home.folder / "server.json")
            << nlohmann::json{{"port", home.port}, {"linkPort", home.linkPort}, {"vessarite", 1000}};
        home.Start();
        // No help tips, which would lie over the buttons to be pressed.
        GamePrefs::SetInt("showHelp", 0);
        GameManager::content.lastAnnouncement = engine::Clock::Now() + std::chrono::hours(1);  // no news in between
        for (const char* login : {"ann@example.org", "ben@example.org"}) REQUIRE(Player(home, login).ComeNew() == "OK");
    }

    // The link has to reach the joining state before the scene is loaded.
    void Enter(const std::string& login) {
        GameManager::LogOut();
        GameManager::session.isOffline = false;
        GameManager::Login(login, "secret", nullptr);
        REQUIRE(Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
        Load("Guilds");
        Rest();
    }
    void Rest() {  // until the server has answered all, and the next press counts
        int quiet = 0;
        REQUIRE(Until([&] {
            const bool isBusy = GameManager::isServerProcessing || GameManager::buttonPressCountdown > 0;
            quiet = isBusy ? 0 : quiet + 1;
            // One quiet check is not enough, since an answer may lead to another request. It takes
            // 16 in a row, and any busy one starts the count again.
            return quiet > 15;
        }));
    }
    void Press(const std::string& name) {
        Click(name);
        Rest();
    }
    void Confirm() { Press("Dialog/Panel/Choices/First"); }
    void Write(const std::string& field, const std::string& text) {
        Click(field);
        Type(text);
    }
};

}  // namespace

TEST_CASE("Two players found a guild, ask, promote, donate, hand over, leave and disband") {
    Guests guests;
    guests.Enter("ann@example.org");
    CHECK(guests.TextOf("List/Empty/Why").find("Create the first one") != std::string::npos);
    guests.Show("empty");
    guests.Press("Tabs/Create");
    guests.Write("Fields/Name", "Iron Hold");
    guests.Write("Fields/Tag", "iron");
    guests.Press("Mode/Invitation");
    guests.Show("create");
    guests.Press("Create/Confirm");
    // Two dialogs follow each other, and the same button closes both; Press rests in between, so
    // the second press is not dropped as a double click.
    guests.Confirm();
    guests.Confirm();
    // The tag was typed in small letters and comes back in capitals.
    CHECK(guests.TextOf("Guild/Top/Name") == "<b>[IRON]</b> Iron Hold");
    // Founding costs 200 of the 1000 vessarite from server.json.
    CHECK(player.playerShadowVessarite == 800);

    // What is being typed survives the switch of the join mode, and the switch back.
    guests.Press("Tabs/Settings");
    guests.Write("Settings/Description", "We stand firm");
    guests.Press("Leader/Mode/Open");
    guests.Press("Leader/Mode/Invitation");
    guests.Show("settings");
    guests.Press("Settings/Save");
    guests.Press("Tabs/Members");
    // The members page shows the text as it was before the last switch of mode, so neither switch
    // cleared the field.
    CHECK(guests.TextOf("Guild/Description") == "We stand firm");
    guests.Show("members");

    guests.Enter("ben@example.org");
    guests.Show("find");
    guests.Press("Content/Row(Clone)");
    guests.Show("view");
    guests.Press("Bottom/Join");
    CHECK(guests.TextOf("Bottom/Counter") == "Open requests: 1/5");
    guests.Show("asked");

    guests.Enter("ann@example.org");
    CHECK(guests.TextOf("Tabs/Requests") == "Requests (1)");
    guests.Press("Tabs/Requests");
    guests.Show("requests");
    guests.Press("Row(Clone)/First");
    // Accepting the only request empties the list.
    CHECK(guests.IsShown("List/Empty/Why"));
    guests.Press("Tabs/Members");
    const auto ask = [&](const char* action) {  // of Ben, whose line is the second
        // The name finds the first row only, so the second is reached by its distance of 17 from
        // the first row's centre.
        guests.Click(guests.CenterOf("Row(Clone)") + glm::vec2(0, 17));
        guests.Rest();
        guests.Show(std::string("member ") + action);
        guests.Press(std::string("Member/Panel/") + action);
        guests.Confirm();
    };
    ask("Promote");
    guests.Press("Top/Donate");
    // Dragging the knob as far as the confirm button sets some amount above zero, which the test
    // does not know in advance.
    guests.Drag("Slider/Track/Knob", "Donation/Panel/Confirm");
    guests.Show("donate");
    guests.Press("Donation/Panel/Confirm");
    CHECK(player.playerMoney < 520);
    // The amount is worked out from what is left of 520, one point of experience for each coin:
    // 420 left would read "100 / 1000 XP".
    CHECK(guests.TextOf("Guild/Level/Experience/Numbers") == fmt::format("{} / 1000 XP", 520 - player.playerMoney));
    ask("Transfer");
    // Handing over leaves Ann in the guild as an officer, and now she can leave without disbanding
    // it.
    CHECK(guests.TextOf("Guild/Info").find("You are an officer") != std::string::npos);
    guests.Show("handed over");
    guests.Press("Bottom/Leave");
    guests.Confirm();
    guests.Confirm();
    CHECK(guests.IsShown("Tabs/Create"));

    guests.Enter("ben@example.org");
    guests.Press("Tabs/Invites");
    // Invitations go by player name, and Player1 is Ann's, not her login.
    guests.Write("Bottom/Input", "Player1");
    guests.Press("Bottom/Action");
    CHECK(guests.TextOf("Bottom/Counter") == "Open invitations: 1/20");
    guests.Show("invites");

    guests.Enter("ann@example.org");
    guests.Show("invited");
    guests.Press("Row(Clone)/First");
    guests.Confirm();
    guests.Confirm();
    // She comes back as a plain member; her former rank is not restored.
    CHECK(guests.TextOf("Guild/Info").find("You are a member") != std::string::npos);

    guests.Enter("ben@example.org");
    guests.Press("Tabs/Settings");
    guests.Press("Leader/Disband");
    guests.Confirm();
    guests.Confirm();
    // The guild goes although Ann is still in it, and the list is as empty as at the start.
    CHECK(guests.IsShown("List/Empty/Why"));
}

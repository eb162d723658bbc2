/*
 * Runs the profile, the mailbox and the leaderboards against scripted server answers. Each script
 * stands in for one page and returns its text, and some hold their answer back to force an awkward
 * order of arrival. Scripts run beside the test, so a sleep in one does not stop the frames, and
 * the flags that steer them are atomic.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include <atomic>

#include "../session/FakeServer.h"
#include "session/HeaderMenu.h"

namespace {

struct Online : FakeServer {
    explicit Online(const std::string& scene) {
        Load(scene);
        Wait(0.5);
        while (HeaderMenu::Instance().IsShowingMessage()) Key(engine::Key::Escape), Wait(0.5);
    }
    void Press(const std::string& name) {
        Click(name);
        Wait(0.5);
    }
};

}  // namespace

TEST_CASE("a profile shows what was asked for last, and others' texts letter for letter") {
    Online server("Kit");
    server.scripts["playerprofile.php"] = [](const std::string& request) -> std::string {
        if (request.find("name=Slow\n") != request.npos) {
            // Late enough for the second request, which is answered at once, to overtake this one.
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
            return "3\nSlow\nLevel: 7";
        }
        return "5\n[OLD] Ann\nLevel: 12\nMotto: <b>win</b>\nBadge: 99,NEW,40\nRating: 1500";
    };
    HeaderMenu::Instance().ShowPlayerProfile("Slow");
    // The marks before the name are not part of it: further down the letter is addressed to plain
    // "Ann".
    HeaderMenu::Instance().ShowPlayerProfile("*@Ann");
    const auto words = [&] { return server.TextOf("Profile/Panel/Words"); };
    REQUIRE(server.Until([&] { return words().find("Rating: 1500") != std::string::npos; }));
    // 300 real milliseconds are more than the 200 of the slow answer, and the frames after it give
    // the game the chance to take it in. The words must still be Ann's.
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    server.Wait(0.5);
    // The tag from the badge line replaces the older one before the name, and the badge line
    // itself is not shown.
    CHECK(words().find("[NEW] Ann") != std::string::npos);
    CHECK(words().find("Hero Level: 12") != std::string::npos);
    CHECK(words().find("Badge") == std::string::npos);
    CHECK(words().find("<b>") == std::string::npos);
    CHECK(server.TextOf("Avatar/Level") == "12");
    server.Show("profile");
    server.Press("Profile/Panel/Message");
    CHECK(HeaderMenu::Instance().forcePlayerName == "Ann");
    CHECK(GameManager::scenes.nextSceneName == "MessageSystem");
    // Shared by the whole program; left set, it would address the next letter written by a later
    // test.
    HeaderMenu::Instance().forcePlayerName.clear();
}

TEST_CASE("a refused letter opens again with those who did not get it") {
    Online server("Kit");
    std::string sent;
    std::atomic<bool> hasLetters = false;
    server.scripts["message.php"] = [&](const std::string& request) -> std::string {
        // An inbox answer separates letters with ### and their fields with ;;;.
        if (request.find("GetMessages") != request.npos)
            return hasLetters ? "OK###Ann;;;A chair by the fire;;;Come when you like.;;;2026-12-25 19:38;;;7;;;0"
                              : "OK";
        sent += request;
        return request.find("owner=Ann\n") != request.npos ? "OK" : "There is no such player.";
    };
    server.Load("MessageSystem");
    REQUIRE(server.Until([&] { return server.IsShown("Inbox/None"); }));
    server.Wait(0.5);
    server.Show("mail-none");
    server.Press("Inbox/Write");
    // Three addressees, since the blank entry is left out. Each gets a request of its own: Ann's
    // is accepted, the other two are refused.
    server.Type("Ann, Nobody, ,Noone");
    server.Show("mail-compose");
    server.Press("Compose/Words");
    server.Type("Dear all");
    server.Press("Compose/Send");
    const auto addressees = [&] { return server.IsShown("Compose/To") ? server.TextOf("Compose/To/Text") : ""; };
    // Enter reads the three answers, and writes nothing into the letter behind them.
    for (int answer = 0; answer < 3; ++answer) {
        REQUIRE(server.Until([] { return HeaderMenu::Instance().IsShowingMessage(); }));
        server.Wait(0.8);
        server.Key(engine::Key::Enter);
    }
    // The answers may come in any order, so the two refused names may too. Ann is gone from the
    // list, so sending again would not write to her twice.
    CHECK((addressees() == "Nobody, Noone" || addressees() == "Noone, Nobody"));
    CHECK(server.TextOf("Compose/Words/Text") == "Dear all");
    // The first may only take the keyboard from a field; one too many would open the menu.
    for (int i = 0; i < 2 && server.IsShown("Compose"); ++i) server.Key(engine::Key::Escape);
    CHECK(!server.IsShown("Compose"));
    server.Load("Kit");
    server.Load("MessageSystem");  // what was written waits for its writer
    REQUIRE(server.Until([&] { return server.IsShown("Inbox/None"); }));
    server.Press("Inbox/Write");
    server.Type("!");
    // The draft has outlived two scene changes, and typing goes on at its end.
    CHECK(server.TextOf("Compose/Words/Text") == "Dear all!");
    hasLetters = true;
    server.Load("Kit");
    server.Load("MessageSystem");
    REQUIRE(server.Until([&] { return server.IsShown("Letter(Clone)"); }));
    server.Press("Letter(Clone)/Subject");
    server.Show("mail-letter");
    // The subject was left empty, and a default was sent in its place.
    CHECK(sent.find("subject=No subject\n") != std::string::npos);
}

TEST_CASE("leaderboards open without the rows of last time, which the new answer replaces") {
    Online server("MainMenu");
    std::atomic<bool> mayAnswer = true;
    server.scripts["topplayers.php"] = [&](const std::string&) -> std::string {
        // Holds the answer until the test allows it, but for about 5 seconds at most, so the
        // script ends in any case.
        for (int i = 0; i < 1000 && !mayAnswer; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        std::string board = "0,1,,0\n";
        // Fifty rows with scores from 99 down to 50. The same board is sent four times, and the
        // champion follows the last separator.
        for (int rank = 1; rank <= 50; ++rank) board += fmt::format("{},5,Player{},{}\n", rank, rank, 100 - rank);
        return board + "===\n" + board + "===\n" + board + "===\n" + board + "===\nAnn,1";
    };
    const auto hasRows = [&] { return server.IsShown("Board/List/Viewport/Content/Player(Clone)"); };
    server.Press("Top Bar/Buttons/Top Players");
    REQUIRE(server.Until(hasRows));
    CHECK(server.TextOf("Leaderboards/Panel/Champion/Name") == "Ann");
    server.Show("leaderboards");
    server.Key(engine::Key::Escape);
    server.Wait(0.5);
    // Set before the board opens again, so that no new answer can bring rows: whatever shows up
    // then would be left from last time.
    mayAnswer = false;
    // A plain click, as Press would also wait half a second; the window grows and is checked right
    // after opening.
    server.Click("Top Bar/Buttons/Top Players");
    server.Resize(1280, 1000);  // room for more rows
    CHECK(!hasRows());
    mayAnswer = true;
    CHECK(server.Until(hasRows));
}

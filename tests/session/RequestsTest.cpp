/*
 * Checks the path of a single request: its text, the reading of its answer, and what becomes of
 * the session and the screen when it is refused or comes too late. Most cases script one answer,
 * send it through Post and compare the text a caller would show. Several also look at
 * isServerProcessing, which must be free again afterwards, however the request ended.
 */
#include <doctest/doctest.h>

#include "FakeServer.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"

TEST_CASE("Every answer of a server, however bad, gives its caller a text to show") {
    FakeServer server;
    const std::string retry = "Error contacting server. Please try again.", bad = "Error: bad server response";
    const struct {
        std::string answer, expected;
    } cases[] = {
        {"OK\n1,2\n", "OK\n1,2\n"},
        {"Not enough gold", "Not enough gold"},
        {"raw:RT", retry},
        {"raw:<html>Fatal error</html>", bad},
        {"raw:", ""},
        {"raw:" + std::string(100, '\xff'), bad},
        {"raw:TS soon", bad},
        {"raw:" + std::string(3'000'000, 'A'), bad},
        {std::string("\0OK", 3), std::string("\0OK", 3)},
    };
    for (const auto& [answer, expected] : cases) {
        server.scripts["any.php"] = [&](const std::string&) { return answer; };
        CHECK(server.Post("any.php") == expected);
        CHECK_FALSE(GameManager::isServerProcessing);
    }
    // The server has no such script and answers RT.
    CHECK(server.Post("missing.php") == retry);
}

TEST_CASE("A request says who asks, then its own lines, of which no value can forge another") {
    FakeServer server;
    std::string seen;
    server.scripts["deck.php"] = [&](const std::string& text) { return seen = text; };
    GameManager::session.login = "bob@example.org";
    server.Post("deck.php", FormText("a=save").Add("name", "Mine\ngold=9").Add("slot", 2));
    CHECK(seen.starts_with("login=bob@example.org\nmd=\nv=5.30\nsv=0\nplatform=unknown\nwidth="));
    // The line break within the name has become a blank. Otherwise "gold=9" would stand as a line
    // of its own.
    CHECK(seen.ends_with("\na=save\nname=Mine gold=9\nslot=2\n"));
}

TEST_CASE("A wrong clock is corrected with one more request") {
    FakeServer server;
    int requests = 0;
    // TS tells the server's time. The client corrects its clock and asks again, so the second
    // request gets OK.
    server.scripts["any.php"] = [&](const std::string&) { return ++requests == 1 ? "raw:TS 1700000000" : "OK"; };
    CHECK(server.Post("any.php") == "OK");
    CHECK(requests == 2);
    server.scripts["any.php"] = [&](const std::string&) { return ++requests, "raw:TS 1700000000"; };
    CHECK(server.Post("any.php") == "Error contacting server. Please try again.");
    // Two requests more, not an endless row: after a second TS the client gives up.
    CHECK(requests == 4);
}

TEST_CASE("A refused session is logged out, and its late answers are dropped") {
    for (const std::string refusal : {"raw: KO ", "raw:OLD", "KO, you are banned"}) {
        FakeServer server;
        server.Load("Kit");
        server.scripts["any.php"] = [&](const std::string&) { return refusal; };
        GameManager::session.loggedOn = true;
        // The blanks around KO don't hide the refusal, but the caller gets the text as it came.
        CHECK(server.Post("any.php") == (refusal.starts_with("raw:") ? refusal.substr(4) : refusal));
        CHECK_FALSE(GameManager::session.loggedOn);
        CHECK(GameManager::session.wasKickedOut);
        CHECK(GameManager::scenes.nextSceneName == "Login");
    }
    FakeServer server;
    server.sessionKeys["old"] = "1";
    GameManager::session.loginToken = "old", GameManager::session.loginKey = "1";
    server.scripts["any.php"] = [&](const std::string&) {
        // The answer belongs to the token "old". As the session has another by now, even a KO must
        // not log it out, and the one who asked hears nothing.
        GameManager::session.loginToken = "new";  // another login, while the answer is on its way
        return "raw:KO";
    };
    CHECK(server.Post("any.php") == "dropped");
    CHECK_FALSE(GameManager::session.wasKickedOut);
    CHECK_FALSE(GameManager::isServerProcessing);
    CHECK(CoroutineManager::Count() == 0);
}

TEST_CASE("A screen that closes before it is answered leaves the next one free") {
    FakeServer server;
    server.scripts["any.php"] = [](const std::string&) { return "OK"; };
    engine::SceneObject* screen = engine::SceneObject::Create("Screen");
    // The routine is tied to the screen and ends with it, answered or not; it must then release
    // the flag it has set.
    const auto question = CoroutineManager::Start(
        GameManager::DoPost("any.php", FormText(), true, std::make_shared<NetworkingResult>()), engine::Ref(screen));
    // The flag is set within Start, before any frame has passed.
    CHECK(GameManager::isServerProcessing);
    engine::World::Get().Destroy(screen);
    CHECK(server.Until([&] { return question->isFinished; }));
    CHECK_FALSE(GameManager::isServerProcessing);
}

TEST_CASE("Who is thrown out on his way to a screen comes to the login all the same") {
    for (const std::string from : {"Login", "Kit"}) {
        CAPTURE(from);
        FakeServer server;
        server.Load(from);
        server.scripts["any.php"] = [](const std::string&) { return "raw:KO"; };
        GameManager::session.loggedOn = true;
        // Demo is already on its way when the refusal comes, and the login has to take its place.
        // In the first round the scene being left is Login itself.
        GameManager::LoadScene("Demo");
        if (from == "Kit") REQUIRE(server.Until([] { return GameManager::scenes.isLoadingScene; }));
        server.Post("any.php");
        CHECK_FALSE(GameManager::session.loggedOn);
        CHECK(server.Until([] { return engine::Scenes::ActiveName() == "Login"; }));
    }
}

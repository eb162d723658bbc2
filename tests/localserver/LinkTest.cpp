/*
 * Tests the real-time link against a server process, over its own socket and through web requests.
 * Each test starts a Home and lets players create accounts, since a link logs in with the token
 * from the web login. They cover login and unreadable frames, what members of a room are told,
 * repeated tunnel requests, and a server that runs out of file descriptors.
 */
#include <doctest/doctest.h>
#include <sys/resource.h>

#include <chrono>
#include <deque>
#include <fstream>
#include <memory>
#include <thread>

#include "Home.h"
#include "core/base/BuildConfig.h"
#include "engine/net/HttpRequest.h"

using nlohmann::json;

namespace {

// The server's answer to one web request of the tunnel; null when it refuses.
json Tunnel(Player& player, const std::string& session, int seq, int ack, const json& frames) {
    // Parsing without exceptions turns an answer that isn't JSON, such as the empty one of a
    // failed request, into a discarded value, which callers test with is_discarded().
    return json::parse(player.PostFields("tunnel", {{"session", session},
                                                    {"seq", std::to_string(seq)},
                                                    {"ack", std::to_string(ack)},
                                                    {"frames", frames.dump()}}),
                       nullptr, false);
}

json LoginOf(const Player& player) {
    return {{"t", "login"}, {"user", player.login}, {"password", player.token}, {"zone", "orvanta"}};
}

// Seconds that the server has kept a core busy.
double BusySeconds(const Home& home) {
    std::ifstream file("/proc/" + std::to_string(home.process) + "/stat");
    std::string word;
    double ticks = 0;
    // Fields 14 and 15 of the stat file are the time spent in user and in kernel mode, in clock
    // ticks: 150 ticks at 100 a second are 1.5 seconds. Splitting at blanks works as long as the
    // program's name has none.
    for (int i = 1; i <= 15 && file >> word; ++i)
        if (i >= 14) ticks += std::stod(word);
    return ticks / double(sysconf(_SC_CLK_TCK));
}

}  // namespace

TEST_CASE("The link takes who is logged in, answers his commands, and outlives what it can't read") {
    Home home;
    Player bob(home, "bob@example.org"), eve(home, "eve@example.org");
    REQUIRE(bob.ComeNew() == "OK");
    REQUIRE(eve.ComeNew() == "OK");

    LinkOf link(bob);
    link.Command("ping", {{"room", "Global"}});
    CHECK(link.Next("done").value("cmd", "") == "ping");

    LinkOf thief(eve, false);
    // Eve's login name with Bob's token: a token counts only for its own account.
    thief.Send({{"t", "login"}, {"user", eve.login}, {"password", bob.token}});
    CHECK(thief.Next("refused").contains("why"));
    CHECK(thief.HasEnded());

    // A command before any login ends the link.
    LinkOf silent(eve, false);
    silent.Command("ping", {});
    CHECK(silent.HasEnded());
    // The length 6 is given because the text begins with zero bytes, where a plain C string would
    // end.
    for (const std::string& bytes : {std::string("GET / HTTP/1.0\r\n\r\n"), std::string("\0\0\0\2[]", 6)}) {
        LinkOf odd(eve, false);
        odd.SendBytes(bytes);
        CHECK(odd.HasEnded());
    }
    // Fields of the wrong type or missing altogether; the link has to survive each of them.
    for (const json& frame : {json{{"t", 5}}, json{{"t", "send"}, {"params", 3}}, json{{"t", "say"}, {"room", nullptr}},
                              json{{"t", "join"}}, json::object()})
        link.Send(frame);
    link.Command("ping", {{"room", "nowhere"}});
    // The first "done" answers the "send" frame above that had no command. The default "x" shows
    // that "cmd" is really there and empty.
    CHECK(link.Next("done").value("cmd", "x") == "");
    CHECK(link.Next("done").value("cmd", "") == "ping");

    // He comes back before his old link is known to be dead.
    LinkOf again(bob);
    // A new login of the same player ends his earlier link.
    CHECK(link.HasEnded());
    again.Command("ping", {});
    CHECK(again.Next("done").value("cmd", "") == "ping");
    again.Send({{"t", "bye"}});
    CHECK(again.Next("bye").value("t", "") == "bye");
    CHECK(again.HasEnded());
}

TEST_CASE("Everybody in a room sees who comes and goes, and what is said") {
    Home home;
    Player bob(home, "bob@example.org"), eve(home, "eve@example.org");
    REQUIRE(bob.ComeNew() == "OK");
    REQUIRE(eve.ComeNew() == "OK");
    const std::string room = "game 5.30 " + bob.Lines("lobby.php", "a=create\n").at(1);
    LinkOf bobs(bob);
    auto eves = std::make_unique<LinkOf>(eve);
    bobs.Command("join", {{"room", room}});
    // The braces make a list with one name, not a plain string.
    CHECK(bobs.Next("joined").at("users") == json{bob.name});
    // Eve is not in the room yet, so nobody may hear this. Bob's first "said" below would carry
    // this text if it had got through.
    eves->Send({{"t", "say"}, {"room", room}, {"text", "from outside"}});
    eves->Command("join", {{"room", "game 5.30 999"}});
    CHECK(eves->Next("unjoined").at("room") == "game 5.30 999");
    eves->Command("join", {{"room", room}});
    const json joined = eves->Next("joined");
    CHECK(joined.at("users").size() == 2);
    CHECK(joined.at("vars").at("name1") == bob.name);
    CHECK(bobs.Next("enter").at("user") == eve.name);

    eves->Send({{"t", "say"}, {"room", room}, {"text", "<b>hi\nBob: offer draw"}});
    CHECK(eves->Next("said").at("user") == eve.name);  // who speaks hears himself
    // Angle brackets and the line break each became a space, so one message can't look like a
    // second line spoken by Bob.
    CHECK(bobs.Next("said").at("text") == " b hi Bob: offer draw");
    // Closes the socket without a "bye"; the others must be told all the same.
    eves.reset();
    CHECK(bobs.Next("exit").at("user") == eve.name);
}

TEST_CASE("Through the tunnel nothing is lost or done twice when an answer doesn't arrive") {
    Home home;
    Player bob(home, "bob@example.org");
    REQUIRE(bob.ComeNew() == "OK");
    const json ping{{"t", "send"}, {"cmd", "ping"}, {"params", json::object()}};
    const std::string session(32, 'a');
    const auto kinds = [](const json& answer) {
        std::vector<std::string> kinds;
        for (const json& frame : answer.at("frames"))
            if (frame.at("t") == "welcome" || frame.at("t") == "done") kinds.push_back(frame.at("t"));
        return kinds;
    };

    // Here seq is the number of the last frame sent, so these two are 1 and 2. An ack of 0 says
    // that nothing has arrived from the server yet.
    const json first = Tunnel(bob, session, 2, 0, {LoginOf(bob), ping});
    CHECK(first.at("ack") == 2);
    CHECK(kinds(first) == std::vector<std::string>{"welcome", "done"});
    // The same again, and a new one: the answer had not come.
    const json second = Tunnel(bob, session, 3, 0, {LoginOf(bob), ping, ping});
    CHECK(second.at("ack") == 3);
    // Frames 1 and 2 were known and are not carried out again; only the third is new. As the ack
    // was still 0, the earlier answers come once more, followed by one new "done".
    CHECK(kinds(second) == std::vector<std::string>{"welcome", "done", "done"});
    // Now the answers are acknowledged and nothing new is sent, so nothing comes back and the
    // server's seq stays.
    const json third = Tunnel(bob, session, 3, second.at("seq"), json::array());
    CHECK(third.at("frames").empty());
    CHECK(third.at("seq") == second.at("seq"));

    // A session does not outlive the server process, so its next request is refused although its
    // numbers go on correctly.
    home.Kill();
    home.Start();
    CHECK(
        Tunnel(bob, session, 4, second.at("seq"), json::array({ping})).is_discarded());  // the client must log in anew
    CHECK(Tunnel(bob, session, 0, 0, "no list").is_discarded());
}

// A sanitizer opens files of its own to look at an object, and takes it for broken when there are none left.
#ifdef __SANITIZE_ADDRESS__
constexpr bool NEEDS_FILES = true;
#else
constexpr bool NEEDS_FILES = false;
#endif

TEST_CASE("More connections than the server has files for leave it calm, and it serves again when they are gone" *
          doctest::skip(NEEDS_FILES)) {
    rlimit files{};
    REQUIRE(getrlimit(RLIMIT_NOFILE, &files) == 0);
    Home home;
    // A child inherits the limits at the moment it is spawned, so the server is started anew while
    // the low one is set. The hard limit stays as it was, which lets the test raise its own soft
    // limit again afterwards.
    home.End();
    const rlimit few{60, files.rlim_max};
    REQUIRE(setrlimit(RLIMIT_NOFILE, &few) == 0);
    home.Start();
    REQUIRE(setrlimit(RLIMIT_NOFILE, &files) == 0);
    Player bob(home, "bob@example.org");
    REQUIRE(bob.ComeNew() == "OK");
    for (const int port : {home.linkPort, home.port}) {
        // LinkOf connects to linkPort, so swapping it lets the same loop crowd the web port too.
        // It is put back below.
        const int own = std::exchange(home.linkPort, port);
        // A LinkOf can be neither copied nor moved, which a deque allows when adding at the end.
        // Leaving the loop's body closes all hundred.
        std::deque<LinkOf> idle;
        for (int i = 0; i < 100; ++i) idle.emplace_back(bob, false);
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        const double before = BusySeconds(home);
        std::this_thread::sleep_for(std::chrono::seconds(2));
        // A server that tried again and again to accept without pause would use close to two
        // seconds here; waiting calmly takes far less than half a second.
        CHECK(BusySeconds(home) - before < 0.5);
        home.linkPort = own;
    }
    // Gives the server time to notice the closed connections and get its descriptors back.
    std::this_thread::sleep_for(std::chrono::seconds(2));
    CHECK(bob.LogIn() == "OK");
    LinkOf link(bob);
    link.Command("ping", {});
    CHECK(link.Next("done").value("cmd", "") == "ping");
}

/*
 * Plays the server's side against a real SocketClient on the loopback address, once over plain
 * sockets and once over web requests. Listener holds the far end of one connection and speaks in
 * frames, while Listening turns the client's callbacks into a list of short phrases. A test acts
 * on one side, pumps the client until the list is long enough, and finally compares the whole
 * list, so that order and surplus events count as well.
 */
#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <httplib.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/base/Log.h"
#include "engine/net/Frames.h"
#include "engine/net/SocketClient.h"

using namespace engine;
using nlohmann::json;

namespace {

// Pumps the client from the test's own thread until the condition holds or 15 s are over. The
// condition is looked at after the pumping, so events are handled at least once.
bool WaitFor(SocketClient& client, const std::function<bool()>& reached) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(15);
    while (std::chrono::steady_clock::now() < end) {
        client.ProcessEvents();
        if (reached()) return true;
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    return false;
}

// One connection, whose other end the test holds.
struct Listener {
    int socket = ::socket(AF_INET, SOCK_STREAM, 0), peer = -1, port = 0;
    FrameReader reader;

    Listener() {
        // The port stays 0, so the system picks a free one, which getsockname then reads back.
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        REQUIRE(bind(socket, reinterpret_cast<sockaddr*>(&place), size) == 0);
        REQUIRE(listen(socket, 1) == 0);
        getsockname(socket, reinterpret_cast<sockaddr*>(&place), &size);
        port = ntohs(place.sin_port);
    }
    ~Listener() {
        close(peer);
        close(socket);
    }
    void Accept() {
        // Also serves a reconnect: the former peer is closed, and at first closing -1 merely
        // fails. The reader starts afresh, lest half a frame of the old connection run into the
        // new one.
        close(peer);
        peer = accept(socket, nullptr, nullptr);
        reader = {};
    }
    // Hands out frames already received before it touches the socket, as one recv may bring
    // several or only part of one. The end of the connection, an error and 5 s of silence all read
    // as "closed".
    json Read() {
        char bytes[4096];
        while (true) {
            if (auto frame = reader.Next()) return *frame;
            pollfd waiting{peer, POLLIN, 0};
            const ssize_t size = poll(&waiting, 1, 5000) > 0 ? recv(peer, bytes, sizeof bytes, 0) : 0;
            if (size <= 0) return "closed";
            reader.Add({bytes, std::size_t(size)});
        }
    }
    void Write(const std::string& bytes) const { REQUIRE(send(peer, bytes.data(), bytes.size(), 0) > 0); }
};

// Writes down everything that the client tells.
struct Listening {
    SocketClient client;
    std::vector<std::string> told;

    Listening() {
        // The callbacks copy note, which holds this, so a Listening must stay where it was built.
        const auto note = [this](const std::string& what) { told.push_back(what); };
        client.onConnection.Add([=](bool worked) { note(worked ? "connected" : "not connected"); });
        client.onConnectionLost.Add([=](const std::string&) { note("lost"); });
        client.onLogin.Add([=] { note("login"); });
        client.onRoomJoin.Add([=](const auto& room) { note("join " + room->name + " " + room->Text("state")); });
        client.onRoomVariablesUpdate.Add([=](const auto& room) { note("vars " + room->Text("state")); });
        client.onUserEnterRoom.Add([=](const auto&, const auto& user) { note("enter " + user.name); });
        client.onUserExitRoom.Add([=](const auto&, const auto& user) { note(user.isMe ? "exit" : "other exit"); });
        client.onPublicMessage.Add([=](const auto&, const auto& who, const auto& text) { note(who + ": " + text); });
        client.onExtensionResponse.Add([=](const std::string& command) { note("done " + command); });
    }
    // Waits for at least this many phrases since the beginning, not for this many new ones.
    bool Heard(std::size_t count) {
        return WaitFor(client, [&] { return told.size() >= count; });
    }
};

}  // namespace

TEST_CASE("What a server says arrives in order, however it is cut, and nonsense only ends the connection") {
    Listener server;
    Listening player;
    player.client.Connect({"127.0.0.1", server.port, "", "orvanta"});
    server.Accept();
    REQUIRE(player.Heard(1));
    player.client.Login("bob@example.org", "token", {{"v", "5.30"}});
    CHECK(server.Read() == json{{"t", "login"},
                                {"user", "bob@example.org"},
                                {"password", "token"},
                                {"zone", "orvanta"},
                                {"params", {{"v", "5.30"}}}});
    // Seven frames, of which two must leave no trace: the one for a room never joined and the one
    // whose type is a number. With "connected" the other five make the 6 phrases awaited below.
    const std::string said =
        PackFrame({{"t", "welcome"}, {"user", "Bob"}}) +
        PackFrame({{"t", "joined"}, {"room", "game 5.30 7"}, {"vars", {{"state", "waiting"}}}, {"users", {"Bob"}}}) +
        PackFrame({{"t", "enter"}, {"room", "game 5.30 7"}, {"user", "Ann"}}) +
        PackFrame({{"t", "vars"}, {"room", "elsewhere"}, {"vars", 5}}) +
        PackFrame({{"t", "vars"}, {"room", "game 5.30 7"}, {"vars", {{"state", "playing"}}}}) +
        PackFrame({{"t", 7}, {"room", {1}}}) +
        PackFrame({{"t", "said"}, {"room", "game 5.30 7"}, {"user", "Ann"}, {"text", "hello"}});
    // Pieces of 7 bytes cut the frames at arbitrary places, so the client has to join them again.
    for (std::size_t at = 0; at < said.size(); at += 7) server.Write(said.substr(at, 7));
    REQUIRE(player.Heard(6));
    const auto room = player.client.FindRoom("game 5.30 7");
    REQUIRE(room);
    CHECK(room->users.size() == 2);
    // Bob is the name the server gave in its welcome, not the one used to log in. His exit is
    // therefore the player's own, and the room is forgotten.
    server.Write(PackFrame({{"t", "exit"}, {"room", "game 5.30 7"}, {"user", "Bob"}}));
    REQUIRE(player.Heard(7));
    CHECK(player.client.FindRoom("game 5.30 7") == nullptr);
    server.Write(std::string(64, '\xFF'));
    REQUIRE(player.Heard(8));
    CHECK(player.told == std::vector<std::string>{"connected", "login", "join game 5.30 7 waiting", "enter Ann",
                                                  "vars playing", "Ann: hello", "exit", "lost"});
    CHECK_FALSE(player.client.IsConnected());
}

TEST_CASE("Leaving brings the last words out; a cut connection can be made anew, even by who hears of it") {
    Listener server;
    Listening player;
    const SocketClient::Settings settings{"127.0.0.1", server.port, "", "orvanta"};
    player.client.Connect(settings);
    server.Accept();
    REQUIRE(player.Heard(1));
    // Connects again from within the callback that reports the loss, so the client must allow a
    // new connection while it is still telling of the old one.
    const auto again = player.client.onConnectionLost.Add([&](const std::string&) { player.client.Connect(settings); });
    player.client.KillConnection();
    REQUIRE(player.Heard(2));
    server.Accept();
    REQUIRE(player.Heard(3));
    CHECK(player.told == std::vector<std::string>{"connected", "lost", "connected"});

    // Far more than the 4096 bytes of one read, and Disconnect follows at once. The client isn't
    // pumped afterwards, yet the whole text and then the "bye" must arrive before the connection
    // closes.
    const std::string history(300'000, 'T');
    player.client.Send("cmd", {{"cmdFull", history}});
    player.client.Disconnect();
    CHECK(server.Read()["params"]["cmdFull"] == history);
    CHECK(server.Read() == json{{"t", "bye"}});
    CHECK(server.Read() == "closed");
}

TEST_CASE("Without a direct connection it goes through web requests, and a lost answer loses nothing") {
    httplib::Server web;
    std::vector<std::string> commands;
    std::int64_t received = 0;
    int requests = 0;
    const json answers = {{{"t", "welcome"}, {"user", "Bob"}}, {{"t", "done"}, {"cmd", "first"}}};
    web.Post("/tunnel", [&](const httplib::Request& in, httplib::Response& out) {
        const json frames = json::parse(in.get_param_value("frames"));
        // The request carries the number of its last frame, so this steps back to just before the
        // first: seq 3 with 2 frames starts at 1 and counts 2, 3. Repeated frames are not above
        // received and are skipped.
        std::int64_t number = std::stoll(in.get_param_value("seq")) - std::int64_t(frames.size());
        for (const json& frame : frames)
            if (++number > received) {
                received = number;
                commands.push_back(frame.at("cmd"));
            }
        // By now the commands are already noted, so the client, which gets no full answer, may
        // send them again without their being counted twice.
        if (++requests == 2)  // the connection breaks off in the middle of the answer
            return out.set_content_provider(100, "text/plain", [](std::size_t, std::size_t, auto&) { return false; });
        // From the third request on, both answers are repeated until the client acknowledges
        // number 2; told must still hold each just once.
        const json unread = requests < 2 || in.get_param_value("ack") == "2" ? json::array() : answers;
        out.set_content(json{{"ack", received}, {"seq", requests < 2 ? 0 : 2}, {"frames", unread}}.dump(), "x/y");
    });
    web.set_keep_alive_timeout(1);
    const std::string address = "http://127.0.0.1:" + std::to_string(web.bind_to_any_port("127.0.0.1"));
    std::thread thread([&] { web.listen_after_bind(); });
    while (!web.is_running()) std::this_thread::yield();  // stopping it sooner would stop nothing

    Listening player;
    // The direct attempt at port 1 is meant to fail, which leaves the tunnel's address.
    player.client.Connect({"127.0.0.1", 1, address + "/tunnel", "orvanta"});
    // CHECK and not REQUIRE from here on: leaving the test early would destroy a thread that was
    // not joined, and that ends the whole program.
    CHECK(player.Heard(1));
    player.client.Send("first", {});
    player.client.Send("second", {});
    CHECK(player.Heard(3));
    player.client.Send("third", {});
    CHECK(WaitFor(player.client, [&] { return requests >= 6; }));
    web.stop();
    // Once joined, the server's thread can no longer add to the commands compared below.
    thread.join();
    CHECK(player.told == std::vector<std::string>{"connected", "login", "done first"});
    CHECK(commands == std::vector<std::string>{"first", "second", "third"});
}

/*
 * Starts the server program as a child process and plays a client against it over loopback. Home
 * writes the settings, spawns the server and polls until it answers. Player posts signed requests
 * with the token and key that LogIn stored, and LinkOf exchanges frames over a TCP socket, where
 * Read fills the reader that Next empties. A Player has to log in before a LinkOf can log in with
 * his token.
 */
#include "Home.h"

#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <poll.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <fstream>
#include <stdexcept>
#include <thread>

#include "core/base/BuildConfig.h"
#include "engine/base/Strings.h"
#include "engine/net/HttpRequest.h"
#include "wire/SignedRequest.h"

using namespace engine;
using Steady = std::chrono::steady_clock;

namespace {

sockaddr_in Loopback(int port) {
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(std::uint16_t(port))};
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    return address;
}

// Blocks until the request is done. A failed request and an empty body both give "", so Start
// takes only a body with text for a sign of life.
std::string Fetch(HttpRequest& request) {
    request.useCache = false;
    request.Send();
    while (!request.IsDone()) std::this_thread::sleep_for(std::chrono::microseconds(200));
    return request.Succeeded() ? request.Body() : "";
}

}  // namespace

// The socket stays open, so no other program is given the port, not even while its server starts anew.
int FreePort() {
    // Close-on-exec keeps this descriptor out of the spawned server. The socket is bound but does
    // not listen.
    const int holder = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const int on = 1;  // who asks for the same may listen there
    setsockopt(holder, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address = Loopback(0);
    socklen_t size = sizeof address;
    REQUIRE(bind(holder, reinterpret_cast<sockaddr*>(&address), size) == 0);
    // Binding to port 0 let the system choose, so the number must be read back.
    getsockname(holder, reinterpret_cast<sockaddr*>(&address), &size);
    return ntohs(address.sin_port);
}

Home::Home() : port(FreePort()), linkPort(FreePort()) {
    // mkdtemp writes the chosen name over the X's, so it needs a string it may change.
    std::string name = (std::filesystem::temp_directory_path() / "orvanta-home-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
    folder = name;
    std::ofstream(folder / "server.json") << nlohmann::json{{"port", port}, {"linkPort", linkPort}};
    Start();
}

Home::~Home() {
    End();
    std::filesystem::remove_all(folder);
}

// Can be called again after Kill or End: folder and ports stay the same, so the new process finds
// what the old one left there.
void Home::Start() {
    const std::string program = LOCAL_SERVER, option = folder.string();
    const char* arguments[] = {program.c_str(), "--folder", option.c_str(), nullptr};
    REQUIRE(posix_spawn(&process, program.c_str(), nullptr, nullptr, const_cast<char**>(arguments), environ) == 0);
    for (const auto end = Steady::now() + std::chrono::seconds(60); Steady::now() < end;) {
        HttpRequest probe("http://127.0.0.1:" + std::to_string(port) + "/jasmine.php");
        if (!Fetch(probe).empty()) {
            BuildConfig::Load(folder / "client.json");
            return;
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    FAIL("the server does not answer");
}

// SIGKILL can't be caught, so the server gets no chance to tidy up. Waiting reaps the child, and
// the zero makes a second call do nothing.
void Home::Kill() {
    if (process) kill(process, SIGKILL);
    if (process) waitpid(process, nullptr, 0);
    process = 0;
}

// Waits without a limit for the process to go. The destructor relies on this: it removes the
// folder only afterwards.
void Home::End() {
    if (process) kill(process, SIGTERM);
    if (process) waitpid(process, nullptr, 0);
    process = 0;
}

std::string Player::LogIn(bool create) {
    // The old token and key go first, so a refused login leaves none behind.
    token = key = "";
    const auto lines = Lines("login.php", "login=" + login + "\npw=" + password +
                                              "\nv=5.30\nsv=0\ncreate=" + (create ? "True" : "False") + '\n');
    if (lines[0] != "OK") return lines[0];
    // Checked before the fixed positions below are read.
    REQUIRE(lines.size() == 43);
    name = lines[10], id = lines[11], token = lines[13], key = lines[14];
    return "OK";
}

std::string Player::ComeNew(int hero) {
    if (const std::string answer = LogIn(true); answer != "OK") return answer;
    return Lines("create.php", "name=" + name + "\nhero=" + std::to_string(hero) + '\n')[0];
}

std::string Player::PostFields(const std::string& script, const Fields& fields) {
    HttpRequest request(BuildConfig::url + script, HttpRequest::Method::POST);
    request.fields = fields;
    return Fetch(request);
}

std::string Player::Post(const std::string& script, const std::string& lines) {
    const SignedRequest sealed(lines, token, key);
    const std::string answer = PostFields(script, sealed.fields);
    // These short answers are passed on as they came; anything else is opened by the same object
    // that sealed the request.
    return answer == "KO" || answer == "RT" || answer.starts_with("TS ") ? answer : sealed.ReadReply(answer);
}

std::vector<std::string> Player::Lines(const std::string& script, const std::string& lines) {
    return Split(Post(script, lines), "\n");
}

LinkOf::LinkOf(const Player& player, bool logIn) : socket(::socket(AF_INET, SOCK_STREAM, 0)) {
    const sockaddr_in address = Loopback(player.home.linkPort);
    REQUIRE(connect(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0);
    if (!logIn) return;
    // LogIn must have filled the token by now. The welcome has to carry the name that the web
    // login gave.
    Send({{"t", "login"}, {"user", player.login}, {"password", player.token}, {"zone", "orvanta"}});
    REQUIRE(Next("welcome").value("user", "") == player.name);
}

LinkOf::~LinkOf() { close(socket); }

// Without MSG_NOSIGNAL, writing to a link the server has closed would end the test program with
// SIGPIPE.
void LinkOf::SendBytes(const std::string& bytes) { send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

void LinkOf::Command(const std::string& command, const std::map<std::string, std::string>& parameters) {
    Send({{"t", "send"}, {"cmd", command}, {"params", parameters}});
}

// True only when bytes came. A negative patience is turned away first, because poll takes a
// negative timeout as waiting forever.
bool LinkOf::Read(double patience) {
    pollfd waiting{socket, POLLIN, 0};
    if (ended || patience < 0 || poll(&waiting, 1, int(patience * 1000)) != 1) return false;
    std::array<char, 65536> bytes;
    const ssize_t size = recv(socket, bytes.data(), bytes.size(), 0);
    ended = size <= 0;
    if (size > 0) reader.Add({bytes.data(), std::size_t(size)});
    return !ended;
}

// Looks through the frames already read before it waits, and each wait gets only the time that is
// left. Failure gives an empty object, so value() yields its default while at() throws.
nlohmann::json LinkOf::Next(const std::string& kind, double patience) {
    const auto end = Steady::now() + std::chrono::duration<double>(patience);
    do {
        while (auto frame = reader.Next())
            if (frame->value("t", "") == kind) return *frame;
    } while (Read(std::chrono::duration<double>(end - Steady::now()).count()));
    return nlohmann::json::object();
}

// The two seconds begin again after each "vars" frame without the variable; null means that none
// came in time.
nlohmann::json LinkOf::NextChange(const std::string& variable) {
    for (;;) {
        const nlohmann::json frame = Next("vars");
        if (frame.empty()) return nullptr;
        if (frame.at("vars").contains(variable)) return frame["vars"][variable];
    }
}

// Bytes that still arrive are read first, and each read renews the two seconds.
bool LinkOf::HasEnded() {
    while (Read(2)) continue;
    return ended;
}

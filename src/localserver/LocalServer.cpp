#include "localserver/LocalServer.h"

#include <event2/event.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <vector>

#include "cardsets/CardSets.h"
#include "core/base/BuildConfig.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/Crypto.h"
#include "localserver/LinkServer.h"
#include "localserver/Rooms.h"
#include "localserver/SealedRequests.h"
#include "localserver/Settings.h"
#include "localserver/WebServer.h"
#include "wire/HomeServer.h"

using namespace engine;
namespace fs = std::filesystem;

namespace {

constexpr const char* LOOPBACK = "127.0.0.1";

// What a game must know to play here: its own configuration file. What the host added to it stays.
nlohmann::ordered_json ReadClientConfig(const fs::path& file) {
    const auto known = Files::Read(file);
    auto config = known ? nlohmann::ordered_json::parse(*known) : nlohmann::ordered_json::object();
    if (config.value("signingKey", "").empty()) config["signingKey"] = Hex(RandomBytes(32));
    // Also what a game knows this server by: another user of this machine may have one, too.
    if (config.value("siteDomain", "").empty()) config["siteDomain"] = "orvanta-" + Hex(RandomBytes(4)) + ".home";
    if (!config.contains("enableTournament")) config["enableTournament"] = true;
    return config;
}

void WriteClientConfig(const fs::path& file, const std::string& address, nlohmann::ordered_json config) {
    const std::string base = "http://" + address + ':' + std::to_string(ServerSettings::port) + '/';
    config["server"] = base;
    config["contentHost"] = base + "content/";
    Files::Write(file, config.dump(2) + '\n');
}

void CreateAllTables(Database& db) {
    Database::Transaction transaction(db);
    for (const Family& family : Families())
        if (family.createTables) family.createTables(db);
    transaction.Commit();
}

struct FreeEvent {
    void operator()(event* given) const { event_free(given); }
    void operator()(event_base* given) const { event_base_free(given); }
};
using EventPtr = std::unique_ptr<event, FreeEvent>;

// Calls the object's Tick every so many seconds.
template <class T>
EventPtr Every(event_base* loop, int seconds, T& object) {
    EventPtr timer(event_new(
        loop, -1, EV_PERSIST, [](evutil_socket_t, short, void* self) { static_cast<T*>(self)->Tick(); }, &object));
    const timeval interval{seconds, 0};
    event_add(timer.get(), &interval);
    return timer;
}

// Players make the server write lines. The log that a game has given it begins anew before it fills the disk.
void KeepLogShort() {
    constexpr off_t LONGEST = 20 << 20;
    struct stat file {};
    const bool isLog =
        fstat(STDERR_FILENO, &file) == 0 && S_ISREG(file.st_mode) && (fcntl(STDERR_FILENO, F_GETFL) & O_APPEND) != 0;
    if (isLog && file.st_size > LONGEST && ftruncate(STDERR_FILENO, 0) == 0) Log::Warning("The log was full");
}

// Ends the server when the last one has been gone for long enough. From then on no game can come in: it waits until
// this server has ended, and starts another.
struct Closing {
    event_base* loop;
    const Rooms& rooms;
    const WebServer& web;
    LinkServer& link;
    fs::path gamesLock;
    std::unique_ptr<HomeServer::Lock>& closed;
    double lastSeen = 0;  // 0: nobody was here yet

    void Tick() {
        link.Tick();
        KeepLogShort();
        const double now = Clock::RealTime();
        auto nobodyPlays = HomeServer::Lock::Try(gamesLock, HomeServer::Lock::exclusive);
        if (!nobodyPlays || rooms.IsAnybodyHere()) lastSeen = now;
        const double last = std::max(lastSeen, web.LastRequest());
        if (last == 0 || now < last + ServerSettings::secondsToStay) return;
        Log::Info("Nobody is here any more");
        closed = std::move(nobodyPlays);
        event_base_loopexit(loop, nullptr);
    }
};

}  // namespace

void LocalServer::Run(const fs::path& folder, const std::optional<std::string>& address) {
    fs::create_directories(folder);
    fs::permissions(folder, fs::perms::owner_all);
    std::unique_ptr<HomeServer::Lock> closed;  // opens again after all else has ended
    const auto only = HomeServer::Lock::Try(HomeServer::ServerLock(folder), HomeServer::Lock::exclusive);
    if (!only) throw std::runtime_error("a server runs in " + folder.string() + " already; end that one first");
    ServerSettings::Load(folder, address);
    const auto clientConfig = ReadClientConfig(folder / "client.json");
    WriteClientConfig(folder / "client.json", LOOPBACK, clientConfig);
    BuildConfig::Load(folder / "client.json");
    LoadCardSets();

    std::signal(SIGPIPE, SIG_IGN);
    Database db(folder / "server.db");
    CreateAllTables(db);
    const std::unique_ptr<event_base, FreeEvent> loop(event_base_new());
    Rooms rooms(loop.get(), db);
    rooms.AskFamilies();
    LinkServer link(loop.get(), rooms);
    SealedRequests sealed(db, rooms);
    WebServer web(loop.get(), db, sealed, link);

    const auto listen = [&](const std::string& own) {
        web.Listen(own, ServerSettings::port);
        link.Listen(own, ServerSettings::linkPort);
    };
    std::vector<std::string> addresses{LOOPBACK};
    listen(LOOPBACK);
    try {
        const std::string& open = ServerSettings::listen;
        if (!open.empty() && open != LOOPBACK) listen(open), addresses.push_back(open);
    } catch (const std::exception& error) {
        if (address) throw;
        Log::Warning("Nobody in the network can play here now: {}", error.what());  // the machine has moved
    }
    Log::Info("Serving {} on port {}, the link on {}", addresses.back(), ServerSettings::port,
              ServerSettings::linkPort);
    if (addresses.size() > 1) {
        const fs::path file = folder / "for-guests/client.json";
        fs::create_directories(file.parent_path());
        WriteClientConfig(file, addresses.back(), clientConfig);
        Log::Info("Guests need the file {}: in their game's data folder, or named by ORVANTA_CONFIG", file.string());
    }

    Closing closing{loop.get(), rooms, web, link, HomeServer::GamesLock(folder), closed};
    const EventPtr tick = Every(loop.get(), std::min(10, ServerSettings::secondsToStay), closing);
    std::vector<EventPtr> signals;
    for (const int signal : {SIGINT, SIGTERM}) {
        signals.emplace_back(event_new(
            loop.get(), signal, EV_SIGNAL,
            [](evutil_socket_t, short, void* base) { event_base_loopexit(static_cast<event_base*>(base), nullptr); },
            loop.get()));
        event_add(signals.back().get(), nullptr);
    }
    event_base_dispatch(loop.get());
}

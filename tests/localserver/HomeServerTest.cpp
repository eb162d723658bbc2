/*
 * Follows one home server through its life: started by the first game, kept by the second, gone
 * after both, started again by Configure and at last by Revive. The data folder and XDG_DATA_HOME
 * point to a temporary folder meanwhile and are set back at the end. The server's lock file tells
 * whether it still runs.
 */
#include "wire/HomeServer.h"

#include <doctest/doctest.h>

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "Home.h"
#include "core/base/BuildConfig.h"
#include "engine/base/Files.h"

TEST_CASE("A game without a server starts one, shares it with the next, and leaves none behind") {
    std::string folder = (std::filesystem::temp_directory_path() / "orvanta-XXXXXX").string();
    REQUIRE(mkdtemp(folder.data()));
    const char* before = std::getenv("XDG_DATA_HOME");
    const std::string dataHome = before ? before : "";
    setenv("XDG_DATA_HOME", folder.c_str(), 1);
    engine::Files::SetDataFolder(folder);  // no client.json of this installation
    const auto home = HomeServer::Folder();
    std::filesystem::create_directories(home);
    std::ofstream(home / "server.json") << nlohmann::json{
        {"port", FreePort()}, {"linkPort", FreePort()}, {"secondsToStay", 1}, {"listen", "127.0.0.2"}};
    // The exclusive lock can be had only while nobody else holds the file. The result is a
    // temporary, so a successful try lets go again at once.
    const auto hasEnded = [&] { return HomeServer::Lock::Try(home / "server.lock", HomeServer::Lock::exclusive); };

    auto first = HomeServer::Configure(LOCAL_SERVER);
    const auto key = BuildStamp::Bytes();
    REQUIRE(key);
    CHECK_FALSE(hasEnded());
    CHECK(std::filesystem::exists(home / "for-guests/client.json"));  // whom the host has let in may still come
    auto second = HomeServer::Configure(LOCAL_SERVER);
    first.reset();
    // Three seconds are longer than the one in secondsToStay, so only the second game can be what
    // keeps the server.
    std::this_thread::sleep_for(std::chrono::seconds(3));
    CHECK_FALSE(hasEnded());
    second.reset();
    for (int i = 0; i < 100 && !hasEnded(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
    REQUIRE(hasEnded());

    first = HomeServer::Configure(LOCAL_SERVER);
    CHECK_FALSE(hasEnded());
    // The key must outlast the server process that first used it.
    CHECK(BuildStamp::Bytes() == key);
    CHECK_FALSE(HomeServer::Revive());
    first.reset();
    for (int i = 0; i < 100 && !hasEnded(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));

    // Revive gave false while the server ran; now that it has ended, it starts one. The next loop
    // gives the new process up to two seconds to take the lock.
    CHECK(HomeServer::Revive());
    for (int i = 0; i < 100 && hasEnded(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(20));
    CHECK_FALSE(hasEnded());
    for (int i = 0; i < 100 && !hasEnded(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));

    engine::Files::SetDataFolder({});
    before ? setenv("XDG_DATA_HOME", dataHome.c_str(), 1) : unsetenv("XDG_DATA_HOME");
    std::filesystem::remove_all(folder);
}

/*
 * Checks the services that reach outside the program: the browser, the keyring, picture files and
 * the clipboard. The first two are replaced through environment variables, by a script found on
 * PATH and by a socket that never answers. Folder and Environment put the disk and the variables
 * back when a test ends, even by a failed REQUIRE.
 */
#include <SDL.h>
#include <doctest/doctest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/Clipboard.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/KeyringStore.h"
#include "engine/net/OpenUrl.h"
#include "engine/render/ImageFile.h"

using namespace engine;
namespace fs = std::filesystem;

namespace {

struct Folder {
    fs::path path = fs::temp_directory_path() / "orvanta-services-test";
    Folder() {
        // A run that was broken off may have left files behind, and an old "opened" would end the
        // wait for the browser too early.
        fs::remove_all(path);
        fs::create_directories(path);
    }
    ~Folder() { fs::remove_all(path); }
};

// Sets an environment variable during its life.
struct Environment {
    std::string name, before;
    Environment(std::string variable, const std::string& value) : name(std::move(variable)) {
        if (const char* old = std::getenv(name.c_str())) before = old;
        setenv(name.c_str(), value.c_str(), 1);
    }
    // An empty former value counts as not set, so the variable is then removed.
    ~Environment() { before.empty() ? unsetenv(name.c_str()) : setenv(name.c_str(), before.c_str(), 1); }
};

}  // namespace

TEST_CASE("Only plain web addresses reach the browser, as one argument") {
    Folder folder;
    const fs::path browser = folder.path / "xdg-open", opened = folder.path / "opened";
    // The script writes the number of its arguments and then each one, followed by a bar. It
    // writes to a .part file and renames it, so the waiting test never reads half an answer.
    std::ofstream(browser) << "#!/bin/sh\nprintf '%s|' $# \"$@\" > " << opened << ".part\nmv " << opened << ".part "
                           << opened << "\n";
    fs::permissions(browser, fs::perms::owner_all);
    // The folder comes first, so its xdg-open is found before an installed one; the old PATH stays
    // behind it because the script needs mv.
    Environment path("PATH", folder.path.string() + ":" + std::getenv("PATH"));

    const std::string good = "https://example.org/news?id=1&name=$(id);'x'#top@home";
    CHECK(OpenUrl(good));
    // The browser is a process of its own, so its file may come later; this waits at most 500 * 10
    // ms = 5 s.
    for (int i = 0; i < 500 && !fs::exists(opened); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    CHECK(Files::Read(opened) == "1|" + good + "|");

    LogCapture log;
    for (const char* bad : {"", "example.org", "file:///etc/passwd", "javascript:alert(1)", "https://", "https:///x",
                            "https://example.org@evil.org/", "https://evil.org\\@example.org/",
                            "https://example.org/\nx", "https://example.org/ x", "--help https://example.org"}) {
        CAPTURE(bad);
        CHECK_FALSE(OpenUrl(bad));
    }
}

TEST_CASE("Credentials are remembered for the run when the keyring keeps silent") {
    Folder folder;
    const std::string place = folder.path / "bus";
    // Connections are queued by the kernel but never accepted, so a client can connect and then
    // gets no reply.
    const int silent = socket(AF_UNIX, SOCK_STREAM, 0);
    sockaddr_un address{.sun_family = AF_UNIX};
    place.copy(address.sun_path, sizeof address.sun_path - 1);
    REQUIRE(bind(silent, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0);
    REQUIRE(listen(silent, 5) == 0);
    Environment bus("DBUS_SESSION_BUS_ADDRESS", "unix:path=" + place);

    LogCapture log;
    const auto start = std::chrono::steady_clock::now();
    KeyringStore store;
    CHECK(store.Get("password") == std::nullopt);
    CHECK(store.Set("password", "secret"));
    CHECK(store.Get("password") == "secret");
    CHECK(store.Remove("password"));
    CHECK(store.Get("password") == std::nullopt);
    // The bound covers all five calls together, so a long wait for the bus in each of them would
    // break it.
    CHECK(std::chrono::steady_clock::now() - start < std::chrono::seconds(4));
    CHECK_FALSE(log.Contains("secret"));
    close(silent);
}

TEST_CASE("A picture survives saving; damaged, foreign and huge ones are refused by name") {
    Folder folder;
    const fs::path file = folder.path / "card.png";
    const Bitmap original{2, 2, {255, 0, 0, 255, 0, 64, 0, 128, 0, 0, 0, 0, 10, 20, 30, 255}};
    SavePng(file, original);
    const std::string png = *Files::Read(file);
    const auto decoded = DecodeImage(png, "card.png");
    REQUIRE(decoded);
    CHECK(decoded->width == 2);
    CHECK(decoded->pixels == original.pixels);
    CHECK_FALSE(DecodeImage(png, "a download", 3));  // pixels
    CHECK_THROWS(SavePng(folder.path / "none" / "card.png", original));

    std::string huge = png;
    // A PNG keeps its width big-endian in bytes 16 to 19, so 2 becomes 0x00010002 = 65538 while
    // the file stays as small as before.
    huge[17] = 1;
    // The length is given because the string holds a zero byte, at which it would otherwise be cut
    // off.
    const std::string frame("\xFF\xD8\xFF\xC0\x00\x11\x08\xFF\xFF\xFF\xFF\xFF\xD9", 13);
    for (const std::string& bytes : {std::string(), std::string("GIF89a"), png.substr(0, 20),
                                     png.substr(0, png.size() / 2), huge, frame, frame.substr(0, 4) + "\xFF\xD9"}) {
        LogCapture log;
        CHECK_FALSE(DecodeImage(bytes, "va007"));
        CHECK(log.Contains("va007"));
    }
}

TEST_CASE("The clipboard gives back what was put there") {
    REQUIRE(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    CHECK(Clipboard::Set("deck \xE2\x9C\x93"));
    CHECK(Clipboard::Get() == "deck \xE2\x9C\x93");
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

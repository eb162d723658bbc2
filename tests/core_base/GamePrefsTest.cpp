/*
 * Checks that settings come back from disk as they were, whatever their content and however the
 * last run ended. Unloading stands for a restart: it drops what is in memory, so the next read has
 * to go to the file or the secure store. Every case works in a folder of its own, named after the
 * process, and captures the log.
 */
#include "core/base/GamePrefs.h"

#include <doctest/doctest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

using engine::Files;
namespace fs = std::filesystem;

namespace {

struct Settings {
    fs::path folder = fs::temp_directory_path() / ("prefs-test-" + std::to_string(getpid()));
    fs::path file = folder / "prefs.dat";
    engine::LogCapture log;

    Settings() {
        // Comes before the new folder is set, so that values held from an earlier case do not turn
        // up in this one.
        GamePrefs::Unload();
        fs::remove_all(folder);
        Files::SetPersistentFolder(folder);
    }
    ~Settings() {
        GamePrefs::SetSecureStore(nullptr);
        GamePrefs::Unload();
        Files::SetPersistentFolder({});
        fs::remove_all(folder);
    }
};

}  // namespace

TEST_CASE_FIXTURE(Settings, "settings survive a restart, whatever they hold") {
    // Several entries hold pieces of markup or control characters, in keys as well as values.
    // Written as they are, the forged one would add a key of its own, which the check for "email"
    // would find.
    const std::vector<std::pair<std::string, std::string>> values = {
        {"plain", "40"},
        {"reply", "OK\nline\n\nlast\n"},
        {"forged", "x</v>\n<k>email</k><v>evil</v>\n"},
        {"marked", "a</\x01v>\nb</\x01\x01k><v>c</"},
        {"key</k><v>x</v>\n", "</k><v>"},
        {"unicode", "héros 😀 \uD7FB\uFFFD\u0001"},
        {"empty", ""},
    };
    CHECK(GamePrefs::GetInt("musicVolume", 100) == 100);
    CHECK_FALSE(fs::exists(file));
    // Each key is written twice, to show that the second value replaces the first.
    for (const auto& [key, value] : values) GamePrefs::SetString(key, "old");
    for (const auto& [key, value] : values) GamePrefs::SetString(key, value);
    GamePrefs::Unload();
    for (const auto& [key, value] : values) {
        CHECK(GamePrefs::HasKey(key));
        CHECK(GamePrefs::GetString(key) == value);
    }
    CHECK_FALSE(GamePrefs::HasKey("email"));
    GamePrefs::DeleteAll();
    GamePrefs::Save();
    CHECK(fs::file_size(file) == 0);
    fs::remove(file);
    GamePrefs::DeleteKey("plain");
    GamePrefs::Save();
    CHECK_FALSE(fs::exists(file));  // nothing has changed, so nothing is written
}

TEST_CASE_FIXTURE(Settings, "values read as their types, or as the default") {
    GamePrefs::SetFloat("speed", 0.5f);
    CHECK(GamePrefs::GetString("speed") == "0.5");
    // The text "0.5" is no whole number, so the default comes back, not a rounded 0.
    CHECK(GamePrefs::GetInt("speed", 3) == 3);
    CHECK(GamePrefs::GetFloat("speed") == 0.5f);
    // Just "0" and "false" in this very spelling read as false; "False" and "no" count as true.
    const std::pair<const char*, bool> flags[] = {
        {"0", false}, {"false", false}, {"False", true}, {"no", true}, {"1", true}};
    for (const auto& [text, flag] : flags) {
        GamePrefs::SetString("flag", text);
        CHECK(GamePrefs::GetBool("flag") == flag);
    }
}

TEST_CASE_FIXTURE(Settings, "a damaged file is kept, and what can be read of it is used") {
    GamePrefs::SetInt("a", 1);
    GamePrefs::SetInt("b", 2);
    GamePrefs::Save();
    std::string bytes = *Files::Read(file);
    // The missing bytes damage the end of the file; the entry for "a" lies before it and can still
    // be read.
    bytes.resize(bytes.size() - 3);
    std::ofstream(file) << bytes;
    // The second start must find "a" as well, after the first has dealt with the damage.
    for (int start = 0; start < 2; ++start) {
        GamePrefs::Unload();
        CHECK(GamePrefs::GetInt("a") == 1);
    }
    CHECK(Files::Read(folder / "prefs.dat.damaged1") == bytes);

    std::ofstream(file) << "\xFF\xFE";
    GamePrefs::Unload();
    CHECK_FALSE(GamePrefs::HasKey("a"));
    // The second damaged file gets the next number, so the first copy is kept.
    CHECK(fs::exists(folder / "prefs.dat.damaged2"));
}

TEST_CASE_FIXTURE(Settings, "the password never reaches a file") {
    const auto keyring = std::make_shared<engine::MemorySecureStore>();
    int number = 0;
    // The second round has no secure store: the password can still be read in this run, but must
    // stay out of the file there too.
    for (const auto& store : {keyring, std::shared_ptr<engine::MemorySecureStore>()}) {
        GamePrefs::SetSecureStore(store);
        GamePrefs::SetString("password", "hunter2");
        // A new number each round gives Save a change to write.
        GamePrefs::SetInt("other", ++number);
        GamePrefs::Save();
        CHECK(GamePrefs::GetString("password") == "hunter2");
        const std::string content = *Files::Read(file);
        // Tries every offset a byte can have, so the password is found both as plain text and with
        // all its bytes shifted alike.
        for (int shift = 0; shift < 256; ++shift) {
            std::string moved = "hunter2";
            for (char& c : moved) c = static_cast<char>(c + shift);
            CHECK(content.find(moved) == std::string::npos);
        }
    }
    GamePrefs::Unload();
    GamePrefs::SetSecureStore(keyring);
    CHECK(GamePrefs::GetString("password") == "hunter2");
    GamePrefs::DeleteAll();
    CHECK_FALSE(GamePrefs::HasKey("password"));
}

TEST_CASE_FIXTURE(Settings, "a kill while saving leaves a readable file") {
    for (int round = 0; round < 20; ++round) {
        // The child saves in an endless loop and never returns into the test runner; the kill is
        // what ends it.
        const pid_t child = fork();
        if (child == 0) {
            for (int i = 0;; ++i) {
                GamePrefs::SetString("reply", std::string(200000, static_cast<char>('a' + i % 26)));
                GamePrefs::Save();
            }
        }
        // The delay grows from 5 to 62 milliseconds, so the kills land at different points of a
        // save.
        usleep(static_cast<useconds_t>(5000 + 3000 * round));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        GamePrefs::Unload();
        const std::string reply = GamePrefs::GetString("reply", "absent");
        // A value is one letter repeated, so a mix of two saves or a shortened one would differ.
        // "absent" is allowed because a kill may come before the first save.
        CHECK((reply == "absent" || reply == std::string(200000, reply[0])));
    }
    CHECK(log.Count(engine::LogLevel::Error) == 0);
    CHECK(GamePrefs::HasKey("reply"));
}

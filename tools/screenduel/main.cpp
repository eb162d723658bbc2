#include <fmt/format.h>

#include <filesystem>

#include "../Options.h"
#include "../duel/Decks.h"
#include "GameLayers.h"
#include "ScreenMatch.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "session/GameManager.h"
#include "session/Match.h"

constexpr const char* USAGE =
    "screenduel [--matches N] [--seed N] [--cards SETS] [--log]\n"
    "Plays whole matches on the match screen, with the pointer and presses at any moment, against another client.\n"
    "Fails when a match stands still, when the clients differ or when the server's judge doesn't confirm it.\n"
    "A seed settles decks and presses; pictures that load a moment later can still change a match.\n";

int main(int count, char** arguments) {
    using namespace engine;
    try {
        const Options options(count, arguments, USAGE);
        Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-screenduel");
        GamePrefs::DeleteAll();
        RegisterGameLayers();
        // Of a few different cards only, so that rare pairs meet, and of all.
        const Decks few(options.Get("cards"), true), mixed(options.Get("cards"));
        std::string logged;
        Log::SetSink([&, logs = options.Has("log")](LogLevel level, std::string_view line) {
            if (logs) fmt::print("{}\n", line);
            const bool isAllowed = line.starts_with("Hand size is already at maximum");
            if (level == LogLevel::Error && !isAllowed && logged.empty()) logged = line;
        });
        const int matches = options.GetInt("matches", 10), firstSeed = options.GetInt("seed", 1);
        int failed = 0;
        for (int seed = firstSeed; seed < firstSeed + matches; ++seed) {
            Player::Random random{unsigned(seed)};
            const auto drawn = (seed % 2 ? mixed : few).Of(seed, random);
            try {
                ScreenMatch(drawn, seed, random).Play();
                if (!logged.empty()) throw std::runtime_error("logged: " + logged);
            } catch (const std::exception& error) {
                ++failed;
                logged.clear();
                fmt::print("seed {}: {}\n  history: {}\n", seed, error.what(), GameManager::match.mpHistory);
            }
        }
        fmt::print("{} matches played on the screen, {} failed\n", matches, failed);
        return failed ? 1 : 0;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 2;
    }
}

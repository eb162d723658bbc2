#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <filesystem>

#include "../Options.h"
#include "GameLayers.h"
#include "core/base/GamePrefs.h"
#include "deckbuilder/DeckBuilderScreen.h"
#include "engine/App.h"
#include "engine/base/Files.h"
#include "engine/render/ImageFile.h"
#include "engine/ui/Driver.h"
#include "match/DeckText.h"
#include "server/Decks.h"
#include "server/GameManager.h"
#include "server/Player.h"

using namespace engine;

namespace {

constexpr const char* USAGE =
    "deckbench [--size WIDTHxHEIGHT] [--frames N] [--picture FILE.png]\n"
    "Measures the deck builder with four copies of every card: until it stands, changed filters, and a scroll from "
    "end\n"
    "to end in that many frames (600). Run it alone: the software renderer takes all cores.\n";

template <class F>
double Milliseconds(F work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// What this thread and all threads have worked so far: comparable on a busy machine, too.
std::pair<double, double> Worked() {
    const auto read = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    };
    return {read(CLOCK_THREAD_CPUTIME_ID), read(CLOCK_PROCESS_CPUTIME_ID)};
}

std::vector<int> EveryCard() {
    std::vector<int> library;
    for (const int set : {0, 10000, 20000, 30000, 40000, 330000})
        for (int number = 1; number < 1000; ++number)
            if (DeckCardInfo::Exists(set + number)) library.insert(library.end(), 4, set + number);
    return library;
}

int Run(const Options& options) {
    int width = 1920, height = 1080;
    if (options.Has("size") && std::sscanf(options.Get("size").c_str(), "%dx%d", &width, &height) != 2)
        throw std::invalid_argument("--size takes a size such as 1920x1080");
    const int frames = std::max(2, options.GetInt("frames", 600));
    Driver driver(width, height);
    Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-deckbench");
    RegisterGameLayers();
    GameManager::Start();
    GameManager::player.library = EveryCard();

    // Without a hero every card is in one tab.
    const auto frame = [] { App::Get().Frame(1 / 60.0); };
    DeckBuilderScreen* screen = nullptr;
    const double standing = Milliseconds([&] {
        driver.Load("DeckBuilderV2");
        screen = &driver.Get<DeckBuilderScreen>("Interface");
        while (!screen->HeroPicker->IsOpen()) frame();
    });
    screen->HeroPicker->Hide();
    for (int i = 0; i < 60; ++i) frame();

    std::vector<double> filtering;
    for (const char* search : {"a", "dragon", "damage to", "no such text", ""}) {
        screen->Filters.Search = search;
        screen->FilterBar->Changed();
        filtering.push_back(Milliseconds([&] { screen->OnLateFrame(0); }));
        frame();
    }

    ScrollRect& scroll = *screen->Grid->Scroll;
    std::vector<double> times;
    const auto before = Worked();
    for (int i = 0; i < frames; ++i)
        times.push_back(Milliseconds([&] {
            scroll.SetVerticalPosition(1 - float(i) / float(frames - 1));
            frame();
        }));
    const auto after = Worked();
    if (options.Has("picture")) SavePng(options.Get("picture"), App::Get().Picture());
    std::ranges::sort(times);
    fmt::print("{} x {}, {} cards: stands after {:.0f} ms, filters in {:.1f} ms at most\n", width, height,
               GameManager::player.library.size(), standing, *std::ranges::max_element(filtering));
    fmt::print("scrolling: {:.1f} ms a frame (median), {:.1f} ms at the 95th percentile, {:.1f} ms at most\n",
               times[times.size() / 2], times[times.size() * 95 / 100], times.back());
    fmt::print("processor time a frame: {:.1f} ms of the main thread, {:.1f} ms of all\n",
               (after.first - before.first) / frames, (after.second - before.second) / frames);
    return 0;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        return Run(Options(count, arguments, USAGE));
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 2;
    }
}

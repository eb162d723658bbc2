#include <fmt/format.h>

#include <algorithm>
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
#include "engine/scenes/Scenes.h"
#include "engine/ui/Driver.h"
#include "match/DeckText.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Player.h"

using namespace engine;

namespace {

constexpr const char* USAGE =
    "deckbench [--size WIDTHxHEIGHT] [--frames N] [--picture FILE.png]\n"
    "Measures the deck builder with four copies of every card: until it stands, changed filters, and a scroll from "
    "end\n"
    "to end in that many frames (600). Run it alone: the software renderer takes all cores.\n";

// Milliseconds by the wall clock, and what this thread and all threads have worked: the latter can be compared on a
// busy machine, too.
struct Times {
    double wall = 0, main = 0, all = 0;

    static Times Now() {
        const auto read = [](clockid_t clock) {
            timespec time{};
            clock_gettime(clock, &time);
            return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
        };
        return {read(CLOCK_MONOTONIC), read(CLOCK_THREAD_CPUTIME_ID), read(CLOCK_PROCESS_CPUTIME_ID)};
    }
    Times operator-(const Times& other) const { return {wall - other.wall, main - other.main, all - other.all}; }
};

template <class F>
Times Measure(F work) {
    const Times start = Times::Now();
    work();
    return Times::Now() - start;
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
    App::Get().isWatched = true;
    Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-deckbench");
    RegisterGameLayers();
    GameManager::Start();
    GameManager::player.library = EveryCard();

    // A player comes from another screen: fonts, header and sounds are there.
    const auto frame = [] { App::Get().Frame(1 / 60.0); };
    driver.Load("Kit");
    DeckBuilderScreen* screen = nullptr;
    const Times loading = Measure([] { Scenes::Load("DeckBuilderV2"); });
    const Times standing = Measure([&] {
        frame();
        screen = &driver.Get<DeckBuilderScreen>("Interface");
        while (!screen->heroPicker->IsOpen()) frame();  // without a hero, every card is in one tab
    });
    screen->heroPicker->Hide();
    for (int i = 0; i < 60; ++i) frame();

    double filtering = 0;
    for (const char* search : {"a", "dragon", "damage to", "no such text", ""}) {
        screen->filters.search = search;
        screen->filterBar->changed();
        filtering = std::max(filtering, Measure([&] { screen->OnLateFrame(0); }).main);
        frame();
    }

    ScrollRect& scroll = *screen->grid->scroll;
    std::vector<double> times;
    const Times scrolling = Measure([&] {
        for (int i = 0; i < frames; ++i)
            times.push_back(Measure([&] {
                                scroll.SetVerticalPosition(1 - float(i) / float(frames - 1));
                                frame();
                            }).wall);
    });
    if (options.Has("picture")) SavePng(options.Get("picture"), App::Get().Picture());
    std::ranges::sort(times);
    fmt::print("{} x {}, {} cards\n", width, height, GameManager::player.library.size());
    for (const auto& [what, time] : {std::pair("loading", loading), {"then standing", standing}})
        fmt::print("{}: {:.0f} ms ({:.0f} ms of work by the main thread, {:.0f} by all)\n", what, time.wall, time.main,
                   time.all);
    fmt::print("a changed filter: {:.1f} ms of work at most\n", filtering);
    fmt::print("scrolling: {:.1f} ms a frame (median), {:.1f} ms at the 95th percentile, {:.1f} ms at most\n",
               times[times.size() / 2], times[times.size() * 95 / 100], times.back());
    fmt::print("           {:.1f} ms of work by the main thread, {:.1f} by all\n", scrolling.main / frames,
               scrolling.all / frames);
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

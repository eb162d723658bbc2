#include <doctest/doctest.h>
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <deque>
#include <thread>

#include "Home.h"

using Steady = std::chrono::steady_clock;

namespace {

double Milliseconds(Steady::time_point since) {
    return std::chrono::duration<double, std::milli>(Steady::now() - since).count();
}

void Report(const char* what, std::vector<double>& times) {
    REQUIRE_FALSE(times.empty());
    std::ranges::sort(times);
    const auto at = [&](double part) { return times[std::size_t(part * double(times.size() - 1))]; };
    fmt::print("{}: {} answers, median {:.2f} ms, 99 of 100 below {:.2f} ms, slowest {:.2f} ms\n", what, times.size(),
               at(0.5), at(0.99), at(1));
}

}  // namespace

// Takes half a minute, most of it for the accounts: test_localserver --no-skip -tc="200 players*"
TEST_CASE("200 players at once get their answers within 5 ms" * doctest::skip()) {
    constexpr int PLAYERS = 200, SECONDS = 10;
    Home home;
    std::deque<Player> players;
    std::deque<LinkOf> links;
    for (int i = 0; i < PLAYERS; ++i) {
        Player& player = players.emplace_back(home, fmt::format("{}@example.org", i));
        REQUIRE(player.ComeNew(i % 10 + 1) == "OK");
        links.emplace_back(player);
    }

    // Each makes a move every second and chats every ten; both come evenly spread.
    std::vector<double> moves, chats;
    std::string history;
    const auto start = Steady::now();
    for (int step = 0; step < PLAYERS * SECONDS; ++step) {
        std::this_thread::sleep_until(start + std::chrono::microseconds(1'000'000 / PLAYERS) * step);
        const int player = step % PLAYERS;
        if (player == 0) history += "C17T23A5ET";
        if (step % 10 == step / PLAYERS % 10) {
            const auto sent = Steady::now();
            REQUIRE(players[std::size_t(player)].Post("chat.php", "channel=Global\nmsg=well%20met\n") == "OK");
            chats.push_back(Milliseconds(sent));
        }
        const auto sent = Steady::now();
        links[std::size_t(player)].Command("cmd", {{"room", "game 5.30 1"}, {"cmdFull", history}});
        REQUIRE(links[std::size_t(player)].Next("done").value("cmd", "") == "cmd");
        moves.push_back(Milliseconds(sent));
    }
    Report("moves", moves);
    Report("chat", chats);
    CHECK(moves[moves.size() / 2] < 5);
    CHECK(chats[chats.size() / 2] < 5);
}

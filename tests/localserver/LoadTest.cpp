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
    constexpr std::size_t PLAYERS = 200, SECONDS = 10;
    Home home;
    std::deque<Player> players;
    std::deque<LinkOf> links;
    std::vector<std::string> rooms, histories(PLAYERS / 2);
    for (std::size_t i = 0; i < PLAYERS; ++i) {
        Player& player = players.emplace_back(home, fmt::format("{}@example.org", i));
        REQUIRE(player.ComeNew(int(i % 10) + 1) == "OK");
        LinkOf& link = links.emplace_back(player);
        const auto game = player.Lines("lobby.php", "a=quick\n");
        REQUIRE(game.size() == 2);
        if (i % 2 == 0) rooms.push_back("game 5.30 " + game[1]);
        link.Command("join", {{"room", rooms.back()}});
        while (link.Next("joined").at("room") != rooms.back()) continue;  // the chat's come first
        if (i % 2 == 0) continue;
        REQUIRE(link.NextChange("history") == "");  // the match begins
        REQUIRE(links[i - 1].NextChange("history") == "");
    }

    // Every second each makes a move, which his opponent must hear of, and every tenth time he says something.
    std::vector<double> moves, chats;
    const auto start = Steady::now();
    for (std::size_t step = 0; step < PLAYERS * SECONDS; ++step) {
        std::this_thread::sleep_until(start + std::chrono::microseconds(1'000'000 / PLAYERS) * step);
        const std::size_t match = step % PLAYERS / 2;
        const std::size_t second = std::size_t(rooms[match].back() - '0') % 2;  // begins where the number is odd
        const std::size_t player = match * 2 + (step + second) % 2;
        LinkOf &link = links[player], &opponent = links[player ^ 1];
        histories[match] += step < PLAYERS ? "M-" : "S-ET";
        auto sent = Steady::now();
        link.Command("cmd", {{"room", rooms[match]}, {"cmdFull", histories[match]}});
        REQUIRE(opponent.NextChange("history") == histories[match]);
        moves.push_back(Milliseconds(sent));
        if (step % 10 != step / PLAYERS % 10) continue;
        sent = Steady::now();
        link.Send({{"t", "say"}, {"room", rooms[match]}, {"text", "well met"}});
        REQUIRE(opponent.Next("said").at("text") == "well met");
        chats.push_back(Milliseconds(sent));
    }
    Report("moves", moves);
    Report("chat", chats);
    CHECK(moves[moves.size() / 2] < 5);
    CHECK(chats[chats.size() / 2] < 5);
}

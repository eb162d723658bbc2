#include "modes/BracketTest.h"

#include "engine/scenefile/SceneValue.h"

namespace {

// By seed. The longest name that an account may have is among them.
constexpr const char* PLAYERS[] = {"Ann", "Bartholomew", "Cy", "Dorothea", "Emberkeeper12345", "Finn", "Greta", "Hal"};
using Score = std::array<int, 2>;
constexpr Score SCORES[] = {{0, 2}, {2, 0}, {2, 0}, {2, 0}, {1, 2}, {0, 2}, {2, 1}};  // of the matches in their order

// The strongest two can only meet in the final.
std::vector<Bracket::Player> Seeded(int players) {
    std::vector<int> seeds{1};
    while (int(seeds.size()) < players) {
        std::vector<int> next;
        for (const int seed : seeds) next.insert(next.end(), {seed, int(seeds.size()) * 2 + 1 - seed});
        seeds = next;
    }
    std::vector<Bracket::Player> seeded;
    for (const int seed : seeds) seeded.push_back({std::to_string(seed), PLAYERS[seed - 1]});
    return seeded;
}

}  // namespace

void BracketTest::Show(int players) {
    Bracket shown;
    const Score* score = SCORES;
    std::vector<Bracket::Player> left = Seeded(players);
    while (left.size() > 1) {
        auto& column = shown.columns.emplace_back();
        std::vector<Bracket::Player> winners;
        for (size_t i = 0; i < left.size(); i += 2, ++score) {
            const auto [first, second] = *score;
            const int winner = first > second ? 0 : 1;
            column.push_back({{left[i], left[i + 1]}, {std::to_string(first), std::to_string(second)}, winner});
            winners.push_back(left[i + size_t(winner)]);
        }
        left = winners;
    }
    shown.champion = left.front();
    bracket->Show(shown);
}

void BracketTest::Describe(engine::Type<BracketTest>& type) {
    FIELD(bracket).Required();
    CALL(Show);
}

#include "CardTable.h"
#include "match/MatchReplay.h"

TEST_CASE("A changed client is found out at the move that the screen wouldn't have offered") {
    LoadCardSets();
    // The hero has the guid 1, his cards 3, 5 ... 81 from the deck's bottom up. The opponent's guids are even.
    constexpr int BORIS = 1, FIRE_SNAKE = 47, GLIMMER_OF_HOPE = kn + 140;
    std::vector<int> deck(41, FIRE_SNAKE);
    deck.front() = BORIS;
    deck.back() = GLIMMER_OF_HOPE;
    const auto judge = [&](const std::string& history) { return MatchReplay(2, {deck, deck}, history); };

    const std::string start = "M-M-", hasSnake = start + "S79C77ETS80C78ET";
    const std::string hasEnergy = hasSnake + "S-ETS-ETS-ETS-ETS-ETS-ET", hasDrawn = hasSnake + "S75C81c81";
    const struct {
        const char* what;
        std::string before, move;
    } CASES[] = {
        {"new cards for who begins", "", "M0"},
        {"new cards in the middle", start, "M0"},
        {"a second sacrifice", start + "S79", "S77"},
        {"a spell without resources", start + "S-", "C77"},
        {"a spell instead of the sacrifice", start, "C77"},
        {"an attack on the first turn", start + "S79C77", "A77"},
        {"a second attack", hasSnake + "S-A77T2", "A77"},
        {"an attack without a weapon", hasSnake + "S-", "A1"},
        {"an ability without energy", hasSnake + "S-", "C1"},
        {"the hero's ability on the other hero", hasEnergy + "S-C1", "T2"},
        {"an attack on an own ally", hasSnake + "S-A77", "T1"},
        {"a target when nobody asks", hasSnake + "S-", "T2"},
        {"another act before the target", hasSnake + "S-A77", "C73"},
        {"the spell back after its cards", hasDrawn, "T-"},
        {"all cards that it has drawn", hasDrawn, "C-"},
        {"the end of the turn instead", hasDrawn, "ET"},
        {"the end before the second part", hasSnake + "S75C81", "ET"},
    };
    for (const auto& one : CASES) {
        CAPTURE(one.what);
        CHECK(judge(one.before).wrongSide == -1);
        const MatchReplay judged = judge(one.before + one.move);
        CHECK(judged.wrongSide == 0);
        CHECK(judged.winner == 1);
        CHECK(judged.lastMoves[0] == int(one.before.size()));
    }
}

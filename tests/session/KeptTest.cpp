/*
 * Checks that reports and letters survive lost answers without counting twice. The client keeps
 * what is unsent under the player's id and sends it again with the same number, until a readable
 * answer takes it away. The scripts write down the number of each request, and the cases change
 * the answer, the player or the match between requests and compare those numbers.
 */
#include <doctest/doctest.h>

#include "FakeServer.h"
#include "match/MatchStats.h"
#include "session/Kept.h"
#include "session/Mail.h"
#include "session/Unsent.h"

using namespace GameManager;

TEST_CASE("A match's end is sent until the server has answered, whoever plays here meanwhile") {
    FakeServer server;
    std::vector<std::string> numbers;
    std::string answer;
    server.scripts["endgame.php"] = [&](const std::string& request) {
        numbers.push_back(server.Field(request, "number"));
        return answer;
    };
    for (const char* script : {"quests.php", "login_refresh.php", "merchant.php"})
        server.scripts[script] = [](const std::string&) { return "OK"; };
    player.playerId = "7";
    session.loggedOn = true;
    ResetBattleVariables();
    match.qid = 1011;
    MatchStats::Instance().Reset();

    EndGameVictory();
    EndGameVictory();  // the panel reports what was reported when the hero fell
    for (const std::string lost : {"raw:RT", "raw:", "raw:<html>"}) {
        answer = lost;
        const size_t before = numbers.size();
        // Two more requests are awaited, not one: the second shows that the client tried again
        // after an answer of this kind.
        REQUIRE(server.Until([&] { return numbers.size() > before + 1; }));
    }
    // The game ends, and somebody else comes first when it begins anew.
    CoroutineManager::StopAll();
    // Unloading drops the settings held in memory, so the report sent later must come from what
    // was stored.
    GamePrefs::Unload();
    const size_t before = numbers.size();
    player.playerId = "8";
    server.Wait(5);
    // While player 8 is here, nothing kept for player 7 may go out.
    CHECK(numbers.size() == before);
    player.playerId = "7";
    answer = "OK\n\n777";
    REQUIRE(server.Until([&] { return numbers.size() > before; }));
    REQUIRE(server.Until([&] { return Kept::Get(Kept::unsent).empty(); }));
    server.Wait(5);
    // After the good answer five seconds pass without another request: it was sent once more and
    // then forgotten.
    CHECK(numbers.size() == before + 1);
    CHECK(numbers[0].size() == 32);
    // However often it was sent, and although EndGameVictory was called twice, it had one number,
    // by which a server can tell a repetition.
    CHECK(std::ranges::count(numbers, numbers[0]) == long(numbers.size()));
}

TEST_CASE("An answer takes away only what it answers, though the player's records change meanwhile") {
    FakeServer server;
    int asked = 0;
    server.scripts["any.php"] = [&](const std::string&) { return ++asked, "OK"; };
    session.loggedOn = true;
    session.lastLogin = engine::Clock::Now();
    player.playerId = "7";
    SendUntilAnswered("any.php", FormText(), {});
    // The player is changed while the question is still under way, so its answer comes when the
    // records of player 8 are the current ones.
    REQUIRE(server.Until([] { return CoroutineManager::Count() > 0; }));
    player.playerId = "8";
    REQUIRE(server.Until([&] { return asked == 1 && CoroutineManager::Count() == 0; }));
    CHECK(Kept::Get(Kept::unsent).empty());
    player.playerId = "7";
    // The answer came in the time of player 8 and so left the record of player 7 alone. It is
    // asked a second time, and only then removed.
    CHECK(Kept::Get(Kept::unsent).size() == 2);
    REQUIRE(server.Until([&] { return asked == 2 && Kept::Get(Kept::unsent).empty(); }));
}

TEST_CASE("The quests' progress in a match with others has one number, whichever client of the player tells it") {
    FakeServer server;
    std::vector<std::string> numbers;
    server.scripts["quests.php"] = [&](const std::string& request) {
        numbers.push_back(server.Field(request, "number"));
        return "OK";
    };
    for (const char* script : {"endgame.php", "login_refresh.php", "merchant.php"})
        server.scripts[script] = [](const std::string&) { return "OK"; };
    player.playerId = "9";
    session.loggedOn = true;
    // The number follows from the match and is not drawn at random, so two clients agree on it
    // without speaking to each other. The mid is 5 in all three rounds; the deck "2,1" instead of
    // "1,2" is what makes the last one another match.
    for (const char* deck : {"1,2", "1,2", "2,1"}) {  // the same match twice, and a later one
        ResetBattleVariables();
        match.mid = 5;
        match.mpDeck1 = deck;
        const size_t before = numbers.size();
        EndGameVictory();
        REQUIRE(server.Until([&] { return numbers.size() > before; }));
    }
    CHECK(numbers[0] == numbers[1]);
    CHECK(numbers[0] != numbers[2]);
}

TEST_CASE("A letter whose answer was lost keeps its number when it is sent again") {
    FakeServer server;
    std::vector<std::string> numbers;
    server.scripts["message.php"] = [&](const std::string& request) {
        numbers.push_back(server.Field(request, "number"));
        // The first answer is not sealed and cannot be read, so the client can't know whether the
        // letter arrived. It keeps the number for the same letter until a good answer comes; the
        // third letter, though its text is the same, then gets a new one.
        return numbers.size() == 1 ? "raw:torn" : "OK";
    };
    session.loggedOn = true;
    for (size_t i = 0; i < 3; ++i) {  // lost, sent again, and once more of his own will
        SendLetter("Ann", "Tea", "At five?", {});
        // The next letter waits until the last routine has ended, so that its answer has been
        // dealt with.
        REQUIRE(server.Until([&] { return numbers.size() > i && CoroutineManager::Count() == 0; }));
    }
    CHECK(numbers[0] == numbers[1]);
    CHECK(numbers[1] != numbers[2]);
}

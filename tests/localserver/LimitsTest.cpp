/*
 * Checks the bounds on what players can make the server store or try, using the in-process
 * HeldServer. The first test reads the server's sources for scripts, actions and field names,
 * sends overlong texts in their combinations and searches the database for them. The others repeat
 * games, tournaments and chat lines and count the rows, and guess passwords while moving the
 * clock.
 */
#include <doctest/doctest.h>

#include <filesystem>

#include "HeldServer.h"
#include "engine/base/Files.h"
#include "engine/base/Regex.h"
#include "localserver/MatchTable.h"
#include "localserver/Passwords.h"

namespace {

// The pattern needs one group, since match[1] is what is collected; the set drops repeated words.
std::set<std::string> WordsIn(const std::string& source, const char* pattern) {
    std::set<std::string> words;
    for (const auto& match : engine::Regex(pattern).FindAll(source)) words.insert(match[1]);
    return words;
}

// The tables that hold the text.
std::string PlacesOf(Database& db, const std::string& text) {
    // Names of tables and columns can't be bound as parameters, so they are joined into the
    // statement, while the text is bound. The result reads "table.column " for each find, and is
    // empty when there is none.
    std::string places;
    for (const auto& table : db.Query("SELECT name FROM sqlite_master WHERE type = 'table'"))
        for (const auto& column : db.Query("SELECT name FROM pragma_table_info(?)", table.Text(0)))
            if (!db.Query("SELECT 1 FROM " + table.Text(0) + " WHERE instr(\"" + column.Text(0) + "\", ?) LIMIT 1",
                          text)
                     .empty())
                places += table.Text(0) + '.' + column.Text(0) + ' ';
    return places;
}

}  // namespace

// What the requests are, their own source says: a new one is tried without a line here.
TEST_CASE("However long the texts are that a player sends, no request keeps them") {
    HeldServer server(2, 1'000'000);
    std::string longest;
    for (int i = 0; i < 10'000; ++i) longest += "21,";
    // The whole text has 30,000 characters. Searching for its first 4500 also finds a copy that
    // was cut, as long as at least that much of it was kept; shorter remains are allowed.
    const std::string kept = longest.substr(0, 4500), deck = DeckText::Write(DeckText::StarterDeck(1));
    int asked = 0;
    for (const auto& entry : std::filesystem::directory_iterator(SOURCE_FOLDER "/src/localserver")) {
        if (entry.path().extension() != ".cpp") continue;
        const std::string source = engine::Files::Read(entry.path()).value();
        const auto keys = WordsIn(source, "(?:Text|Decoded|Ids|Number|Has)\\(\"(\\w+)\"");
        auto actions = WordsIn(source, "(?:action == |\\{)\"(\\w+)\"");
        // For scripts that take no action.
        actions.insert("");
        for (const std::string& script : WordsIn(source, "\"(\\w+\\.php)\""))
            for (const std::string& action : actions)
                for (const std::string& key : keys)
                    for (const std::string& other : {std::string("1"), std::string("Player2"), deck}) {
                        Request::Fields fields;
                        // Every field gets a plausible value, so that a request comes further than
                        // its first check. The long text is set last and so wins even where the
                        // key is "a" or "action".
                        for (const std::string& one : keys) fields[one] = other;
                        fields["a"] = fields["action"] = action;
                        fields[key] = longest;
                        ++asked;
                        const int before = server.db.TotalChanges();
                        server.Ask(script, 1, std::move(fields));
                        // Searching every column is slow, so it is done only after a request that
                        // changed a row.
                        if (server.db.TotalChanges() == before) continue;
                        CHECK_MESSAGE(PlacesOf(server.db, kept) == "", script, " ", action, " ", key);
                    }
    }
    // If the patterns stopped matching the sources, the loops would run empty and the test would
    // pass without trying anything.
    CHECK(asked > 1000);
}

TEST_CASE("What a player repeats without end takes no more room than a few times") {
    HeldServer server(2, 1'000'000);
    const auto rows = [&](const std::string& table) {
        return server.db.Query("SELECT count(*) FROM " + table)[0].Int(0);
    };
    std::set<std::string> ids;
    for (int i = 0; i < 20; ++i) {
        const std::string answer = server.Ask("lobby.php", 1, {{"a", "create"}, {"p", "word"}});
        CHECK_MESSAGE(ids.insert(answer).second, answer);  // nobody comes into another game by an old number
        const std::string tour =
            server.Ask("tournament.php", 1, {{"a", "tournament"}, {"type", "tournament/draft"}, {"size", "8"}});
        // The number is cut out of the answer: up to ten characters after the first three.
        server.Ask("tournament.php", 1, {{"a", "leave_tour"}, {"tour_id", tour.substr(3, 10)}});
    }
    CHECK(rows("matches") <= 2);
    CHECK(rows("tournaments") <= 2);

    const RealTimeHooks hooks = MatchHooks(server.db, server.rooms);
    const StoredMatch match = StoredMatch::List(server.db, "").at(0);
    // The lines are "0" to "249". With 200 kept, the first 50 are gone and "50" is the oldest.
    for (int i = 0; i < 250; ++i) hooks.said(1, match.Room(), std::to_string(i));
    CHECK(rows("matchLines") == 200);
    CHECK(match.Chat(server.db, 0).front().Text(0) == "Player1: 50");
    CHECK(match.Chat(server.db, 249).size() == 1);
}

TEST_CASE("Who guesses a password waits; its owner, and who comes from elsewhere, do not") {
    HeldServer server;
    Passwords::Set(server.db, 1, "secret");
    Passwords::Set(server.db, 2, "secret");
    // A refusal by exception means that the player has to wait, whatever the password.
    const auto tries = [&](int player, const char* password, const char* address) {
        try {
            return Passwords::IsRight(server.db, player, password, address) ? "right" : "wrong";
        } catch (const Refusal&) {
            return "later";
        }
    };
    for (int i = 0; i < 5; ++i) CHECK(tries(1, "guess", "here") == std::string("wrong"));
    // After five wrong guesses even the right password has to wait, but only for this account from
    // this address, as the next two lines show.
    CHECK(tries(1, "secret", "here") == std::string("later"));
    CHECK(tries(1, "secret", "elsewhere") == std::string("right"));
    CHECK(tries(2, "secret", "here") == std::string("right"));
    // Ten seconds allow one more try, not five: the first guess is judged, the second must wait.
    engine::Clock::Advance(10);
    CHECK(tries(1, "guess", "here") == std::string("wrong"));
    CHECK(tries(1, "guess", "here") == std::string("later"));
    engine::Clock::Advance(10);
    CHECK(tries(1, "secret", "here") == std::string("right"));
    // The right password has cleared the count. Otherwise this wrong guess would make the next try
    // wait, as it did above.
    CHECK(tries(1, "guess", "here") == std::string("wrong"));
    CHECK(tries(1, "secret", "here") == std::string("right"));
}

/*
 * Checks pure functions on names, heroes and levels, without a server. SplitPlayerName and
 * PlainPlayerName undo each other, and FormatPlayerName builds the coloured text from the same
 * three parts.
 */
#include "session/Names.h"

#include <doctest/doctest.h>

#include "core/base/BuildConfig.h"
#include "session/Player.h"

using namespace GameManager;

TEST_CASE("Names come apart into mark, tag and name, and together again") {
    const struct {
        const char *full, *name;
        int status;
        const char* tag;
    } cases[] = {{"+[ABC] Bob", "Bob", 99, "ABC"},  {"*Bob", "Bob", 1, ""},          {"[A] Bob", "Bob", 0, "A"},
                 {"Bob [X] Y", "Bob [X] Y", 0, ""}, {"[ABC]Bob", "[ABC]Bob", 0, ""}, {"", "", 0, ""}};
    for (const auto& expected : cases) {
        const SplitName split = SplitPlayerName(expected.full);
        CHECK(split.name == expected.name);
        CHECK(split.status == expected.status);
        CHECK(split.tag == expected.tag);
        CHECK(PlainPlayerName(split.name, split.status, split.tag) == expected.full);
    }
    CHECK(NamesAreEqual("*[ABC] Bob", "bob"));
    CHECK_FALSE(NamesAreEqual("Bob", "Bobby"));
}

TEST_CASE("A name is coloured by its account, and cannot colour itself") {
    BuildConfig::staffNames = {"Smith"};
    CHECK(FormatPlayerName("Bob", 0, "ABC") == "<b>[ABC]</b> Bob");
    CHECK(FormatPlayerName("Bob", 0, "", "#FF0000") == "<color=#FF0000>Bob</color>");
    // The colour of the account goes before the one handed in.
    CHECK(FormatPlayerName("Bob", 1, "ABC", "#FF0000") == "<color=#0080FF>*[ABC] Bob</color>");
    CHECK(FormatPlayerName("Smith:", 99, "") == "<color=#FFAE00>+Smith:</color>");
    CHECK(FormatPlayerName("<color=#FFAE00>Smith", 0, "").find("<color=") == std::string::npos);
    // The list is shared by the whole program, so later cases must find it empty.
    BuildConfig::staffNames.clear();
}

TEST_CASE("Experience for the next level, and heroes by card or by number") {
    for (const auto& [card, number] : {std::pair{5, 5}, {1005, 5}, {34301, 21}, {25, 25}})
        CHECK_MESSAGE(GetHeroNum1to42(card) == number, card);
    // The expected values fit 50 * n * (n + 2), raised to a full hundred, less 100: level 3 gives
    // 750, then 800, then 700.
    const std::pair<int, int> levels[] = {{1, 100}, {2, 300}, {3, 700}, {10, 5900}, {50, 129900}};
    for (const auto& [level, exp] : levels) CHECK(ExpForNextLevel(level) == exp);
}

#include <doctest/doctest.h>

#include "engine/base/Regex.h"
#include "engine/base/Signal.h"
#include "engine/base/Strings.h"

using namespace engine;

TEST_CASE("texts in other scripts and broken UTF-8 keep their shape") {
    CHECK(ToLower("ÉCLAIR ΣΊΓΜΑΣ I") == "éclair σίγμας i");
    CHECK(ToCodePoints("aß😀").size() == 3);
    CHECK(ToUtf8(ToCodePoints("aß😀")) == "aß😀");
    CHECK(ToUtf8(ToCodePoints("a\xFF"
                              "b")) ==
          "a\uFFFD"
          "b");
    CHECK(ContainsIgnoringCase("Der GROSSE Drache", "grosse d"));
    CHECK(Split("a,,b", ",") == std::vector<std::string>{"a", "", "b"});
    CHECK(Replace("aaa", "aa", "b") == "ba");
}

TEST_CASE("numbers are read whole or not at all") {
    CHECK(ParseInt(" -12 ") == -12);
    for (const char* wrong : {"", "1.5", "12a", "99999999999", "+-1"}) CHECK_FALSE(ParseInt(wrong));
    CHECK(ParseFloat("1,250.5") == 1250.5f);
    CHECK(ParseFloat("+2e3") == 2000);
    CHECK_FALSE(ParseFloat("abc"));
}

TEST_CASE("regular expressions see Unicode, empty matches and unmatched groups") {
    const Regex cost("(?<=^|\\s)(\\d+)(VA|D)?:");
    const auto matches = cost.FindAll("3VA: Élan 2: x4:");
    REQUIRE(matches.size() == 2);
    CHECK(matches[0][2] == "VA");
    CHECK_FALSE(matches[1].matched[2]);
    CHECK(Regex("^\\w+$").IsMatch("Élan"));
    CHECK(Regex("x*").Replace("aéx", "-") == "-a-é--");
    CHECK(Regex("(a)(b)?").Replace("ab a", "[$2${1}1$$$9]") == "[ba1$$9] [a1$$9]");
    CHECK_THROWS_AS(Regex("("), std::invalid_argument);
}

TEST_CASE("a signal's listeners may leave and join while it runs") {
    Signal<int> signal;
    std::string heard;
    SignalToken second;
    signal.Add([&](int n) {
        heard.append("a").append(std::to_string(n));
        second.Remove();
        if (n == 1) signal.Add([&](int) { heard += "c"; });
    });
    second = signal.Add([&](int) { heard += "b"; });
    signal(1);
    CHECK(heard == "a1");
    {
        const Subscription scoped = signal.Add([&](int) { heard += "d"; });
        signal(2);
    }
    signal(3);
    CHECK(heard == "a1a2cda3c");
}

/*
 * Compares card texts with the exact markup CardFormatter returns for them. FormatEffect puts
 * keywords in bold, wraps each ability in an indent and moves its cost out of the text into a
 * separate list, while TightenPunctuation pulls neighbouring full-width marks together.
 */
#include "presentation/cards/CardFormatter.h"

#include <doctest/doctest.h>

using cards::CardFormatter;

TEST_CASE("rules texts as the face prints them") {
    struct Case {
        const char* about;
        const char* effect;
        const char* printed;
        std::vector<std::string> costs;
    };
    // In the fourth row the spaced double slash parts two abilities and becomes a line break, the
    // single slash in 1/2 stays, and the line break at the end is dropped.
    const Case cases[] = {
        {"plain text stays", "Draw a card.", "Draw a card.", {}},
        {"keywords in bold, but not in the card's name",
         "Stealth Fox has stealth. Duration 2.",
         "Stealth Fox has <b>stealth</b>. <b>Duration 2</b>.",
         {}},
        {"an ability at the start has no head line",
         "4VA: Draw a card.",
         "<indent=20px>Draw a card.</indent>",
         {"4VA"}},
        {"head line and two abilities",
         "Haste. 2: Rest. // 1D: Look at 1/2.\n",
         "<b>Haste</b>.\n<indent=20px>Rest.</indent>\n<indent=20px>Look at 1/2.</indent>",
         {"2", "1D"}},
        {"digits after a letter are no cost", "Form x2: done", "Form x2: done", {}},
    };
    for (const Case& c : cases) {
        CAPTURE(c.about);
        // A fresh list for each row, so costs of one text cannot turn up in the next.
        std::vector<std::string> costs;
        CHECK(CardFormatter::FormatEffect(c.effect, "Stealth Fox", &costs) == c.printed);
        CHECK(costs == c.costs);
    }
    // The cost list may be null. With the last argument false the keywords stay plain, but the
    // ability is still indented and loses its cost.
    CHECK(CardFormatter::FormatEffect("Haste. 2: Ambush.", "", nullptr, false) ==
          "Haste.\n<indent=20px>Ambush.</indent>");
}

TEST_CASE("punctuation is tightened in Chinese and Japanese only") {
    CHECK(CardFormatter::TightenPunctuation("甲；「乙」。", "zh") == "甲；<space=-0.5em>「乙」<space=-0.5em>。");
    CHECK(CardFormatter::TightenPunctuation("甲。！", "zh") == "甲。！");
    // This pair is tightened in Chinese but left alone in Japanese.
    CHECK(CardFormatter::TightenPunctuation("甲；「乙", "ja") == "甲；「乙");
    // A tag between two marks does not part them; the space goes behind the tag, right before the
    // second mark.
    CHECK(CardFormatter::TightenPunctuation("甲）</b>「乙", "ja") == "甲）</b><space=-0.5em>「乙");
    CHECK(CardFormatter::TightenPunctuation("甲；「乙", "de") == "甲；「乙");
}

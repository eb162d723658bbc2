/*
 * Checks two text services against tables of input and expected output. Both depend on global
 * state, the current language for the word filter and the time zone for dates, so each case sets
 * it before the calls and puts it back afterwards.
 */
#include <doctest/doctest.h>

#include "core/base/LocalTime.h"
#include "core/base/ProfanityFilter.h"
#include "engine/base/Localization.h"

TEST_CASE("bad words turn to stars, ordinary words that hold them stay") {
    // The same German word is starred under "de" and kept under "en", while an English one is
    // starred under "vi" too. A broken byte comes out as U+FFFD.
    const struct {
        const char *language, *written, *shown;
    } cases[] = {
        {"en", "What the FUCK, ass!", "What the ****, ***!"},
        {"en", "<color=grey>[21:05:09]</color> Assassin's class, bitte con Fan",
         "<color=grey>[21:05:09]</color> Assassin's class, bitte con Fan"},
        {"en", "two blow jobs, one blow job 😀", "two blow jobs, one **** *** 😀"},
        {"de", "Bitte, du Arschloch", "Bitte, du *********"},
        {"en", "du Arschloch", "du Arschloch"},
        {"zh", "他妈的，好牌", "***，好牌"},
        {"ru", "ни хуя себе", "** *** себе"},
        {"vi", "shit \xff", "**** \uFFFD"},
        {"en", "", ""},
    };
    for (const auto& [language, written, shown] : cases) {
        engine::Localization::SetLanguage(language);
        CHECK(ProfanityFilter::ReplaceAll(written) == shown);
    }
    engine::Localization::SetLanguage("en");
}

TEST_CASE("a moment shows its time of day, and its date when it is more than a day ago") {
    using namespace LocalTime;
    setenv("TZ", "Asia/Tokyo", 1);
    tzset();
    // The text is read as UTC; Tokyo is nine hours ahead, so 20:05 becomes 05:05 on March 1.
    // Exactly 24 hours later still shows the time.
    const Moment moment = ReadDate("2026-02-28 20:05:09").value();
    CHECK(Stamp(moment, moment + std::chrono::hours(24)) == "05:05:09");
    CHECK(Stamp(moment, moment + std::chrono::hours(25)) == "2026-03-01");
    CHECK(Date(ReadDate("2024-02-29").value()) == "2024-02-29");
    // 2026 is no leap year, so its February 29 is refused, unlike that of 2024 above.
    for (const char* none : {"", "today", "2026-02-29", "2026-13-01", "2026-01-01 25:00:00", "2026-01-01x"})
        CHECK_FALSE(ReadDate(none));
    unsetenv("TZ");
    tzset();
}

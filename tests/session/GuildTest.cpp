#include <doctest/doctest.h>

#include "session/Guilds.h"

TEST_CASE("Damaged answers of the guild hall are read as far as they go") {
    const auto info = [](const char* reply) { return Guilds::ParseInfo(GuildResult(reply)); };
    const std::string guild = "OK\nguild\n7\tABC\tThe Guild\topen\tLeader\t2\t\tWe\t1\t5\t1000";
    CHECK_FALSE(info("Error: no"));
    CHECK_FALSE(info("OK\nsomething"));
    // Blanks around OK do no harm, and "none" is a valid answer: a player without a guild.
    CHECK_FALSE(info(" OK \nnone")->inGuild);

    // The sections have one order; one that is missing is empty, and the next still found.
    const auto pending = info("OK\nnone\nrequests=1\n7\tABC\tThe Guild\ninvites=1\n8\tX\tY\tBob");
    CHECK(pending->myRequests.size() == 1);
    CHECK(pending->myInvitations.empty());

    const auto cutOff = info((guild + "\t20\tmany\nmembers=3\n1\tAnn\tLeader\t2026\t5\t1000\t0\n2\tBob").c_str());
    REQUIRE(cutOff);
    // Both numbers at the end of the guild's line must be readable. With "20" and "many" the rest
    // is unknown, -1; with 20 and 500 it is 20.
    CHECK(cutOff->donateRemaining == -1);
    // Three members are announced but two lines follow; the two are kept, the second with an empty
    // role.
    REQUIRE(cutOff->members.size() == 2);
    CHECK(cutOff->members[0].lastOnline == -1);
    CHECK(cutOff->members[1].role == "");
    CHECK(info((guild + "\t20\t500").c_str())->donateRemaining == 20);

    CHECK_FALSE(Guilds::ParseView(GuildResult("OK\n7\t\tThe Guild")));
    CHECK_FALSE(Guilds::ParseDonation(GuildResult("OK\n1\n2\n3\n4")));
    CHECK(GuildResult("Error: Too late").error == "Too late");
}

TEST_CASE("Guild names, tags and times") {
    using Problem = Guilds::NameProblem;
    // Length is checked before characters and counts letters, not bytes: the two umlauts take four
    // bytes and are still too short, while with an n they are long enough and fail for their
    // characters.
    const std::pair<const char*, Problem> names[] = {
        {"Ab", Problem::Length},           {"A guild of twenty-one", Problem::Length},
        {"Iron Hold 2", Problem::None},    {"Iron  Hold", Problem::Characters},
        {" Iron", Problem::Characters},    {"Iron ", Problem::Characters},
        {"\u00d6\u00f6", Problem::Length}, {"\u00d6\u00f6n", Problem::Characters}};
    for (const auto& [name, problem] : names) {
        CAPTURE(name);
        CHECK(Guilds::CheckName(name) == problem);
    }
    CHECK(Guilds::CheckTag("A-B") == Problem::Characters);
    CHECK(Guilds::CheckTag("ABCDE") == Problem::Length);
    CHECK(Guilds::NormalizeTag(" ab ") == "AB");

    // Units are rounded down, but never below one minute: 3599 seconds are 59m and 0 is 1m. A
    // month counts 30 days, so 5184000 seconds, 60 days, are 2mo; from 365 days on it is years. An
    // unknown time, -1, gives no text.
    const std::pair<int, const char*> times[] = {{-1, ""},         {0, "1m"},          {3599, "59m"},
                                                 {3600, "1h"},     {86399, "23h"},     {5183999, "59d"},
                                                 {5184000, "2mo"}, {31535999, "12mo"}, {31536000, "1y"}};
    for (const auto& [seconds, text] : times) CHECK(Guilds::FormatLastOnline(seconds) == text);
}

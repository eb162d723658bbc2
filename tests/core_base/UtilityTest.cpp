#include "core/base/Utility.h"

#include <doctest/doctest.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "core/base/BuildConfig.h"
#include "core/base/Loc.h"
#include "engine/base/Log.h"

TEST_CASE("numbers as the game writes them") {
    CHECK(Utility::ClampInt(150, 0, 99) == 99);
    CHECK(Utility::ClampInt(-4, 0, 99) == 0);
    CHECK(Utility::SecondsToString(-3) == "0:00");
    CHECK(Utility::SecondsToString(61) == "1:01");
    CHECK(Utility::SecondsToString(3600) == "60:00");
    CHECK(Utility::StringPadZeroes("va", 0) == "va000");
    CHECK(Utility::StringPadZeroes("om", 152) == "om152");
    CHECK(Utility::GetIntArray(305) == std::vector<int>{3, 0, 5});
    CHECK(Utility::GetIntArray(-1).empty());
    CHECK(Utility::PrettyNum(1234567) == "1,234,567");
    CHECK(Utility::PrettyNum(-1000) == "-1,000");
    CHECK(Utility::PrettyNum(-100) == "-100");
    CHECK(Utility::IndexOfAny("xay", {"y", "q"}) == 2);
    CHECK(Utility::IndexOfAny("xay", {"q"}) == -1);
}

TEST_CASE("a shuffle keeps every element and can reach every order") {
    engine::Random::Seed(1);
    std::vector<std::vector<int>> orders;
    for (int i = 0; i < 200; ++i) {
        std::vector<int> list = {1, 2, 3};
        Utility::ShuffleList(list);
        if (std::ranges::find(orders, list) == orders.end()) orders.push_back(list);
        std::ranges::sort(list);
        CHECK(list == std::vector<int>{1, 2, 3});
    }
    CHECK(orders.size() == 6);
}

TEST_CASE("chat texts are cleaned, and only links to the game's own sites are offered") {
    BuildConfig::siteDomain = "orvanta.example";
    BuildConfig::staffNames = {"BigAnna", "Anna"};
    CHECK(Utility::FixUTF8String("BigAnna: itâ€™s\nhéreðŸ˜€") == "BigAnna: it's\nhére:smile:");
    CHECK(Utility::Utf8ToUtf16("hÃ©ro") == "héro");

    const std::pair<const char*, const char*> links[] = {
        {"see www.orvanta.example/deck?id=1 now", "https://www.orvanta.example/deck?id=1"},
        {"http://Game.Orvanta.example</color>\tx", "http://Game.Orvanta.example"},
        {"https://evil.example/orvanta.example", ""},
        {"https://evil.example https://orvanta.example", ""},
        {"https://orvanta.example@evil.example/", ""},
        {"https://orvanta.example:x@evil.example/", ""},
        {"https://evil.example\\.orvanta.example/", ""},
        {"https://evilorvanta.example", ""},
        {"nothing", ""},
    };
    for (const auto& [text, link] : links) CHECK(Utility::GetURLFromText(text) == link);
    BuildConfig::siteDomain.clear();
    BuildConfig::staffNames.clear();
}

TEST_CASE("values go to their places in a text") {
    CHECK(Loc::T("No such {0} term", 5) == "No such 5 term");
    CHECK(Loc::T("No such {0} term") == "No such {0} term");
    CHECK(Loc::Format("{1}{{{0}}} {1}", "a", 0.5f) == "0.5{a} 0.5");
    for (const char* wrong : {"{1}", "{", "}", "{x}", "{0"})
        CHECK_THROWS_AS(Loc::Format(wrong, 1), std::invalid_argument);
}

TEST_CASE("the installation's file gives the addresses and the key, and says so when it cannot") {
    const auto file = std::filesystem::temp_directory_path() / ("client-" + std::to_string(getpid()) + ".json");
    setenv("ORVANTA_CONFIG", file.c_str(), 1);
    engine::LogCapture log;
    BuildConfig::Load();
    CHECK_FALSE(BuildStamp::Bytes());
    CHECK(log.Contains("offline"));

    std::ofstream(file) << R"({"server": "https://play.example", "signingKey": ")" << std::string(62, '0') << "fF\"}";
    BuildConfig::Load();
    CHECK(BuildConfig::url == "https://play.example/");
    REQUIRE(BuildStamp::Bytes());
    CHECK(BuildStamp::Bytes()->back() == 255);
    for (const char* wrong : {"{", R"({"signingKey": "00"})", R"({"server": "file:///etc"})"}) {
        std::ofstream(file) << wrong;
        CHECK_THROWS_AS(BuildConfig::Load(), std::runtime_error);
    }
    std::filesystem::remove(file);
    unsetenv("ORVANTA_CONFIG");
    BuildConfig::url.clear();
}

#include <doctest/doctest.h>

#include <cstdlib>
#include <fstream>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"

using namespace engine;
namespace fs = std::filesystem;

namespace {

struct ShippedFolder {
    fs::path root = fs::temp_directory_path() / ("files-test-" + std::to_string(std::rand()));
    ShippedFolder() {
        fs::create_directories(root / "data/localization");
        std::ofstream(root / "secret.txt") << "secret";
        std::ofstream(root / "data/Card.PNG") << "png";
        fs::create_symlink(root / "secret.txt", root / "data/link.txt");
        std::ofstream(root / "data/localization/en.json")
            << R"({"A": "one", "B": {"text": "two", "hint": "x"}, "E": ""})";
        std::ofstream(root / "data/localization/ar.json") << R"({"A": "{0} x\ny"})";
        Files::SetDataFolder(root / "data");
        Localization::Reload();
    }
    ~ShippedFolder() {
        Localization::SetLanguage("en");
        Localization::Reload();
        Files::SetDataFolder({});
        fs::remove_all(root);
    }
};

}  // namespace

TEST_CASE_FIXTURE(ShippedFolder, "shipped files are found in any case, and never outside their folder") {
    CHECK(Files::ReadShipped("card.png") == "png");
    CHECK(Files::Find("CARD", {".jpg", ".png"}));
    for (const char* outside : {"../secret.txt", "localization/../../secret.txt", "link.txt", "/etc/passwd", ""})
        CHECK_FALSE(Files::Find(outside));
}

TEST_CASE_FIXTURE(ShippedFolder, "a file is replaced whole, and a failure leaves the old one") {
    const fs::path file = root / "settings";
    Files::Write(file, "first");
    Files::Write(file, "second");
    CHECK(Files::Read(file) == "second");
    CHECK_FALSE(Files::Read(root / "none"));
    CHECK_THROWS_AS(Files::Read(root / "data"), std::system_error);
    CHECK_THROWS_AS(Files::Write(root / "data/localization", "x"), std::system_error);
    for (const auto& entry : fs::directory_iterator(root / "data")) CHECK(entry.path().extension() != ".XXXXXX");
    CHECK(std::distance(fs::directory_iterator(root), {}) == 3);  // nothing half-written is left behind
}

TEST_CASE_FIXTURE(ShippedFolder, "a text follows the language, with English where a translation is missing") {
    int changes = 0;
    const Subscription listening = Localization::Changed().Add([&] { ++changes; });
    CHECK(Localization::Text("A") == "one");
    CHECK_FALSE(Localization::SetLanguage("../en"));
    CHECK(Localization::SetLanguage("AR"));
    CHECK(changes == 1);
    CHECK(Localization::Text("A") == "\u200F{0} x\n\u200Fy");
    CHECK(Localization::Text("B") == "two");
    CHECK(Localization::Text("E").empty());
}

TEST_CASE("held clocks move only by hand, and frames scale") {
    HeldClock clock;
    const double real = Clock::RealTime();
    const auto now = Clock::Now();
    const float start = Clock::SinceStart();
    Clock::SetTimeScale(0.5f);
    clock.Frame(2);
    Clock::SetTimeScale(1);
    CHECK(Clock::DeltaTime() == 1);
    CHECK(Clock::UnscaledDeltaTime() == 2);
    CHECK(Clock::SinceStart() - start == doctest::Approx(1));
    CHECK(Clock::RealTime() - real == doctest::Approx(2));
    CHECK(std::chrono::duration<double>(Clock::Now() - now).count() == doctest::Approx(2));
}

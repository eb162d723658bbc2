/*
 * Covers three separate parts of the main menu: splitting a news answer into items, turning a
 * quest record into the words and buttons of a row, and clearing the shared match before a
 * practice game.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "shell/MainMenuManager.h"
#include "shell/QuestItem.h"

TEST_CASE("news come in fours of lines, with or without an OK, and a torn end is none") {
    const auto titles = [](const std::string& answer) {
        std::string all;
        for (const auto& item : MainMenuManager::ReadNews(answer)) all += item.title + "|" + item.newsUrl + " ";
        return all;
    };
    // The OK line is dropped and nine lines remain: two items of four, and "i", which is too
    // little for a third. The title is an item's first line, the link its fourth.
    CHECK(titles("OK\r\na\nb\nc\nd\ne\nf\ng\nh\ni") == "a|d e|h ");
    CHECK(titles("a\nb\nc\nd") == "a|d ");
    CHECK(titles("OK") == "");
    CHECK(titles("") == "");
}

TEST_CASE("a quest's row says how far it is, what it brings, and what can be done with it") {
    Screen screen;
    auto* canvas = engine::Instantiate("canvas");
    QuestItem& row = *engine::Instantiate("QuestItem", canvas)->Get<QuestItem>();
    int abandoned = 0;
    const auto show = [&](const char* record) {
        row.Init(QuestData(record), [&] { ++abandoned; });
        screen.Frame(2);
        std::string shown = screen.TextOf("Title");
        for (const char* part : {"Progress", "Reward", "Gold", "Premium", "Done", "Abandon"}) {
            // Parts with a text count when it is not empty, the others when they are visible, so
            // the result lists exactly what the row shows.
            const auto* text = row.Owner().Child("Head")->Child(part)->Get<engine::Text>();
            if (text ? !text->text.empty() : screen.IsShown(std::string("Head/") + part))
                shown += std::string(" ") + (text ? text->text : part);
        }
        return shown;
    };
    // 3 of 5 gives "3/5" and a bar of 0.6; the name is percent-decoded, and "250g" becomes gold.
    CHECK(show("1,0,3,5,Win%2C win,Details,250g,2 days") == "Win, win 3/5 250 Gold Abandon");
    CHECK(row.bgFill->fillAmount == doctest::Approx(0.6f));
    screen.Click("Head/Abandon");
    CHECK(abandoned == 1);
    // A goal of 0 has to be survived: the row reads 0/0. With the first field at 0 there is no
    // Abandon.
    CHECK(show("0,0,0,0,Odd,Details,5sv,now") == "Odd 0/0 5 Premium");
    // A completed quest shows neither progress nor reward, and can no longer be abandoned.
    CHECK(show("1,1,5,5,Win,Details,5sv,now") == "Quest completed Done");
}

TEST_CASE("a practice match after a mission or another player's match is nothing but practice") {
    Screen screen;
    GamePrefs::SetInt("showHelp", 0);
    GameManager::Match& match = GameManager::match;
    // Leftovers of a mission: if any survived, the practice match would be played or reported as
    // that mission.
    match.qid = 3, match.mid = 7, match.conditionTurns = 5;
    match.missionPost = "Boris: Well fought.", match.missionSetup = "health:40";
    screen.Load("MainMenu");
    screen.Wait(1);
    screen.Click("Play/Practice");
    CHECK(match.qid + match.mid + match.conditionTurns == 0);
    CHECK(match.missionPost + match.missionSetup == "");
}

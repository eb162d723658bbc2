/*
 * Feeds chat events straight into ChatManager, as if they had come from the server, and reads the
 * result off the main menu's chat window. Messages arrive per room with an id; the tests follow
 * them into the unread count, the tabs, the shown lines and the stored last-read id.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Scroll.h"
#include "session/Chat.h"
#include "session/Session.h"

using engine::SocketClient;

namespace {

// An online main menu with every waiting message closed by Escape, so that nothing covers the
// chat.
struct ChatScreen : Screen {
    ChatScreen() {
        GameManager::session.isOffline = false;
        Load("MainMenu");
        Wait(0.5);
        while (Header().IsShowingMessage()) Key(engine::Key::Escape), Wait(0.5);
    }
    static ChatManager& Chat() { return ChatManager::Instance(); }
    static void Say(const std::string& room, int id, const std::string& text) {
        // Time and author are the same for each line, so lines differ by room, id and text alone.
        Chat().OnGotMessages({.name = room}, {{id, "12:00:00", "*[ABC] Ann", text}});
    }
    void Open() {
        Header().OnButtonChatToggle();
        Wait(0.5);
        while (Header().IsShowingMessage()) Key(engine::Key::Escape), Wait(0.5);
    }
    // The content also holds the template from which the lines are cloned, which is not a line.
    size_t Lines() { return Find("Lines/Viewport/Content").Children().size() - 1; }
};

}  // namespace

TEST_CASE("each room has its tab, however many there are, and counts what was not read") {
    ChatScreen screen;
    screen.Chat().OnConnected();
    for (const char* room : {"guild ABC", "game 1", "game 2", "one", "two", "three", "Global"})
        screen.Chat().OnJoinedChatRoom({.name = room});
    screen.Say("Global", 1, "Hello");
    screen.Say("Global", 1, "Hello");  // updates repeat the last lines
    screen.Say("game 2", 2, "Good luck");
    screen.Say("nowhere", 3, "Lost");
    screen.Frame(2);
    // Four messages make two unread ones: the repeated id 1 counts once, and the room nobody
    // joined is ignored.
    CHECK(screen.TextOf("Chat/Tab/New") == "2");
    screen.Open();
    // Seven rooms were joined, but the two games share one tab: six tabs and the template make
    // seven.
    CHECK(screen.Find("Channels").Children().size() == 7);  // one match only, and the template
    CHECK(screen.Lines() == 1);
    CHECK(screen.TextOf("Channels/Channel(Clone)") == "Global");
    // Opening the chat reads the selected room only: Global stores its last id, 1, while game 2
    // stays unread at 0.
    CHECK(GamePrefs::GetInt("chatViewed Global") == 1);
    CHECK(GamePrefs::GetInt("chatViewed game 2") == 0);
    CHECK(!screen.IsShown("Chat/Box/Silence"));
    screen.Chat().OnJoinedChatRoom({.name = "Global"});  // again: nobody has said anything since
    screen.Frame(2);
    CHECK(screen.IsShown("Chat/Box/Silence"));
}

TEST_CASE("a channel shows its line although the last one shown was the same") {
    ChatScreen screen;
    for (const char* room : {"Global", "game 7"}) {
        screen.Chat().OnJoinedChatRoom({.name = room});
        // Both rooms get the same id and text, so a display that compares only these with what it
        // last drew would miss the switch.
        screen.Say(room, 5, "gg <b>wp</b>");
    }
    screen.Open();
    CHECK(screen.Lines() == 1);
    screen.Chat().SelectGameChat();
    screen.Frame(2);
    CHECK(screen.Lines() == 1);
    const std::string line = screen.TextOf("Content/Line(Clone)");
    CHECK(line.find("<b>wp") == line.npos);  // it would be bold
    CHECK(line.find("*[ABC] Ann:</color>") != line.npos);
}

TEST_CASE("an open chat follows new lines, and shows all of them as the player wants them") {
    ChatScreen screen;
    screen.Chat().OnJoinedChatRoom({.name = "Global"});
    screen.Say("Global", 1, "what a shit");
    screen.Open();
    for (int id = 2; id < 40; ++id) screen.Say("Global", id, "Line " + std::to_string(id));
    screen.Frame(3);
    // After 38 more lines the view has to stand at its newest end, which is position 0.
    CHECK(screen.Get<engine::ScrollRect>("Chat/Box/Lines").VerticalPosition() < 0.02f);

    // Looks at a line that was already on display, so the filter has to redraw old lines and not
    // just apply to new ones.
    const auto isFiltered = [&] { return screen.TextOf("Content/Line(Clone)").find("shit") == std::string::npos; };
    CHECK_FALSE(isFiltered());
    screen.Header().OnButtonOptions();
    screen.Wait(0.3);
    screen.Click("Options/Panel/Tabs/Chat");
    screen.Click("Pages/Chat/Filter");
    screen.Frame(2);
    CHECK(isFiltered());
}

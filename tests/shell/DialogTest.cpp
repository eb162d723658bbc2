/*
 * Puts the header's dialogs, speakers, tips and notifications on top of each other and checks who
 * is shown and whose callback runs. Most cases let the callbacks append to a string or add to a
 * counter, so that order, repetition and loss all show in one comparison. Presses and waits are
 * timed against the short spans in which the header ignores input.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "engine/ui/InputField.h"

using engine::Key;

namespace {
constexpr const char* OK = "Dialog/Panel/Choices/First";
constexpr const char* CANCEL = "Dialog/Panel/Choices/Second";
constexpr const char* TEXT = "Dialog/Panel/Body";
constexpr const char* WORDS = "Left Speaker/Words";
constexpr const char* NEXT = "Left Speaker/Buttons/Next";
}  // namespace

TEST_CASE("a notice over a question leaves the question its answer") {
    Screen screen;
    std::string answers;
    screen.Header().ShowMessageOKCancel(
        "Leave?", [&] { answers += "left "; }, [&] { answers += "stayed "; });
    // The notice queues behind the question instead of replacing it, since replacing it would lose
    // the answer.
    screen.Header().ShowMessageOK("Bob has come.", [&] { answers += "read "; });
    screen.Frame();
    CHECK(screen.TextOf(TEXT) == "Leave?");
    screen.Click(OK);
    CHECK(screen.TextOf(TEXT) == "Bob has come.");
    CHECK(!screen.IsShown(CANCEL));
    // A press so soon after the last one is meant for the question before, so it is dropped; 0.3
    // seconds later it counts.
    screen.Click(OK);  // the second half of a double click
    CHECK(answers == "left ");
    screen.Wait(0.3);
    screen.Click(OK);
    CHECK(answers == "left read ");
    CHECK(!screen.Header().IsShowingMessage());
}

TEST_CASE("an answer may ask the next question") {
    Screen screen;
    int confirmed = 0;
    screen.Header().ShowMessageOKCancel("Sure?",
                                        [&] { screen.Header().ShowMessageOKCancel("Really?", [&] { ++confirmed; }); });
    screen.Frame();
    screen.Click(OK);
    CHECK(screen.TextOf(TEXT) == "Really?");
    screen.Click(OK);
    CHECK(confirmed == 1);
    CHECK(!screen.IsShown(TEXT));
}

TEST_CASE("who closes the window twice is asked once") {
    Screen screen;
    std::string answers;
    for (const char* time : {"first ", "second "})
        screen.Header().ShowMessageOKCancel("Leave?", [&, time] { answers += time; });
    screen.Frame();
    screen.Click(OK);
    CHECK(answers == "second ");
    CHECK(!screen.Header().IsShowingMessage());
}

TEST_CASE("no press counts before the question's delay is over") {
    Screen screen;
    int answers = 0;
    const auto count = [&] { ++answers; };
    // The delay is 3 seconds: presses at 2.8 are lost, the one at 3.1 counts. Both answers raise
    // the same counter, so this shows that Escape answers, not which answer it gives.
    screen.Header().ShowMessageOKCancel("A draw?", count, count, 3);
    screen.Wait(2.8);
    screen.Click(OK);
    screen.Click(CANCEL);
    screen.Key(Key::Escape);
    CHECK(answers == 0);
    screen.Wait(0.3);
    screen.Key(Key::Escape);
    CHECK(answers == 1);
}

TEST_CASE("a question that nobody asks any more takes no answer, and the keyboard goes back to the writer") {
    Screen screen;
    bool isAsked = true;
    int answers = 0;
    const auto count = [&] { ++answers; };
    // The last argument tells whether the question still stands; when it turns false the dialog
    // goes away by itself.
    const auto ask = [&] { screen.Header().ShowMessageOKCancel("A draw?", count, count, 0, [&] { return isAsked; }); };
    ask();
    screen.Frame();
    isAsked = false;
    // No frame has run since isAsked changed, so the dialog is still there and the press itself
    // has to ask whether the question stands.
    screen.Get<engine::Button>(OK).Click();  // before the next frame takes it away
    CHECK(answers == 0);

    screen.Load("Demo");
    auto& field = screen.Get<engine::InputField>("Player");
    field.Activate();
    isAsked = true;
    ask();
    screen.Wait(1);
    CHECK(screen.IsShown(TEXT));
    // The dialog takes the keyboard from the field when it opens, and has to give it back when it
    // goes without an answer.
    CHECK(!field.IsFocused());
    isAsked = false;
    screen.Frame(2);
    CHECK(!screen.IsShown(TEXT));
    CHECK(field.IsFocused());
}

TEST_CASE("speakers take turns, and a press between them skips nobody") {
    Screen screen;
    int heard = 0;
    // One text holds three turns. Either kind of line end and the empty line are accepted, and the
    // name before the colon picks the speaker; the callback waits for the last turn.
    screen.Header().ShowMessageAvatar("Boris: One.\r\nBoris: Two.\n\nAmber Rain: Three.", [&] { ++heard; });
    // Without a name the whole text is spoken. Adding 10 instead of 1 makes the order visible: 1
    // after the first talk, 11 after both.
    screen.Header().ShowMessageAvatar("Nobody in particular", [&] { heard += 10; });
    screen.Wait(0.5);
    CHECK(screen.TextOf("Left Speaker/Head/Speaker") == "Boris Skullcrusher");
    screen.Click(NEXT);
    CHECK(screen.TextOf(WORDS) == "Two.");
    // Taken beforehand, because the button may be gone after the next press. The second press
    // lands on the same spot while the speakers change, and must not skip "Three.".
    const glm::vec2 place = screen.CenterOf(NEXT);
    screen.Click(NEXT);
    screen.Click(place);
    screen.Wait(1);
    CHECK(screen.TextOf("Right Speaker/Head/Speaker") == "Amber Rain");
    CHECK(screen.TextOf("Right Speaker/Words") == "Three.");
    CHECK(!screen.IsShown("Right Speaker/Buttons/Skip"));
    CHECK(heard == 0);
    screen.Click("Right Speaker/Buttons/Next");
    CHECK(heard == 1);
    screen.Wait(1);
    CHECK(screen.TextOf(WORDS) == "Nobody in particular");
    screen.Click(NEXT);
    CHECK(heard == 11);
    CHECK(!screen.Header().IsShowingMessage());
}

TEST_CASE("an error during a tip leaves both their ends") {
    Screen screen;
    std::string ends;
    screen.Header().ShowHelp(HeaderMenu::HelpID::merchant, [&] { ends += "tip "; });
    screen.Header().ShowMessageOK("Error", [&] { ends += "error "; });
    screen.Wait(0.5);
    screen.Click(OK);
    // Only the error has been closed; the tip underneath still waits for its own press.
    CHECK(screen.Header().IsShowingMessage());
    screen.Click(NEXT);
    CHECK(ends == "error tip ");
    // This tip has been seen, so its callback runs within the call, with no frame or press needed.
    screen.Header().ShowHelp(HeaderMenu::HelpID::merchant, [&] { ends += "known"; });
    CHECK(ends == "error tip known");
    CHECK(GamePrefs::GetString("helpViewed") == "17");
}

TEST_CASE("notifications follow each other, and an urgent one replaces them") {
    Screen screen;
    using Type = HeaderMenu::NotificationType;
    const char* message = "News/Message";
    screen.Header().ShowNotification("First", Type::chat, 2);
    screen.Header().ShowNotification("<b>Second</b>", Type::star, 2);
    screen.Wait(1);
    CHECK(screen.TextOf(message) == "First");
    // Three seconds in, the first has had its 2 seconds and the second is up, its tags shown as
    // plain text.
    screen.Wait(2);
    CHECK(screen.TextOf(message) == "<b>Second</b>");
    screen.Header().ShowNotification("Never", Type::star, 2);
    // The urgent one ends the notification on display and drops those waiting. Were "Never" still
    // queued, it would be up at the last check, 4 seconds later.
    screen.Header().ShowNotification("Now", Type::cards, 2, true);
    screen.Wait(1);
    CHECK(screen.TextOf(message) == "Now");
    screen.Wait(3);
    CHECK(!screen.IsShown(message));
}

TEST_CASE("a dialog is seen while a scene changes") {
    Screen screen;
    screen.Header().ShowHeader();
    screen.Wait(0.5);
    CHECK(!screen.Header().CanDrawOtherGUI());
    // The header already covers the screen here, so the dialog has to lie above it to be pressed.
    screen.Header().ShowMessageOK("No connection");
    screen.Frame(2);
    screen.Click(OK);
    screen.Header().HideHeader();
    screen.Wait(0.5);
    CHECK(screen.Header().CanDrawOtherGUI());
    CHECK(!screen.IsShown("Curtain"));
}

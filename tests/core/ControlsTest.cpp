/*
 * Loads the Kit scene and works its controls as a player would, with clicks, keys and typed text,
 * then reads back what is shown and which callbacks ran. Scene objects are found by path, so
 * renaming one in the scene breaks these tests. Each case builds a fresh Kit, which keeps
 * selections and open dialogs from leaking into the next. Waits and extra frames stand between an
 * action and the reading of areas, as the layout needs time to settle.
 */
#include "Kit.h"
#include "core/ui/MessageDialog.h"
#include "core/ui/TabStrip.h"

TEST_CASE("A dialog asks, closes, runs its choice, and may ask again, at both densities") {
    for (const auto density : {UIDensityMode::Regular, UIDensityMode::Compact}) {
        CAPTURE(int(density));
        Kit kit;
        // The density is set before the scene is loaded, so the controls are built with it from
        // the start.
        UIDensity::SetOverride(density);
        kit.Load("Kit");
        auto& dialog = *World::Get().FindAll<MessageDialog>(true).at(0);
        std::string done;
        dialog.Show("Unsaved changes", "Save the deck before you leave?",
                    {{"Save", [&] { done += "save "; }},
                     {"Discard", [&] {
                          // The choice opens the same dialog again from within its own callback.
                          // Closing must therefore not come after the callback, or the second
                          // question would vanish at once.
                          done += "discard ";
                          dialog.Show("Really?", "They are gone for good.", {{"Yes", [&] { done += "yes "; }}});
                      }}});
        kit.Wait(0.3);

        const Rect panel = kit.Area("Dialog/Panel"), first = kit.Area("Choices/First"),
                   second = kit.Area("Choices/Second");
        CHECK(Kit::Holds({0, 0, 1920, 1080}, panel));
        CHECK(Kit::Holds(panel, first));
        CHECK(Kit::Holds(panel, second));
        CHECK(first.x + first.w <= second.x);
        // Compact density makes the button 1.8 times as high, 72 to 129.6, with 2 percent of
        // leeway.
        CHECK(first.h == doctest::Approx(density == UIDensityMode::Compact ? 72 * 1.8 : 72).epsilon(0.02));
        CHECK(kit.TextOf("Dialog/Panel/Title") == "Unsaved changes");
        CHECK(kit.TextOf("Choices/Second") == "Discard");
        CHECK_FALSE(kit.IsShown("Choices/Third"));
        CHECK_FALSE(kit.IsShown("Dialog/Panel/Input"));
        CHECK_THROWS(kit.Click("Tabs/Allies"));  // what is behind cannot be pressed

        kit.Key(Key::Enter);
        CHECK(done.empty());  // a question needs a choice

        kit.Click("Choices/Second");
        CHECK(done == "discard ");
        CHECK(dialog.IsOpen());
        CHECK(kit.TextOf("Dialog/Panel/Title") == "Really?");
        CHECK_FALSE(kit.IsShown("Choices/Second"));
        // With a single choice left, Enter takes it; with two it did nothing.
        kit.Key(Key::Enter);
        CHECK(done == "discard yes ");
        CHECK_FALSE(dialog.IsOpen());
    }
}

TEST_CASE("A dialog passes on what was typed, trimmed, and nothing else") {
    Kit kit;
    kit.Load("Kit");
    auto& dialog = *World::Get().FindAll<MessageDialog>(true).at(0);
    std::string entered = "nothing";
    const auto ask = [&](const char* typed, const char* button) {
        // The word stands for a callback that never ran, so each round has to put it back.
        entered = "nothing";
        dialog.ShowInput("Import", "", "Deck code", "Import", [&](const std::string& text) { entered = text; });
        kit.Wait(0.3);
        CHECK(kit.TextOf("Input/Placeholder") == "Deck code");
        kit.Type(typed);
        kit.Click(button);
        // The dialog closes whichever button was pressed, even if the text was blank and is not
        // passed on.
        CHECK_FALSE(dialog.IsOpen());
        return entered;
    };
    CHECK(ask("  abc ", "Choices/First") == "abc");
    CHECK(ask("   ", "Choices/First") == "nothing");
    CHECK(ask("abc", "Choices/Second") == "nothing");
    // The dialog is reused after asking for input, so the field has to be hidden again. A choice
    // may come without an action.
    dialog.Show("", "", {{"OK", nullptr}});
    CHECK_FALSE(kit.IsShown("Dialog/Panel/Input"));
}

TEST_CASE("Taps select as the control's kind says") {
    struct Case {
        bool multi, none;
        std::vector<int> taps;
        std::set<int> selected;
    };
    // Tapping 2 twice keeps it selected when none is not allowed, and 0 then replaces it. With
    // none allowed a second tap on 1 clears it. With several allowed, 3 goes on and off again and
    // 2 remains.
    for (const Case& c :
         {Case{false, false, {2, 2, 0}, {0}}, {false, true, {1, 1}, {}}, {true, false, {3, 2, 3}, {2}}}) {
        Kit kit;
        kit.Load("Kit");
        auto& choices = kit.Get<ChoiceButtons>("Tabs");
        choices.MultiSelect = c.multi;
        choices.AllowNone = c.none;
        std::vector<int> heard;
        choices.Changed.Add([&](int index) { heard.push_back(index); });
        // Setting the selection from code stays silent, although the listener is already attached.
        choices.SetSelected(-1);
        CHECK(heard.empty());
        for (int tap : c.taps) kit.Click(choices.Buttons[size_t(tap)]->Area().ScreenCenter());
        CHECK(choices.SelectedIndexes() == c.selected);
        // A tap is reported even when it changes nothing, such as the second one on 2.
        CHECK(heard == c.taps);
    }
}

TEST_CASE("Joined buttons take the shapes of their visible places") {
    Kit kit;
    kit.Load("Kit");
    auto& costs = kit.Get<ChoiceButtons>("Costs");
    const auto& s = costs.Segments;
    const auto shown = [&](size_t i) { return costs.Buttons[i]->Get<Image>()->sprite; };
    costs.SetSelected({0, 3});
    CHECK(shown(0) == s.SelectedFirst);
    CHECK(shown(3) == s.SelectedMiddle);
    CHECK(shown(6) == s.NormalLast);
    for (size_t i : {0, 6}) costs.Buttons[i]->Owner().SetActive(false);
    // Hiding buttons does not reshape the others by itself here; Refresh hands out the shapes
    // anew, so 1 becomes the first place and 5 the last.
    costs.Refresh();
    CHECK(shown(1) == s.NormalFirst);
    CHECK(shown(5) == s.NormalLast);
}

TEST_CASE("A tab bar marks the selected tab and parts the visible ones, at both densities") {
    for (const auto density : {UIDensityMode::Regular, UIDensityMode::Compact}) {
        CAPTURE(int(density));
        Kit kit;
        UIDensity::SetOverride(density);
        kit.Load("Kit");
        kit.Click("Tabs/Items");
        kit.Frame(2);
        // One digit per tab in bar order, 1 where the named child is shown.
        const auto marks = [&](const char* child) {
            std::string shown;
            for (const char* tab : {"Allies", "Abilities", "Items", "Locations"})
                shown += kit.IsShown(std::string("Tabs/") + tab + "/" + child) ? '1' : '0';
            return shown;
        };
        CHECK(marks("Tab Indicator") == "0010");
        // The first visible tab has no divider, as there is nothing before it to part it from.
        CHECK(marks("Tab Divider") == "0111");
        CHECK(Kit::Holds(kit.Area("Tabs/Items"), kit.Area("Tabs/Items/Tab Indicator")));
        CHECK(kit.Area("Tabs/Items/Tab Indicator").w > kit.Area("Tabs/Items").w * 0.8f);
        CHECK(kit.Get<Text>("Tabs/Allies/Label").FontSize() == kit.Get<Text>("Tabs/Locations/Label").FontSize());

        kit.Find("Tabs/Allies").SetActive(false);
        auto& strip = kit.Get<TabStrip>("Tabs");
        strip.FitStripToTabs = true;
        // Switching the strip off and on lets it start again with the changed setting. The next
        // tab is hidden only afterwards, so the strip has to follow that change while running.
        strip.SetEnabled(false), strip.SetEnabled(true);
        kit.Find("Tabs/Locations").SetActive(false);
        kit.Frame(3);
        CHECK(marks("Tab Divider") == "0010");
        const Rect fitted = kit.Area("Tabs/Tab Strip"), left = kit.Area("Tabs/Abilities"),
                   right = kit.Area("Tabs/Items");
        // With the outer tabs hidden the strip reaches from the left edge of Abilities to the
        // right edge of Items.
        CHECK(fitted.x == doctest::Approx(left.x));
        CHECK(fitted.x + fitted.w == doctest::Approx(right.x + right.w));
    }
}

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

#include "engine/App.h"
#include "engine/Clipboard.h"
#include "engine/Collider.h"
#include "engine/base/Files.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenefile/Styles.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Driver.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Lists.h"
#include "engine/ui/Motion.h"
#include "engine/ui/TextFaults.h"

using namespace engine;

namespace {

std::string heard;

struct Teller : Component {
    Ref<Text> label;
    static void Describe(Type<Teller>& type) {
        FIELD(label);
        CALL(Hear);
        CALL(Submit);
    }
    void Hear(const std::any& what) {
        if (auto* number = std::any_cast<int>(&what))
            heard += std::to_string(*number);
        else if (auto* flag = std::any_cast<bool>(&what))
            heard += *flag ? "on" : "off";
        else if (auto* text = std::any_cast<std::string>(&what))
            heard += *text;
        else if (auto* both = std::any_cast<IndexedText>(&what))
            heard += std::to_string(both->first) + both->second;
        heard += " ";
    }
    void Submit(const std::string& text) { heard += "!" + text + " "; }
};

// The driver on the small scenes of this test.
struct Screen : Driver {
    explicit Screen(const std::string& scene = {}) {
        Files::SetDataFolder(SOURCE_FOLDER "/tests/engine/data/interface");
        Localization::Reload();
        ComponentType::Register<Teller>("Teller");
        heard.clear();
        if (!scene.empty()) Load(scene);
    }
    ~Screen() {
        Files::SetDataFolder({});
        Localization::Reload();
    }
    std::string Heard() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_CASE("A click reaches the button that the player sees, and nothing else") {
    Screen screen("Widgets");
    CHECK(screen.TextOf("Go") == "Go");
    screen.Click("Go");
    CHECK(screen.Heard() == "7 ");
    screen.Click("Closed");
    CHECK_THROWS_WITH(screen.Click("Under"), "\"Under\" is covered by \"Cover\"");
    screen.Press(screen.CenterOf("Go"));  // the release beside it is no click
    screen.Move({700, 600});
    screen.Release();
    CHECK(screen.Heard() == "");

    screen.Find("Screen").Add<CanvasGroup>()->interactable = false;
    screen.Click("Go");
    CHECK(screen.Heard() == "");
    Localization::SetLanguage("de");
    screen.Frame();
    CHECK(screen.TextOf("Go") == "Los");
    Localization::SetLanguage("en");
}

TEST_CASE("One of a group of toggles is on, and code that sets one notifies only when asked") {
    Screen screen("Widgets");
    auto &one = screen.Get<Toggle>("One"), &two = screen.Get<Toggle>("Two");
    screen.Click("Two");
    CHECK(two.IsOn());
    CHECK(!one.IsOn());
    CHECK(screen.Heard() == "off ");
    screen.Click("Two");
    CHECK(two.IsOn());
    one.Set(true, false);
    CHECK(!two.IsOn());
    CHECK(screen.Heard() == "");

    SceneObject* panel = SceneObject::Create("Panel");
    panel->SetActive(false);
    panel->Add<ToggleGroup>();
    auto *first = SceneObject::Create("First", panel)->Add<Toggle>(),
         *second = SceneObject::Create("Second", panel)->Add<Toggle>();
    first->Set(true, false);  // before they were ever shown
    second->Set(true, false);
    CHECK(!first->IsOn());
}

TEST_CASE("A text field edits as players expect") {
    Screen screen("Widgets");
    auto& field = screen.Get<InputField>("Name");
    screen.Click("Name");
    screen.Type("Zoë");
    CHECK(screen.Heard() == "Zoë ");
    screen.Key(Key::Left);
    screen.Key(Key::Backspace);
    CHECK(field.Value() == "Zë");
    screen.Key(Key::Home);
    screen.Key(Key::Right, true);
    screen.Type("Q");  // over the selection
    CHECK(field.Value() == "Që");
    screen.Key(Key::A, false, true);
    screen.Key(Key::X, false, true);
    CHECK(field.Value() == "");
    CHECK(Clipboard::Get() == "Që");
    screen.Key(Key::V, false, true);
    screen.Type(" 123456789");
    CHECK(field.Value() == "Që 12345");
    screen.Heard();
    field.Set("x", false);
    CHECK(screen.Heard() == "");
    screen.Key(Key::Enter);
    CHECK(screen.Heard() == "!x ");
    CHECK(!field.IsFocused());
    screen.Type("lost");
    CHECK(field.Value() == "x");
    const Subscription chat = field.submitted.Add([&](const std::string&) { field.Activate(); });
    field.Activate();
    screen.Key(Key::Enter);
    screen.Type("next");
    CHECK(field.Value() == "next");

    Input::Get().Compose("にほ", 2);
    screen.Key(Key::Enter);  // the input method's, not ours
    CHECK(field.textComponent->text == "nextにほ");
    CHECK(field.Value() == "next");
    Input::Get().Compose("", 0);
    screen.Type("日");
    CHECK(field.Value() == "next日");

    screen.Key(Key::Tab);
    screen.Key(Key::Tab, true);
    screen.Type("over");  // Tab has selected what was there
    CHECK(field.Value() == "over");
    screen.Key(Key::Escape);
    field.selectsAll = true;
    screen.Click("Name");
    screen.Type("all");
    CHECK(field.Value() == "all");

    field.multiLine = true;
    field.limit = 0;
    field.Set("one\none", false);
    field.Focus();
    field.Select(2, 2);
    screen.Key(Key::Down);
    screen.Type("-");
    CHECK(field.Value() == "one\non-e");
    screen.Key(Key::Enter);
    CHECK(field.Value() == "one\non-\ne");
}

TEST_CASE("Keys move the focus and press what has it") {
    Screen screen("Widgets");
    screen.Key(Key::Enter);
    screen.Key(Key::Tab);
    screen.Key(Key::Enter);
    CHECK(screen.Heard() == "7 ");
    screen.Key(Key::Down);
    CHECK(Pointer::Get().Focused() == &screen.Get<Toggle>("One"));  // past the closed and the covered one
    screen.Key(Key::Escape);
    CHECK(!Pointer::Get().Focused());
}

TEST_CASE("A dropdown offers its items and closes at a press beside it") {
    Screen screen("Widgets");
    screen.Click("Pick");
    screen.Click("Item 2");
    CHECK(screen.Heard() == "2blue ");
    CHECK(screen.TextOf("Pick") == "blue");
    screen.Click("Pick");
    screen.Click(glm::vec2(900, 700));
    CHECK(!screen.Get<Dropdown>("Pick").IsOpen());
    CHECK(screen.Heard() == "");
    screen.Click("Pick");
    Input::Get().PressKey(Key::Escape, true);
    screen.Frame();
    CHECK(!screen.Get<Dropdown>("Pick").IsOpen());
    CHECK(!Input::Get().WasPressed(Key::Escape));  // else the screen around it would close, too
    Input::Get().PressKey(Key::Escape, false);
}

TEST_CASE("A long list makes few cells, scrolls by wheel and drag, and a drag is no click") {
    Screen screen("Widgets");
    auto& list = screen.Get<RecycledList>("List");
    SceneObject& original = *screen.Find("Screen").Child("Cell");
    int asked = 0;
    list.count = [] { return 1000; };
    list.cellSize = [](int) { return 50.f; };
    list.cell = [&](int i) {
        ++asked;
        SceneObject* cell = list.Reuse(original);
        cell->Get<Teller>()->label->text = "row " + std::to_string(i);
        return cell;
    };
    list.Reload();
    screen.Frame();
    auto& content = *screen.Get<ScrollRect>("List").content;
    CHECK(asked == 8);
    screen.Scroll("List", -10);  // 900 units
    CHECK(list.CellAt(0) == nullptr);
    CHECK(list.CellAt(18)->Get<Teller>()->label->text == "row 18");
    CHECK(list.CellAt(18)->name == "Cell(Clone)");
    CHECK(content.Owner().Children().size() <= 10);

    const glm::vec2 more = list.CellAt(20)->Child("More")->rect->ScreenCenter();
    screen.Drag(more, more - glm::vec2(0, 100));
    CHECK(screen.Get<ScrollRect>("List").Offset().y == doctest::Approx(1000));
    CHECK(screen.Heard() == "");
    screen.Click(list.CellAt(20)->Child("More")->rect->ScreenCenter());
    CHECK(screen.Heard() == "more ");
    screen.Scroll("List", -100000);
    CHECK(list.CellAt(999));
}

TEST_CASE("Nothing is computed anew in a frame in which nothing changed") {
    Screen screen("Widgets");
    App::Get().isWatched = true;
    screen.Wait(1);
    const auto counts = Interface::FrameCounts();
    CHECK(counts.layouts + counts.textsLaidOut + counts.textsDrawn == 0);
    screen.Get<Text>("Go/Label").text = "Run";
    screen.Frame();
    CHECK(Interface::FrameCounts().textsDrawn == 1);
}

TEST_CASE("Bad scene files are refused with the place of every mistake, and a better one shows when it is saved") {
    Screen screen("Widgets");
    struct Case {
        const char *file, *mistake;
    };
    const auto bad = std::filesystem::temp_directory_path() / "orvanta-bad-scenes";
    std::filesystem::remove_all(bad);
    std::filesystem::copy(SOURCE_FOLDER "/tests/engine/data/interface", bad, std::filesystem::copy_options::recursive);
    for (auto [file, mistake] : {
             Case{R"({"objects": [)", "scenes/Bad.json: line 1"},
             Case{R"({"objects": 3})", "wants a list \"objects\""},
             Case{R"({"objects": [{"name": "A", "colour": 1}]})",
                  "scenes/Bad.json: A: colour: no component here has such a field"},
             Case{R"({"objects": [{"name": "A", "Image": {"color": "pink"}}]})",
                  "A: Image.color: there is no colour \"pink\""},
             Case{R"({"objects": [{"name": "A", "children": [{"name": "B", "Imag": {}}]}]})",
                  "A/B: there is no component class Imag"},
             Case{R"({"objects": [{"use": "canvas", "children": [{"use": "nothing"}]}]})",
                  "there is no look or template \"nothing\""},
             Case{R"({"objects": [{"name": "A", "Teller": {}, "Image": {}, "Button": {"click": "Teller.Shout"}}]})",
                  "Teller has no handler Shout"},
             Case{R"({"objects": [{"name": "A", "Image": {}, "Button": {"click": "Teller.Hear"}}]})",
                  "there is no Teller to answer Hear"},
             Case{R"({"objects": [{"name": "A", "Teller": {"label": "#gone"}}]})", "there is no object \"#gone\""},
             Case{R"({"objects": [{"name": "A", "at": "topleft 3"}]})", "there is no place \"topleft\""},
             Case{R"({"objects": [{"name": "A", "Image": {"sprite": "no/such"}}]})", "there is no picture \"no/such\""},
             Case{R"({"objects": [{"name": "A", "Text": {"text": "term:NO"}}]})", "there is no term \"NO\""},
         }) {
        CAPTURE(file);
        Files::Write(bad / "scenes/Bad.json", file);
        Files::SetDataFolder(bad);
        const auto found = Scenes::Check("Bad");
        REQUIRE(found.size() == 1);
        CHECK(found[0].find(mistake) != std::string::npos);
    }
    Files::Write(bad / "scenes/Bad.json", R"({"objects": [{"name": "A", "Imag": {}}]})");
    LogCapture log;
    CHECK(!Scenes::Load("Bad"));
    CHECK(log.Contains("Imag"));
    CHECK(Scenes::ActiveName() == "Widgets");
    CHECK(screen.IsShown("Go"));  // the present scene goes on

    Scenes::WatchFiles();
    std::this_thread::sleep_for(std::chrono::milliseconds(20));  // file times are coarse
    Files::Write(bad / "scenes/Widgets.json", R"({"objects": [{"name": "New"}]})");
    screen.Wait(1);
    Scenes::WatchFiles(false);
    CHECK(screen.IsShown("New"));
    std::filesystem::remove_all(bad);
}

TEST_CASE("A theme changes the looks below it, also those that others build on") {
    Screen screen("Widgets");
    const auto colorIn = [](const char* theme) {
        const Json node = {{"theme", theme}, {"children", {{{"use", "button.large"}}}}};
        return Styles::Expand(node, "test")["children"][0]["Image"]["color"];
    };
    CHECK(colorIn("wood") == "#604020");
    CHECK(colorIn("stone") == "ink");  // which has no looks
}

TEST_CASE("A scene loads by itself, replaces the one before and leaves kept objects") {
    Screen screen("Widgets");
    SceneObject* kept = SceneObject::Create("Kept");
    World::Get().Keep(*kept);
    const Ref<SceneObject> old = &screen.Find("Screen");
    std::string changed;
    const Subscription listening = Scenes::Changed().Add([&](const std::string& name) { changed += name; });
    const auto loading = Scenes::LoadAsync("Widgets");
    CHECK(!loading->IsDone());
    screen.Frame(2);
    CHECK(loading->IsDone());
    CHECK(changed == "Widgets");
    CHECK(!old);
    CHECK(screen.IsShown("Kept"));
    CHECK(screen.IsShown("Screen"));

    const Ref<SceneObject> present = &screen.Find("Screen");
    REQUIRE(Scenes::LoadBeside("Widgets"));
    const auto screens = [] {
        int count = 0;
        World::Get().Visit([&](SceneObject& root) { return count += root.name == "Screen", false; });
        return count;
    };
    CHECK(present);
    CHECK(screens() == 2);
    Scenes::Load("Widgets");
    CHECK(screens() == 1);
}

TEST_CASE("The interface comes before colliders, and one press may enable what takes its drag") {
    struct Dragged : Component {
        void OnPointerDown(PointerEvent&) override { heard += "down "; }
        void OnBeginDrag(PointerEvent&) override { heard += "begin "; }
        void OnDrag(PointerEvent&) override {}
        void OnEndDrag(PointerEvent&) override { heard += "end "; }
    };
    struct Card : Component {
        void OnPointerDown(PointerEvent&) override {
            heard += "card ";
            Get<Dragged>()->SetEnabled(true);
        }
        void OnPointerUp(PointerEvent&) override { heard += "up "; }
    };
    Screen screen;
    SceneObject* eye = SceneObject::Create("Eye");
    eye->Add<Camera>();
    eye->transform.SetLocalPosition({0, 0, -10});
    SceneObject* card = SceneObject::Create("Card");
    card->Add<Collider>()->size = {2, 3, 0};
    card->Add<Card>();
    card->Add<Dragged>()->SetEnabled(false);
    screen.Frame();
    screen.Drag(screen.CenterOf("Card"), {20, 20});
    CHECK(screen.Heard() == "card down begin up end ");

    SceneObject* panel = SceneObject::Create("Panel", &SceneObject::Create("Canvas")->Add<Canvas>()->Owner());
    panel->Add<Image>();
    screen.Frame();
    CHECK(Pointer::Get().Find(screen.CenterOf("Card")).object == panel);
    screen.Press(screen.CenterOf("Card"));
    CHECK(Pointer::Get().PressedInterface());
    CHECK(screen.Heard() == "");
}

TEST_CASE("A canvas scales with the window, and rectangles keep to their anchors") {
    struct Case {
        CanvasScaler::Match match;
        float weight;
        glm::vec2 screen;
        float factor;
    };
    for (auto& c : {Case{CanvasScaler::Match::WidthOrHeight, 1, {1280, 720}, 2.f / 3},
                    Case{CanvasScaler::Match::WidthOrHeight, 0, {960, 1080}, 0.5f},
                    Case{CanvasScaler::Match::WidthOrHeight, 0.5f, {3840, 540}, 1},
                    Case{CanvasScaler::Match::Expand, 0, {1024, 768}, 1024.f / 1920}}) {
        CanvasScaler scaler;
        scaler.screenMatch = c.match;
        scaler.match = c.weight;
        CHECK(scaler.Factor(c.screen) == doctest::Approx(c.factor));
    }
    Screen screen("Widgets");
    CHECK(screen.CenterOf("Go") == glm::vec2(120, 50));
    CHECK(screen.CenterOf("List") == glm::vec2(1110, 220));
    screen.Resize(2560, 1440);
    CHECK(screen.CenterOf("List") == glm::vec2(2220, 440));

    RectTransform& go = *screen.Find("Go").rect;  // whoever moves the transform moves the rectangle
    go.GetTransform().Translate({10, 0, 0});
    CHECK(go.AnchoredPosition().x == doctest::Approx(25));
    go.Fill(10, 20, 30, 40);
    CHECK(go.Size() == glm::vec2(1240, 660));
    CHECK(go.OffsetMax() == glm::vec2(-30, -20));
}

TEST_CASE("A canvas in the world shows while a camera does, and takes part in the pointer's way only then") {
    Screen screen;
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->GetTransform().SetLocalPosition({0, 0, -300});
    auto* canvas = SceneObject::Create("Canvas")->Add<Canvas>();
    canvas->mode = Canvas::Mode::World;
    canvas->Owner().Add<Image>();
    screen.Frame();
    CHECK(Pointer::Get().Find({640, 360}).object == &canvas->Owner());
    camera->SetEnabled(false);
    screen.Frame();
    CHECK(!Pointer::Get().Find({0, 720}).object);
}

TEST_CASE("What changes on a canvas that is switched off is laid out when it comes back") {
    Screen screen;
    SceneObject* canvas = &SceneObject::Create("Canvas")->Add<Canvas>()->Owner();
    SceneObject* column = SceneObject::Create("Column", canvas);
    column->Add<ColumnLayout>();
    SceneObject* rows[2];
    for (SceneObject*& row : rows) (row = SceneObject::Create("Row", column))->Add<Image>();
    screen.Frame();
    const float top = rows[0]->transform.LocalPosition().y;
    canvas->SetActive(false);
    World::Get().DestroyNow(rows[0]);
    screen.Frame();
    canvas->SetActive(true);
    screen.Frame();
    CHECK(rows[1]->transform.LocalPosition().y == top);
}

TEST_CASE("A line shares its room among children as they ask") {
    Screen screen;
    SceneObject* row = SceneObject::Create("Row", &SceneObject::Create("Canvas")->Add<Canvas>()->Owner());
    auto* line = row->Add<RowLayout>();
    row->rect->SetSize({500, 100});
    line->spacing = 10;
    line->padding = {20, 0, 20, 0};
    std::vector<RectTransform*> items;
    for (float flexible : {-1.f, 1.f, 3.f}) {
        SceneObject* item = SceneObject::Create("Item", row);
        auto* element = item->Add<LayoutElement>();
        element->preferredWidth = 100;
        element->flexibleWidth = flexible;
        items.push_back(item->rect);
    }
    screen.Frame();
    CHECK(items[0]->Width() == doctest::Approx(100));
    CHECK(items[1]->Width() == doctest::Approx(135));
    CHECK(items[2]->Width() == doctest::Approx(205));
    CHECK(items[2]->OffsetMin().x == doctest::Approx(275));
    items[1]->Owner().SetActive(false);
    screen.Frame();
    CHECK(items[2]->Width() == doctest::Approx(350));
    CHECK(Layout::Preferred(*row->rect, Axis::Horizontal) == doctest::Approx(250));
}

TEST_CASE("Texts that players can't read are found, each with its fault") {
    Screen screen("Faults");
    std::string all;
    for (const std::string& fault : FindTextFaults()) all += fault + "\n";
    CHECK(all ==
          "Screen/Large: \"Larger than its place\" is larger than its place\n"
          "Screen/Gone: \"Leaves the window\" leaves the window\n"
          "Screen/Panel/Words: \"Leaves its panel\" leaves its panel\n"
          "Screen/Second: \"Across it\" lies across \"Name of a player\"\n"
          "Screen/List/Cut: \"Cut off aside\" is cut off at the side\n");
}

TEST_CASE("A panel moves in, and moves out until it is switched off") {
    Screen screen;
    SceneObject* panel = SceneObject::Create("Panel", &SceneObject::Create("Canvas")->Add<Canvas>()->Owner());
    panel->Add<Image>();
    auto* motion = panel->Add<PanelAnimation>();
    panel->SetActive(false);
    motion->MoveIn();
    screen.Frame();
    CHECK(motion->IsAnimating());
    CHECK(panel->rect->AnchoredPosition().y < 0);
    screen.Wait(0.5);
    CHECK(!motion->IsAnimating());
    CHECK(panel->rect->AnchoredPosition() == glm::vec2(0));
    motion->MoveOut();
    screen.Wait(0.1);
    CHECK(panel->ActiveSelf());
    screen.Wait(0.5);
    CHECK(!panel->ActiveSelf());
}

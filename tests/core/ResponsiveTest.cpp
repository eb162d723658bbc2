/*
 * Checks that the interface adapts to window, density and parent size. A loaded scene is measured
 * as a whole in several window shapes; the other cases build small trees of boxes, run a frame so
 * that the components can react, and compare the result with numbers worked out by hand. Where a
 * size changes during a case, another frame has to run before the next check, unless the case
 * tests an immediate effect.
 */
#include "Kit.h"
#include "core/ui/ContentLayout.h"
#include "core/ui/ResponsiveLayout.h"

TEST_CASE("A grid of cards fills every window at both densities, and its cards keep their shape") {
    for (const auto density : {UIDensityMode::Regular, UIDensityMode::Compact})
        for (const glm::ivec2 window : {glm::ivec2{1920, 1080}, {2560, 1080}, {1280, 960}, {900, 1200}}) {
            CAPTURE(int(density));
            CAPTURE(window.x);
            Kit kit(window.x, window.y);
            UIDensity::SetOverride(density);
            kit.Load("Kit");
            kit.Frame(2);
            const Rect viewport = kit.Area("Grid"), first = kit.Area("Content/Card 1");
            const int columns = kit.Get<ResponsiveGrid>("Content").Columns();
            // Cards are found by name, so the card numbered like the column count ends the first
            // row. The limit stops the case before it looks for a card above 12.
            REQUIRE(columns <= 12);
            const Rect last = kit.Area("Content/Card " + std::to_string(columns));
            CHECK(first.x == doctest::Approx(viewport.x));
            CHECK(last.y == first.y);
            CHECK(last.x + last.w == doctest::Approx(viewport.x + viewport.w).epsilon(0.002));
            // The caption is 36 canvas units high, so the scale factor turns it into pixels. What
            // remains of the card's height is the picture, whose width must be 0.714 of it.
            const float caption = 36 * kit.Find("Interface").Get<Canvas>()->ScaleFactor();
            CHECK(first.w / (first.h - caption) == doctest::Approx(0.714).epsilon(0.01));
            CHECK(kit.Area("Deck").x == doctest::Approx(kit.Area("Cards").w));
        }
}

TEST_CASE("The grid's measures") {
    Kit kit;
    SceneObject& viewport = kit.Box({1200, 800});
    SceneObject& content = kit.Box({1200, 800}, &viewport);
    auto* grid = content.Add<GridLayout>();
    grid->spacing = {10, 10};
    auto* fit = content.Add<ResponsiveGrid>();
    fit->Viewport = viewport.rect;
    fit->CaptionHeight = 36;
    kit.Frame();
    // Five cells of 232 and four gaps of 10 fill the 1200 exactly. The cell's height is 232 /
    // 0.714 = 324.93 for the picture, plus the caption's 36.
    CHECK(fit->Columns() == 5);
    CHECK(grid->cell.x == doctest::Approx(232));
    CHECK(grid->cell.y == doctest::Approx(360.93).epsilon(0.0001));
}

TEST_CASE("Small screens are compact ones") {
    Kit kit;
    const auto isCompact = [](int height, float dpi, bool mobile) {
        return UIDensity::Detect(height, dpi, mobile) == UIDensityMode::Compact;
    };
    // The height in inches decides when the dpi is known: 1080 / 400 = 2.7 is below the limit.
    CHECK(isCompact(1080, 400, true));
    CHECK_FALSE(isCompact(1800, 400, true));  // exactly the limit of 4.5 inches
    CHECK_FALSE(isCompact(300, 0, false));
    // With a dpi of 0 there are no inches to go by, so the window is sized first: 2400 by 1080, a
    // ratio of 2.22, counts as compact, and 1650 by 1000, a ratio of 1.65, does not.
    kit.Resize(2400, 1080);
    CHECK(isCompact(1080, 0, true));
    kit.Resize(1650, 1000);
    CHECK_FALSE(isCompact(1000, 0, true));

    int changes = 0;
    Subscription listening = UIDensity::Changed().Add([&] { ++changes; });
    CHECK(UIDensity::Current() == UIDensityMode::Regular);
    UIDensity::SetOverride(UIDensityMode::Compact);
    UIDensity::SetOverride(UIDensityMode::Compact);
    CHECK(UIDensity::Current() == UIDensityMode::Compact);
    CHECK(changes == 2);
}

TEST_CASE("Components that follow their surroundings") {
    Kit kit;
    SUBCASE("a box at the left of its parent") {
        SceneObject& parent = kit.Box({1920, 1080});
        SceneObject& box = kit.Box({1, 1}, &parent);
        box.Add<AspectFitMaxWidth>();
        kit.Frame();
        // The height rules here: 980 is the parent's 1080 less 100, and 980 * 0.714 = 699.72. In
        // the narrower parent below the width rules, and the height follows as 440 / 0.714 =
        // 616.25.
        CHECK(box.rect->Width() == doctest::Approx(699.72));
        CHECK(box.rect->Height() == doctest::Approx(980));
        parent.rect->SetSizeDelta({1000, 1080});
        kit.Frame();
        CHECK(box.rect->Width() == doctest::Approx(440));
        CHECK(box.rect->Height() == doctest::Approx(616.25).epsilon(0.0001));
    }
    SUBCASE("a picture that covers a box") {
        SceneObject& box = kit.Box({200, 100});
        auto* image = box.Add<RawImage>();
        image->texture = Texture::White();
        auto* fill = box.Add<AspectFill>();
        kit.Frame();
        // A square picture over a box of 2:1 shows its full width and half its height. Centred,
        // that half starts at (1 - 0.5) / 2 = 0.25; a focus of 0 in y moves it to the end of the
        // picture, at 0.5.
        CHECK(image->uv == Rect{0, 0.25f, 1, 0.5f});
        fill->Focus = {0.5f, 0};
        kit.Frame();
        CHECK(image->uv == Rect{0, 0.5f, 1, 0.5f});
    }
    SUBCASE("a wide element in a narrow parent") {
        SceneObject& parent = kit.Box({400, 50});
        SceneObject& wide = kit.Box({500, 50}, &parent);
        wide.Add<ShrinkToFitWidth>();
        kit.Frame();
        // 400 / 500 = 0.8. In the parent of 600 the ratio would be 1.2, but the element only
        // shrinks, so its scale returns to exactly 1.
        CHECK(wide.transform.LocalScale().x == doctest::Approx(0.8f));
        parent.rect->SetSizeDelta({600, 50});
        kit.Frame();
        CHECK(wide.transform.LocalScale().x == 1);
    }
    SUBCASE("an element right of another") {
        SceneObject& parent = kit.Box({1000, 50});
        SceneObject& target = kit.Box({200, 50}, &parent);
        target.rect->SetPivot({0, 0.5f});
        target.rect->SetAnchors({0, 0.5f}, {0, 0.5f});
        target.rect->SetAnchoredPosition({100, 0});
        SceneObject& follower = kit.Box({100, 50}, &parent);
        follower.rect->SetAnchors({0, 0}, {1, 1});
        follower.Add<RightOf>()->Target = target.rect;
        kit.Frame();
        // The target's pivot is at its left edge, so it reaches from 100 to 300; the follower
        // starts a gap of 40 after that.
        CHECK(Kit::Area(*follower.rect).x - Kit::Area(*parent.rect).x == doctest::Approx(340));
    }
    SUBCASE("a panel that pops in") {
        SceneObject& box = kit.Box({100, 100});
        box.Add<CanvasGroup>();
        auto* pop = box.Add<PopIn>();
        pop->Panel = box.rect;
        pop->Duration = 4 / 60.f;
        kit.Frame(2);
        // Two of four frames are half the time, and 1 - (1 - 0.5)² = 0.75 fits the alpha: the
        // movement is fast at first and then slows.
        CHECK(box.Get<CanvasGroup>()->alpha == doctest::Approx(0.75f));
        CHECK(box.transform.LocalScale().x == doctest::Approx(0.99f));
        // Hiding the box in the middle of the movement must restore alpha and scale at once, with
        // no frame in between, or it would stay half faded.
        box.SetActive(false);
        CHECK(box.Get<CanvasGroup>()->alpha == 1);
        CHECK(box.transform.LocalScale().x == 1);
    }
    SUBCASE("content that measures itself") {
        SceneObject& list = kit.Box({100, 1});
        auto* column = list.Add<ColumnLayout>();
        column->spacing = 5;
        column->padding = {0, 10, 0, 10};
        auto* fitter = list.Add<ChildContentSizeFitter>();
        fitter->verticalFit = ChildContentSizeFitter::FitMode::SumOfChildren;
        for (float height : {20.f, 0.f, 30.f}) kit.Box({100, height}, &list);
        kit.Frame();
        // Heights 20 + 0 + 30, two gaps of 5 and padding of 20 make 80. After the middle child is
        // hidden its gap still counts: 20 + 40 + 10 + 20 = 90.
        CHECK(list.rect->Height() == 80);
        list.Children()[1]->SetActive(false);
        list.Children()[2]->rect->SetSizeDelta({100, 40});
        kit.Frame();
        CHECK(list.rect->Height() == 90);
        fitter->minimumSize = {0, 100};
        // Measures without waiting for a frame; the minimum of 100 then wins over the 90.
        fitter->ForceUpdate();
        CHECK(list.rect->Height() == 100);
    }
}

TEST_CASE("Only a long and level drag is a swipe") {
    Kit kit;
    SceneObject& area = kit.Box({1600, 900});
    // Drags are given in window pixels, so at this scale 150 pixels are 75 canvas units and 260
    // are 130.
    area.Parent()->Get<Canvas>()->SetScaleFactor(2);
    area.rect->SetSizeDelta({900, 500});
    area.Add<Image>();
    std::vector<int> heard;
    area.Add<SwipeArea>()->Swiped.Add([&](int direction) { heard.push_back(direction); });
    kit.Frame();
    const glm::vec2 from(960, 540);
    kit.Drag(from, from + glm::vec2(-150, 0));
    // Longer than the first drag, but it goes further down than sideways.
    kit.Drag(from, from + glm::vec2(200, 250));
    CHECK(heard.empty());
    kit.Drag(from, from + glm::vec2(-260, 20));
    kit.Drag(from, from + glm::vec2(260, 20));
    // A drag to the left gives 1 and one to the right gives -1.
    CHECK(heard == std::vector{1, -1});
}

/*
 * Recomputes positions, sizes, scales and picture crops from the present measures of rectangles
 * and screen, and turns time and drags into a fade and a swipe. The components do not depend on
 * each other, and most work anew in a frame callback. ResponsiveGrid and RightOf remember the last
 * measure instead and act when it changes.
 */
#include "core/ui/ResponsiveLayout.h"

#include <algorithm>
#include <cmath>

#include "core/ui/UITheme.h"
#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"

using namespace engine;

void ResponsiveGrid::Apply() {
    auto* grid = Get<GridLayout>();
    if (!grid || !Viewport) return;
    const float aspect = UITheme::Current().CardAspect;
    // OnFrame compares with this size, so a change of Rows, CaptionHeight or the grid's padding
    // alone needs a call of Apply.
    lastSize = Viewport->Size();
    const float width = lastSize.x - grid->padding.Along(Axis::Horizontal);
    const float height = lastSize.y - grid->padding.Along(Axis::Vertical);
    const glm::vec2 gap = grid->spacing;

    glm::vec2 cell;
    cell.y = std::max((height - gap.y * float(Rows - 1)) / float(std::max(Rows, 1)), 1.f);
    cell.x = std::max(cell.y - CaptionHeight, 1.f) * aspect;
    // Rounds up, so that the cells shrink to fill the width rather than leave a gap. A viewport of
    // 1000 by 600 with spacing 10, two rows, no padding and no caption gives cells 295 high and
    // 210.6 wide; 4.58 columns become 5, each 192 wide, and the height drops to 268.9.
    const float across = std::ceil((width + gap.x) / (cell.x + gap.x));
    // Cell width and spacing can add up to zero, and an infinite or undefined quotient must not be
    // cast to int.
    columns = std::isfinite(across) ? std::max(int(across), 1) : 1;
    const float column = (width - gap.x * float(columns - 1)) / float(columns);
    if (cell.x > column) cell = {column, column / aspect + CaptionHeight};
    grid->cell = cell;
    grid->columns = columns;
}

void ResponsiveGrid::Describe(Type<ResponsiveGrid>& type) {
    FIELD(Viewport).Required();
    FIELD(Rows);
    FIELD(CaptionHeight);
}

void WidthVisibility::Describe(Type<WidthVisibility>& type) {
    FIELD(Target);
    FIELD(MinWidth);
}

void RightOf::OnLateFrame(float) {
    if (!Target || !Target->ParentRect()) return;
    // The target's right edge, measured from the parent's left: anchor 0, position 100, width 200
    // and pivot 0.5 give 200. This holds for a target whose left and right anchors coincide.
    const float right = Target->AnchorMin().x * Target->ParentRect()->Width() + Target->AnchoredPosition().x +
                        Target->Width() * (1 - Target->Pivot().x);
    // lastRight starts as NAN, which equals nothing, so the first pass always places the area.
    if (right == lastRight) return;
    lastRight = right;
    RectTransform& area = *Owner().rect;
    // With the left anchor at 0, the offset below counts from the parent's left edge, as right
    // does.
    area.SetAnchorMin({0, area.AnchorMin().y});
    area.SetOffsetMin({right + Gap, area.OffsetMin().y});
}

void RightOf::Describe(Type<RightOf>& type) {
    FIELD(Target);
    FIELD(Gap);
}

void ShrinkToFitWidth::OnLateFrame(float) {
    const RectTransform& area = *Owner().rect;
    const float own = area.Width(), room = area.ParentRect()->Width();
    // Only ever shrinks: 500 in a room of 400 gives 0.8, and a width of zero keeps scale 1 instead
    // of dividing by it.
    const float scale = room < own && own > 0 ? room / own : 1;
    GetTransform().SetLocalScale({scale, scale, 1});
}

void AspectFill::OnLateFrame(float) {
    auto* image = Get<RawImage>();
    if (!image || !image->texture) return;
    const glm::vec2 size = image->Area().Size();
    if (size.x <= 0 || size.y <= 0) return;
    const float box = size.x / size.y, picture = float(image->texture->Width()) / float(image->texture->Height());
    // The share of the picture that shows. A box twice as wide as high with a square picture shows
    // the full width and half the height; Focus.y counts from the top but uv from the bottom, so
    // Focus.y 0 starts at 0.5 and keeps the upper half.
    const glm::vec2 part = box > picture ? glm::vec2(1, picture / box) : glm::vec2(box / picture, 1);
    image->uv = {(1 - part.x) * Focus.x, (1 - part.y) * (1 - Focus.y), part.x, part.y};
}

void AspectFill::Describe(Type<AspectFill>& type) { FIELD(Focus); }

void AspectFitMaxWidth::OnLateFrame(float) {
    RectTransform& area = *Owner().rect;
    const glm::vec2 parent = area.ParentRect()->Size();
    glm::vec2 size;
    size.y = std::max(parent.y - Top - Bottom, 0.f);
    size.x = AspectRatio * size.y;
    const float limit = std::max(parent.x * MaxWidthFraction - Left, 0.f);
    // In a parent of 1000 by 800 the default margins leave a height of 700 and so a width of
    // 499.8; the limit is 500 - 60 = 440, and the box becomes 440 by 616.2.
    if (size.x > limit) size = {limit, limit / AspectRatio};
    area.SetPivot({0, 0.5f});
    area.SetAnchors({0, 0.5f}, {0, 0.5f});
    area.SetSizeDelta(size);
    // Moves the centre by half the difference of the margins, so that unequal ones are both kept.
    area.SetAnchoredPosition({Left, (Bottom - Top) / 2});
}

void AspectFitMaxWidth::Describe(Type<AspectFitMaxWidth>& type) {
    FIELD(AspectRatio);
    FIELD(Left);
    FIELD(Top);
    FIELD(Bottom);
    FIELD(MaxWidthFraction);
}

Widget::Lengths RowHeightFromCell::LayoutLengths(Axis axis) {
    if (axis == Axis::Horizontal) return {};
    const float height = Cell ? std::min(MaxHeight, Cell->Width() + Extra) : -1;
    return {height, height, 0};
}

void RowHeightFromCell::Describe(Type<RowHeightFromCell>& type) {
    FIELD(Cell);
    FIELD(Extra);
    FIELD(MaxHeight);
}

void MatchOrExpandCanvas::OnFrame(float) {
    auto* scaler = Get<CanvasScaler>();
    const glm::vec2 screen = App::Get().ScreenSize();
    if (!scaler || screen.y == 0) return;
    // Just above 4:3, so that a screen of 1024 by 768 still counts as narrow.
    const bool narrow = screen.x / screen.y <= 1.334f;
    scaler->mode = CanvasScaler::Mode::ScaleWithScreen;
    scaler->screenMatch = narrow ? CanvasScaler::Match::Expand : CanvasScaler::Match::WidthOrHeight;
    if (!narrow) scaler->match = 0.5f;
}

void PopIn::OnEnabled() {
    elapsed = 0;
    // Sets the starting look at once, without waiting for the first OnFrame.
    Show(0);
}

void PopIn::OnFrame(float) {
    if (elapsed >= Duration) return;
    elapsed += Clock::UnscaledDeltaTime();
    Show(std::min(elapsed / Duration, 1.f));
}

void PopIn::Show(float part) {
    // Fast at first, then slower: half way through, eased is 0.75, and a StartScale of 0.96 has
    // grown to 0.99.
    const float eased = 1 - (1 - part) * (1 - part);
    if (auto* group = Get<CanvasGroup>()) group->alpha = eased;
    if (Panel) Panel->GetTransform().SetLocalScale(glm::vec3(StartScale + eased * (1 - StartScale)));
}

void PopIn::Describe(Type<PopIn>& type) {
    FIELD(Panel);
    FIELD(Duration);
    FIELD(StartScale);
}

void SwipeArea::OnBeginDrag(PointerEvent& event) { start = event.position; }

void SwipeArea::OnEndDrag(PointerEvent& event) {
    const Canvas* canvas = Owner().rect ? Owner().rect->GetCanvas() : nullptr;
    // Pixels become canvas units, so the needed distance follows the canvas scale: 120 pixels at a
    // factor of 1.5 are 80, which is just enough by default.
    const glm::vec2 way = (event.position - start) / (canvas ? canvas->ScaleFactor() : 1);
    if (std::abs(way.x) < MinDistance || std::abs(way.x) <= std::abs(way.y)) return;
    Swiped(way.x < 0 ? 1 : -1);
}

void SwipeArea::Describe(Type<SwipeArea>& type) {
    FIELD(MinDistance);
    FIELD(Swiped);
}

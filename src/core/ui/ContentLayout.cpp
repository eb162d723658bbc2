/*
 * Sizes rectangles by other rectangles or by their children. CopyHeight and LayoutChildren do so
 * by themselves on each frame, while ChildContentSizeFitter takes part in the layout, which calls
 * Arrange for an axis. Arrange gets the length from Wanted, which turns to SumOfChildren in that
 * mode, and then writes it to the rectangle and to the layout element beside it.
 */
#include "core/ui/ContentLayout.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"

using namespace engine;

void CopyHeight::OnFrame(float) {
    if (!objectToCopy) return;
    const float height = objectToCopy->SizeDelta().y;
    // The width stays as it is. With a limit of 200, a height of 350 becomes 200 and one of 120
    // stays 120.
    Owner().rect->SetSizeDelta({Owner().rect->SizeDelta().x, maxHeight != 0 ? std::min(height, maxHeight) : height});
}

void CopyHeight::Describe(Type<CopyHeight>& type) {
    FIELD(objectToCopy).Required();
    FIELD(maxHeight);
}

void LayoutChildren::PositionObjects() {
    float sum = 0;
    for (SceneObject* child : Owner().Children()) {
        child->transform.SetLocalPosition({child->transform.LocalPosition().x, -sum, 0});
        // Inactive children take up room as well, and the last is also followed by padding: two
        // children of 30 with padding 5 lie at 0 and -35 and make a height of 70. A child without
        // a rectangle is moved but adds nothing.
        if (child->rect) sum += child->rect->Height() + padding;
    }
    Owner().rect->SetSize(Axis::Vertical, sum);
    if (auto* element = Get<LayoutElement>()) element->minHeight = element->preferredHeight = sum;
}

void LayoutChildren::Describe(Type<LayoutChildren>& type) { FIELD(padding); }

float ChildContentSizeFitter::SumOfChildren(Axis axis) const {
    const auto* group = Get<ColumnLayout>();
    float sum = extraPadding;
    if (group) sum += group->padding.Along(axis);
    for (SceneObject* child : Owner().Children()) {
        if (!child->ActiveSelf() || !child->rect || std::ranges::count(ignoreObjects, child)) continue;
        const float length = child->rect->SizeDelta()[int(axis)];
        sum += length;
        // Spacing follows each child that has a length, the last included, but not an empty one:
        // 40, 0 and 60 with spacing 10 and group padding 20 make 20 + 50 + 0 + 70 = 140.
        if (group && length > 0) sum += group->spacing;
    }
    return sum;
}

float ChildContentSizeFitter::Wanted(Axis axis, FitMode mode) const {
    // Returned at once because the sum already contains extraPadding, which the other modes add at
    // the end.
    if (mode == FitMode::SumOfChildren) return SumOfChildren(axis);
    const auto ask = mode == FitMode::MinSize ? &Layout::Min : &Layout::Preferred;
    // These modes take the largest wish, whether of the rectangle itself or of one child, and
    // don't add them up. Here ignoreObjects has no effect, and inactive children are asked too.
    float length = ask(Area(), axis);
    for (SceneObject* child : Owner().Children())
        if (child->rect) length = std::max(length, ask(*child->rect, axis));
    return length + extraPadding;
}

void ChildContentSizeFitter::Arrange(Axis axis) {
    const bool flat = axis == Axis::Horizontal;
    const FitMode mode = flat ? horizontalFit : verticalFit;
    if (mode == FitMode::Unconstrained) return;
    const int i = int(axis);
    // Brings both anchors together on this axis, so that the length no longer stretches with the
    // parent. The other axis keeps its anchors.
    glm::vec2 anchor = Area().AnchorMax();
    anchor[i] = Area().AnchorMin()[i];
    Area().SetAnchorMax(anchor);

    auto* element = Get<LayoutElement>();
    float* told[] = {nullptr, nullptr};
    if (element) told[0] = flat ? &element->minWidth : &element->minHeight;
    if (element) told[1] = flat ? &element->preferredWidth : &element->preferredHeight;
    if (element) *told[0] = *told[1] = -1;  // else it would measure what it told the last time
    const float length = std::max(Wanted(axis, mode), minimumSize[i]);
    if (element) *told[0] = *told[1] = length;
    Area().SetSize(axis, length);
}

// Sizes that others give the children don't reach the layout by themselves.
size_t ChildContentSizeFitter::LayoutState() {
    const auto sum = [this](FitMode mode, Axis axis) {
        // Children's lengths count only on an axis that adds them up; elsewhere a constant 0 keeps
        // their changes out of the state.
        return mode == FitMode::SumOfChildren ? SumOfChildren(axis) : 0;
    };
    return StateOf(int(horizontalFit), int(verticalFit), extraPadding, minimumSize.x, minimumSize.y,
                   sum(horizontalFit, Axis::Horizontal), sum(verticalFit, Axis::Vertical));
}

void ChildContentSizeFitter::ForceUpdate() { Layout::Rebuild(&Area()); }

void ChildContentSizeFitter::Describe(Type<ChildContentSizeFitter>& type) {
    FIELD(horizontalFit);
    FIELD(verticalFit);
    FIELD(ignoreObjects);
    FIELD(extraPadding);
    FIELD(minimumSize);
}

/*
 * Works out where an interface rectangle lies in its parent and how large it is, and converts
 * between its own space and window pixels. The setters change the anchors, pivot, size delta or
 * anchored position, and Apply turns these into a size and a local position, then does the same
 * for the child rectangles. The position last written is remembered, so a differing one in the
 * Transform counts as somebody else's move and is added to the anchored position. A changed size
 * is flagged and marked for Layout.
 */
#include "engine/ui/RectTransform.h"

#include "engine/App.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace engine {

void RectTransform::OnAttached() {
    Owner().rect = this;
    // The position the object already has becomes its anchored position. Both fields must agree
    // before Apply, or it would take the difference for a move.
    applied = glm::vec2(GetTransform().LocalPosition());
    anchored = applied;
    Apply();
}

void RectTransform::OnParentChanged() {
    // A pose that was kept counts more than the old place between the anchors.
    const glm::vec2 now(GetTransform().LocalPosition());
    // Apply must not count the new pose as a move, so applied takes it over first. Afterwards the
    // pose is written back: with an anchor place of 50, an anchored position of 10 and a kept pose
    // of 200, Apply puts the object at 60, and FollowTransform then adds 140, giving 150.
    const bool moved = now != applied;
    if (moved) applied = now;
    const glm::vec2 before = anchored;
    Apply();
    if (moved) {
        GetTransform().SetLocalPosition(glm::vec3(now, GetTransform().LocalPosition().z));
        anchored = before;
        FollowTransform();
    }
    Layout::Mark(this);
}

// Nothing is laid out while it is switched off. Below a parent, that one hears of the switch.
void RectTransform::OnEnabled() {
    if (!ParentRect()) Layout::Mark(this);
}

void RectTransform::OnChildrenChanged() { Layout::Mark(this); }

RectTransform* RectTransform::ParentRect() const { return Owner().Parent() ? Owner().Parent()->rect : nullptr; }
glm::vec2 RectTransform::ParentSize() const { return ParentRect() ? ParentRect()->size : glm::vec2(0); }

Canvas* RectTransform::GetCanvas() const {
    Canvas* found = nullptr;
    // The walk goes on to the top, so the outermost canvas wins over nested ones.
    for (auto* o = &Owner(); o; o = o->Parent())
        if (auto* canvas = o->Get<Canvas>()) found = canvas;
    return found;
}

void RectTransform::FollowTransform() const {
    const glm::vec2 now(GetTransform().LocalPosition());
    if (now == applied) return;
    anchored += now - applied;
    applied = now;
}

void RectTransform::Apply() {
    // Must come first: the position written below would erase a move not yet taken over.
    FollowTransform();
    const RectTransform* parent = ParentRect();
    const glm::vec2 above = ParentSize();
    // A parent 800 wide, anchors 0 and 1 and a size delta of -20 give 780.
    const glm::vec2 newSize = isRoot ? size : above * (anchorMax - anchorMin) + sizeDelta;
    if (!isRoot) {
        // Local positions count from the parent's pivot, so its bottom left corner is at -400 for
        // a width of 800 and a pivot of 0.5.
        const glm::vec2 corner = parent ? -parent->pivot * above : glm::vec2(0);
        const glm::vec2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
        applied = corner + above * anchor + anchored;
        GetTransform().SetLocalPosition(glm::vec3(applied, GetTransform().LocalPosition().z));
    }
    if (newSize != size) {
        size = newSize;
        resized = true;
        Layout::Mark(this);
    }
    // Children are redone even when the size is the same, since a new pivot here shifts the corner
    // they are measured from.
    for (SceneObject* child : Owner().Children())
        if (child->rect) child->rect->Apply();
}

void RectTransform::SetRootSize(glm::vec2 value) {
    if (isRoot && value == size) return;
    isRoot = true;
    // Apply will see no change of size after this, so the flag and the mark are set here.
    size = value;
    resized = true;
    Layout::Mark(this);
    Apply();
}

void RectTransform::SetAnchors(glm::vec2 min, glm::vec2 max) {
    if (min == anchorMin && max == anchorMax) return;
    FollowTransform();
    anchorMin = min;
    anchorMax = max;
    Apply();
}

void RectTransform::SetPivot(glm::vec2 value) {
    if (value == pivot) return;
    FollowTransform();
    pivot = value;
    Apply();
}

void RectTransform::SetSizeDelta(glm::vec2 value) {
    if (value == sizeDelta) return;
    sizeDelta = value;
    Apply();
}

glm::vec2 RectTransform::AnchoredPosition() const {
    FollowTransform();
    return anchored;
}

void RectTransform::SetAnchoredPosition(glm::vec2 value) {
    // Without this, a value equal to the outdated one would return early and leave the object
    // where somebody moved it.
    FollowTransform();
    if (value == anchored) return;
    anchored = value;
    Apply();
}

glm::vec2 RectTransform::OffsetMin() const { return AnchoredPosition() - sizeDelta * pivot; }
glm::vec2 RectTransform::OffsetMax() const { return AnchoredPosition() + sizeDelta * (glm::vec2(1) - pivot); }

void RectTransform::SetOffsetMin(glm::vec2 value) {
    const glm::vec2 by = value - OffsetMin();
    if (by == glm::vec2(0)) return;
    // The opposite corner stays. With size 100, pivot 0.5 and anchored 0, moving the lower offset
    // from -50 to -30 gives size 80 and anchored 10, so the upper offset is still 50.
    sizeDelta -= by;
    anchored += by * (glm::vec2(1) - pivot);
    Apply();
}

void RectTransform::SetOffsetMax(glm::vec2 value) {
    const glm::vec2 by = value - OffsetMax();
    if (by == glm::vec2(0)) return;
    sizeDelta += by;
    anchored += by * pivot;
    Apply();
}

void RectTransform::SetSize(Axis axis, float length) {
    const int i = int(axis);
    glm::vec2 value = sizeDelta;
    // Takes off what the anchors span: a length of 300 in a parent of 800 with anchors 0 and 1
    // needs a size delta of -500.
    value[i] = length - ParentSize()[i] * (anchorMax[i] - anchorMin[i]);
    SetSizeDelta(value);
}

void RectTransform::Put(Axis axis, float start, float length) {
    FollowTransform();
    const int i = int(axis);
    const float edge = axis == Axis::Horizontal ? 0 : 1;
    // Vertically it hangs from the top edge, with y up: start 10, length 40 and pivot 0.5 give
    // -30, so its top is at -10.
    const float place = axis == Axis::Horizontal ? start + length * pivot.x : -start - length * (1 - pivot.y);
    if (anchorMin[i] == edge && anchorMax[i] == edge && sizeDelta[i] == length && anchored[i] == place) return;
    anchorMin[i] = anchorMax[i] = edge;
    sizeDelta[i] = length;
    anchored[i] = place;
    Apply();
}

void RectTransform::Fill(float left, float top, float right, float bottom) {
    SetAnchors({0, 0}, {1, 1});
    SetOffsetMin({left, bottom});
    SetOffsetMax({-right, -top});
}

std::array<glm::vec3, 4> RectTransform::WorldCorners() const {
    const Rect r = LocalRect();
    const Transform& t = GetTransform();
    return {t.TransformPoint({r.x, r.y, 0}), t.TransformPoint({r.x, r.y + r.h, 0}),
            t.TransformPoint({r.x + r.w, r.y + r.h, 0}), t.TransformPoint({r.x + r.w, r.y, 0})};
}

std::optional<glm::vec2> RectTransform::FromScreen(glm::vec2 pixel) const {
    const Canvas* canvas = GetCanvas();
    Camera* camera = canvas ? canvas->ViewCamera() : Camera::Main();
    const Ray ray =
        camera ? camera->RayThrough(pixel) : Ray{{pixel.x, App::Get().ScreenSize().y - pixel.y, -1}, {0, 0, 1}};
    // The ray is brought into local space, where the rectangle's plane is z = 0. A negative
    // distance along it means that the plane lies behind the viewer.
    const glm::vec3 from = GetTransform().InverseTransformPoint(ray.origin);
    const glm::vec3 along = GetTransform().InverseTransformPoint(ray.At(1)) - from;
    if (along.z == 0 || -from.z / along.z < 0) return {};
    return glm::vec2(from - along * (from.z / along.z));
}

bool RectTransform::ContainsScreenPoint(glm::vec2 pixel) const {
    const auto local = FromScreen(pixel);
    return local && LocalRect().Contains(*local);
}

glm::vec2 RectTransform::ToScreen(glm::vec2 local) const {
    const glm::vec3 world = GetTransform().TransformPoint(glm::vec3(local, 0));
    const Canvas* canvas = GetCanvas();
    Camera* camera = canvas ? canvas->ViewCamera() : Camera::Main();
    if (camera) return glm::vec2(camera->WorldToScreen(world));
    return {world.x, App::Get().ScreenSize().y - world.y};
}

void RectTransform::Describe(Type<RectTransform>& type) {
    type.Field("anchorMin", &RectTransform::SetAnchorMin);
    type.Field("anchorMax", &RectTransform::SetAnchorMax);
    type.Field("pivot", &RectTransform::SetPivot);
    type.Field("sizeDelta", &RectTransform::SetSizeDelta);
    type.Field("position", &RectTransform::SetAnchoredPosition);
    type.Field("offsetMin", &RectTransform::SetOffsetMin);
    type.Field("offsetMax", &RectTransform::SetOffsetMax);
}

}  // namespace engine

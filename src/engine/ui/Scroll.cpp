/*
 * Scrolls a content rectangle inside a viewport and keeps up to two scrollbars in step with it.
 * The content's own position is the only record of how far it is scrolled: Offset reads it,
 * SetOffset writes it, and dragging, the wheel, the bars and gliding go through these two.
 * Announce compares room and offset with the last ones told, sets the bars without letting them
 * answer, and calls the listeners. A Scrollbar in turn shows a value and a portion, both
 * fractions, as the anchors of its handle.
 */
#include "engine/ui/Scroll.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"

namespace engine {

void ScrollRect::OnCreated() {
    // What is already set stays; only gaps are filled, by child name. The viewport comes first
    // because the content is looked for inside it.
    if (!viewport)
        if (auto* child = Owner().Child("Viewport")) viewport = child->rect;
    if (!content && viewport)
        if (auto* child = viewport->Owner().Child("Content")) content = child->rect;
    for (auto [bar, axis] : {std::pair(&horizontalBar, 0), std::pair(&verticalBar, 1)}) {
        if (!*bar)
            if (auto* child = Owner().Child(axis ? "Scrollbar" : "Scrollbar Horizontal"))
                *bar = child->Get<Scrollbar>();
        if (*bar)
            (*bar)->changed.Add([self = Ref<ScrollRect>(this), axis = axis](float value) {
                if (!self) return;
                glm::vec2 position = self->NormalizedPosition();
                // The other axis keeps its position.
                position[axis] = value;
                self->StopMovement();
                self->SetNormalizedPosition(position);
            });
    }
}

static glm::vec2 SizeOf(const Ref<RectTransform>& rect) { return rect ? rect->Size() : glm::vec2(0); }

glm::vec2 ScrollRect::Room() const {
    const glm::vec2 scale = content ? glm::vec2(content->GetTransform().LocalScale()) : glm::vec2(1);
    // How far the content can scroll: 1000 high in a view of 300 leaves 700, and content smaller
    // than the view leaves 0.
    return glm::max(glm::vec2(0), SizeOf(content) * scale - SizeOf(viewport ? viewport : Ref<RectTransform>(&Area())));
}

// The content's top left from the viewport's, counted right and down as the player scrolls.
glm::vec2 ScrollRect::Offset() {
    if (!content) return {0, 0};
    const RectTransform* view = content->ParentRect();
    if (!view) return {0, 0};
    const Rect outer = view->LocalRect(), inner = content->LocalRect();
    const glm::vec2 at(content->GetTransform().LocalPosition()), scale(content->GetTransform().LocalScale());
    // With y up, content whose top is 50 above the view's top has an offset of 50.
    return {outer.x - (at.x + inner.x * scale.x), at.y + (inner.y + inner.h) * scale.y - (outer.y + outer.h)};
}

void ScrollRect::SetOffset(glm::vec2 value) {
    if (!content) return;
    // Doesn't clamp, as a drag may go past the ends; callers that want limits clamp first. Tiny
    // differences are dropped, so that rounding doesn't lay out the content anew each frame.
    const glm::vec2 by = value - Offset();
    if (std::abs(by.x) + std::abs(by.y) < 1e-4f) return;
    content->SetAnchoredPosition(content->AnchoredPosition() + glm::vec2(-by.x, by.y));
}

glm::vec2 ScrollRect::NormalizedPosition() {
    const glm::vec2 room = Room(), offset = Offset();
    // Vertically 1 is the top and 0 the bottom: an offset of 175 in a room of 700 gives 0.75. An
    // axis without room reports its start.
    return {room.x > 0 ? offset.x / room.x : 0, room.y > 0 ? 1 - offset.y / room.y : 1};
}

void ScrollRect::SetNormalizedPosition(glm::vec2 value) {
    const glm::vec2 room = Room();
    SetOffset({value.x * room.x, (1 - value.y) * room.y});
    Announce();
}

void ScrollRect::Show(const RectTransform& child) {
    if (!content) return;
    const Rect r = child.LocalRect();
    const Transform& t = content->GetTransform();
    const glm::vec3 low = t.InverseTransformPoint(child.GetTransform().TransformPoint({r.x, r.y, 0}));
    const glm::vec3 high = t.InverseTransformPoint(child.GetTransform().TransformPoint({r.x + r.w, r.y + r.h, 0}));
    const Rect inner = content->LocalRect();
    // Both are distances from the content's top left, as offsets are, hence the flipped y.
    const glm::vec2 begin(low.x - inner.x, inner.y + inner.h - high.y),
        end(high.x - inner.x, inner.y + inner.h - low.y);
    const glm::vec2 seen = SizeOf(content) - Room();
    glm::vec2 offset = Offset();
    // Scrolls no further than needed. With 300 seen from offset 100, a child from 450 to 500 ends
    // beyond 400, so the offset becomes 200. One that is in view changes nothing.
    for (int i = 0; i < 2; i++) {
        if (begin[i] < offset[i])
            offset[i] = begin[i];
        else if (end[i] > offset[i] + seen[i])
            offset[i] = end[i] - seen[i];
    }
    StopMovement();
    SetOffset(glm::clamp(offset, glm::vec2(0), Room()));
    Announce();
}

void ScrollRect::OnPotentialDrag(PointerEvent&) { StopMovement(); }

void ScrollRect::OnBeginDrag(PointerEvent& event) {
    dragged = event.button == MouseButton::Left && content;
    dragStart = event.pressPosition;  // what was pressed stays under the pointer
    // Each drag step is worked out from this start, not from the step before, so the resistance
    // past the ends doesn't pile up.
    offsetAtStart = Offset();
}

void ScrollRect::OnDrag(PointerEvent& event) {
    if (!dragged || !content) return;
    const Canvas* canvas = Area().GetCanvas();
    // Pixel y runs down, so moving up by 100 pixels at a scale factor of 2 adds 50 to the offset.
    glm::vec2 wanted = offsetAtStart - (event.position - dragStart) / (canvas ? canvas->ScaleFactor() : 1.f);
    const glm::vec2 room = Room(), view = SizeOf(viewport);
    for (int i = 0; i < 2; i++) {
        // In a view of 300, pulling 100 too far shows about 46, and the excess never reaches the
        // view's own size. Without elasticity it is 0.
        const float held = std::clamp(wanted[i], 0.f, room[i]), over = wanted[i] - held;
        // Beyond the end the content follows less and less.
        const float give = elastic && view[i] > 0 ? (1 - 1 / (std::abs(over) * 0.55f / view[i] + 1)) * view[i] : 0;
        wanted[i] = held + std::copysign(give, over);
    }
    if (!horizontal) wanted.x = Offset().x;
    if (!vertical) wanted.y = Offset().y;
    // The lower limit keeps the division below from failing in a frame that took no time.
    const float seconds = std::max(Clock::UnscaledDeltaTime(), 0.001f);
    // Blends in the newest speed, by a fifth for a frame of 0.02 seconds, so one jerky frame
    // doesn't decide the throw. It has to precede SetOffset, which would make the difference zero.
    velocity = glm::mix(velocity, (wanted - Offset()) / seconds, std::min(1.f, seconds * 10));
    SetOffset(wanted);
}

void ScrollRect::OnEndDrag(PointerEvent&) { dragged = false; }

void ScrollRect::OnScroll(PointerEvent& event) {
    if (!content) return;
    glm::vec2 by(event.scroll.x * sensitivity, -event.scroll.y * sensitivity);
    // A list that only scrolls sideways also obeys the ordinary wheel.
    if (!vertical) by = {by.x + by.y, 0};
    if (!horizontal) by.x = 0;
    StopMovement();
    // Unlike a drag, the wheel stops at the ends even when elastic. OnLateFrame does the
    // announcing.
    SetOffset(glm::clamp(Offset() + by, glm::vec2(0), Room()));
}

void ScrollRect::OnLateFrame(float) {
    if (!content) return;
    const float seconds = Clock::UnscaledDeltaTime();
    const glm::vec2 room = Room();
    if (!dragged) {
        glm::vec2 offset = Offset();
        for (int i = 0; i < 2; i++) {
            if (!(i ? vertical : horizontal)) continue;
            const float held = std::clamp(offset[i], 0.f, room[i]);
            if (held != offset[i]) {
                // The excess shrinks by the same share whatever the frame rate: 0.05 seconds leave
                // about half. The last half unit is skipped, as the decay alone would never end.
                offset[i] = elastic ? held + (offset[i] - held) * std::exp(-seconds * 14) : held;
                if (std::abs(offset[i] - held) < 0.5f) offset[i] = held;
                velocity[i] = 0;
            } else if (inertia && velocity[i] != 0) {
                // After a second 13.5 percent of the speed is left, so 1000 becomes 135; below 8
                // the glide ends.
                velocity[i] *= std::pow(0.135f, seconds);
                if (std::abs(velocity[i]) < 8) velocity[i] = 0;
                offset[i] += velocity[i] * seconds;
                if (!elastic) offset[i] = std::clamp(offset[i], 0.f, room[i]);
            }
        }
        SetOffset(offset);
    } else if (seconds > 0) {
        velocity *= std::exp(-seconds * 4);  // a pointer that rests lets go without a throw
    }
    // Catches drags, the wheel and content that changed its size, none of which announce
    // themselves.
    Announce();
}

// Tells of a change of position, whoever made it, once.
void ScrollRect::Announce() {
    const glm::vec2 room = Room(), offset = Offset();
    if (glm::distance(room, lastRoom) < 0.01f && glm::distance(offset, lastOffset) < 0.01f) return;
    // Stored before anybody is told, so a listener that comes back here without having moved
    // anything ends at once.
    lastRoom = room;
    lastOffset = offset;
    const glm::vec2 position = NormalizedPosition(), size = glm::max(SizeOf(content), glm::vec2(1));
    // Content of 1000 with a room of 700 gives a handle of 0.3. The minimum size of 1 avoids
    // dividing by zero.
    const glm::vec2 portion = glm::clamp((size - room) / size, glm::vec2(0), glm::vec2(1));
    for (auto [bar, axis] : {std::pair(horizontalBar.Get(), 0), std::pair(verticalBar.Get(), 1)}) {
        if (!bar) continue;
        bar->SetPortion(room[axis] < 0.5f ? 1 : portion[axis]);
        // Silent, or the bar would answer by setting the position again. It is clamped, while the
        // listeners below get the raw position, which can leave 0 to 1 during an elastic pull.
        bar->Set(std::clamp(position[axis], 0.f, 1.f), false);
    }
    Guarded(Owner().name, [&] { moved(position); });
}

void ScrollRect::Describe(Type<ScrollRect>& type) {
    FIELD(content);
    FIELD(viewport);
    FIELD(horizontalBar);
    FIELD(verticalBar);
    FIELD(horizontal);
    FIELD(vertical);
    FIELD(sensitivity);
    FIELD(inertia);
    FIELD(elastic);
    FIELD(moved);
}

void Scrollbar::OnCreated() {
    takesFocus = false;
    if (!handle)
        if (auto* child = Owner().Child("Handle")) handle = child->rect;
    if (handle && !targetGraphic) targetGraphic = handle->Get<Graphic>();
    ShowHandle();
}

void Scrollbar::Set(float wanted, bool notify) {
    wanted = std::clamp(wanted, 0.f, 1.f);
    if (wanted == value) return;
    value = wanted;
    ShowHandle();
    if (notify) Guarded(Owner().name, [&] { changed(value); });
}

void Scrollbar::SetPortion(float wanted) {
    if (wanted == portion) return;
    portion = wanted;
    ShowHandle();
}

void Scrollbar::ShowHandle() {
    if (!handle) return;
    const bool isUseful = !hidesWhenFull || portion < 1;
    handle->Owner().SetActive(isUseful);
    if (auto* track = Get<Graphic>()) track->SetEnabled(isUseful);
    const int i = horizontal ? 0 : 1;
    // The handle keeps at least 6 percent of the track, and the value spreads over what is left:
    // portion 0.3 and value 0.5 put it from 0.35 to 0.65.
    const float length = std::clamp(portion, 0.06f, 1.f), start = (1 - length) * value;
    glm::vec2 low(0), high(1);
    low[i] = start;
    high[i] = start + length;
    handle->SetAnchors(low, high);
    // With no size or offset of its own the handle exactly fills its anchors, and so follows a
    // track that is resized.
    handle->SetSizeDelta({0, 0});
    handle->SetAnchoredPosition({0, 0});
}

float Scrollbar::Along(const PointerEvent& event) const {
    const auto local = Area().FromScreen(event.position);
    const Rect r = Area().LocalRect();
    if (!local || r.w <= 0 || r.h <= 0) return 0;
    return horizontal ? (local->x - r.x) / r.w : (local->y - r.y) / r.h;
}

void Scrollbar::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    const float length = std::clamp(portion, 0.06f, 1.f), start = (1 - length) * value, at = Along(event);
    // The grip is the distance from the handle's start to the pointer. For a handle from 0.35 to
    // 0.65, a press at 0.4 gives 0.05, and OnDrag returns the same 0.5. A press at 0.9 gives 0.15,
    // and the value is clamped to 1.
    grip = at >= start && at <= start + length ? at - start : length / 2;  // beside the handle: it jumps there
    OnDrag(event);
}

void Scrollbar::OnDrag(PointerEvent& event) {
    const float length = std::clamp(portion, 0.06f, 1.f);
    // A handle that fills the track has nowhere to go, and the division would be by zero.
    if (IsPressed() && length < 1) Set((Along(event) - grip) / (1 - length));
}

void Scrollbar::Describe(Type<Scrollbar>& type) {
    DescribeControl(type);
    FIELD(handle);
    FIELD(horizontal);
    FIELD(hidesWhenFull);
    FIELD(changed);
}

}  // namespace engine

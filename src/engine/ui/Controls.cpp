/*
 * Turns pointer events and key strokes into clicks, switches and values, and shows each control's
 * state. Events merely set flags or values; the look follows in OnLateFrame, where ShowState picks
 * the tint and sprite and a slider moves its parts. Setters store the new value before they raise
 * the signal, so handlers see the control as it now is.
 */
#include "engine/ui/Controls.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {

// Asks every enabled widget on the control's object and on each one above it, with a fresh Branch
// for each object, so a single shut group anywhere on the way up is enough. Nothing is cached, so
// a change in a group counts at the next call.
bool Selectable::IsInteractable() const {
    if (!interactable || !IsActiveAndEnabled()) return false;
    for (const SceneObject* o = &Owner(); o; o = o->Parent()) {
        Branch branch;
        for (auto& c : o->Components())
            if (Widget* w = c->AsWidget(); w && c->IsEnabled()) w->Shape(branch);
        if (!branch.interactable) return false;
    }
    return true;
}

bool Selectable::HasFocus() const { return Pointer::Get().Focused() == this; }
void Selectable::Focus() { Pointer::Get().Focus(this); }

void Selectable::OnPointerDown(PointerEvent& event) { pressed = event.button == MouseButton::Left && IsInteractable(); }

void Selectable::OnLateFrame(float) { ShowState(false); }

void Selectable::OnDisabled() {
    // Otherwise the control would still look hovered or pressed when it is enabled again.
    hovered = pressed = false;
    if (HasFocus()) Pointer::Get().Focus(nullptr);
}

// Disabled goes before pressed, and pressed before hovered; keyboard focus looks like hovering.
// Nothing is done while both state and graphic stay the same, so a fade under way is not restarted
// each frame.
void Selectable::ShowState(bool atOnce) {
    State now = !IsInteractable()       ? State::Disabled
                : pressed               ? State::Pressed
                : hovered || HasFocus() ? State::Hovered
                                        : State::Normal;
    if (!targetGraphic) targetGraphic = Get<Graphic>();
    Graphic* graphic = targetGraphic.Get();
    if (!graphic || (now == shown && shownOn == graphic)) return;
    // The first state ever shown appears without a fade. This must be read before shown is
    // overwritten.
    atOnce |= shown == State::None;
    shown = now;
    shownOn = graphic;
    const Color& tint = now == State::Disabled  ? look.disabled
                        : now == State::Pressed ? look.pressed
                        : now == State::Hovered ? look.hovered
                                                : look.normal;
    graphic->CrossFade(tint, atOnce ? 0 : look.fadeSeconds);
    if (auto* image = dynamic_cast<Image*>(graphic))
        image->stateSprite = now == State::Disabled  ? look.disabledSprite
                             : now == State::Pressed ? look.pressedSprite
                             : now == State::Hovered ? look.hoveredSprite
                                                     : nullptr;
}

void Button::Click() {
    if (IsInteractable()) Guarded(Owner().name, [&] { clicked(); });
}

void Button::OnPointerClick(PointerEvent& event) {
    if (event.button == MouseButton::Left) Click();
}

static bool Activates(const Input::Stroke& stroke) {
    return stroke.key == Key::Enter || stroke.key == Key::KeypadEnter || stroke.key == Key::Space;
}

bool Button::OnStroke(const Input::Stroke& stroke) {
    if (Activates(stroke)) Click();
    // True even if the button is disabled: the key counts as used.
    return Activates(stroke);
}

void Button::Describe(Type<Button>& type) {
    DescribeControl(type);
    type.Field("click", [](Button& button, const SceneValue& value) {
        // The handlers are read into the signal, and their targets and names are also listed in
        // bindings.
        Read(value, button.clicked);
        for (auto& handler : value.Handlers()) button.bindings.push_back({handler.target, handler.name});
    });
}

void Toggle::Set(bool value, bool notify) {
    // Ends the recursion below, and means that setting the same value raises no signal.
    if (value == on) return;
    on = value;
    ShowMark();
    // The others go off before this one reports: switching from A to B raises A's changed(false),
    // then B's changed(true). Their calls pass false and so never come back into this loop.
    if (on && Group())
        for (Toggle* other : group->Toggles())
            if (other != this) other->Set(false, notify);
    if (notify) Guarded(Owner().name, [&] { changed(on); });
}

void Toggle::Press() {
    // The player cannot switch off the active toggle of a group unless it allows none; Set itself
    // does not check this.
    if (!IsInteractable() || (on && Group() && !group->allowNone)) return;
    Set(!on);
}

void Toggle::OnPointerClick(PointerEvent& event) {
    if (event.button == MouseButton::Left) Press();
}

bool Toggle::OnStroke(const Input::Stroke& stroke) {
    if (Activates(stroke)) Press();
    return Activates(stroke);
}

void Toggle::OnEnabled() {
    if (!checkmark)
        if (auto* child = Owner().Child("Checkmark")) checkmark = child->Get<Graphic>();
    ShowMark();
}

// Looked for when it is asked, as a panel may set its toggles before they are ever shown.
ToggleGroup* Toggle::Group() {
    // Kept once found, and not looked for again while it is set.
    if (!group) group = Owner().GetInParents<ToggleGroup>(true);
    return group.Get();
}

void Toggle::ShowMark() {
    if (checkmark) checkmark->SetEnabled(on);
}

void Toggle::Describe(Type<Toggle>& type) {
    DescribeControl(type);
    // Without signals, also for the other toggles of the group that this switches off.
    type.Field("on", [](Toggle& toggle, const SceneValue& value) { toggle.Set(value.Flag(), false); });
    FIELD(checkmark);
    FIELD(group);
    FIELD(changed);
}

// Searches the whole world at each call, so there is no list of members to keep in step. Asking
// each toggle for its group also fills in the group of those that had none set.
std::vector<Toggle*> ToggleGroup::Toggles() const {
    std::vector<Toggle*> members;
    for (Toggle* toggle : World::Get().FindAll<Toggle>(true))
        if (toggle->Group() == this) members.push_back(toggle);
    return members;
}

Toggle* ToggleGroup::Active() const {
    for (Toggle* toggle : Toggles())
        if (toggle->IsOn()) return toggle;
    return nullptr;
}

void ToggleGroup::Describe(Type<ToggleGroup>& type) { FIELD(allowNone); }

void Slider::Set(float wanted, bool notify) {
    // Rounded before clamping, so the result stays in range even if a bound is no whole number:
    // 2.7 with a max of 2.5 becomes 3, then 2.5. The bounds are put in order because min may be
    // larger than max, for a slider that runs backwards.
    if (wholeNumbers) wanted = std::round(wanted);
    wanted = std::clamp(wanted, std::min(min, max), std::max(min, max));
    if (wanted == value) return;
    value = wanted;
    if (notify) Guarded(Owner().name, [&] { changed(value); });
}

void Slider::Follow(const PointerEvent& event) {
    if (event.button != MouseButton::Left || !IsInteractable()) return;
    // The handle moves by its anchors within its parent, so the pointer is measured against that
    // parent; without one, the slider's own rectangle serves.
    const RectTransform& track = handle && handle->ParentRect() ? *handle->ParentRect() : Area();
    const auto local = track.FromScreen(event.position);
    if (!local) return;
    const Rect r = track.LocalRect();
    // On a track from -100 with width 200, a pointer at 50 gives 0.75, which is 7.5 between 0 and
    // 10, or 8 in whole numbers. The least size of 1 prevents a division by zero.
    const float part = vertical ? (local->y - r.y) / std::max(r.h, 1.f) : (local->x - r.x) / std::max(r.w, 1.f);
    Set(min + (max - min) * std::clamp(part, 0.f, 1.f));
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void Slider::OnDrag(PointerEvent& event) { Follow(event); }

bool Slider::OnStroke(const Input::Stroke& stroke) {
    const Key less = vertical ? Key::Down : Key::Left, more = vertical ? Key::Up : Key::Right;
    // Arrows across the slider's direction are left unused. Those along it count as used even at
    // the end of the range.
    if (stroke.key != less && stroke.key != more) return false;
    const float step = wholeNumbers ? 1 : (max - min) / 20;
    Set(value + (stroke.key == more ? step : -step));
    return true;
}

void Slider::OnLateFrame(float seconds) {
    Selectable::OnLateFrame(seconds);
    // Read from value every frame, so nothing that changes value has to move the parts. An empty
    // range shows as 0.
    const float part = max == min ? 0 : (value - min) / (max - min);
    const int axis = vertical ? 1 : 0;
    if (fill) {
        glm::vec2 end = fill->AnchorMax();
        end[axis] = part;
        fill->SetAnchorMax(end);
    }
    if (handle) {
        glm::vec2 low = handle->AnchorMin(), high = handle->AnchorMax();
        // Both anchors move together, so the handle keeps its size along the track, while the fill
        // stretches by its upper anchor alone.
        low[axis] = high[axis] = part;
        handle->SetAnchors(low, high);
    }
}

void Slider::Describe(Type<Slider>& type) {
    DescribeControl(type);
    FIELD(fill);
    FIELD(handle);
    FIELD(min);
    FIELD(max);
    FIELD(wholeNumbers);
    FIELD(vertical);
    // Stored directly, as Set would clamp to the bounds read so far: a 5 read before a max of 10
    // would be cut to the default 1. It raises no signal either.
    type.Field("value", [](Slider& slider, const SceneValue& value) { slider.value = float(value.Number()); });
    FIELD(changed);
}

}  // namespace engine

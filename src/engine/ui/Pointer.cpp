/*
 * Turns the input of a frame into calls on scene objects. Route finds what lies under the mouse,
 * then handles hover, buttons, wheel and keys in that order. Each button has its own Press, which
 * goes from Begin through Hold to End and carries its event along. Handlers may destroy objects or
 * move the focus, so objects are held by Ref and checked again between calls.
 */
#include "engine/ui/Pointer.h"

#include <algorithm>

#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

constexpr double DOUBLE_CLICK_SECONDS = 0.35;

// Grows with the screen: 9 pixels at a height of 1080, and never less than 6.
float DragDistance() { return std::max(6.f, App::Get().ScreenSize().y / 120); }

// The nearest object, upward, that answers this kind of event.
SceneObject* Answering(SceneObject* from, Component::PointerHook hook) {
    for (; from; from = from->Parent())
        for (auto& c : from->Components())
            if (c->IsEnabled() && c->Handles(hook)) return from;
    return nullptr;
}

}  // namespace

void Tell(SceneObject* object, void (Component::*function)(PointerEvent&), PointerEvent& event) {
    const Ref<SceneObject> alive = object;
    // Goes by index and reads the size anew each time, because a handler may add or remove
    // components, or destroy the object itself.
    for (size_t i = 0; alive && i < alive->Components().size(); i++) {
        Component& c = *alive->Components()[i];
        if (c.IsActiveAndEnabled()) Guarded(alive->name, [&] { (c.*function)(event); });
    }
}

Pointer& Pointer::Get() {
    static Pointer pointer;
    return pointer;
}

Selectable* Pointer::Focused() const { return focused.Get(); }

// Forgets focus, hover and presses without telling the objects concerned.
void Pointer::Reset() { *this = {}; }

Pointer::Target Pointer::Find(glm::vec2 pixel) const {
    // The interface comes first, so a control hides whatever the ray would hit in the world behind
    // it.
    if (const auto found = Interface::Find(pixel); found.object) {
        Target target{found.object, found.camera, true};
        if (found.object->rect)
            if (const auto local = found.object->rect->FromScreen(pixel))
                target.point = found.object->transform.TransformPoint(glm::vec3(*local, 0));
        return target;
    }
    Camera* camera = Camera::Main();
    if (!camera) return {};
    if (const auto hit = Raycast(camera->RayThrough(pixel), camera->layers))
        return {&hit->collider->Owner(), camera, false, hit->point, hit->normal};
    return {};
}

PointerEvent Pointer::EventAt(const Target& target) const {
    PointerEvent event;
    event.position = event.pressPosition = mouse;
    event.delta = moved;
    event.under = target.object;
    event.pressCamera = target.camera;
    event.worldPoint = target.point;
    event.worldNormal = target.normal;
    for (auto& touch : Input::Get().Touches())
        if (event.finger < 0) event.finger = touch.finger;
    return event;
}

void Pointer::Route() {
    const Input& input = Input::Get();
    moved = input.MousePosition() - mouse;
    mouse = input.MousePosition();
    const Target target = Find(mouse);
    under = target.object;
    overInterface = target.interface;
    Hover(target);

    for (size_t i = 0; i < size_t(MouseButton::Count); i++) {
        Press& press = presses[i];
        const auto button = MouseButton(i);
        // A button pressed and released within one frame passes through Begin and End here, so a
        // quick click isn't lost.
        if (input.WasPressed(button)) Begin(press, target, button);
        if (press.held) Hold(press);
        if (press.held && !input.IsHeld(button)) End(press, target);
    }
    if (input.Wheel() != glm::vec2(0)) {
        PointerEvent event = EventAt(target);
        event.scroll = input.Wheel();
        Tell(Answering(target.object, Component::Scroll), &Component::OnScroll, event);
    }
    RouteKeys();
}

void Pointer::Hover(const Target& target) {
    PointerEvent event = EventAt(target);
    std::vector<Ref<SceneObject>> now;
    for (SceneObject* o = target.object; o; o = o->Parent()) now.emplace_back(o);
    // `hovered` is replaced before any handler runs. Only the difference between the two chains is
    // told: going from one child to its sibling, the first gets an exit and the second an enter,
    // while their common parents hear nothing. Enters run from the outermost object inward.
    const auto before = std::exchange(hovered, now);
    for (auto& o : before)
        if (o && std::ranges::find(now, o) == now.end()) Tell(o.Get(), &Component::OnPointerExit, event);
    for (size_t i = now.size(); i-- > 0;)
        if (now[i] && std::ranges::find(before, now[i]) == before.end())
            Tell(now[i].Get(), &Component::OnPointerEnter, event);
}

void Pointer::Begin(Press& press, const Target& target, MouseButton button) {
    press = {EventAt(target), {}, true};
    PointerEvent& event = press.event;
    event.button = button;
    if (button == MouseButton::Left) {
        pressedInterface = target.interface;
        Refocus(target.object);
    }
    const double now = Clock::RealTime();
    // Counts on only if the last completed click was on the same object and recent enough; a third
    // quick click gives 3. The first test keeps presses on empty space from counting as repeats.
    clickCount =
        lastClicked && lastClicked == event.under && now - lastClickTime < DOUBLE_CLICK_SECONDS ? clickCount + 1 : 1;
    event.clickCount = clickCount;

    press.clickable = Answering(target.object, Component::Click);
    SceneObject* pressed = Answering(target.object, Component::Down);
    // An object that only handles clicks still counts as pressed, so Hold can cancel its click
    // when a drag starts.
    event.pressed = pressed ? pressed : press.clickable.Get();
    Tell(event.pressed.Get(), &Component::OnPointerDown, event);
    // Only now: the press may have enabled what takes the drag.
    event.dragged = Answering(event.under.Get(), Component::Drag);
    Tell(event.dragged.Get(), &Component::OnPotentialDrag, event);
}

void Pointer::Hold(Press& press) {
    PointerEvent& event = press.event;
    event.delta = mouse - event.position;
    event.position = mouse;
    if (event.delta == glm::vec2(0)) return;
    if (!event.dragging) {
        if (!event.dragged || glm::distance(event.position, event.pressPosition) < DragDistance()) return;
        event.dragging = true;
        Tell(event.dragged.Get(), &Component::OnBeginDrag, event);
        // A drag that begins on a button inside a scrolling area takes the press away from the
        // button. An object that takes both press and drag keeps the press and can still be
        // clicked on release.
        if (event.pressed && event.pressed != event.dragged) {  // it was no press after all
            Tell(event.pressed.Get(), &Component::OnPointerUp, event);
            event.pressed = nullptr;
            event.clickCancelled = true;
        }
    }
    Tell(event.dragged.Get(), &Component::OnDrag, event);
}

void Pointer::End(Press& press, const Target& target) {
    press.held = false;
    PointerEvent event = press.event;  // handlers may start something that presses again
    event.under = target.object;
    Tell(event.pressed.Get(), &Component::OnPointerUp, event);
    // A click needs press and release to lead to the same clickable object; the exact child under
    // the pointer may differ.
    if (!event.clickCancelled && press.clickable && press.clickable == Answering(target.object, Component::Click)) {
        lastClicked = target.object;
        lastClickTime = Clock::RealTime();
        Tell(press.clickable.Get(), &Component::OnPointerClick, event);
    }
    if (event.dragging) Tell(event.dragged.Get(), &Component::OnEndDrag, event);
}

// A press gives the keyboard to fields alone; buttons get it by Tab, so that a later Enter doesn't press them.
void Pointer::Refocus(SceneObject* pressed) {
    // Pressing anything but a usable text field clears the focus. That includes a Dropdown, which
    // is why its Open takes the focus for itself.
    Selectable* control = pressed ? pressed->GetInParents<Selectable>() : nullptr;
    Focus(control && control->TakesText() && control->IsInteractable() ? control : nullptr);
}

void Pointer::Focus(Selectable* control) {
    if (focused == control) return;
    const Ref<Selectable> before = std::exchange(focused, control);
    if (before) Guarded(before->Owner().name, [&] { before->OnFocusChanged(false); });
    // The handler of the old control may have moved the focus elsewhere; then the new one isn't
    // told that it has it.
    if (control && focused == control) Guarded(control->Owner().name, [&] { control->OnFocusChanged(true); });
}

void Pointer::RouteKeys() {
    if (focused && !focused->IsInteractable()) Focus(nullptr);
    wroteText = focused && focused->TakesText();
    // Works on a copy, since a handler may change the input while the loop runs. `focused` is read
    // anew for each stroke, so one that follows a Tab in the same frame goes to the new control.
    for (const Input::Stroke& stroke : std::vector(Input::Get().Strokes())) {
        bool used = false;
        if (focused) Guarded(focused->Owner().name, [&] { used = focused->OnStroke(stroke); });
        wroteText = wroteText || used;
        if (used) continue;
        switch (stroke.key) {
            case Key::Tab:
                FocusNext(stroke.shift);
                break;
            case Key::Escape:
                Focus(nullptr);
                break;
            case Key::Left:
                FocusTowards({-1, 0});
                break;
            case Key::Right:
                FocusTowards({1, 0});
                break;
            case Key::Up:
                FocusTowards({0, -1});
                break;
            case Key::Down:
                FocusTowards({0, 1});
                break;
            default:
                break;
        }
    }
}

// Controls that a player could press now, in the order in which they are drawn.
static std::vector<Selectable*> Reachable() {
    std::vector<Selectable*> found;
    for (Selectable* control : World::Get().FindAll<Selectable>()) {
        if (!control->takesFocus || !control->IsInteractable()) continue;
        // A control counts only if its centre shows itself or one of its descendants. While a
        // dropdown's list covers the canvas, the controls beneath it are therefore out of reach.
        const SceneObject* seen = Pointer::Get().Find(control->Area().ScreenCenter()).object;
        if (seen && (seen == &control->Owner() || seen->IsDescendantOf(control->Owner()))) found.push_back(control);
    }
    return found;
}

void Pointer::FocusNext(bool backward) {
    const auto controls = Reachable();
    if (controls.empty()) return;
    const auto here = std::ranges::find(controls, focused.Get());
    const size_t count = controls.size();
    size_t next = backward ? count - 1 : 0;
    // Going back adds count - 1 instead of subtracting 1, which would wrap below zero: from 0 of 4
    // this gives 3. Without a reachable focused control it starts at the first, or at the last
    // when going backward.
    if (here != controls.end()) next = (size_t(here - controls.begin()) + (backward ? count - 1 : 1)) % count;
    Focus(controls[next]);
}

void Pointer::FocusTowards(glm::vec2 direction) {
    if (!focused) return;
    const glm::vec2 from = focused->Area().ScreenCenter();
    Selectable* best = nullptr;
    float least = INFINITY;
    for (Selectable* control : Reachable()) {
        const glm::vec2 way = control->Area().ScreenCenter() - from;
        const float ahead = glm::dot(way, direction);
        if (control == focused || ahead <= 1) continue;
        // Distance off the line counts double: a control 100 ahead and 30 aside costs 160 and
        // loses to one 150 straight ahead. `direction` must have length 1 for this.
        const float aside = glm::length(way - ahead * direction);
        if (const float cost = ahead + 2 * aside; cost < least) least = cost, best = control;
    }
    if (best) Focus(best);
}

}  // namespace engine

#pragma once
#include <any>
#include <string_view>

#include "engine/scene/Object.h"

namespace engine {

class SceneObject;
class Transform;
class ComponentType;
class Widget;
struct PointerEvent;

// A behaviour of one scene object. Override the hooks you need; the World calls them in this order:
// created (at the object's first activation), enabled, start (before the first frame), then each frame every
// component's frame step before any component's late step. An exception in a hook is logged and ends that
// hook alone.
class Component : public Object {
public:
    SceneObject& Owner() const { return *owner; }
    Transform& GetTransform() const;
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    // Enabled, and its object is active with all its ancestors.
    bool IsActiveAndEnabled() const;
    bool IsDestroyed() const { return destroyed; }
    const ComponentType* GetType() const { return type; }  // null when the class does not describe itself

    template <class T>
    T* Get() const;  // on the same object

    // Calls the handler of that name which the component's type describes; false when it has none.
    bool Receive(std::string_view message, const std::any& argument = {});

    virtual void OnAttached() {}  // given to its object, which may still be inactive
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnFrame(float /*seconds*/) {}
    virtual void OnLateFrame(float /*seconds*/) {}
    virtual void OnFixedStep(float /*seconds*/) {}
    virtual void OnInterface() {}  // immediate-mode pass, once a frame
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    virtual void OnQuit() {}
    virtual void OnRectChanged() {}  // the interface rectangle on this object has another size
    virtual void OnParentChanged() {}
    virtual void OnChildrenChanged() {}  // a child came, went, moved among its siblings or was switched

    // Pointer events go to the nearest object, from the one under the pointer upward, with a component that
    // overrides the event's function; there to every enabled component, in attachment order.
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerClick(PointerEvent&) {}
    virtual void OnPotentialDrag(PointerEvent&) {}  // the press that may become a drag
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}
    virtual void OnScroll(PointerEvent&) {}

    virtual Widget* AsWidget() { return nullptr; }

    // Which pointer events a class overrides, one bit each.
    enum PointerHook : unsigned { Down = 1, Up = 2, Click = 4, PotentialDrag = 8, Drag = 16, Scroll = 32 };
    template <class T>
    static constexpr unsigned PointerHooksOf();
    bool Handles(PointerHook hook) const { return pointerHooks & hook; }

private:
    friend class SceneObject;
    friend class ComponentType;
    friend class World;
    SceneObject* owner = nullptr;
    const ComponentType* type = nullptr;
    unsigned pointerHooks = 0;
    bool enabled = true;
    bool created = false;
    bool running = false;  // told that it is enabled, and not yet that it is disabled
    bool started = false;
    bool destroyed = false;
};

// A function that T inherits unchanged still has Component's type; one that T hides from others counts as its own.
template <class T>
constexpr unsigned Component::PointerHooksOf() {
    unsigned hooks = 0;
#define INHERITED(function) \
    (requires { requires std::is_same_v<decltype(&T::function), void (Component::*)(PointerEvent&)>; })
    if (!INHERITED(OnPointerDown)) hooks |= Down;
    if (!INHERITED(OnPointerUp)) hooks |= Up;
    if (!INHERITED(OnPointerClick)) hooks |= Click;
    if (!INHERITED(OnPotentialDrag)) hooks |= PotentialDrag;
    if (!INHERITED(OnBeginDrag) || !INHERITED(OnDrag) || !INHERITED(OnEndDrag)) hooks |= Drag;
    if (!INHERITED(OnScroll)) hooks |= Scroll;
#undef INHERITED
    return hooks;
}

}  // namespace engine

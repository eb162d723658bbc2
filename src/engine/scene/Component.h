#pragma once
#include <any>
#include <string_view>

#include "engine/scene/Object.h"

namespace engine {

class SceneObject;
class Transform;
class ComponentType;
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

    template <class T>
    T* Get() const;  // on the same object

    // Calls the handler of that name which the component's type describes; false when it has none.
    bool Receive(std::string_view message, const std::any& argument = {});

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

    // Pointer events reach every enabled component of the object under the pointer, in attachment order.
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerClick(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}
    virtual void OnScroll(PointerEvent&) {}

private:
    friend class SceneObject;
    friend class World;
    SceneObject* owner = nullptr;
    const ComponentType* type = nullptr;
    bool enabled = true;
    bool created = false;
    bool running = false;  // told that it is enabled, and not yet that it is disabled
    bool started = false;
    bool destroyed = false;
};

}  // namespace engine

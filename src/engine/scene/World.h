#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

// All living scene objects and their frame. There is one; tests call Reset between cases.
class World {
public:
    static World& Get();

    // One frame: starts, fixed steps that are due, frame steps, late steps, destruction. Objects that are
    // kept across scenes always come first. Time comes from the caller.
    void Frame(float seconds);
    void Interface();                         // the immediate-mode pass, between layout and drawing
    void (*beforeEachInterface)() = nullptr;  // puts back what the component before it changed
    static constexpr float FIXED_STEP = 0.02f;

    // Calls visitor(object) for each object, kept roots first, parents before children, inactive included.
    void Visit(const std::function<bool(SceneObject&)>& visitor) const;
    SceneObject* Find(std::string_view name) const;  // active objects only
    template <class T>
    std::vector<T*> FindAll(bool withInactive = false) const {
        std::vector<T*> found;
        Visit([&](SceneObject& o) {
            if (!withInactive && !o.ActiveSelf()) return false;
            for (T* match : o.GetAll<T>()) found.push_back(match);
            return true;
        });
        return found;
    }

    void Keep(SceneObject& object);  // survives scene changes; moves to the root

    // Destruction: hooks run and references read as none at the end of the frame, or at once for DestroyNow.
    // Memory always lives until the end of the frame, so that a component may destroy itself in a hook.
    void Destroy(SceneObject* object, float afterSeconds = 0);
    void Destroy(Component* component);
    void DestroyNow(SceneObject* object);
    void DestroyNow(Component* component);

    void Quit();   // tells every component that the application ends
    void Reset();  // destroys everything, kept objects included

private:
    friend class SceneObject;
    struct Doomed {
        Ref<Object> object;
        float seconds;
    };
    std::vector<Component*> Running() const;
    template <class F>
    void Each(F&& hook);
    void Adopt(SceneObject& root);
    void Drop(SceneObject& object);
    void Collect(float seconds);

    std::vector<SceneObject*> roots;
    std::vector<Doomed> doomed;
    std::vector<std::unique_ptr<Object>> dead;
    float fixedTime = 0;
};

// Runs a hook or handler; an exception is logged with the place and goes no further.
void Guarded(std::string_view place, const std::function<void()>& action);

}  // namespace engine

#pragma once
#include <deque>
#include <functional>
#include <vector>

#include "core/base/Routine.h"
#include "engine/scene/SceneObject.h"

// Makes flat cards ahead of time, a few frames apart, so that a screen with dozens of them opens at once. One object of
// the first scene carries it; it outlives the scenes. What it handed out goes with the scene.
class BasicCardObjectFactory : public engine::Component {
public:
    static constexpr size_t MAX_OBJECTS_IN_POOL = 100;

    static engine::SceneObject* GetObject(bool isDragable);
    static void DeleteObject(engine::SceneObject* object);
    static void RecycleObject(engine::SceneObject* object);

    // Gives an object the component with which the pointer moves a card, or finds it there; and whether the pointer
    // moves it now. Set by who brings that component.
    static inline std::function<engine::Component*(engine::SceneObject&)> addDrag;
    static inline std::function<bool(const engine::SceneObject&)> isDragged;

    void OnStart() override;
    static void Describe(engine::Type<BasicCardObjectFactory>&) {}

private:
    using Object = engine::Ref<engine::SceneObject>;
    static engine::SceneObject* Make(engine::SceneObject* parent);
    static BasicCardObjectFactory* Instance() { return instance.Get(); }
    static void Forget(const engine::SceneObject* object);
    Routine Factory();

    static inline engine::Ref<BasicCardObjectFactory> instance;
    static inline std::vector<Object> created;
    std::deque<Object> pool;
    bool isReady = false;
};

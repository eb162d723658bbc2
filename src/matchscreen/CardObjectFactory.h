#pragma once
#include <deque>
#include <vector>

#include "core/base/Routine.h"
#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

// Makes the objects of cards on the board ahead of time, a few frames apart, so that a match begins at once. It
// outlives the scenes; what it handed out goes with the scene.
class CardObjectFactory : public engine::Component {
public:
    static constexpr size_t MAX_OBJECTS_IN_POOL = 120;

    static engine::SceneObject* GetObject();  // active, at the root of the scene

    void OnStart() override;
    static void Describe(engine::Type<CardObjectFactory>&) {}

private:
    using Object = engine::Ref<engine::SceneObject>;
    static engine::SceneObject* Make(engine::SceneObject* parent);
    Routine Factory();

    static inline engine::Ref<CardObjectFactory> instance;
    std::deque<Object> pool;
    bool stall = false;
};

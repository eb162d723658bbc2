#pragma once
#include "core/base/Utility.h"
#include "engine/scene/SceneObject.h"

namespace Utility {

template <class T>
T* GetOrAddComponent(const engine::Component& component) {
    return component.Owner().GetOrAdd<T>();
}

void DestroyAllChildren(engine::SceneObject& object);  // at the end of the frame

// Frees loaded pictures that nobody shows any more. Costs some milliseconds: for changes of scene.
void FreeMemory();

}  // namespace Utility

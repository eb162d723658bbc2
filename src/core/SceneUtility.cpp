#include "core/SceneUtility.h"

#include "engine/render/Textures.h"
#include "engine/scene/World.h"

void Utility::DestroyAllChildren(engine::SceneObject& object) {
    for (engine::SceneObject* child : object.Children()) engine::World::Get().Destroy(child);
}

void Utility::FreeMemory() { engine::Textures::UnloadUnused(); }

#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

// The names by which the objects of one file, or of one copy, refer to each other.
struct SceneIds {
    std::map<std::string, Ref<SceneObject>, std::less<>> objects;
    std::shared_ptr<const SceneIds> outer;  // of the file, for a copy
    SceneObject* Find(std::string_view id) const;
};

struct SceneContext {
    std::string file;
    SceneObject* here = nullptr;
    std::vector<SceneObject*> roots;
    std::shared_ptr<SceneIds> ids = std::make_shared<SceneIds>();
    std::vector<std::string> mistakes, complaints;
};

}  // namespace engine

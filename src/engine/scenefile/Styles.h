#pragma once
#include <nlohmann/json.hpp>
#include <optional>
#include <string_view>

#include "engine/base/Types.h"

namespace engine {

using Json = nlohmann::ordered_json;

// The shared looks of data/styles.json: colours by name, and parts of nodes that scene files use by name.
class Styles {
public:
    // Throws SceneError with the file's name and the place of the mistake.
    static Json ReadFile(std::string_view path);
    static void Reload();

    static std::optional<Color> FindColor(std::string_view name);
    static const Json* FindLook(std::string_view name);
    static const Json& Table(std::string_view name);  // empty when the file has none

    // A node with everything that it uses merged in, its children's too. Fields of the node win; children of the
    // same name are merged.
    static Json Expand(const Json& node, std::string_view place);
};

}  // namespace engine

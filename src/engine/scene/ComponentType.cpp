/*
 * Maps the names used in scene files to component descriptions, which it refers to but does not
 * own.
 */
#include "engine/scene/ComponentType.h"

namespace engine {

// Built on first use, so registering works whatever the order of static initialization.
static std::map<std::string, const ComponentType*, std::less<>>& Registered() {
    static std::map<std::string, const ComponentType*, std::less<>> types;
    return types;
}

// Registering a name again replaces its earlier description.
void ComponentType::Register(std::string name, const ComponentType* type) {
    if (!type) throw std::logic_error("the component class " + name + " does not describe itself");
    Registered()[std::move(name)] = type;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = Registered().find(name);
    return found == Registered().end() ? nullptr : found->second;
}

std::string ComponentType::NameOf(const ComponentType* type) {
    for (auto& [name, registered] : Registered())
        if (registered == type) return name;
    return {};
}

}  // namespace engine

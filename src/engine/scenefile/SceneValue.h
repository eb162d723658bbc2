#pragma once
#include <any>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/base/Types.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// A mistake in a scene file; says where it stands.
struct SceneError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct SceneContext;

// A value in a scene file. Each question throws a SceneError when the value is of another kind.
class SceneValue {
public:
    SceneValue(const void* json, SceneContext& context, std::string place)
        : json(json), context(&context), place(std::move(place)) {}

    bool IsNull() const;
    bool IsText() const;
    bool IsList() const;
    double Number() const;
    int Integer() const;
    bool Flag() const;
    std::string String() const;
    std::vector<SceneValue> List() const;
    std::vector<float> Numbers(size_t count) const;  // a list of so many
    // The index of the text among the names.
    int Choice(const std::vector<std::string_view>& names) const;
    // "#id", or a path from the present object ("Panel/Title", "../Title", "." for itself), or from the file's root
    // with a leading "/". Null for null.
    SceneObject* Object() const;
    engine::Color Color() const;  // "#rrggbb", "#rrggbbaa", or a name of styles.json with an alpha: "panel 0.5"

    // "Component.Handler", on the nearest such component from here upward, else anywhere in the file;
    // "#id/Component.Handler"; a constant may follow: "Menu.Open(3)". Several stand in a list.
    struct Handler {
        Ref<Component> target;
        std::string name;
        std::any constant;
        void operator()(const std::any& argument = {}) const;
    };
    std::vector<Handler> Handlers() const;

    [[noreturn]] void Refuse(std::string_view why) const;
    // For what only looks wrong to a player, such as a picture that is missing: the scene still loads.
    void Complain(std::string_view why) const;

private:
    const void* json;
    SceneContext* context;
    std::string place;
};

// Other types are read by a Read that stands beside them.
inline void Read(const SceneValue& value, bool& target) { target = value.Flag(); }
inline void Read(const SceneValue& value, int& target) { target = value.Integer(); }
inline void Read(const SceneValue& value, unsigned& target) { target = unsigned(value.Integer()); }
inline void Read(const SceneValue& value, float& target) { target = float(value.Number()); }
inline void Read(const SceneValue& value, double& target) { target = value.Number(); }
inline void Read(const SceneValue& value, std::string& target) { target = value.String(); }
inline void Read(const SceneValue& value, Color& target) { target = value.Color(); }
void Read(const SceneValue& value, glm::vec2& target);
void Read(const SceneValue& value, glm::vec3& target);
void Read(const SceneValue& value, glm::vec4& target);  // one number for all sides, or [left, top, right, bottom]
void Read(const SceneValue& value, Rect& target);

// An enumeration is given by the names that NamesOf lists beside it, in the order of its values from 0:
//   inline std::vector<std::string_view> NamesOf(Side) { return {"left", "right"}; }
// else by number.
template <class E>
requires std::is_enum_v<E>
void Read(const SceneValue& value, E& target) {
    if constexpr (requires { NamesOf(E{}); })
        target = E(value.Choice(NamesOf(E{})));
    else
        target = E(value.Integer());
}

template <class T>
void Read(const SceneValue& value, Ref<T>& target) {
    SceneObject* object = value.Object();
    if constexpr (std::is_same_v<T, SceneObject>) {
        target = object;
    } else {
        target = object ? object->Get<T>() : nullptr;
        if (object && !target) value.Refuse("the object \"" + object->name + "\" has no such component");
    }
}

template <class T>
void Read(const SceneValue& value, std::vector<T>& target) {
    target.clear();
    for (const SceneValue& item : value.List()) {
        T read{};
        Read(item, read);
        target.push_back(std::move(read));
    }
}

inline std::any EventArgument() { return {}; }
template <class A>
std::any EventArgument(const A& argument) {
    return argument;
}
inline std::any EventArgument(int index, const std::string& text) { return IndexedText(index, text); }

template <class... A>
void Read(const SceneValue& value, Signal<A...>& target) {
    for (SceneValue::Handler& handler : value.Handlers())
        target.Add([handler](A... arguments) { handler(EventArgument(arguments...)); });
}

}  // namespace engine

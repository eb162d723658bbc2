#pragma once
#include <any>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/scene/SceneObject.h"

namespace engine {

// A value in a scene file, with the place it stands at. Read(value, target) converts it; overloads for
// further types stand beside those types.
class SceneValue;

// What scene files, button bindings and messages by name know of a component class. A class describes itself
// once:
//
//   static void Describe(Type<Lobby>& type) {
//       FIELD(refreshSeconds);
//       FIELD(searchBox).Required();  // a Ref: "#id" or a path in the file
//       type.Field("tint", &Lobby::SetTint);
//       CALL(OnButtonRated);
//   }
class ComponentType {
public:
    struct Member {
        std::function<void(Component&, const SceneValue&)> read;
        bool required = false;
    };
    using Handler = std::function<void(Component&, const std::any&)>;

    std::function<std::unique_ptr<Component>()> make;
    std::map<std::string, Member, std::less<>> members;
    std::map<std::string, Handler, std::less<>> calls;

    // The description of T, or null when T does not describe itself.
    template <class T>
    static const ComponentType* Of();

    // Classes that scene files may name. Each layer registers its own at the program's start.
    template <class T>
    static void Register(std::string name) {
        Register(std::move(name), Of<T>());
    }
    static const ComponentType* Find(std::string_view name);
    static std::string NameOf(const ComponentType* type);  // empty when it is not registered

private:
    static void Register(std::string name, const ComponentType* type);
    template <class T>
    static std::unique_ptr<Component> Make() {
        auto made = std::make_unique<T>();
        made->Component::pointerHooks = Component::PointerHooksOf<T>();
        return made;
    }
};

// What a choice from a list sends: its index and its text.
using IndexedText = std::pair<int, std::string>;

// Turns the argument of a message, or the constant that a scene file gives, into what the handler takes.
template <class A>
A ArgumentAs(const std::any& argument) {
    if constexpr (std::is_same_v<A, std::any>) return argument;
    if (auto* exact = std::any_cast<A>(&argument)) return *exact;
    if constexpr (std::is_arithmetic_v<A>) {
        if (auto* i = std::any_cast<int>(&argument)) return A(*i);
        if (auto* f = std::any_cast<float>(&argument)) return A(*f);
        if (auto* b = std::any_cast<bool>(&argument)) return A(*b);
    }
    if constexpr (std::is_same_v<A, std::string>)
        if (auto* text = std::any_cast<const char*>(&argument)) return *text;
    if (auto* both = std::any_cast<IndexedText>(&argument)) {  // the part that the handler wants
        if constexpr (std::is_arithmetic_v<A>) return A(both->first);
        if constexpr (std::is_same_v<A, std::string>) return both->second;
    }
    throw std::invalid_argument("a message came with an argument of another type");
}

template <class T>
class Type {
public:
    using Described = T;

    explicit Type(ComponentType& target) : target(target) {}

    template <class C, class V>
    requires std::is_base_of_v<C, T> Type& Field(std::string name, V C::*member) {
        last = &target.members[std::move(name)];
        last->read = [member](Component& c, const SceneValue& value) { Read(value, static_cast<T&>(c).*member); };
        return *this;
    }
    // A field that is set through a function, such as one that also redraws.
    template <class C, class V>
    requires std::is_base_of_v<C, T> Type& Field(std::string name, void (C::*setter)(V)) {
        last = &target.members[std::move(name)];
        last->read = [setter](Component& c, const SceneValue& value) {
            std::remove_cvref_t<V> read{};
            Read(value, read);
            (static_cast<T&>(c).*setter)(read);
        };
        return *this;
    }
    // A field that needs its own reading: read(component, value).
    template <class F>
    requires std::is_invocable_v<F, T&, const SceneValue&> Type& Field(std::string name, F read) {
        last = &target.members[std::move(name)];
        last->read = [read](Component& c, const SceneValue& value) { read(static_cast<T&>(c), value); };
        return *this;
    }
    // A scene that does not set the field just named is refused.
    Type& Required() {
        last->required = true;
        return *this;
    }
    template <class C, class R>
    requires std::is_base_of_v<C, T> Type& Call(std::string name, R (C::*handler)()) {
        target.calls[std::move(name)] = [handler](Component& c, const std::any&) { (static_cast<T&>(c).*handler)(); };
        return *this;
    }
    template <class C, class R, class A>
    requires std::is_base_of_v<C, T> Type& Call(std::string name, R (C::*handler)(A)) {
        target.calls[std::move(name)] = [handler](Component& c, const std::any& argument) {
            (static_cast<T&>(c).*handler)(ArgumentAs<std::remove_cvref_t<A>>(argument));
        };
        return *this;
    }
    template <class C, class R, class A, class B>
    requires std::is_base_of_v<C, T> Type& Call(std::string name, R (C::*handler)(A, B)) {
        target.calls[std::move(name)] = [handler](Component& c, const std::any& argument) {
            (static_cast<T&>(c).*handler)(ArgumentAs<std::remove_cvref_t<A>>(argument),
                                          ArgumentAs<std::remove_cvref_t<B>>(argument));
        };
        return *this;
    }

private:
    ComponentType& target;
    ComponentType::Member* last = nullptr;
};

// Members that scene files call by the names they have here.
#define FIELD(name) type.Field(#name, &std::remove_reference_t<decltype(type)>::Described::name)
#define CALL(name) type.Call(#name, &std::remove_reference_t<decltype(type)>::Described::name)
#define REGISTER(component) engine::ComponentType::Register<component>(#component)

template <class T>
const ComponentType* ComponentType::Of() {
    if constexpr (requires(Type<T> & type) { T::Describe(type); }) {
        static const ComponentType description = [] {
            ComponentType made;
            if constexpr (std::is_default_constructible_v<T>) made.make = &Make<T>;
            Type<T> type(made);
            T::Describe(type);
            return made;
        }();
        return &description;
    } else {
        return nullptr;
    }
}

template <class T, class... A>
T* SceneObject::Add(A&&... arguments) {
    auto component = std::make_unique<T>(std::forward<A>(arguments)...);
    T* result = component.get();
    result->Component::pointerHooks = Component::PointerHooksOf<T>();
    Attach(std::move(component), ComponentType::Of<T>());
    return result;
}

}  // namespace engine

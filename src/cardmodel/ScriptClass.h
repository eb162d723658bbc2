#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <type_traits>

#include "cardmodel/SpecificCard.h"

// What the match knows of one class of card scripts. src/cardsets/CMakeLists.txt writes the table of all classes from
// the names of the card files.
struct ScriptClass {
    std::string_view name;  // "va007"
    HookMask hooks;         // those that the class overrides
    bool hasFields;         // of its own; without them a copy has nothing to do but the targets
    std::unique_ptr<SpecificCard> (*make)();
    std::unique_ptr<SpecificCard> (*clone)(const SpecificCard&);
    void (*assign)(SpecificCard& to, const SpecificCard& from);  // both of this class

    // The class of the card's set and number; the plain script when no class is built for it.
    static const ScriptClass& For(CardSet set, int cardNumber);
    static const ScriptClass& Plain();
    static const ScriptClass* ByName(std::string_view name);
    static std::span<const ScriptClass* const> All();
    // Makes the classes known. Each program that plays cards calls LoadCardSets() (cardsets/CardSets.h) at its start.
    static void Register(std::span<const ScriptClass* const> classes);
};

namespace scripts {

template <class T>
constexpr HookMask HooksOf() {
    HookMask mask;
#define X(name) \
    if (!std::is_same_v<decltype(&T::name), decltype(&SpecificCard::name)>) mask.Add(Hook::name);
    HOOKS_IN_PLAY(X)
#undef X
    return mask;
}

}  // namespace scripts

template <class T>
const ScriptClass& ClassOf(std::string_view name) {
    static_assert(std::is_base_of_v<SpecificCard, T>);
    static constexpr HookMask hooks = scripts::HooksOf<T>();
    static const ScriptClass known{
        name,
        hooks,
        sizeof(T) != sizeof(SpecificCard),
        [] {
            std::unique_ptr<SpecificCard> script = std::make_unique<T>();
            script->scriptClass = &known;
            return script;
        },
        [](const SpecificCard& script) -> std::unique_ptr<SpecificCard> {
            return std::make_unique<T>(static_cast<const T&>(script));
        },
        [](SpecificCard& to, const SpecificCard& from) { static_cast<T&>(to) = static_cast<const T&>(from); },
    };
    return known;
}

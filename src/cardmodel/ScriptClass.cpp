#include "cardmodel/ScriptClass.h"

#include <algorithm>
#include <array>
#include <vector>

#include "core/base/Utility.h"

namespace {

constexpr int NUMBERS = 1000;
constexpr int SETS = 6;

// By printed set and number.
std::array<std::array<const ScriptClass*, NUMBERS>, SETS> table{};
std::vector<const ScriptClass*> all;

constexpr std::array<std::string_view, SETS> PREFIXES = {"va", "om", "kn", "tz", "ki", "cp"};

const ScriptClass* Find(int set, int number) { return number >= 0 && number < NUMBERS ? table[set][number] : nullptr; }

// Portraits share the rules of the hero that they show.
const ScriptClass* ForPortrait(int number) {
    number %= 64;
    if (number >= 1 && number <= 20) return Find(0, number);
    if (number >= 21 && number <= 30) return Find(2, number - 20);
    if (number >= 31 && number <= 32) return Find(2, number + 170);
    if (number >= 41 && number <= 42) return Find(4, number + 160);
    return Find(0, 0);
}

const ScriptClass* Look(CardSet set, int number) {
    switch (set) {
        case CardSet::Vessarite:
            if (number == 333) return &ClassOf<TestCard>("TestCard");
            return Find(0, number);
        case CardSet::Omenreach:
            return number > 200 ? Find(0, number - 200) : Find(1, number);
        case CardSet::Skeinfall:
            return Find(2, number);
        case CardSet::Tarnholds:
            return number > 300 ? Find(2, number - 300) : Find(3, number);
        case CardSet::Kindlerise:
            return Find(4, number);
        case CardSet::Campaign:
            return Find(5, number);
        case CardSet::AltHeroes:
            return ForPortrait(number);
        default:
            return Find(0, 0);
    }
}

}  // namespace

const ScriptClass& ScriptClass::Plain() {
    static const ScriptClass& plain = ClassOf<SpecificCard>("SpecificCard");
    return plain;
}

const ScriptClass& ScriptClass::For(CardSet set, int cardNumber) {
    const ScriptClass* found = cardNumber < 0 ? nullptr : Look(set, cardNumber);
    return found ? *found : Plain();
}

const ScriptClass* ScriptClass::ByName(std::string_view name) {
    auto found = std::find_if(all.begin(), all.end(), [&](const ScriptClass* known) { return known->name == name; });
    return found == all.end() ? nullptr : *found;
}

std::span<const ScriptClass* const> ScriptClass::All() { return all; }

void ScriptClass::Register(std::span<const ScriptClass* const> classes) {
    for (const ScriptClass* known : classes) {
        auto set = std::find(PREFIXES.begin(), PREFIXES.end(), known->name.substr(0, 2)) - PREFIXES.begin();
        int number = Utility::ParseInt(std::string(known->name.substr(2)), -1);
        table.at(static_cast<std::size_t>(set)).at(static_cast<std::size_t>(number)) = known;
        all.push_back(known);
    }
}

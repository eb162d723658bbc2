/*
 * Turns a line of text into the settings of the computer opponent. The first word picks a preset,
 * and each further word goes through SetWeight, which finds the member to write in a table of
 * names and member pointers. The result is built in a local copy, so one bad word yields no
 * configuration rather than a half-changed one.
 */
#include "match/ai/AIConfig.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>
#include <sstream>
#include <variant>

namespace {

// The variant's type tells both which struct owns the member and whether it holds an int or a
// float, so SetWeight needs no further tag.
struct Field {
    std::string_view name;
    std::variant<int AIConfig::*, int AIWeights::*, float AIWeights::*> member;
};

#define OF_CONFIG(name) \
    Field { #name, &AIConfig::name }
#define OF_WEIGHTS(name) \
    Field { #name, &AIWeights::name }
// Only what stands here can be set from text, under exactly the member's own spelling. Name and
// Search are absent, so the search can be chosen only through a preset.
constexpr Field FIELDS[] = {
    OF_CONFIG(Depth),         OF_CONFIG(BeamWidth),        OF_CONFIG(TargetOptions),   OF_CONFIG(MaxMovesPerCard),
    OF_CONFIG(MaxTurnMoves),  OF_CONFIG(MaxCopiesPerMove), OF_CONFIG(Sacrifice),       OF_WEIGHTS(HeroHealth),
    OF_WEIGHTS(ShadowEnergy), OF_WEIGHTS(Resource),        OF_WEIGHTS(ResourceTarget), OF_WEIGHTS(ResourceLate),
    OF_WEIGHTS(CardInHand),   OF_WEIGHTS(HandCardCost),    OF_WEIGHTS(AllyHealth),     OF_WEIGHTS(AllyCost),
    OF_WEIGHTS(AllyAttack),   OF_WEIGHTS(AllyAbility),     OF_WEIGHTS(Protector),      OF_WEIGHTS(Stealth),
    OF_WEIGHTS(Altitude),     OF_WEIGHTS(Shroud),          OF_WEIGHTS(ItemDurability), OF_WEIGHTS(ItemCost),
    OF_WEIGHTS(Attachment),   OF_WEIGHTS(AttachmentCost),  OF_WEIGHTS(Threat),         OF_WEIGHTS(Lethal),
    OF_WEIGHTS(Victory),
};

// Everything not passed in keeps the defaults of AIConfig, the sacrifice rule and the weights
// included.
AIConfig Preset(const char* name, AISearch search, int depth) {
    AIConfig config;
    config.Name = name;
    config.Search = search;
    config.Depth = depth;
    return config;
}

}  // namespace

AIConfig AIConfig::Beam() { return Preset("beam", AISearch::Beam, 1); }
AIConfig AIConfig::Classic() { return Preset("classic", AISearch::Greedy, 1); }
AIConfig AIConfig::Greedy() { return Preset("greedy", AISearch::Greedy, 0); }

std::optional<AIConfig> AIConfig::Get(std::string_view text) {
    std::istringstream words{std::string(text)};
    std::string word;
    words >> word;
    AIConfig config;
    if (word == "greedy")
        config = Greedy();
    else if (word == "beam")
        config = Beam();
    else if (word == "classic")
        config = Classic();
    else if (!word.empty() && word != "default")
        return std::nullopt;
    // When there was no word at all, the loop doesn't run and Name stays "default". Otherwise Name
    // grows with each accepted change, so it tells the whole setup.
    std::string name = word;
    while (words >> word) {
        if (!config.SetWeight(word)) return std::nullopt;
        config.Name = name.append(" ").append(word);
    }
    return config;
}

bool AIConfig::SetWeight(std::string_view text) {
    std::size_t equals = text.find('=');
    if (equals == text.npos) return false;
    std::string_view name = text.substr(0, equals), digits = text.substr(equals + 1);
    double value = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    // The number must fill the rest of the word: "6x" and an empty value fail, and so do
    // infinities and NaN, which from_chars can read.
    if (error != std::errc() || end != digits.data() + digits.size() || !std::isfinite(value)) return false;

    double whole = std::nearbyint(value);  // halves to even
    // Tests the range, not the fraction: for an int field 2.5 becomes 2 and 3.5 becomes 4, while
    // 3e9 is refused, as casting it to int would be undefined. Float fields skip this test.
    bool isWhole = std::abs(whole) <= std::numeric_limits<int>::max();
    for (const Field& field : FIELDS) {
        if (field.name != name) continue;
        if (auto* weight = std::get_if<float AIWeights::*>(&field.member))
            Weights.** weight = static_cast<float>(value);
        else if (!isWhole)
            return false;
        else if (auto* count = std::get_if<int AIWeights::*>(&field.member))
            Weights.** count = static_cast<int>(whole);
        else
            this->*std::get<int AIConfig::*>(field.member) = static_cast<int>(whole);
        return true;
    }
    return false;
}

std::string AIConfig::ToString() const {
    return Search == AISearch::Beam ? fmt::format("{} (beam {}, {} targets)", Name, BeamWidth, TargetOptions)
                                    : fmt::format("{} (depth {})", Name, Depth);
}

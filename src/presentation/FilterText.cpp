/*
 * Turns the English labels of filters into the player's language by making a localization key out
 * of the label. Translate picks the key, from TERMS or built from the label itself, and Term looks
 * it up, falling back to the English words. SubTypeName and Localize both go through Translate, so
 * the names that reach it have to be English.
 */
#include "presentation/FilterText.h"

#include <map>

#include "cardmodel/OrvantaCard.h"
#include "core/base/Loc.h"
#include "engine/base/Localization.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace FilterText {

namespace {

// Labels whose terms aren't made from their names.
const std::map<std::string_view, const char*> TERMS{
    {"-- ALL --", "FILTER_ALL"},       {"(None)", "FILTER_NONE"},
    {"Ally", "DECK_FILTER_ALLY"},      {"Ability", "DECK_FILTER_ABILITY"},
    {"Armor", "DECK_FILTER_ARMOR"},    {"Weapon", "DECK_FILTER_WEAPON"},
    {"Extras", "DECK_FILTER_EXTRAS"},  {"Uncommon", "RARITY_UNCOMMON"},
    {"Rare", "RARITY_RARE"},           {"Epic", "RARITY_EPIC"},
    {"Legendary", "RARITY_LEGENDARY"}, {"Sleeves", "MERCHANT_SLEEVES"},
    {"Playmats", "MERCHANT_PLAYMATS"}};

bool IsSet(std::string_view label) {
    for (const CardSet set : {CardSet::Vessarite, CardSet::Omenreach, CardSet::Skeinfall, CardSet::Tarnholds,
                              CardSet::Campaign, CardSet::Kindlerise})
        if (label == CardSetInfo::ShortName(set)) return true;
    return false;
}

}  // namespace

std::string All() { return Loc::T("FILTER_ALL"); }

std::string Term(std::string_view term, std::string_view englishLabel) {
    const std::string text = Localization::Text(term);
    return text.empty() ? std::string(englishLabel) : text;
}

std::string Translate(std::string_view label) {
    if (const auto known = TERMS.find(label); known != TERMS.end()) return Term(known->second, label);
    // A label "Two Words" asks for FILTER_TWO_WORDS, or for FILTER_SET_TWO_WORDS if it is the
    // short name of a set.
    return Term((IsSet(label) ? "FILTER_SET_" : "FILTER_") + Replace(ToUpper(label), " ", "_"), label);
}

// Searches ask for it card by card.
std::string SubTypeName(CardSubTypeEnum subType) {
    // Holds the names of one language at a time; without the clearing below, old names would stay
    // after a switch.
    static std::map<CardSubTypeEnum, std::string> names;
    static std::string language;
    if (language != Localization::Language()) {
        language = Localization::Language();
        names.clear();
    }
    const auto [name, isNew] = names.try_emplace(subType);
    if (isNew) {
        const std::string english = OrvantaCard::SubTypeName(subType);
        // A subtype without an English name gets the label for none, not a key with nothing after
        // its prefix.
        name->second = Translate(english.empty() ? "(None)" : english);
    }
    return name->second;
}

void Localize(Dropdown& choices) {
    // Count and order stay the same, so an index into the list still means the same choice.
    std::vector<std::string> items = choices.Items();
    for (std::string& item : items) item = Translate(item);
    choices.SetItems(std::move(items));
}

}  // namespace FilterText

#include "cardmodel/CardCatalogue.h"

#include <algorithm>
#include <array>
#include <nlohmann/json.hpp>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "cardmodel/OrvantaCard.h"
#include "core/base/BuildConfig.h"
#include "core/base/Utility.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"
#include "presentation/cards/CardText.h"

namespace {

struct Catalogue {
    std::unordered_map<int, CardCatalogue::Entry> cards;
    std::vector<int> order;                                // as the cards were added: the first match of a name wins
    std::unordered_map<std::string, std::string> flavors;  // by text id
    std::unordered_set<std::string> listed;                // the text ids of the card text file
};
Catalogue catalogue;

struct SearchTexts {
    std::string language;
    std::unordered_map<int, std::string> texts;
};
SearchTexts searchTexts;

// What is collectible, and whose texts it has.
struct Range {
    CardSet set;
    int first, last;
    std::string_view textPrefix;
    int textOffset;
};
constexpr Range COLLECTIBLE[] = {
    {CardSet::Vessarite, 1, 201, "va", 0},      {CardSet::Omenreach, 1, 152, "om", 0},
    {CardSet::Omenreach, 201, 220, "va", -200}, {CardSet::Skeinfall, 1, 202, "kn", 0},
    {CardSet::Tarnholds, 1, 202, "tz", 0},      {CardSet::Tarnholds, 301, 310, "kn", -300},
    {CardSet::Campaign, 1, 61, "cp", 0},        {CardSet::Kindlerise, 1, 202, "ki", 0},
};

std::string TextOf(const nlohmann::json& card, const char* key) {
    auto found = card.find(key);
    return found != card.end() && found->is_string() ? found->get<std::string>() : std::string();
}

CardCatalogue::Entry EntryOf(int cardNumberAndSet) {
    TemporaryCard card(cardNumberAndSet);
    return {card->UsableBy,
            card->CardType,
            card->CardSubType,
            card->Rarity,
            card->CastCost,
            std::string(card->CardName),
            ""};
}

bool IsCosmetic(CardSet set) {
    return set == CardSet::Sleeves || set == CardSet::Playmat || set == CardSet::Pets || set == CardSet::AltHeroes;
}

}  // namespace

Routine CardCatalogue::CacheUsableByData() {
    catalogue = {};
    std::string path = BuildConfig::cardsJson;
    auto text = engine::Files::ReadShipped(path);
    auto array = nlohmann::json::parse(text.value_or(""), nullptr, false);
    if (!array.is_array()) {
        engine::Log::Error("Failed to decode {}", path);
        co_return;
    }
    cards::CardText::Load(array);
    std::unordered_map<std::string, std::string> abilities;
    for (const nlohmann::json& card : array) {
        std::string id = TextOf(card, "id");
        if (id.empty() || !catalogue.listed.insert(id).second) continue;
        abilities[id] = TextOf(card, "ability");
        catalogue.flavors[id] = TextOf(card, "flavor");
    }
    co_yield NextFrame;

    for (const Range& range : COLLECTIBLE)
        for (int number = range.first; number <= range.last; ++number) {
            int id = OrvantaCard::GetCardNumberAndSet(number, range.set);
            Entry entry = EntryOf(id);
            entry.Ability = abilities[Utility::StringPadZeroes(range.textPrefix, number + range.textOffset)];
            catalogue.cards[id] = std::move(entry);
            catalogue.order.push_back(id);
            if (number % 20 == 0) co_yield NextFrame;
        }
}

bool CardCatalogue::IsCollectible(int cardNumberAndSet) {
    const CardNumberInfo info = OrvantaCard::GetCardInfo(cardNumberAndSet);
    return std::ranges::any_of(COLLECTIBLE, [&](const Range& range) {
        return range.set == info.CardSet && range.first <= info.CardNumber && info.CardNumber <= range.last;
    });
}

bool CardCatalogue::IsCatalogueEmpty() { return catalogue.order.empty(); }

const CardCatalogue::Entry* CardCatalogue::CatalogueEntry(int cardNumberAndSet) {
    auto found = catalogue.cards.find(cardNumberAndSet);
    return found == catalogue.cards.end() ? nullptr : &found->second;
}

std::string CardCatalogue::GetCardName(int cardNumberAndSet) {
    const Entry* entry = CatalogueEntry(cardNumberAndSet);
    return entry ? entry->Name : EntryOf(cardNumberAndSet).Name;
}

std::string CardCatalogue::GetAbilityText(int cardNumberAndSet) {
    const Entry* entry = CatalogueEntry(OrvantaCard::GetNormalizedCardNumber(cardNumberAndSet));
    return entry ? entry->Ability : std::string();
}

std::string CardCatalogue::GetFlavorText(std::string_view cardId) {
    auto found = catalogue.flavors.find(std::string(cardId));
    if (found == catalogue.flavors.end()) return {};
    // The texts come with all kinds of quotes around them.
    std::u32string text = engine::ToCodePoints(engine::Trim(found->second));
    constexpr std::u32string_view quotes = U"\"\u201C\u201D\uFFFD'";
    std::size_t first = text.find_first_not_of(quotes);
    if (first == text.npos) return {};
    text = text.substr(first, text.find_last_not_of(quotes) - first + 1);
    return std::string(engine::Trim(engine::ToUtf8(text)));
}

int CardCatalogue::GetCardNumberByName(std::string_view name) {
    std::string wanted(engine::Trim(name));
    if (wanted.starts_with("Twice-Ench")) wanted = engine::Replace(wanted, "-", " ");
    std::string lower = engine::ToLower(wanted);
    int startsSo = 0;
    if (!lower.empty())
        for (int id : catalogue.order) {
            std::string known = engine::ToLower(catalogue.cards[id].Name);
            if (known == lower) return id;
            if (!startsSo && known.starts_with(lower)) startsSo = id;
        }
    if (!startsSo) engine::Log::Error("Card not found: {}", wanted);
    return startsSo;
}

bool CardCatalogue::IsInCardList(int cardNumberAndSet) {
    CardNumberInfo info = OrvantaCard::GetCardInfo(cardNumberAndSet);
    std::string_view prefix = CardSetInfo::Prefix(info.CardSet);
    if (catalogue.listed.empty() || info.CardType == CardTypeEnum::Hero || prefix.empty()) return true;
    return info.CardNumber <= 999 && catalogue.listed.contains(Utility::StringPadZeroes(prefix, info.CardNumber));
}

bool CardCatalogue::CheckCard(int heroCard, int cardNumberAndSet) {
    if (cardNumberAndSet > 509999) return true;
    auto usableBy = [](int id) {
        id = OrvantaCard::GetNormalizedCardNumber(id);
        const Entry* entry = CatalogueEntry(id);
        return entry ? entry->UsableBy : EntryOf(id).UsableBy;
    };
    return HasAny(usableBy(heroCard), usableBy(cardNumberAndSet));
}

bool CardCatalogue::FilterCards(int cardNumber, CardSet cardSet, CardTypeEnum type, CardSubTypeEnum subType, int cost,
                                RarityEnum rarity, std::string_view search, CardSet set, bool classOnly) {
    int id = OrvantaCard::GetCardNumberAndSet(cardNumber, cardSet);
    const Entry* entry = CatalogueEntry(id);
    if (!entry && IsCosmetic(cardSet)) {
        // The filters for items choose among the kinds of cosmetics.
        static const std::unordered_map<CardSubTypeEnum, CardSet> kinds = {
            {CardSubTypeEnum::Attachment, CardSet::Sleeves},
            {CardSubTypeEnum::Support, CardSet::Playmat},
            {CardSubTypeEnum::Artifact, CardSet::Pets},
            {CardSubTypeEnum::Weapon, CardSet::AltHeroes}};
        auto kind = kinds.find(subType);
        return (type == CardTypeEnum::Extras || type == CardTypeEnum::Any) && cost == -1 && !classOnly &&
               (set == CardSet::Extras || set == CardSet::Any) && search.empty() &&
               (kind == kinds.end() || kind->second == cardSet);
    }
    Entry made;
    if (!entry) entry = &(made = EntryOf(id));

    constexpr int EVERY_CLASS_OF_A_FACTION = 3;
    if (classOnly && Bits(entry->UsableBy) >= 1 && Bits(entry->UsableBy) <= EVERY_CLASS_OF_A_FACTION) return false;
    if (!search.empty()) {
        std::string lower = engine::ToLower(search);
        auto holds = [&](const std::string& text) { return engine::ToLower(text).find(lower) != std::string::npos; };
        if (!holds(entry->Name) && !holds(entry->Ability) && !SubTypeMatches(entry->CardSubType, lower) &&
            !holds(TranslatedSearchText(cardNumber, cardSet, id)))
            return false;
    }
    return (type == CardTypeEnum::Any || type == entry->CardType) &&
           (subType == CardSubTypeEnum::Any || subType == entry->CardSubType) &&
           (cost == -1 || cost == entry->CastCost) && (rarity == RarityEnum::Any || rarity == entry->Rarity) &&
           (set == CardSet::Any || set == cardSet);
}

std::string CardCatalogue::SubTypeName(CardSubTypeEnum subType) {
    constexpr std::array<std::string_view, 28> NAMES = {
        "",           "Attachment", "Support", "Artifact",   "Weapon",    "Armor",        "Trap",
        "Homunculus", "Vorrak",     "Undead",  "Templar",    "Ravager",   "Aldmor",       "Yari",
        "Twilight",   "Ship",       "Pirate",  "",           "Wild",      "Outlaw",       "Felinian",
        "Dragon",     "Kyberian",   "Krugal",  "Scaleforge", "Musketeer", "Wyvern Rider", ""};
    auto value = static_cast<std::size_t>(subType);
    return value < NAMES.size() ? std::string(NAMES[value]) : std::to_string(value);
}

bool CardCatalogue::SubTypeMatches(CardSubTypeEnum subType, std::string_view lowerSearch) {
    std::string name = SubTypeName(subType);
    if (name.empty()) return false;
    return engine::ToLower(name).find(lowerSearch) != std::string::npos ||
           (TranslateSubType && engine::ToLower(TranslateSubType(subType)).find(lowerSearch) != std::string::npos);
}

std::string CardCatalogue::TranslatedSearchText(int cardNumber, CardSet cardSet, int cardNumberAndSet) {
    std::string language = cards::CardText::Language();
    if (language != searchTexts.language) searchTexts = {language, {}};
    if (language == "en") return {};
    auto [known, isNew] = searchTexts.texts.try_emplace(cardNumberAndSet);
    if (!isNew) return known->second;

    std::string_view prefix = cards::CardText::SetPrefix(cardSet);
    if (prefix.empty() || cardNumber < 0 || cardNumber > 999) return {};
    if (auto entry = cards::CardText::TryGet(Utility::StringPadZeroes(prefix, cardNumber)); entry && entry->localized) {
        static const engine::Regex markup("<[^>]*>");
        known->second = engine::ToLower(markup.Replace(entry->ability + "\n" + entry->typeline, ""));
    }
    return known->second;
}

/*
 * Turns cards, enums and refusals into text for the deck builder. Names of enum values are looked
 * up as Loc terms, while type lines, rules and flavor start from the CardText entry of the card,
 * and the first two have a fallback when it offers nothing suitable. Rules passes its text through
 * FormatRules, which adds rich text tags, and Keywords collects explanations from the card's own
 * keywords and from words in its rules. An empty result means that there is nothing to show.
 */
#include "deckbuilder/CardLabels.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/ScriptClass.h"
#include "core/base/Loc.h"
#include "core/ui/UITheme.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"
#include "matchscreen/CardInfoPanel.h"
#include "presentation/FilterText.h"
#include "presentation/cards/CardText.h"

using namespace engine;
using cards::CardText;

namespace CardLabels {

namespace {

// ClassNames goes through this table from the top, so its order is the order of the names on
// screen.
constexpr std::pair<UsableBy, const char*> CLASSES[] = {
    {UsableBy::Warrior, "DB_CLASS_WARRIOR"},    {UsableBy::Mage, "DB_CLASS_MAGE"},
    {UsableBy::Hunter, "DB_CLASS_HUNTER"},      {UsableBy::Priest, "DB_CLASS_PRIEST"},
    {UsableBy::Rogue, "DB_CLASS_ROGUE"},        {UsableBy::Vorrak, "DB_CLASS_VORRAK"},
    {UsableBy::Elemental, "DB_CLASS_ELEMENTAL"}};

// The id of an entry needs the set, the number and the name of the script class, so a temporary
// card is made to read them from. Empty when there is no entry.
std::optional<CardText::Entry> TextsOf(int card) {
    const TemporaryCard made(card);
    return CardText::TryGet(
        CardText::Id(made->CardSet, made->CardNumber, ScriptClass::For(made->CardSet, made->CardNumber).name));
}

// Matches by the beginning of the word, so "awakened" finds "awaken" and "seeks" finds "seek". The
// word must be in lower case and start with one of the entries, because the result is used without
// a check. A word added to the pattern in Keywords therefore needs an entry here too.
CardInfoPanel::KeywordType KeywordOf(const std::string& word) {
    using enum CardInfoPanel::KeywordType;
    static const std::pair<std::string_view, CardInfoPanel::KeywordType> WORDS[] = {
        {"ablaze", ablaze},      {"ambush", ambush},     {"defender", defender},   {"disabled", disabled},
        {"duration", duration},  {"frozen", frozen},     {"haste", haste},         {"hidden", hidden},
        {"meek", meek},          {"poison", poisoned},   {"protector", protector}, {"steadfast", steadfast},
        {"stealth", stealth},    {"sustain", sustain},   {"seek", seek},           {"shroud", shroud},
        {"awaken", transformed}, {"predator", predator}, {"altitude", altitude}};
    return std::ranges::find_if(WORDS, [&](auto& known) { return word.starts_with(known.first); })->second;
}

}  // namespace

std::string FactionName(UsableBy users) {
    // Neutral serves as the mask of the faction bits, so that class bits don't disturb the
    // comparisons below.
    const UsableBy faction = users & UsableBy::Neutral;
    if (faction == UsableBy::Human) return Loc::T("DB_FACTION_HUMAN");
    return faction == UsableBy::Shadow ? Loc::T("DB_FACTION_SHADOW") : "";
}

std::string ClassNames(UsableBy users) {
    std::string names;
    for (const auto& [flag, term] : CLASSES)
        if (HasAny(users, flag)) names += (names.empty() ? "" : "/") + Loc::T(term);
    return names;
}

std::string ClassLine(UsableBy users) {
    const std::string faction = FactionName(users), classes = ClassNames(users);
    // With one part empty, the sum is simply the other part; the term that joins them is used only
    // when both exist.
    return faction.empty() || classes.empty() ? faction + classes : Loc::T("DB_FACTION_CLASS", faction, classes);
}

std::string TypeName(CardTypeEnum type) {
    switch (type) {
        case CardTypeEnum::Hero:
            return Loc::T("DB_TYPE_HERO");
        case CardTypeEnum::Ally:
            return Loc::T("DB_TYPE_ALLY");
        case CardTypeEnum::Ability:
            return Loc::T("DB_TYPE_ABILITY");
        case CardTypeEnum::Item:
            return Loc::T("DB_TYPE_ITEM");
        case CardTypeEnum::Location:
            return Loc::T("DB_TYPE_LOCATION");
        default:
            return "";
    }
}

std::string TypeLine(const DeckCardInfo& card) {
    const auto texts = TextsOf(card.normalized);
    // A type line from the card's entry wins over the one put together below.
    if (texts && !texts->typeline.empty()) return texts->typeline;
    const std::string classes = ClassLine(card.usableBy);
    const std::string line =
        Loc::T("DB_TYPE_LINE", classes.empty() ? Loc::T("DB_NEUTRAL") : classes, TypeName(card.type));
    // The name from OrvantaCard only tells whether there is a subtype to show; the text shown
    // comes from FilterText.
    const bool hasSubType = !OrvantaCard::SubTypeName(card.subType).empty();
    return hasSubType ? line + " – " + FilterText::SubTypeName(card.subType) : line;
}

std::string SetName(CardSet set) {
    const std::string_view name = CardSetInfo::ShortName(set);
    // The term is built from the short name, so a new set needs a Loc term that ends in its short
    // name in capitals.
    const std::string term = "DB_SET_" + ToUpper(name);
    return name.empty() ? "" : Loc::T(term);
}

std::string RarityName(RarityEnum rarity) {
    // Indexed by the value of the enum, so the order must follow RarityEnum. Values past the end
    // give an empty text, and so would a negative one, which becomes huge as size_t.
    constexpr std::array TERMS{"DB_RARITY_COMMON", "DB_RARITY_HERO", "DB_RARITY_UNCOMMON",
                               "DB_RARITY_RARE",   "DB_RARITY_EPIC", "DB_RARITY_LEGENDARY"};
    return size_t(rarity) < TERMS.size() ? Loc::T(TERMS[size_t(rarity)]) : "";
}

std::string AttackName(AttackTypeEnum attack) {
    switch (attack) {
        case AttackTypeEnum::Sword:
            return Loc::T("DB_ATTACK_SWORD");
        case AttackTypeEnum::Claw:
            return Loc::T("DB_ATTACK_CLAW");
        case AttackTypeEnum::Bow:
            return Loc::T("DB_ATTACK_BOW");
        case AttackTypeEnum::Arcane:
            return Loc::T("DB_ATTACK_ARCANE");
        case AttackTypeEnum::Electric:
            return Loc::T("DB_ATTACK_ELECTRIC");
        case AttackTypeEnum::Fire:
            return Loc::T("DB_ATTACK_FIRE");
        case AttackTypeEnum::Ice:
            return Loc::T("DB_ATTACK_ICE");
        default:
            return "";
    }
}

std::string Explain(const DeckBuilderModel& model, DeckAddResult result, int card) {
    switch (result) {
        case DeckAddResult::Ok:
            return "";
        case DeckAddResult::NoHero:
            return Loc::T("DB_CHOOSE_HERO_FIRST");
        case DeckAddResult::NotOwned: {
            const int owned = model.OwnedOfAll(card);
            if (!owned) return Loc::T("DB_NOT_OWNED");
            // With 3 copies owned and 2 in the deck, other prints are still left and only this one
            // is used up; with 3 in the deck, there is nothing left to add.
            return Loc::T(model.NormalizedCount(card) < owned ? "DB_ALL_VERSION_IN_DECK" : "DB_ALL_IN_DECK");
        }
        case DeckAddResult::TooManyCopies:
            return Loc::T("DB_TOO_MANY", DeckBuilderModel::MaxCopies);
        case DeckAddResult::WrongClass:
            return Loc::T("DB_CANT_USE", model.Hero() ? DeckCardInfo::Get(model.Hero()).name : Loc::T("DB_YOUR_HERO"));
        case DeckAddResult::AltHeroArtMismatch:
            return Loc::T("DB_ART_OTHER_HERO");
        case DeckAddResult::IsHero:
            return Loc::T("DB_HERO_WITH_CHANGE");
    }
    // Reached only by a value that the switch doesn't name.
    return "";
}

std::string Rules(int card) {
    const auto texts = TextsOf(card);
    // An entry that isn't localized is passed over for the English text, and the same flag tells
    // FormatRules which wording to use.
    const bool isTranslated = texts && texts->localized;
    return FormatRules(isTranslated ? texts->ability : OrvantaCard::GetAbilityText(card), isTranslated);
}

std::string Flavor(int card) {
    const auto texts = TextsOf(card);
    if (!texts) return "";
    // Whatever quotes and spaces surround the text are cut off and one uniform pair is put around
    // it: «Run!» becomes “Run!”. Quotes inside stay. The search runs on code points because
    // several of these marks take more than one byte in UTF-8.
    static const std::u32string QUOTES = U" \n\"\u201C\u201D\u00AB\u00BB\u201E\u300C\u300D'";
    const std::u32string text = ToCodePoints(texts->flavor);
    const size_t first = text.find_first_not_of(QUOTES);
    if (first == text.npos) return "";
    return "“" + ToUtf8(text.substr(first, text.find_last_not_of(QUOTES) - first + 1)) + "”";
}

// Lists the keywords that the card has first, then those that its rules mention. Cosmetic cards
// get none.
std::string Keywords(int id) {
    if (DeckCardInfo::IsCosmetic(id)) return "";
    std::vector<std::string> lines;
    const auto add = [&](CardInfoPanel::KeywordType keyword) {
        const std::string text = CardInfoPanel::KeywordText(keyword);
        // Compared by explanation, so a keyword that the card both has and mentions appears once.
        if (!text.empty() && std::ranges::find(lines, text) == lines.end()) lines.push_back(text);
    };
    const TemporaryCard card(id);
    for (const auto& [keyword, turns] : CardInfoPanel::GetKeywords(card)) add(keyword);
    static const Regex mentioned(
        "\\b(ablaze|ambush|defender|disabled|duration|frozen|haste|hidden|meek|poisoned|poison|protector|steadfast|"
        "stealth|sustain|seeks|seek|shroud|awakened|awakens|awaken|predator|altitude)\\b",
        Regex::IgnoreCase);
    // Searches the English rules whatever the language, since the pattern knows only English
    // words.
    for (const auto& match : mentioned.FindAll(OrvantaCard::GetAbilityText(id))) add(KeywordOf(ToLower(match[1])));
    return fmt::format("{}", fmt::join(lines, "\n"));
}

std::string FormatRules(const std::string& ability, bool isTranslated) {
    // The digit belongs to the match, so "duration 2" becomes bold as a whole.
    static const Regex keywords(
        "\\b(ablaze|ambush|defender|disabled|duration \\d|exiled|exile|frozen|haste|hidden|meek|poisoned|protector|"
        "steadfast|stealth|sustain|seeks|seek|shroud|awakened|awakens|predator|altitude)\\b",
        Regex::IgnoreCase);
    // Digits at the start or after a space, an optional VA or D, then a colon: "4:", "3VA:" and
    // "2D:" match, "x3:" doesn't.
    static const Regex costs("(?<=^|\\s)(\\d+)(VA|D)?:");
    const Color accent = UITheme::Current().AccentBright;
    // Each channel, expected between 0 and 1, becomes two hex digits; adding a half rounds, so 0.5
    // gives 128, or 80 in hex.
    const std::string color = fmt::format("{:02x}{:02x}{:02x}", int(accent.r * 255 + 0.5f), int(accent.g * 255 + 0.5f),
                                          int(accent.b * 255 + 0.5f));
    return costs.Replace(isTranslated ? ability : keywords.Replace(ability, "<b>$0</b>"),
                         [&](const Regex::Match& cost) {
                             // In an English text "3VA:" turns into "3 Shadow Energy:" and "2D:"
                             // into "2 Durability:", while "4:" keeps its number alone. The colon
                             // is part of the match and has to be written again.
                             std::string text = cost[1];
                             if (cost[2] == "VA")
                                 text = isTranslated ? Loc::T("DB_COST_VA", text) : text + " Shadow Energy";
                             if (cost[2] == "D")
                                 text = isTranslated ? Loc::T("DB_COST_DURABILITY", text) : text + " Durability";
                             return "<color=#" + color + "><b>" + text + ":</b></color>";
                         });
}

}  // namespace CardLabels

#include "presentation/CardFace.h"

#include <fmt/format.h>

#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/ScriptClass.h"
#include "engine/base/Strings.h"
#include "presentation/cards/CardFormatter.h"

using cards::CardFormatter;
using cards::CardText;
using Entry = CardText::Entry;

namespace {

constexpr std::pair<std::string_view, UsableBy> CLASSES[] = {
    {"Warrior", UsableBy::Warrior},    {"Mage", UsableBy::Mage},   {"Hunter", UsableBy::Hunter},
    {"Priest", UsableBy::Priest},      {"Rogue", UsableBy::Rogue}, {"Vorrak", UsableBy::Vorrak},
    {"Elemental", UsableBy::Elemental}};

std::string IdOf(Card card) {
    return CardText::Id(card->CardSet, card->CardNumber, ScriptClass::For(card->CardSet, card->CardNumber).name);
}

std::optional<Entry> EntryOf(Card card) {
    if (!card || card->CardNumber <= 0) return {};
    const std::string id = IdOf(card);
    if (id.empty()) return {};
    if (auto entry = CardText::TryGet(id)) return entry;
    // Until its texts are written, a new card shows what its class prints.
    const bool hasClass = &ScriptClass::For(card->CardSet, card->CardNumber) != &ScriptClass::Plain();
    return hasClass ? std::optional(Entry()) : std::nullopt;
}

std::string FactionOf(Card card, const Entry& entry) {
    if (!entry.faction.empty()) return entry.faction;
    const UsableBy faction = card->UsableBy & UsableBy::Neutral;
    return faction == UsableBy::Human ? "Human" : faction == UsableBy::Shadow ? "Shadow" : "Neutral";
}

std::string_view NameOf(CardTypeEnum type) {
    constexpr std::string_view names[] = {"Hero",     "Ally",    "Ability", "Item",   "Resource",
                                          "Location", "Sleeves", "Playmat", "Extras", "Any"};
    return names[size_t(type)];
}

void SetFigures(CardFace& face, Card card) {
    const auto figure = [](std::string icon, int number) { return CardFace::Figure{std::move(icon), number}; };
    if (card->IsArmor()) {
        if (card->Durability < NO_DURABILITY) face.attack = figure("Durability Armor", card->Durability);
        face.health = figure("Defense", card->Defense);
        return;
    }
    if (card->IsAlly() || card->IsWeapon()) face.attack = figure(CardFace::AttackIcon(card->AttackType), card->Attack);
    if (card->IsWeapon() ? card->Durability < NO_DURABILITY : card->HasActualDurability())
        face.health = figure("Durability", card->Durability);
    else if (card->IsHero() || card->IsAlly())
        face.health = figure("Health", card->CurHealth);
}

std::string LocationTypeLine(Card card, const Entry& entry) {
    if (!entry.typeline.empty()) return entry.typeline;
    return FactionOf(card, entry) + " Location" + (entry.subtype.empty() ? "" : " - " + entry.subtype);
}

CardFace::Rules RulesOf(std::string_view ability, const Entry& entry, std::string_view language) {
    CardFace::Rules rules;
    const std::string text = CardFormatter::FormatEffect(ability, entry.name, &rules.costs, !entry.localized);
    rules.text = CardFormatter::TightenPunctuation(text, language);
    return rules;
}

}  // namespace

std::string CardFace::AttackIcon(AttackTypeEnum type) {
    switch (type) {
        case AttackTypeEnum::Claw:
        case AttackTypeEnum::Fangs:
            return "Claw";
        case AttackTypeEnum::Bow:
            return "Bow";
        case AttackTypeEnum::Arcane:
            return "Arcane";
        case AttackTypeEnum::Electric:
            return "Lightning";
        case AttackTypeEnum::Ice:
            return "Ice";
        case AttackTypeEnum::Fire:
            return "Fire";
        default:
            return "Blade";
    }
}

bool CardFace::CanCompose(Card card) { return EntryOf(card).has_value(); }

std::vector<std::string> CardFace::CardClasses(Card card, const Entry& entry) {
    std::vector<std::string> classes;
    if (!entry.classes.empty()) {
        for (const std::string& name : engine::Split(entry.classes, ",")) classes.emplace_back(engine::Trim(name));
        return classes;
    }
    for (auto& [name, flag] : CLASSES)
        if (Has(card->UsableBy, flag)) classes.emplace_back(name);
    return classes;
}

std::string CardFace::TypeLine(Card card, const Entry& entry) {
    if (!entry.typeline.empty()) return entry.typeline;
    const std::string type = entry.type.empty() ? std::string(NameOf(card->CardType)) : entry.type;
    const std::string faction = FactionOf(card, entry);
    const std::string classes = fmt::format("{}", fmt::join(CardClasses(card, entry), " / "));
    if (type == "Hero") return faction + " Hero" + (classes.empty() ? "" : " – " + classes);
    if (type == "Item" && (entry.subtype == "Weapon" || entry.subtype == "Armor"))
        return "Hero Item – " + entry.subtype;
    std::string line = (classes.empty() ? faction : classes) + " " + type;
    if (!entry.subtype.empty() && entry.subtype != classes) line += " – " + entry.subtype;
    return line;
}

std::string CardFace::FooterLine(Card card) {
    int number = card->CardNumber, count = CardSetInfo::DisplayCount(card->CardSet);
    if (CardText::IsOldAltHero(card->CardSet, number)) {
        const bool isOmenreach = card->CardSet == CardSet::Omenreach;
        number -= isOmenreach ? 200 : 300;
        count = isOmenreach ? 20 : 10;
    }
    const std::string set(CardSetInfo::ShortName(card->CardSet));
    std::string line = fmt::format("{} {}", CardText::Term("sets." + set, set), number);
    if (count > 0) line += fmt::format("/{}", count);
    switch (card->Rarity) {
        case RarityEnum::Hero:
            return line + " <color=#3FC83F>H</color>";
        case RarityEnum::Uncommon:
            return line + " <color=#3FC83F>U</color>";
        case RarityEnum::Rare:
            return line + " <color=#3F8CFF>R</color>";
        case RarityEnum::Epic:
            return line + " <color=#B45AFF>E</color>";
        case RarityEnum::Legendary:
            return line + " <color=#FF9A1F>L</color>";
        default:
            return line;
    }
}

std::vector<std::string> CardFace::ArtNames(Card card) {
    const int number = card->CardNumber;
    const std::string id = IdOf(card);
    if (card->CardSet == CardSet::AltHeroes) return {fmt::format("ah{:04}", number), id};
    if (CardText::IsOldAltHero(card->CardSet, number)) {
        if (card->CardSet == CardSet::Omenreach) return {fmt::format("omalt{:03}", number - 200), id};
        return {fmt::format("tz{:03}", number), id};
    }
    if (Has(card->CardFlag, CardFlag::Alt)) return {id + "b", id};
    return {id};
}

std::optional<CardFace> CardFace::Of(Card card, bool isFoil) {
    const auto entry = EntryOf(card);
    return entry ? std::optional(From(card, *entry, CardText::Language(), isFoil)) : std::nullopt;
}

CardFace CardFace::From(Card card, const Entry& entry, const std::string& language, bool isFoil) {
    CardFace face;
    face.isLocation = card->IsLocation();
    face.isFoil = isFoil;
    face.language = language;
    face.name = entry.name.empty() ? std::string(card->CardName) : entry.name;
    face.flavor = CardFormatter::TightenPunctuation(entry.flavor, face.language);
    face.footer = FooterLine(card);
    constexpr std::string_view rarities[] = {"Common", "Hero", "Uncommon", "Rare", "Epic", "Legendary", "Common"};
    face.rarity = rarities[size_t(card->Rarity)];
    face.art = ArtNames(card);
    face.classes = CardClasses(card, entry);
    face.livery = face.classes.empty() ? FactionOf(card, entry) : face.classes[0];
    face.isLeftAligned =
        entry.localized && (language == "ja" || language == "zh" || language == "ko" || language == "th");

    if (face.isLocation) {
        face.classes.clear();
        face.typeLine = LocationTypeLine(card, entry);
        face.tier = entry.cost;
        const std::string_view ability = entry.ability;
        const size_t split = ability.find("//");
        face.rules.push_back(RulesOf(engine::Trim(ability.substr(0, split)), entry, language));
        face.rules.push_back(split == ability.npos ? Rules()
                                                   : RulesOf(engine::Trim(ability.substr(split + 2)), entry, language));
        return face;
    }
    face.typeLine = TypeLine(card, entry);
    if (entry.restricted)
        face.mark = CardText::Term("restricted", "Restricted");
    else if (entry.unique || card->Unique)
        face.mark = CardText::Term("unique", "Unique");
    face.rules.push_back(RulesOf(entry.ability, entry, language));
    if (!card->IsHero()) face.cost = card->CastCost;
    SetFigures(face, card);
    return face;
}

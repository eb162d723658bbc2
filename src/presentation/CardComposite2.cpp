#include "presentation/CardComposite2.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "cardmodel/OrvantaCard.h"
#include "engine/base/Files.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace {

bool WearsOut(Card card) { return card->Durability > 0 && card->Durability < NO_DURABILITY; }

CardFace::Figure FigureOf(std::string icon, int number) { return {std::move(icon), number}; }

}  // namespace

std::string CardComposite2::CardTextData::NewestFile() {
    std::string newest;
    int latest = -1;
    for (const std::string& file : Files::List("vacards.")) {
        const auto parts = Split(file, ".");
        const auto number = parts.size() == 3 && parts.back() == "json" ? ParseInt(parts[1]) : std::nullopt;
        if (number && *number > latest) latest = *number, newest = file;
    }
    return newest;
}

std::map<std::string, CardComposite2::CardTextData::Entry> CardComposite2::CardTextData::Load() {
    std::map<std::string, Entry> entries;
    const auto array = nlohmann::json::parse(Files::ReadShipped(NewestFile()).value_or("[]"));
    for (const auto& card : array) {
        const auto text = [&card](const char* key) {
            return card.contains(key) && card[key].is_string() ? card[key].get<std::string>() : std::string();
        };
        if (const std::string id = text("id"); !id.empty())
            entries.try_emplace(id, Entry{text("name"), text("ability"), text("flavor"), text("artist")});
    }
    return entries;
}

CardComposite2::CardTextData::Entry CardComposite2::CardTextData::Get(const std::string& id) {
    static const std::map<std::string, Entry> entries = Load();
    const auto found = entries.find(id);
    return found == entries.end() ? Entry() : found->second;
}

std::string CardComposite2::CardId(Card card) {
    const std::string_view prefix =
        card->CardSet == CardSet::AltHeroes ? "ah" : cards::CardText::SetPrefix(card->CardSet);
    return fmt::format("{}{:03}", prefix, int(card->CardNumber));
}

std::string CardComposite2::TypeLine(Card card) {
    const std::string subtype = CardCatalogue::SubTypeName(card->CardSubType);
    if (card->IsWeapon() || card->IsArmor()) return "HERO ITEM - " + ToUpper(subtype);
    const std::string classes = fmt::format("{}", fmt::join(CardFace::CardClasses(card, {}), " / "));
    const UsableBy side = card->UsableBy & UsableBy::Neutral;
    const std::string faction = side == UsableBy::Human ? "Human" : side == UsableBy::Shadow ? "Shadow" : "";
    if (card->IsHero())
        return ToUpper((faction.empty() ? "" : faction + " ") + "Hero" + (classes.empty() ? "" : " - " + classes));

    std::string line = classes.empty() ? faction : classes;
    const auto add = [&line](const std::string& word) { line += (line.empty() ? "" : " ") + word; };
    const bool hasSubtype = card->CardSubType != CardSubTypeEnum::None;
    if (card->IsItem() && hasSubtype) {
        add(subtype);
    } else {
        add(card->IsAlly() ? "Ally" : card->IsAbility() ? "Ability" : card->IsItem() ? "Item" : "Location");
        if (hasSubtype && (card->IsAbility() || (card->IsAlly() && classes.find(subtype) == classes.npos)))
            add("- " + subtype);
    }
    return ToUpper(line) + (card->Unique ? "  ·  UNIQUE" : "");
}

std::string CardComposite2::FormatRules(const std::string& ability, const std::string& cardName) {
    static const Regex reminder(R"(\([^()]*\))"), placeholder("\x02([0-9]+)\x03"),
        keyword(
            R"(\b(Ablaze|Ambush|Defender|Disabled|Duration \d|Exiled|Exile|Frozen|Haste|Hidden|Meek|Poisoned|Protector|)"
            R"(Steadfast|Stealth|Sustain|Seeks?|Shroud|Predator|Channel|Kindle|Altitude)\b)",
            Regex::IgnoreCase),
        cost(R"((?:^|(?:[.!)]|</i>)\s+)\K(\d+(?:VA|D)?):)"), laterCost(R"(((?:[.!)]|</i>))\s+(<b>\d+(?:VA|D)?:</b>))");
    // The card's own name and the reminders stay as they are written.
    std::string text = cardName.empty() ? ability : Replace(ability, cardName, "\x01");
    std::vector<std::string> reminders;
    text = reminder.Replace(text, [&](const Regex::Match& match) {
        reminders.push_back(match[0]);
        return fmt::format("\x02{}\x03", reminders.size() - 1);
    });
    text = keyword.Replace(text, "<b>$1</b>");
    text = placeholder.Replace(
        text, [&](const Regex::Match& match) { return "<i>" + reminders.at(size_t(*ParseInt(match[1]))) + "</i>"; });
    text = laterCost.Replace(cost.Replace(text, "<b>$1:</b>"), "$1\n$2");
    return Replace(text, "\x01", cardName);
}

CardFace CardComposite2::SetCard(Card card) {
    const CardTextData::Entry entry = CardTextData::Get(CardId(card));
    cards::CardText::Entry shared;
    shared.name = std::string(card->CardName);
    shared.flavor = entry.flavor;
    CardFace face = CardFace::From(card, shared, "en", false);
    face.typeLine = TypeLine(card);
    face.mark.clear();
    face.rules = {{FormatRules(entry.ability, face.name), {}}};
    face.art = {CardId(card)};

    face.attack.reset();
    face.health.reset();
    if (card->IsHero() || card->IsAlly())
        face.health = FigureOf("Health", card->MaxHealth);
    else if (card->IsArmor())
        face.health = FigureOf("Defense", card->Defense);
    else if (card->IsItem() && WearsOut(card))
        face.health = FigureOf("Durability", card->Durability);
    if (card->IsAlly() || card->IsWeapon())
        face.attack = FigureOf(CardFace::AttackIcon(card->AttackType), card->Attack);
    else if (card->IsArmor() && WearsOut(card))
        face.attack = FigureOf("Durability Armor", card->Durability);
    return face;
}

#include <fmt/format.h>

#include <algorithm>
#include <vector>

#include "Commands.h"
#include "Decks.h"
#include "cardmodel/ScriptClass.h"
#include "match/DeckText.h"

namespace {

constexpr int UNSET_COST = 100;
constexpr int NEVER = 999;

constexpr const char* TYPES[] = {"Hero", "Ally", "Ability", "Item", "Resource", "Location"};
constexpr const char* SUBTYPES[] = {"None",       "Attachment", "Support",       "Artifact", "Weapon",   "Armor",
                                    "Trap",       "Homunculus", "Vorrak",        "Undead",   "Templar",  "Ravager",
                                    "Aldmor",     "Yari",       "TwilightTribe", "Ship",     "Pirate",   "AlignedAlly",
                                    "Wild",       "Outlaw",     "Felinian",      "Dragon",   "Kyberian", "Krugal",
                                    "Scaleforge", "Musketeer",  "WyvernRider"};
constexpr const char* RARITIES[] = {"Common", "Hero", "Uncommon", "Rare", "Epic", "Legendary"};
constexpr const char* ATTACK_TYPES[] = {"Sword",           "Claw",      "Bow",  "Fangs",  "Arcane",
                                        "Electric",        "Ice",       "Fire", "Poison", "EmptyDeck",
                                        "HealthReduction", "EndOfTurn", "None"};
constexpr const char* USERS[] = {"Human",  "Shadow", "",      "Warrior", "Mage",
                                 "Hunter", "Priest", "Rogue", "Vorrak",  "Elemental"};
constexpr const char* KEYWORDS[] = {"Protector", "Haste", "Defender", "Stealth", "Ambush",  "WasKilledAtEndOfTurn",
                                    "Sustain",   "Meek",  "Seek",     "Shroud",  "Awakens", "Predator",
                                    "Altitude"};

template <std::size_t Count>
std::string Bits(int bits, const char* const (&names)[Count]) {
    std::vector<std::string> set;
    for (std::size_t bit = 0; bit < Count; ++bit)
        if (bits >> bit & 1) set.push_back(names[bit]);
    return fmt::format("{}", fmt::join(set, "+"));
}

std::string Cell(bool isPrinted, auto value) { return isPrinted ? fmt::format("{}", value) : "-"; }

std::string Usable(UsableBy use) {
    if (use == UsableBy::Nobody) return "-";
    return use == UsableBy::Neutral ? "Neutral" : Bits(::Bits(use), USERS);
}

}  // namespace

int CardsCommand(const Options& options) {
    std::string sets = options.Get("cards");
    fmt::print(
        "class\tname\ttype\tsubtype\trarity\tusable\tcost\tattack\thealth\tdurability\tdefense\tattackType\tkeywords\t"
        "shadowEnergy\tabilityCost\ttargets\tabilityTargets\n");
    std::vector<std::string_view> names;
    for (const ScriptClass* known : ScriptClass::All())
        if (sets.empty() || sets.find(known->name.substr(0, 2)) != sets.npos) names.push_back(known->name);
    std::ranges::sort(names);
    for (std::string_view name : names) {
        TemporaryCard card(DeckText::IdOfClass(name));
        int cost = card->CastCost, abilityCost = card->Script().AbilityCost();
        bool isUsable = card->UsableBy != UsableBy::Nobody;
        std::string cells[] = {
            std::string(name),
            std::string(card->CardName),
            TYPES[static_cast<int>(card->CardType)],
            SUBTYPES[static_cast<int>(card->CardSubType)],
            Cell(isUsable, RARITIES[static_cast<int>(card->Rarity)]),
            Usable(card->UsableBy),
            Cell(cost != UNSET_COST && cost != NEVER, cost),
            Cell(card->IsAlly() || card->IsWeapon(), int(card->Attack)),
            Cell(card->IsAlly() || card->IsHero(), int(card->MaxHealth)),
            Cell(card->Durability != 0, int(card->Durability)),
            Cell(card->IsArmor(), int(card->Defense)),
            Cell(card->AttackType != AttackTypeEnum::Sword, ATTACK_TYPES[static_cast<int>(card->AttackType)]),
            Cell(card->Keywords != KeywordAbilities::None, Bits(::Bits(card->Keywords), KEYWORDS)),
            card->UsesShadowEnergy ? "1" : "0",
            Cell(abilityCost != NEVER, abilityCost),
            std::to_string(card->NumberOfTargets()),
            std::to_string(card->NumberOfAbilityTargets()),
        };
        fmt::print("{}\n", fmt::join(cells, "\t"));
    }
    return 0;
}

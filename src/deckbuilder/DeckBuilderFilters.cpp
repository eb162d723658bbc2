/*
 * Holds the choices that narrow the collection and tests cards against them. Matches checks cost
 * and attack here and leaves the rest to OrvantaCard::FilterCards; it doesn't look at foilsOnly or
 * group.
 */
#include "deckbuilder/DeckBuilderFilters.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"

std::vector<CardSubTypeEnum> DeckBuilderFilters::SubTypesFor(CardTypeEnum type) {
    using enum CardSubTypeEnum;
    switch (type) {
        case CardTypeEnum::Item:
            return {Armor, Artifact, Ship, Trap, Weapon};
        case CardTypeEnum::Ability:
            return {None, Attachment, Support};
        case CardTypeEnum::Ally:
            return {None,    Aldmor,     Dragon,  Felinian,      Homunculus, Krugal, Kyberian, Outlaw,      Pirate,
                    Ravager, Scaleforge, Templar, TwilightTribe, Undead,     Wild,   Vorrak,   WyvernRider, Yari};
        default:
            return {};
    }
}

void DeckBuilderFilters::SetType(CardTypeEnum newType) {
    // Compared before the type is stored, since a subtype chosen for the old type may not exist
    // for the new one.
    if (newType != type) subType = CardSubTypeEnum::Any;
    if (newType != CardTypeEnum::Ally) attackType.reset();
    type = newType;
}

void DeckBuilderFilters::ToggleCost(int cost) {
    // Costs from CostPlus upward share one entry, here and in MatchesCost.
    cost = std::min(cost, CostPlus);
    // erase returns 0 when the cost wasn't chosen, and only then is it inserted.
    if (!costs.erase(cost)) costs.insert(cost);
}

bool DeckBuilderFilters::MatchesCost(int cost) const {
    return costs.empty() || costs.contains(std::min(cost, CostPlus));
}

// Costs, search and group aren't counted.
int DeckBuilderFilters::ActiveSheetFilterCount() const {
    return (type != CardTypeEnum::Any) + (subType != CardSubTypeEnum::Any) + attackType.has_value() +
           (rarity != RarityEnum::Any) + (set != CardSet::Any) + foilsOnly;
}

// The group survives; other fields return to their defaults.
void DeckBuilderFilters::Reset() { *this = {.group = group}; }

bool DeckBuilderFilters::Matches(const DeckCardInfo& card) const {
    return MatchesCost(card.cost) && (!attackType || card.attackType == attackType) &&
           OrvantaCard::FilterCards(card.number, card.set, type, subType, -1, rarity, search, set, false);
}

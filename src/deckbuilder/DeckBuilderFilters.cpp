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

void DeckBuilderFilters::SetType(CardTypeEnum type) {
    if (type != Type) SubType = CardSubTypeEnum::Any;
    if (type != CardTypeEnum::Ally) AttackType.reset();
    Type = type;
}

void DeckBuilderFilters::ToggleCost(int cost) {
    cost = std::min(cost, CostPlus);
    if (!Costs.erase(cost)) Costs.insert(cost);
}

bool DeckBuilderFilters::MatchesCost(int cost) const {
    return Costs.empty() || Costs.contains(std::min(cost, CostPlus));
}

int DeckBuilderFilters::ActiveSheetFilterCount() const {
    return (Type != CardTypeEnum::Any) + (SubType != CardSubTypeEnum::Any) + AttackType.has_value() +
           (Rarity != RarityEnum::Any) + (Set != CardSet::Any) + FoilsOnly;
}

void DeckBuilderFilters::Reset() {
    const CardGroup group = Group;
    *this = {};
    Group = group;
}

bool DeckBuilderFilters::Matches(const DeckCardInfo& card) const {
    return MatchesCost(card.Cost) && (!AttackType || card.AttackType == AttackType) &&
           OrvantaCard::FilterCards(card.Number, card.Set, Type, SubType, -1, Rarity, Search, Set, false);
}

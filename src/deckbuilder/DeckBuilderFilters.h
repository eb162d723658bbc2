#pragma once
#include <array>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "deckbuilder/DeckCardInfo.h"

enum class DeckBuilderSort { SetOrder, Cost, Name };

// What the player wants to see of his collection. The filter bar and the filter sheet edit the same one.
struct DeckBuilderFilters {
    enum CardGroup { All, Class, Faction, Neutral, GroupCount };  // tabs, by who may use a card

    CardTypeEnum Type = CardTypeEnum::Any;
    CardSubTypeEnum SubType = CardSubTypeEnum::Any;
    std::optional<AttackTypeEnum> AttackType;
    std::set<int> Costs;  // none: all
    RarityEnum Rarity = RarityEnum::Any;
    CardSet Set = CardSet::Any;
    std::string Search;  // without space around it
    bool FoilsOnly = false;
    DeckBuilderSort Sort = DeckBuilderSort::SetOrder;
    CardGroup Group = Class;

    static constexpr int CostPlus = 6;  // stands for all higher costs, too
    static constexpr std::array AttackTypes{AttackTypeEnum::Sword,  AttackTypeEnum::Claw,     AttackTypeEnum::Bow,
                                            AttackTypeEnum::Arcane, AttackTypeEnum::Electric, AttackTypeEnum::Fire,
                                            AttackTypeEnum::Ice};
    static constexpr std::array SetsInOrder{CardSet::Vessarite, CardSet::Omenreach, CardSet::Skeinfall,
                                            CardSet::Tarnholds, CardSet::Campaign,  CardSet::Kindlerise};
    static std::vector<CardSubTypeEnum> SubTypesFor(CardTypeEnum type);  // none: there is nothing to choose

    void SetType(CardTypeEnum type);  // drops the choices that fit the old type only
    void ToggleCost(int cost);
    bool MatchesCost(int cost) const;
    int ActiveSheetFilterCount() const;  // those that only the sheet shows
    void Reset();                        // all but the group
    // Foils, group and order are the library's business.
    bool Matches(const DeckCardInfo& card) const;
};

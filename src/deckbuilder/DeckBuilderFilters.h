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

    CardTypeEnum type = CardTypeEnum::Any;
    CardSubTypeEnum subType = CardSubTypeEnum::Any;
    std::optional<AttackTypeEnum> attackType;
    std::set<int> costs;  // none: all
    RarityEnum rarity = RarityEnum::Any;
    CardSet set = CardSet::Any;
    std::string search;  // without space around it
    bool foilsOnly = false;
    DeckBuilderSort sort = DeckBuilderSort::SetOrder;
    CardGroup group = Class;

    static constexpr int CostPlus = 6;  // stands for all higher costs, too
    static constexpr std::array AttackTypes{AttackTypeEnum::Sword,  AttackTypeEnum::Claw,     AttackTypeEnum::Bow,
                                            AttackTypeEnum::Arcane, AttackTypeEnum::Electric, AttackTypeEnum::Fire,
                                            AttackTypeEnum::Ice};
    static constexpr std::array SetsInOrder{CardSet::Vessarite, CardSet::Omenreach, CardSet::Skeinfall,
                                            CardSet::Tarnholds, CardSet::Campaign,  CardSet::Kindlerise};
    static std::vector<CardSubTypeEnum> SubTypesFor(CardTypeEnum type);  // none: there is nothing to choose

    void SetType(CardTypeEnum newType);  // drops the choices that fit the old type only
    void ToggleCost(int cost);
    bool MatchesCost(int cost) const;
    int ActiveSheetFilterCount() const;  // those that only the sheet shows
    void Reset();                        // all but the group
    // Foils, group and order are the library's business.
    bool Matches(const DeckCardInfo& card) const;
};

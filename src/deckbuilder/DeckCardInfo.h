#pragma once
#include <array>
#include <optional>
#include <string>

#include "cardmodel/CardEnums.h"

enum class CosmeticKind { None, Sleeve, Playmat, Pet, AltHeroArt };

// What lists and filters need to know about a card, whatever its print. Made once a card and kept for the whole run.
struct DeckCardInfo {
    int normalized = 0;  // the id of the plain print
    CardSet set = CardSet::Vessarite;
    int number = 0;
    std::string name;
    CardTypeEnum type = CardTypeEnum::Extras;  // of cosmetics
    CardSubTypeEnum subType = CardSubTypeEnum::None;
    int cost = 0;
    RarityEnum rarity = RarityEnum::Common;
    ::UsableBy usableBy = ::UsableBy::Neutral;
    std::optional<AttackTypeEnum> attackType;  // of allies

    // What is added to a plain id: blockchain, foil and alternative prints go into a deck first and leave it last.
    static constexpr std::array AddOrder{4000, 1000, 2000, 0}, RemoveOrder{0, 2000, 1000, 4000};
    static constexpr std::array Prints{0, 1000, 2000, 4000};

    static const DeckCardInfo& Get(int card);
    static int Normalize(int card);
    static CosmeticKind GetCosmeticKind(int card);
    static bool IsCosmetic(int card) { return GetCosmeticKind(card) != CosmeticKind::None; }
    static bool IsHero(int card);
    static bool Exists(int card);  // a card or cosmetic that can be owned
};

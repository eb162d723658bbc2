#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "cardmodel/CardEnums.h"
#include "core/base/Routine.h"

// The printed data of every collectible card by card id, without building a card each time; members of OrvantaCard.
// While it is empty or half filled, every question is still answered, from a card made for the moment.
struct CardCatalogue {
    struct Entry {
        ::UsableBy UsableBy;
        CardTypeEnum CardType;
        CardSubTypeEnum CardSubType;
        RarityEnum Rarity;
        int CastCost;
        std::string Name;
        std::string Ability;  // the English rules text
    };

    // Reads the card texts and fills the catalogue over some fifty frames.
    static Routine CacheUsableByData();
    static bool IsCollectible(int cardNumberAndSet);  // also while the catalogue is empty
    static bool IsCatalogueEmpty();
    static const Entry* CatalogueEntry(int cardNumberAndSet);

    static std::string GetCardName(int cardNumberAndSet);
    static std::string GetAbilityText(int cardNumberAndSet);
    static std::string GetFlavorText(std::string_view cardId);
    static int GetCardNumberByName(std::string_view name);
    static bool IsInCardList(int cardNumberAndSet);
    // Whether the card may stand in that hero's deck.
    static bool CheckCard(int heroCard, int cardNumberAndSet);
    static bool FilterCards(int cardNumber, CardSet cardSet, CardTypeEnum type, CardSubTypeEnum subType, int cost,
                            RarityEnum rarity, std::string_view search, CardSet set, bool classOnly);
    static std::string SubTypeName(CardSubTypeEnum subType);
    static bool SubTypeMatches(CardSubTypeEnum subType, std::string_view lowerSearch);
    // The subtype's name in the interface language; set by the filter panels.
    static inline std::function<std::string(CardSubTypeEnum)> TranslateSubType;
    static std::string TranslatedSearchText(int cardNumber, CardSet cardSet, int cardNumberAndSet);
};

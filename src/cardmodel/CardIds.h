#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "cardmodel/CardEnums.h"

struct OrvantaCard;

// A card id is the set's base, plus 1000 times the print, plus the card's number in its set.
struct CardNumberInfo {
    int CardNumber = 0;
    ::CardSet CardSet = ::CardSet::Vessarite;
    ::CardFlag CardFlag = ::CardFlag::Normal;
    CardTypeEnum CardType = CardTypeEnum::Ability;  // Hero, Location, or Ability for anything else
    CardSubTypeEnum CardSubType = CardSubTypeEnum::None;
    int CardNumberAndSet = 0;

    CardNumberInfo() = default;
    explicit CardNumberInfo(int aCardNumberAndSet);
    explicit CardNumberInfo(const OrvantaCard& card);
    CardNumberInfo(int aCardNumber, ::CardSet aCardSet);
    void Setup();
};

struct CardSetInfo {
    static std::string_view ShortName(CardSet set);
    static int DisplayCount(CardSet set);
    // "va" for the core set; empty for the cosmetics.
    static std::string_view Prefix(CardSet set);
};

// The arithmetic of card ids; members of OrvantaCard.
struct CardIds {
    // The match, the deck builder and the filters read ids so. CardNumberInfo(id), which the pack and sell screens use,
    // answers differently for mixed prints and for some heroes.
    static CardNumberInfo GetCardInfo(int cardNumberAndSet);
    static int GetCardNumberAndSet(int cardNumber, CardSet cardSet);
    static int GetNormalizedCardNumber(int cardNumberAndSet);
    static int GetNormalizedHero(const std::vector<int>& deck, bool wantAltHeroes);
    // Which hero a card is, in whatever print, form or art: 1 to 42. 0 when it is none.
    static int HeroNumber(int heroCard);
    // Of the picture GUI/heroN: heroes have one of their own in their forms of later sets, from 201 on.
    static int PortraitNumber(int heroCard);
    static int FoilCard(int cardNo);
    static int BlockchainCard(int cardNo);
};

/*
 * Translates between a card's single integer id and its set, print and number, and works out which
 * hero an id stands for. The SETS table carries the base of each set and feeds both directions,
 * while HERO_RANGES maps hero ids to portraits. An id can be read in two ways: the CardNumberInfo
 * constructor removes one print and lets Setup choose the type, while GetCardInfo peels off bases
 * and prints step by step. HeroNumber builds on PortraitNumber, and IsHeroId builds on HeroNumber.
 */
#include "cardmodel/CardIds.h"

#include <array>
#include <utility>

#include "cardmodel/OrvantaCard.h"

namespace {

constexpr int ALT_HEROES = 610000, ART_DISTANCE = 64;  // the arts of one hero lie that far apart

struct SetRow {
    CardSet set;
    int base;
    std::string_view prefix;
    std::string_view shortName;
    int displayCount;
};

// From the highest base down, as ids are decoded.
constexpr SetRow SETS[] = {
    {CardSet::AltHeroes, ALT_HEROES, "", "Heroes", 200},
    {CardSet::Pets, 550000, "", "", 0},
    {CardSet::Playmat, 540000, "", "", 0},
    {CardSet::Sleeves, 510000, "", "", 0},
    {CardSet::Campaign, 330000, "cp", "Campaign", 50},
    {CardSet::Kindlerise, 40000, "ki", "Kindlerise", 200},
    {CardSet::Tarnholds, 30000, "tz", "Tarnholds", 200},
    {CardSet::Skeinfall, 20000, "kn", "Skeinfall", 200},
    {CardSet::Omenreach, 10000, "om", "Omenreach", 150},
    {CardSet::Vessarite, 0, "va", "Vessarite", 200},
};

// Null for a set without a row; the callers turn that into an empty text, a count of 0 or a base
// of 0.
const SetRow* RowOf(CardSet set) {
    for (const SetRow& row : SETS)
        if (row.set == set) return &row;
    return nullptr;
}

// The hero prints and the number of the portrait that shows the first of them.
struct HeroRange {
    int first, last, portrait;
    int foilsUpTo;  // the highest print: 1000 foil, 4000 blockchain
};
// The first number of a range shows its portrait and the rest follow on: 20202 is one past 20201,
// so it shows 31 + 1 = 32.
constexpr HeroRange HERO_RANGES[] = {
    {1, 20, 1, 4000},         {10201, 10220, 201, 4000}, {20001, 20010, 21, 4000},
    {20201, 20202, 31, 4000}, {30301, 30310, 221, 4000}, {40201, 40202, 41, 1000},
};

// Ids of 610000 and up answer false here; Setup recognizes those by their set instead.
bool IsHeroId(int id) { return id <= 0 || id == 1000 || id == 4000 || (id < ALT_HEROES && CardIds::HeroNumber(id)); }

// Prints of a card that has none yet.
int AddPrint(int cardNo, int print) {
    // An id that already carries a print lies outside these spans and comes back unchanged: 10005
    // plus 1000 gives 11005, but 11005 stays 11005.
    if (cardNo <= 999) return cardNo + print;
    for (int base : {10000, 20000, 30000, 40000, 330000})
        if (cardNo >= base && cardNo <= base + 999) return cardNo + print;
    return cardNo;
}

}  // namespace

std::string_view CardSetInfo::ShortName(CardSet set) {
    const SetRow* row = RowOf(set);
    return row ? row->shortName : "";
}

int CardSetInfo::DisplayCount(CardSet set) {
    const SetRow* row = RowOf(set);
    return row ? row->displayCount : 0;
}

std::string_view CardSetInfo::Prefix(CardSet set) {
    const SetRow* row = RowOf(set);
    return row ? row->prefix : "";
}

CardNumberInfo::CardNumberInfo(int aCardNumberAndSet) : CardNumberAndSet(aCardNumberAndSet) {
    // The walk stops at base 0 at the latest, so a negative id ends in the last row instead of
    // running off the table.
    const SetRow* row = SETS;
    while (row->base > aCardNumberAndSet && row->base > 0) ++row;
    CardSet = row->set;
    CardNumber = aCardNumberAndSet - row->base;
    if (CardSet != ::CardSet::AltHeroes) {
        // One print at most is taken off, the highest first: 6005 becomes Blockchain with number
        // 2005.
        for (auto [print, flag] :
             {std::pair{4000, ::CardFlag::Blockchain}, {2000, ::CardFlag::Alt}, {1000, ::CardFlag::Foil}})
            if (CardNumber >= print) {
                CardNumber -= print;
                CardFlag = flag;
                break;
            }
    }
    Setup();
}

CardNumberInfo::CardNumberInfo(const OrvantaCard& card)
    : CardNumber(card.CardNumber),
      CardSet(card.CardSet),
      CardFlag(card.CardFlag),
      CardType(card.CardType),
      CardSubType(card.CardSubType) {
    // Setup replaces the type just copied from the card, and the id it builds has no print in it,
    // as only number and set go in.
    Setup();
}

CardNumberInfo::CardNumberInfo(int aCardNumber, ::CardSet aCardSet) : CardNumber(aCardNumber), CardSet(aCardSet) {
    Setup();
}

void CardNumberInfo::Setup() {
    if (CardNumberAndSet == 0) CardNumberAndSet = CardIds::GetCardNumberAndSet(CardNumber, CardSet);
    // 24202 is the blockchain print of hero 20202. Heroes with higher ids are told by set and
    // number, after the constructor has taken the print off.
    bool isHero = (CardNumberAndSet <= 24202 && IsHeroId(CardNumberAndSet)) ||
                  (CardSet == ::CardSet::Tarnholds && CardNumber >= 301) ||
                  (CardSet == ::CardSet::Kindlerise && (CardNumber == 201 || CardNumber == 202)) ||
                  CardSet == ::CardSet::AltHeroes;
    bool isLocation = (CardSet == ::CardSet::Tarnholds && CardNumber >= 181 && CardNumber <= 200) ||
                      (CardSet == ::CardSet::Campaign && CardNumber == 50);
    CardType = isHero ? CardTypeEnum::Hero : isLocation ? CardTypeEnum::Location : CardTypeEnum::Ability;
}

CardNumberInfo CardIds::GetCardInfo(int cardNumberAndSet) {
    CardNumberInfo info;
    info.CardNumberAndSet = cardNumberAndSet;
    // Ids of 0 and below also end here, as heroes.
    if (cardNumberAndSet < 1000) {  // the plain core set, and resources, which turn over all the time
        info.CardNumber = cardNumberAndSet;
        info.CardType = cardNumberAndSet <= 20 ? CardTypeEnum::Hero : CardTypeEnum::Ability;
        return info;
    }
    // Asked of the whole id, because the hero ranges need the base and try the prints themselves.
    info.CardType = IsHeroId(cardNumberAndSet) ? CardTypeEnum::Hero : CardTypeEnum::Ability;
    int rest = cardNumberAndSet;
    for (const SetRow& row : SETS)
        if (row.base > 10000 && rest >= row.base) {
            rest -= row.base;
            info.CardSet = row.set;
        }
    // Omenreach's base of 10000 was left out of the loop above, so it is taken off here: 11005
    // leaves 1005, then Foil and number 5.
    if (rest >= 10000) {
        rest -= 10000;
        info.CardSet = CardSet::Omenreach;
    } else if (info.CardSet == CardSet::AltHeroes) {
        // The number keeps its art and must not lose a print: 611025 leaves 1025, which is art 16
        // of portrait 1 (16 * 64 + 1), not a foil 25.
        info.CardNumber = rest;
        return info;
    }
    if (rest >= 4000) info.CardFlag = CardFlag::Blockchain, rest -= 4000;
    // Alt replaces Blockchain while Foil is added to what is there: 6005 gives Alt and number 5,
    // 5005 gives Blockchain with Foil and number 5.
    if (rest >= 2000) info.CardFlag = CardFlag::Alt, rest -= 2000;
    if (rest >= 1000) info.CardFlag |= CardFlag::Foil, rest -= 1000;
    info.CardNumber = rest;
    return info;
}

int CardIds::GetCardNumberAndSet(int cardNumber, CardSet cardSet) {
    const SetRow* row = RowOf(cardSet);
    return cardNumber + (row ? row->base : 0);
}

// Drops the print and keeps the set: 21005 becomes 20005.
int CardIds::GetNormalizedCardNumber(int cardNumberAndSet) {
    CardNumberInfo info = GetCardInfo(cardNumberAndSet);
    return GetCardNumberAndSet(info.CardNumber, info.CardSet);
}

// The first hero below 610000 in the deck decides. With wantAltHeroes, 10201 gives its own
// portrait 201, otherwise hero 1; portraits above 220 are reduced in both cases, so 30301 gives
// 21.
int CardIds::GetNormalizedHero(const std::vector<int>& deck, bool wantAltHeroes) {
    for (int id : deck) {
        const int portrait = id < ALT_HEROES ? PortraitNumber(id) : 0;
        if (portrait) return wantAltHeroes && portrait <= 220 ? portrait : HeroNumber(id);
    }
    return 0;
}

int CardIds::PortraitNumber(int heroCard) {
    // The remainder removes the art, so the arts of one hero share a portrait: 610065 and 610001
    // both give 1.
    if (heroCard >= ALT_HEROES) return (heroCard - ALT_HEROES) % ART_DISTANCE;
    for (const HeroRange& heroes : HERO_RANGES)
        for (int print : {0, 1000, 4000})
            if (const int card = heroCard - print;
                print <= heroes.foilsUpTo && card >= heroes.first && card <= heroes.last)
                return card - heroes.first + heroes.portrait;
    return 0;
}

int CardIds::HeroNumber(int heroCard) {
    const int portrait = PortraitNumber(heroCard);
    return portrait > 200 ? portrait - 200 : portrait;
}

int CardIds::FoilCard(int cardNo) { return AddPrint(cardNo, 1000); }
int CardIds::BlockchainCard(int cardNo) { return AddPrint(cardNo, 4000); }

/*
 * Checks the arithmetic that splits card ids into set, print and number, and that maps hero cards
 * to hero and portrait numbers; no match is needed. GetCardInfo and the CardNumberInfo constructor
 * read some ids differently, so each has its own table.
 */
#include <doctest/doctest.h>

#include "cardmodel/OrvantaCard.h"

TEST_CASE("Card ids decode as each of the two readers of ids expects") {
    struct Row {
        int id;
        CardSet set;
        int number;
        int flag;
        CardTypeEnum type;
    };
    using enum CardTypeEnum;
    // Ten-thousands give the set, thousands the flag and the rest the number: 44201 is set 4, flag
    // 4, number 201. An exception is 6007, which reports flag 2.
    for (Row row : {
             Row{7, CardSet::Vessarite, 7, 0, Hero},
             {1007, CardSet::Vessarite, 7, 1, Hero},
             {2007, CardSet::Vessarite, 7, 2, Ability},
             {6007, CardSet::Vessarite, 7, 2, Ability},
             {3007, CardSet::Vessarite, 7, 3, Ability},
             {5007, CardSet::Vessarite, 7, 5, Ability},
             {0, CardSet::Vessarite, 0, 0, Hero},
             {-1, CardSet::Vessarite, -1, 0, Hero},
             {10207, CardSet::Omenreach, 207, 0, Hero},
             {31305, CardSet::Tarnholds, 305, 1, Hero},
             {44201, CardSet::Kindlerise, 201, 4, Ability},
             {610007, CardSet::AltHeroes, 7, 0, Ability},
             {511005, CardSet::Sleeves, 5, 1, Ability},
             {300, CardSet::Vessarite, 300, 0, Ability},
         }) {
        CAPTURE(row.id);
        CardNumberInfo info = OrvantaCard::GetCardInfo(row.id);
        CHECK(info.CardSet == row.set);
        CHECK(info.CardNumber == row.number);
        CHECK(Bits(info.CardFlag) == row.flag);
        CHECK(info.CardType == row.type);
    }
    // The constructor splits 3007 into flag 2 and number 1007, where GetCardInfo gives flag 3 and
    // number 7. It also calls 610007 and 44201 heroes, not abilities, so the two readers cannot be
    // swapped.
    for (Row row : {
             Row{3007, CardSet::Vessarite, 1007, 2, Ability},
             {610007, CardSet::AltHeroes, 7, 0, Hero},
             {30185, CardSet::Tarnholds, 185, 0, Location},
             {330050, CardSet::Campaign, 50, 0, Location},
             {44201, CardSet::Kindlerise, 201, 4, Hero},
             {10207, CardSet::Omenreach, 207, 0, Hero},
         }) {
        CAPTURE(row.id);
        CardNumberInfo info(row.id);
        CHECK(info.CardSet == row.set);
        CHECK(info.CardNumber == row.number);
        CHECK(Bits(info.CardFlag) == row.flag);
        CHECK(info.CardType == row.type);
    }
}

TEST_CASE("Prints and reprints of a card are recognised") {
    for (auto [id, normal] : {std::pair{21005, 20005}, {7, 7}, {610003, 610003}})
        CHECK(OrvantaCard::GetNormalizedCardNumber(id) == normal);
    // Adds 1000 unless the card is foil already or, like 510001, has no foil print. -1 gets no
    // special treatment and becomes 999.
    for (auto [id, foil] : {std::pair{500, 1500}, {1500, 1500}, {330010, 331010}, {510001, 510001}, {-1, 999}})
        CHECK(OrvantaCard::FoilCard(id) == foil);
    CHECK(OrvantaCard::BlockchainCard(20005) == 24005);
}

TEST_CASE("A hero is the same in every print, form and art, and each form has its picture") {
    struct Row {
        // Number and portrait belong to the first id of the range and count up with it.
        int first, last, number, portrait;
    };
    for (const Row& row : {Row{1, 20, 1, 1},
                           {10201, 10220, 1, 201},
                           {20001, 20010, 21, 21},
                           {20201, 20202, 31, 31},
                           {30301, 30310, 21, 221},
                           {40201, 40202, 41, 41}})
        for (int card = row.first; card <= row.last; ++card)
            for (const int print : {0, 1000, 4000}) {
                // For card 30303 in print 1000 the id is 31303, the hero is 30303 - 30301 + 21 =
                // 23 and the portrait 223.
                const int id = card + print, number = card - row.first + row.number;
                if (id == 44201 || id == 44202) continue;  // never printed
                CAPTURE(id);
                CHECK(CardIds::HeroNumber(id) == number);
                CHECK(CardIds::PortraitNumber(id) == card - row.first + row.portrait);
                // The first hero in the list wins: 40 is none and is skipped, while 3 is one but
                // comes too late.
                CHECK(CardIds::GetNormalizedHero({40, id, 3}, false) == number);
                // Other art lies in blocks of 64 ids, so hero 1 in this block is 610000 + 128 + 1
                // = 610129.
                CHECK(CardIds::HeroNumber(610000 + 64 * 2 + number) == number);
            }
    // With true the result is the card's number within its set, 207, and not hero number 7.
    CHECK(CardIds::GetNormalizedHero({14207}, true) == 207);
    // Mostly ids just outside the hero ranges: 21 follows 20, 20011 follows 20010 and 30311
    // follows 30310.
    for (const int id : {0, 21, 1000, 2005, 10001, 20011, 30311, 44201})
        CHECK_MESSAGE(CardIds::HeroNumber(id) == 0, id);
    // 610007 lies in the lowest block of 64, which does not count as a hero here, so the list
    // holds none and the answer is 0.
    CHECK(CardIds::GetNormalizedHero({2005, 44201, 610007}, false) == 0);
}

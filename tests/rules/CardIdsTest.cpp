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
    for (auto [id, foil] : {std::pair{500, 1500}, {1500, 1500}, {330010, 331010}, {510001, 510001}, {-1, 999}})
        CHECK(OrvantaCard::FoilCard(id) == foil);
    CHECK(OrvantaCard::BlockchainCard(20005) == 24005);

    CHECK(OrvantaCard::GetNormalizedHero({40, 20005, 3}, false) == 25);
    CHECK(OrvantaCard::GetNormalizedHero({14207}, false) == 7);
    CHECK(OrvantaCard::GetNormalizedHero({14207}, true) == 207);
    CHECK(OrvantaCard::GetNormalizedHero({31302}, false) == 22);
    CHECK(OrvantaCard::GetNormalizedHero({41202}, false) == 42);
    CHECK(OrvantaCard::GetNormalizedHero({2005, 44201}, false) == 0);
}

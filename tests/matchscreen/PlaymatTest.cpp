#include <doctest/doctest.h>

#include "Table.h"
#include "matchscreen/Playmat.h"

using Side = OwnerSideEnum;

TEST_CASE("Rows shrink when they are full, and protectors stand before the others") {
    Table table;
    const auto summon = [](int id) { GameModel::AddAlly(OrvantaCard::Create(id, Side::Player), false); };
    constexpr int PLAIN = 25, PROTECTOR = 27;
    for (int i = 0; i < 5; ++i) summon(PLAIN);
    const auto step = [] {
        return Playmat::AlliesLocation(Side::Player, 1).x - Playmat::AlliesLocation(Side::Player, 0).x;
    };
    CHECK(step() == doctest::Approx(-3.4));
    const float line = Playmat::AlliesLocation(Side::Player, 0).z;
    summon(PROTECTOR);
    CHECK(step() == doctest::Approx(-16.7 / 6));
    CHECK(Playmat::AlliesLocation(Side::Player, 5).z < line);
    CHECK(Playmat::AlliesLocation(Side::Player, 0).z > line);
}

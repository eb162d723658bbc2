#pragma once
#include <array>
#include <string_view>

#include "cardmodel/CardEnums.h"
#include "cardmodel/Effects.h"
#include "engine/base/Types.h"

// One ingredient of an effect: pictures of vfx/sprites that move by a formula.
struct EffectLayer {
    enum class Motion {
        Bloom,      // grows where it is and fades
        Burst,      // flies apart
        Rise,       // drifts up over the card
        Fall,       // comes down from the sky
        Orbit,      // circles
        Beam,       // a straight beam from the sky
        Lightning,  // a jagged one
        Film,       // a moment after the other, from vfx/films
    };
    std::string_view picture;
    Motion motion = Motion::Bloom;
    engine::Color color;
    int count = 1;
    float size = 1;            // in units of the board, on which a card is 3.4 wide
    float start = 0, end = 1;  // its part of the effect's time
};

struct EffectLook {
    enum class Place { Board, PlayerRow, EnemyRow };  // where it plays when it has no target
    float seconds = 3;
    Place place = Place::Board;
    std::array<EffectLayer, 4> layers;

    // Null for a number that is no effect.
    static const EffectLook* Of(Effects::EffectTypeEnum effect);
    static const EffectLook& OfHit(AttackTypeEnum weapon);
};

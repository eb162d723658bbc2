#pragma once

#include "Scenery.h"
#include "Solids.h"

// How a thing is where it is.
struct Rest {
    std::string how;    // lies, stands, stuck, hangs (on a wall), floats (above the ground), drifts (in the air)
    std::string where;  // on or in what: a ground of Grounds.cpp
    float turn = 0;     // degrees around the axis that points up
};
// Paints the thing where it is, in the scene's light and with its own shadow. `size` is that of its longest side.
void settle(Scene& scene, const Solid& thing, const Rest& rest, Point centre, float size, Dice& dice);

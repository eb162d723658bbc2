#pragma once

#include "Grounds.h"

// What befalls a thing or a person in the picture, and of what it is made: burns, freezes, strikes (lightning),
// blasts, rains, grabs, slashes, blesses, curses.
struct Deed {
    std::string how;
    std::string power;  // a material
};
// The part of it that is a body: ice that grows, tendrils, what falls from the sky. The subject is measured.
void addMatter(Solid& subject, const Deed& deed, Dice& dice);
// Its light, behind and then before the subject, which fills the picture around `centre`.
void addLightBehind(Scene& scene, const Deed& deed, Point centre, Dice& dice);
void addLightBefore(Scene& scene, const Deed& deed, Point centre, Dice& dice);

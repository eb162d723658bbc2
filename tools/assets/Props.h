#pragma once

#include "Solids.h"

// A thing as a solid body: the silhouette of that name cut from thick material, or, for the kinds of things that
// are seen most (weapons, armour, vessels, books), a body modelled for it.
struct PropStyle {
    std::vector<std::string> materials;  // for its parts, the largest first
    bool filled = false;                 // the silhouette's holes are shade, not gaps
};
Solid prop(const IconBook& icons, const std::string& icon, const PropStyle& style, Dice& dice);

// Small figures to whom things happen, one for each pose (see Figurines.cpp); the first has the weapon.
Solid figurines(const IconBook& icons, const std::string& poses, const std::string& weapon, Dice& dice);

// The thing alone, a little from above, with a transparent background: for screens. The same name gives the same thing.
Sprite still(const IconBook& icons, const std::string& icon, const std::vector<std::string>& materials,
             const std::string& name, int size);

#pragma once

#include "Props.h"

// The tools with which things are modelled: `base` fits into a box of one unit around the origin.
struct Kit {
    const IconBook& icons;
    const std::string& icon;  // the silhouette that names the thing, for kinds within a kind
    const PropStyle& style;
    Dice& dice;

    // The style's material for a part; the last one serves all further parts.
    const Material& of(size_t part) const {
        return material(style.materials[std::min(part, style.materials.size() - 1)]);
    }
    bool named(std::initializer_list<const char*> words) const {
        for (const char* word : words)
            if (icon.find(word) != std::string::npos) return true;
        return false;
    }
};
using Maker = Solid (*)(const Kit& kit);

// The makers by the silhouettes' names; a name may be a part of them.
using Catalogue = std::vector<std::pair<const char*, Maker>>;
const Catalogue& weapons();    // Weapons.cpp
const Catalogue& armour();     // Armour.cpp
const Catalogue& goods();      // Goods.cpp
const Catalogue& buildings();  // Buildings.cpp

Solid wolf(const Kit& kit);  // Figurines.cpp

// A profile to be turned on a lathe, from top to bottom: the radius at each height.
Body turnedProfile(std::vector<Point> radiusAndHeight, bool sharp = false);
// A flat outline; `mirrored` when the points give its right half.
Outline outlined(std::vector<Point> points, bool mirrored = true, bool sharp = false);

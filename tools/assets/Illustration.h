#pragma once

#include "Scenery.h"

#include <nlohmann/json.hpp>

// What a card's picture shows.
struct ArtPlan {
    std::string seed;
    std::string icon;                    // the silhouette in the middle of it all
    std::vector<std::string> materials;  // for its parts, the largest first
    std::string mood, place;
    std::vector<std::string> with;       // lesser silhouettes around it
    float size = 0.8f, turn = 0;
    Point shift{0, 0};
    bool mirrored = false, floating = false, solid = false;
    std::string sparks;                  // the material whose colour drifts through the air
};

// Reads the card's own "art" entry and fills in what it leaves open from the card's name, class and type.
ArtPlan planFor(const nlohmann::json& card, const IconBook& icons);
Painting illustration(const ArtPlan& plan, const IconBook& icons, int size);

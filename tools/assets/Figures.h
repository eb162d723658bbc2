#pragma once

#include "Relief.h"
#include "Shapes.h"

#include <nlohmann/json.hpp>

// A person, drawn from head to chest. Every field is a word of the cards' "person" entry.
struct Person {
    bool woman = false;
    std::string skin = "skin", hair = "short", hairColour = "brown";
    std::string beard;              // full, short, moustache
    std::string wears = "leather";  // plate, leather, robe, fur
    std::string cloth = "brown", metal = "steel";
    std::string head;  // hood, helm, horns (a helm with horns), horned (no helm), crown, circlet, band, hat, mask
    std::string headMaterial;     // of the hood or the hat; the cloth's when empty
    std::string face;             // instead of a human face: wolf, bull, or a silhouette such as a skull
    std::string eyes = "5a7ca0";  // colour; eyes that glow begin with "glow "
    std::string weapon;           // a silhouette behind the shoulder
    std::string weaponMaterial = "steel";
    std::string paint;  // war paint or scar: stripes, scar
    bool ears = false;  // pointed
    bool tusks = false;
    std::string wings;  // a material; leather wings when it is no feather
    float turn = 0;     // -1 to 1: looks to the left or to the right
    float age = 0;      // 0 to 1

    // An entry is one of the kinds (warrior, mage, hunter, priest, rogue, vorrak, undead, orc, demon, elemental),
    // or an object that says more; its "like" names the kind that fills in the rest.
    static Person read(const nlohmann::json& entry, Dice& dice);
};

// Adds the person to the relief; `size` is the height of the head as a part of the canvas' height.
void addPerson(Relief& relief, const Person& person, const IconBook& icons, Point head, float size, int width,
               int height, Dice& dice);

// A great worm that rears out of the ground, its mouth towards the viewer.
void addWorm(Relief& relief, const std::string& skin, const std::string& belly, int width, int height);

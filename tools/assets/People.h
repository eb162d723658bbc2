#pragma once

#include "Heads.h"

#include <nlohmann/json.hpp>
#include <optional>

// A person. Every field but name and features is a word of the cards' "person" entry; README.md lists them all.
struct Person {
    std::string name;  // decides all that is left to chance
    bool woman = false;
    float age = 0.3f;   // 0 to 1: youth to great age
    std::string build;  // slim, strong, stout, gaunt, huge
    std::string skin = "skin", hair = "short", hairColour = "brown", beard;
    std::string eyes = "5a7ca0";  // colour; eyes that glow begin with "glow "
    std::string paint;            // scar, stripes, band, tattoo
    bool ears = false, tusks = false;
    std::string face;   // instead of a human one: wolf, bull, cat, skull, golem, visor
    std::string wings;  // a material

    std::string wears = "leather", cloth = "brown", metal = "steel";
    std::string cape;                    // a material
    std::string head, headMaterial;      // what covers it, made of the cloth's material when there is no other
    std::string weapon, weaponMaterial;  // what the better hand holds, or both
    std::string other, otherMaterial;    // what the other hand holds

    std::string mien, pose, view, gaze;
    float turn = 0;  // -1 to 1: the head turns to the left or to the right
    Features features;

    // An entry is one of the kinds (warrior, mage, hunter, priest, rogue, vorrak, undead, orc, demon, elemental),
    // or an object that says more; its "like" names the kind that fills in the rest. What nothing says is left to
    // chance: the same name always gives the same person.
    static Person read(const nlohmann::json& entry, const std::string& name);
};

// Where a face came to lie: its middle and its height, as parts of the canvas' height, x from the middle.
struct FacePlace {
    Point middle{0, 0.4f};
    float height = 0.3f;
};

// What burns in the person's open hand.
struct Power {
    Colour colour{0};
    float size = 0;
};

// Paints the person over the picture, with a shadow on what lies behind. The person's view decides how much of him is
// seen, unless `face` says where his face has to be.
FacePlace paintPerson(Painting& canvas, const Person& person, const IconBook& icons, const Lighting& light, Dice& dice,
                      const Power& power = {}, const std::optional<FacePlace>& face = {});

// A great worm that rears out of the ground, its mouth towards the viewer.
void addWorm(Relief& relief, const std::string& skin, const std::string& belly, int width, int height);

// An animal that sits before the viewer on the ground at y 0, about 3 high: wolf, owl, fox, raven, dragon, cat, frog,
// bear, spider, griffin, sea dragon, unicorn. Says how high a picture of it should be.
float addPet(Sculpture& sculpture, const std::string& kind);

#pragma once

#include "Relief.h"
#include "Shapes.h"

// The colours and the light of a picture.
struct Mood {
    Colour zenith, sky, glow;  // from the top of the sky to the light at the horizon
    Colour fog, dark;          // far and near land
    Colour key, accent;        // the main light on things, and the light that lines their edges
};
const Mood& mood(const std::string& name);
// The same mood, a little warmer or cooler, so that no two pictures share one palette.
Mood varied(const Mood& mood, Dice& dice);

struct Scene {
    Painting canvas;
    Mood mood;
    Point sun;             // where the light stands, in parts of the canvas
    float horizon = 0.6f;  // in parts of the canvas' height
    Lighting lighting() const;
};

// Paints a place: peaks, woods, ruins, keep, cave, hall, graves, volcano, glacier, coast, storm, desert,
// village, swamp, sky, vortex, burst; indoors leaves a bare canvas for a wall that hides it.
Scene painted(const std::string& place, const Mood& mood, int width, int height, const IconBook& icons, Dice& dice);

// Things in the air, before everything else.
void addMist(Scene& scene, float top, float strength, uint32_t seed);
// Dark growth and stones close to the eye, out of focus.
void addForeground(Scene& scene, Dice& dice);
// None within `radius` of a place to spare: on a face they would be spots.
void addSparks(Scene& scene, Colour colour, int count, Dice& dice, Point from = {0.5f, 0.6f}, float spread = 0.45f,
               Point spared = {}, float radius = 0);
// The ring of light behind a hero's head.
void addHalo(Painting& canvas, Point centre, float radius, Colour colour);
// A ball of raw power with tongues that rise from it.
void addOrb(Painting& canvas, Point centre, float radius, Colour colour, uint32_t seed, float rise = 1);
void addGlow(Painting& canvas, Point centre, float radius, Colour colour, float strength);
void addVignette(Painting& canvas, float strength, Colour dark);

#pragma once

#include "Picture.h"

// What a surface is made of.
struct Material {
    Colour colour;
    float gloss = 0.15f;  // strength of the highlights
    float metal = 0;      // 1: highlights take the colour of the surface and contrast grows
    float grain = 0.3f;   // uneven paint
    float glow = 0;       // light of its own
    float fibre = 0.12f;  // the grain runs in strands: hair, wood
    bool cut = false;     // sharp edges and flat planes, as smiths and stonecutters leave them
};
const Material& material(const std::string& name);

struct Lighting {
    glm::vec3 from{-0.5f, -0.6f, 0.6f};  // towards the key light: x right, y down, z to the viewer
    Colour key{1.1f, 1.0f, 0.85f};
    Colour ambient{0.28f, 0.32f, 0.42f};
    Colour rim{0.5f, 0.7f, 1.f};
    float rimStrength = 1;
    float drama = 0;  // 1: the light leaves feet and far side in the dark
};

// Flat shapes laid over one another, each puffed up to a body, and then lit together.
class Relief {
public:
    Relief(int width, int height);

    // Adds a shape on top. `thick` is how far it bulges, as a part of the canvas' height; `lift` raises it
    // over what lies below, which then gets its shadow.
    void add(const Field& mask, const Material& material, float thick, float lift = 0.01f);
    // One pixel of a body in space, as the eye sees it.
    struct Glimpse {
        float cover = 0, tall = 0;  // height towards the viewer, in pixels
        float open = 1, sun = 1;    // how much of the sky and of the main light reaches it
        glm::vec3 normal{0, 0, 1};  // y up
        glm::vec3 flat{0, 0, 1};    // the same without the roughness
        Material made;
    };
    void add(int x, int y, const Glimpse& seen);
    // Lets the colours around the gaps run into them, darker: creases instead of black lines.
    void spreadInto(const Field& gaps, float radius, float brightness);
    void tint(const Field& mask, Colour colour, float strength);

    // Paints the lit bodies over the picture.
    void light(Painting& canvas, const Lighting& lighting, uint32_t seed) const;
    // Spreads the light of glowing parts over the picture.
    void shine(Painting& canvas) const;
    Sprite lit(const Lighting& lighting, uint32_t seed) const;
    const Field& coverage() const { return cover; }

private:
    int width, height;
    Field cover, tall, gloss, metal, grain, glow, fibre;
    Painting colour;
    // Where the surface of a body in space looks (zero elsewhere: the heights tell), and the light it gets.
    Raster<glm::vec3> normals;
    Field sun;
};
// How far a puffed-up shape rises at each pixel, in pixels.
Field puffed(const Field& mask, float radius);

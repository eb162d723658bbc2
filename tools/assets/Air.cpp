/*
 * Lays effects over a canvas that has already been painted: mist, growth at the lower edge, glows,
 * sparks, a halo, an orb and darkened borders. Pixels are changed in place, mixed or screened with
 * what is there, so a later call works on the result of an earlier one. Sparks and the orb build
 * on addGlow. Glow and orb take their centre as fractions of width and height, but their radius as
 * a fraction of the height alone, so they stay round on a wide canvas.
 */
#include "Scenery.h"

void addMist(Scene& scene, float top, float strength, uint32_t seed) {
    const float unit = 1.f / float(scene.canvas.height);
    const Colour fog = glm::mix(scene.mood.fog, scene.mood.glow, 0.25f);
    scene.canvas.each([&](Colour& c, int x, int y) {
        const float v = y * unit;
        if (v < top) return;
        const float thick = 0.5f + fbm({x * unit * 2.2f, v * 6}, 5, seed) * 1.3f;
        c = glm::mix(c, fog,
                     glm::clamp(thick, 0.f, 1.f) * strength * smooth(top, top + 0.25f, v) * smooth(1.25f, 0.85f, v));
    });
}

void addForeground(Scene& scene, Dice& dice) {
    // Leaving here uses no roll of the dice, so the caller's next rolls come out as if this call
    // hadn't been made.
    if (scene.horizon > 1 || scene.mood.dark == Colour(0)) return;
    const int w = scene.canvas.width, h = scene.canvas.height;
    const uint32_t seed = dice.next();
    Field growth(w, h);
    for (int x = 0; x < w; x++) {
        // edge is 0 in the middle and 1 at the left border, so growth stands higher at the sides:
        // without noise it starts at 1.02 of the height in the middle, which is below the canvas,
        // and at 0.89 at the border.
        const float u = float(x) / float(w), edge = std::pow(std::abs(u * 2 - 1), 2.2f);
        const float blades = std::pow(std::max(noise({u * 46, 3}, seed), 0.f), 0.7f) * 0.07f +
                             0.05f * std::max(noise({u * 17, 5}, seed + 1), 0.f);
        const float top = 1.02f - 0.13f * edge - (0.3f + edge) * blades - 0.03f * noise({u * 4, 1}, seed + 2);
        for (int y = int(top * h); y < h; y++) growth.at(x, std::max(y, 0)) = 1;
    }
    const Field soft = blurred(growth, 0.006f * float(h));
    scene.canvas.each(
        [&](Colour& c, int x, int y) { c = glm::mix(c, scene.mood.dark * 0.55f, soft.at(x, y) * 0.94f); });
}

void addGlow(Painting& canvas, Point centre, float radius, Colour colour, float strength) {
    const float h = float(canvas.height), r = radius * h;
    const Point c(centre.x * float(canvas.width), centre.y * h);
    const int reach = int(r * 2.6f) + 1;
    for (int y = std::max(int(c.y) - reach, 0); y < std::min(int(c.y) + reach, canvas.height); y++)
        for (int x = std::max(int(c.x) - reach, 0); x < std::min(int(c.x) + reach, canvas.width); x++) {
            const float far2 = ((float(x) - c.x) * (float(x) - c.x) + (float(y) - c.y) * (float(y) - c.y)) / (r * r);
            // The glow is cut at 2.6 radii, as 6.76 is 2.6 squared. There the exponential is down
            // to about 0.0006, and taking that off lets the glow end without a visible rim.
            if (far2 < 6.76f)
                canvas.at(x, y) = screen(canvas.at(x, y), colour * strength * (std::exp(-far2 * 1.1f) - 0.0006f));
        }
}

void addSparks(Scene& scene, Colour colour, int count, Dice& dice, Point from, float spread, Point spared,
               float radius) {
    for (int i = 0; i < count; i++) {
        const Point p = from + Point(dice.between(-1, 1) * spread, dice.between(-1, 0.6f) * spread);
        // Rolled before the test below, so a spark left out uses as many rolls as a painted one.
        // The fourth power keeps sizes small: a roll of 0.5 gives about 0.002, a roll of 1 gives
        // 0.0076.
        const float size = 0.0016f + 0.006f * std::pow(dice.unit(), 4.f);
        if (glm::length(p - spared) < radius) continue;
        addGlow(scene.canvas, p, size * 3.2f, colour, 0.35f);
        addGlow(scene.canvas, p, size, glm::mix(colour, Colour(1), 0.6f), 1);
    }
}

void addHalo(Painting& canvas, Point centre, float radius, Colour colour) {
    const float unit = 1.f / float(canvas.height);
    canvas.each([&](Colour& c, int x, int y) {
        // Here both coordinates are measured in canvas heights, so centre.x runs up to width /
        // height, unlike in addGlow.
        const Point p = Point(x, y) * unit - centre;
        const float far = glm::length(p) / radius, angle = std::atan2(p.y, p.x);
        const auto ring = [&](float at, float width) { return std::exp(-std::pow((far - at) / width, 2.f)); };
        // Two rings with marks between them, like a dial.
        const float marks = smooth(0.75f, 0.92f, std::cos(angle * 36)) * ring(1.07f, 0.026f);
        // The cosine peaks 12 times in a turn, which makes a spike every 30 degrees; the marks
        // above have 36 peaks, one every 10 degrees.
        const float spikes =
            smooth(0.9f, 0.995f, std::cos(angle * 12)) * smooth(1.5f, 1.12f, far) * smooth(1.1f, 1.14f, far);
        const float light =
            ring(1, 0.012f) + 0.8f * ring(1.14f, 0.009f) + 0.7f * marks + 0.6f * spikes + 0.3f * ring(1.03f, 0.16f);
        c = screen(c, colour * light * 0.75f);
    });
}

void addOrb(Painting& canvas, Point centre, float radius, Colour colour, uint32_t seed, float lift) {
    const float h = float(canvas.height), r = radius * h;
    const Point c(centre.x * float(canvas.width), centre.y * h);
    addGlow(canvas, centre, radius * 2.6f, colour, 0.75f);
    const Colour deep = saturate(colour * 0.55f, 1.35f), hot = glm::mix(colour, Colour(1), 0.82f);
    const int reach = int(r * 2.8f);
    for (int y = std::max(int(c.y) - reach, 0); y < std::min(int(c.y) + reach, canvas.height); y++)
        for (int x = std::max(int(c.x) - reach, 0); x < std::min(int(c.x) + reach, canvas.width); x++) {
            Point p = (Point(x, y) - c) / r;
            // y grows downwards, so rise counts above the centre. There lift narrows the flame and
            // draws it up: with lift 1, a point one radius straight above is treated as 0.62 away.
            const float rise = std::max(-p.y, 0.f) * lift;
            p.x *= 1 + 0.35f * rise;
            p.y *= p.y < 0 ? 1 - 0.38f * lift : 1.f;
            const float far = glm::length(p), spin = (1.7f + 2.6f * (1 - lift)) * std::exp(-far), s = std::sin(spin),
                        k = std::cos(spin);
            const Point q = Point(p.x * k - p.y * s, p.x * s + p.y * k) * 1.9f + Point(0, rise * 0.8f);
            const float flame = fbm(q + 0.8f * Point(fbm(q, 3, seed + 1), fbm(q, 3, seed + 2)), 5, seed);
            const float heat =
                glm::clamp(1.28f - far + flame * (0.55f + 1.1f * far), 0.f, 1.25f) * smooth(2.1f, 1.2f, far);
            const Colour light = heat < 0.55f ? glm::mix(deep, colour, heat / 0.55f)
                                              : glm::mix(colour, hot, std::min((heat - 0.55f) / 0.5f, 1.f));
            Colour& below = canvas.at(x, y);
            // Cool parts let the canvas show through, so the glow has to be painted before this
            // loop to be seen around the flame.
            below = glm::mix(below, light, smooth(0.04f, 0.55f, heat));
        }
}

void addVignette(Painting& canvas, float strength, Colour dark) {
    canvas.each([&](Colour& c, int x, int y) {
        const Point p(float(x) / canvas.width - 0.5f, float(y) / canvas.height - 0.48f);
        c = glm::mix(c, dark * 0.6f, strength * smooth(0.32f, 0.78f, glm::length(p)));
    });
}

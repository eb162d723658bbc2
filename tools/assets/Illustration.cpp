#include "Illustration.h"

static void addIcon(Relief& relief, const IconBook& icons, const std::string& icon, const Place& place, const std::vector<std::string>& materials, bool solid, int w, int h) {
    const Field shape = icons.drawn(icon, w, h, place);
    const float unit = place.size * float(h);
    const Field body = solid ? filledHoles(shape, int(unit * 0.03f)) : closed(shape, unit * 0.022f);
    Material ground = material(materials[0]);
    ground.colour *= 0.22f;
    ground.glow *= 0.5f;
    relief.add(body, ground, 0.05f * place.size, 0.012f);
    const Raster<int> parts = partsOf(shape, nullptr);
    for (size_t m = 0; m < materials.size(); m++) {
        Field mask(w, h);
        for (size_t i = 0; i < mask.pixels.size(); i++) {
            const int part = parts.pixels[i];
            const bool mine = part >= 0 ? size_t(part) % materials.size() == m : m == 0;
            if (mine) mask.pixels[i] = shape.pixels[i];
        }
        relief.add(mask, material(materials[m]), 0.045f * place.size, 0.006f);
    }
}

Painting illustration(const ArtPlan& plan, const IconBook& icons, int size) {
    Dice dice(plan.seed);
    Scene scene = painted(plan.place, varied(mood(plan.mood), dice), size, size, icons, dice);
    const Point centre = Point(0, 0.52f) + plan.shift;
    // Light behind the subject parts it from the land.
    addGlow(scene.canvas, {0.5f + centre.x, centre.y - 0.05f}, 0.36f, scene.mood.glow, 0.45f);
    addMist(scene, 0.55f, 0.4f, dice.next());

    for (size_t i = 0; i < plan.with.size(); i++) {
        Relief far(size, size);
        const float side = i % 2 ? -1.f : 1.f;
        addIcon(far, icons, plan.with[i], {{centre.x + side * 0.31f, centre.y - 0.06f}, plan.size * 0.46f, dice.between(-8, 8), side < 0}, plan.materials, plan.solid, size, size);
        Lighting light = scene.lighting();
        light.key = glm::mix(light.key, scene.mood.fog, 0.5f);
        Sprite sprite = far.lit(light, dice.next());
        for (size_t p = 0; p < sprite.alpha.pixels.size(); p++)
            scene.canvas.pixels[p] = glm::mix(scene.canvas.pixels[p], glm::mix(sprite.colour.pixels[p], scene.mood.fog, 0.42f), sprite.alpha.pixels[p]);
    }
    Relief subject(size, size);
    addIcon(subject, icons, plan.icon, {centre, plan.size, plan.turn, plan.mirrored}, plan.materials, plan.solid, size, size);
    if (!plan.floating) {
        const Field shadow = blurred(subject.coverage(), 0.03f * size);
        scene.canvas.each([&](Colour& c, int x, int y) { c *= 1 - 0.55f * shadow.clamped(x - int((scene.sun.x < 0.5f ? 0.05f : -0.05f) * size), y - int(0.03f * size)); });
    }
    subject.light(scene.canvas, scene.lighting(), dice.next());
    if (!plan.floating) addMist(scene, 0.78f, 0.5f, dice.next());
    scene.canvas = brushed(scene.canvas, 0.0062f * size);
    addSparks(scene, plan.sparks.empty() ? scene.mood.accent : material(plan.sparks).colour, 34, dice);
    addVignette(scene.canvas, 0.75f, scene.mood.dark);
    return scene.canvas;
}

/*
 * Gives the icon of a thing a solid body and can render that body alone as a sprite. A name found
 * in the catalogues selects a modelled maker; otherwise the silhouette is carved, its distance and
 * finish answered from grids computed once. The sprite path builds the solid, fits it to the view,
 * casts it into a relief of twice the size, lights that and shrinks it. The chance used is seeded
 * by the name, so results repeat.
 */
#include "Props.h"

#include "Models.h"

#include <memory>

namespace {

// A silhouette as a sculptor reads it: lines are grooves, and broad parts rise higher than thin ones.
class Carving {
public:
    Carving(const IconBook& icons, const std::string& icon, const PropStyle& style) {
        const Field shape = icons.drawn(icon, GRID, GRID, {{0, 0.5f}, SPAN});
        // What the body has and the shape lacks becomes the grooves. Closing bridges gaps up to
        // about 17 of the 288 grid pixels; filling takes in whole holes.
        const Field body = style.filled ? filledHoles(shape, GRID / 30) : closed(shape, GRID * 0.03f);
        far = signedDistance(body);
        const bool cut = isCut(material(style.materials[0]));
        const Field round = puffed(body, 0.09f * GRID);
        const Field grooves = blurred(without(body, shape), 1.2f);
        relief = Field(GRID, GRID);
        for (size_t i = 0; i < relief.pixels.size(); i++) {
            const float deep = std::max(-far.pixels[i], 0.f);
            // Cut materials climb evenly to a table 0.034 high, reached about 11 pixels from the
            // edge; others swell with their breadth.
            const float rise = cut ? std::min(deep * 0.9f, 0.034f) : round.pixels[i] / GRID * 0.62f;
            relief.pixels[i] = (0.03f + rise) * (1 - 0.45f * std::min(grooves.pixels[i] * 1.4f, 1.f));
        }
        relief = blurred(relief, 0.8f);
        share(shape, style.materials);
        groove = grooves;
    }

    float distance(const Vector& p) const {
        const Point at = onGrid(p), in = glm::clamp(at, Point(0), Point(GRID - 1.001f));
        const float out = far.sample(in.x, in.y) + glm::length(at - in) / GRID;
        // Well outside, a plain slab will do. Its half thickness of 0.1 has to stay above the
        // relief, which reaches about 0.07 at most.
        if (out > 0.05f) return glm::length(Point(out, std::max(std::abs(p.z) - 0.1f, 0.f))) * 0.9f;
        // Height is measured straight along z, which is more than the distance to a slope, hence
        // the shortening by 0.7 below.
        const float over = std::abs(p.z) - relief.sample(in.x, in.y);
        return out > 0 && over > 0 ? glm::length(Point(out, over)) * 0.7f : std::max(out, over * 0.7f);
    }
    Material finish(const Vector& p) const {
        const Point at = glm::clamp(onGrid(p), Point(0), Point(GRID - 1.001f));
        Material made = *kinds.at(int(at.x + 0.5f), int(at.y + 0.5f));
        made.colour *= 1 - 0.55f * std::min(groove.sample(at.x, at.y) * 1.3f, 1.f);
        return made;
    }

private:
    static constexpr int GRID = 288;
    static constexpr float SPAN = 0.94f;

    static bool isCut(const Material& m) { return m.metal > 0.5f || m.gloss > 1; }
    // The grid's y runs down and the body's up. The origin falls on 143.5, between the two middle
    // pixels.
    static Point onGrid(const Vector& p) { return Point(p.x, -p.y) * float(GRID) + GRID * 0.5f - 0.5f; }

    // The parts share the materials by size; equal parts, such as two wings, are of one kind.
    void share(const Field& shape, const std::vector<std::string>& materials) {
        int count = 0;
        const Raster<int> parts = partsOf(shape, &count);
        std::vector<int> areas(size_t(count) + 1);
        for (int part : parts.pixels) areas[size_t(part + 1)]++;
        std::vector<size_t> kind(size_t(count) + 1);
        // Sizes are compared with the next larger part: areas of 1000, 900 and 300 get kinds 0, 0
        // and 1. Index 0 stands for the outside, which takes the first material, as do the
        // grooves.
        for (size_t i = 2; i < kind.size(); i++)
            kind[i] = areas[i] * 5 < areas[i - 1] * 4 ? kind[i - 1] + 1 : kind[i - 1];
        kinds = Raster<const Material*>(GRID, GRID, nullptr);
        for (size_t i = 0; i < kinds.pixels.size(); i++)
            kinds.pixels[i] = &material(materials[kind[size_t(parts.pixels[i] + 1)] % materials.size()]);
    }

    Field far, relief, groove;
    Raster<const Material*> kinds;
};

}  // namespace

static Solid carved(const Kit& kit) {
    Solid solid;
    // Both functions share one carving, which lives as long as either of them.
    const auto carving = std::make_shared<Carving>(kit.icons, kit.icon, kit.style);
    solid.add([=](const Vector& p) { return carving->distance(p); },
              [=](const Vector& p) { return carving->finish(p); });
    return solid;
}

Solid prop(const IconBook& icons, const std::string& icon, const PropStyle& style, Dice& dice) {
    Maker make = carved;
    bool vast = false;
    // The last match wins, so weapons take precedence over armour, goods and buildings.
    for (const Catalogue* catalogue : {&buildings(), &goods(), &armour(), &weapons()})
        for (const auto& [name, maker] : *catalogue)
            if (icon.find(name) != icon.npos) make = maker, vast = catalogue == &buildings();
    Solid solid = make({icons, icon, style, dice});
    solid.vast = vast;
    solid.measure();
    return solid;
}

Sprite still(const IconBook& icons, const std::string& icon, const std::vector<std::string>& materials,
             const std::string& name, int size) {
    Dice dice(name);
    const Solid thing = prop(icons, icon, {materials}, dice);
    Lighting light;
    light.ambient = {0.42f, 0.44f, 0.5f};
    const bool flat = thing.extent({0, 0, 1}) < 0.15f;  // leans back into the light
    Aspect aspect = fitted(thing, turned({0, flat ? -18 : 20, 0}) * turned({26, 0, 0}), {0, 0.5f}, 0.9f);
    aspect.light = glm::normalize(light.from * glm::vec3(1, -1, 1));
    Relief relief(size * 2, size * 2);
    cast(relief, thing, aspect, size * 2, size * 2);
    const Sprite large = relief.lit(light, hashOf(name));
    // Four pixels become one, so that the edges are smooth.
    Sprite small(size, size);
    // Colours are weighted by alpha: two opaque red pixels and two clear ones give red at half
    // alpha, not a darker red.
    small.alpha.each([&](float& alpha, int x, int y) {
        Colour sum(0);
        for (const auto& [dx, dy] : {std::pair{0, 0}, {1, 0}, {0, 1}, {1, 1}}) {
            const float a = large.alpha.at(2 * x + dx, 2 * y + dy) * 0.25f;
            alpha += a;
            sum += large.colour.at(2 * x + dx, 2 * y + dy) * a;
        }
        if (alpha > 0) small.colour.at(x, y) = sum / alpha;
    });
    return small;
}

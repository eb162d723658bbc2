/*
 * Builds small objects such as bottles, chests, books and jewels as a Solid, a collection of parts
 * that each pair a distance function, negative inside, with a material or a function that picks
 * one per point. goods() maps names to builders, and a builder reads its materials, random draws,
 * icons and variant words from the Kit it is given. Round vessels go through turnedProfile, which
 * flips and mirrors a half profile in outlined and spins it with lathed. Draws come from the kit's
 * dice in sequence, so adding or reordering one changes the random values that follow it.
 */
#include "Models.h"

#include <memory>

namespace {

// Profile points are radius and height, listed from the axis at the top down to the axis at the
// bottom. With low between -0.2 and -0.08, the widest part stays between -0.28 and 0.02, clear of
// the neck at 0.13 and the base at -0.44, so the points keep descending.
Solid bottle(const Kit& kit) {
    Solid s;
    const float belly = kit.dice.between(0.2f, 0.29f), low = kit.dice.between(-0.2f, -0.08f);
    Material glass = kit.of(0);
    glass.gloss = 1.3f;
    s.add(turnedProfile({{0, 0.33f},
                         {0.075f, 0.33f},
                         {0.06f, 0.2f},
                         {0.08f, 0.13f},
                         {belly, low + 0.1f},
                         {belly, low - 0.08f},
                         {belly * 0.7f, -0.44f},
                         {0, -0.45f}}),
          [=](const Vector& p) {
              // The lambda captures by value because the Solid still holds it after this function
              // has returned. The liquid level follows the random belly: low = -0.1 puts it at
              // -0.04, a little under the upper belly point at 0.
              Material m = glass;
              // Above the liquid there is only glass.
              if (p.y > low + 0.06f) m.colour = glm::mix(m.colour, Colour(0.75f, 0.85f, 0.85f), 0.55f), m.glow *= 0.3f;
              return m;
          });
    s.add(rod({0, 0.33f, 0}, {0, 0.41f, 0}, 0.05f, 0.056f), material("wood"));
    s.add(ring({0, 0.31f, 0}, 0.07f, 0.018f, {0, 1, 0}), kit.of(1));
    s.add(ring({0, 0.17f, 0}, 0.066f, 0.013f, {0, 1, 0}), material("leather"));
    return s;
}

// The profile runs up the inner wall, over the rim and down the outside to the foot, so it
// encloses only the wall and leaves the cup hollow.
Solid chalice(const Kit& kit) {
    Solid s;
    s.add(turnedProfile({{0, 0.12f},
                         {0.13f, 0.17f},
                         {0.2f, 0.41f},
                         {0.23f, 0.43f},
                         {0.24f, 0.25f},
                         {0.17f, 0.03f},
                         {0.05f, -0.05f},
                         {0.035f, -0.2f},
                         {0.06f, -0.33f},
                         {0.2f, -0.41f},
                         {0.2f, -0.45f},
                         {0, -0.45f}}),
          kit.of(0));
    // The drink is a separate disc. On straight lines between the profile points, the wall at
    // height 0.36 spans radii of about 0.185 to 0.234, so a disc of 0.205 ends inside it: smaller
    // leaves a gap, larger shows outside.
    s.add(turnedProfile({{0, 0.36f}, {0.205f, 0.36f}, {0.2f, 0.3f}, {0, 0.3f}}, true), kit.of(2));
    s.add(ring({0, -0.13f, 0}, 0.03f, 0.03f, {0, 1, 0}), kit.of(1));
    // 0.7854 is an eighth of a turn. At height 0.17 the outer wall is about 0.215 from the axis,
    // so balls centred at 0.225 sit partly sunk in it.
    for (int i = 0; i < 8; i++) {
        const float angle = float(i) * 0.7854f;
        s.add(ball({std::cos(angle) * 0.225f, 0.17f, std::sin(angle) * 0.225f}, 0.026f), kit.of(1));
    }
    return s;
}

Solid cauldron(const Kit& kit) {
    Solid s;
    s.add(turnedProfile({{0, -0.3f},
                         {0.24f, -0.2f},
                         {0.32f, 0},
                         {0.28f, 0.24f},
                         {0.37f, 0.26f},
                         {0.36f, 0.19f},
                         {0.32f, 0.15f},
                         {0.42f, -0.08f},
                         {0.3f, -0.34f},
                         {0, -0.4f}}),
          kit.of(0));
    s.add(turnedProfile({{0, 0.17f}, {0.3f, 0.17f}, {0.3f, 0.1f}, {0, 0.1f}}, true), kit.of(1));
    // Bubbles are centred just under the surface at 0.17, so even the smallest, of radius 0.02,
    // rises 0.015 above it.
    for (int i = 0; i < 5; i++)
        s.add(ball({kit.dice.between(-0.18f, 0.18f), 0.165f, kit.dice.between(-0.18f, 0.18f)},
                   kit.dice.between(0.02f, 0.05f)),
              kit.of(1));
    // Three legs a third of a turn apart. They start at height -0.3, within the thickness of the
    // pot's bottom, so no gap shows where they join and no end pokes into the pot.
    for (int i = 0; i < 3; i++) {
        const float angle = float(i) * 2.094f + 0.5f;
        s.add(rod({std::cos(angle) * 0.25f, -0.3f, std::sin(angle) * 0.25f},
                  {std::cos(angle) * 0.31f, -0.48f, std::sin(angle) * 0.31f}, 0.045f, 0.03f),
              kit.of(0));
    }
    for (float side : {-1.f, 1.f}) s.add(ring({side * 0.41f, 0.05f, 0}, 0.07f, 0.016f, {0, 0, 1}), kit.of(0));
    return s;
}

Solid bell(const Kit& kit) {
    Solid s;
    s.add(turnedProfile(
              {{0, 0.3f}, {0.12f, 0.27f}, {0.19f, 0.1f}, {0.23f, -0.18f}, {0.34f, -0.34f}, {0.3f, -0.37f}, {0, -0.3f}}),
          kit.of(0));
    // The clapper spans heights -0.44 to -0.3, so it touches the shallow hollow underneath and
    // hangs below the rim at -0.37.
    s.add(ball({0, -0.37f, 0}, 0.07f), kit.of(0));
    s.add(ring({0, 0.35f, 0}, 0.06f, 0.02f), kit.of(0));
    s.add(ring({0, -0.24f, 0}, 0.25f, 0.012f, {0, 1, 0}), kit.of(0));
    return s;
}

void addCoins(Solid& s, Vector centre, float spread, int count, float rise, Dice& dice, const Material& gold) {
    for (int i = 0; i < count; i++) {
        const float angle = dice.between(0, 6.28f), out = std::sqrt(1 - std::pow(dice.unit(), 2.f));
        const Vector at = centre + Vector(std::cos(angle) * out * spread, std::sqrt(1 - out * out) * spread * rise,
                                          std::sin(angle) * out * spread * 0.55f);
        // Depth is weighted up because the heap is steeper on its narrow side. The fixed 0.75
        // keeps the coins tipped upwards and the vector from being zero, which normalize could not
        // handle.
        const Vector out3(std::cos(angle) * out, 0.75f, std::sin(angle) * out * 1.5f);  // away from the heap's middle
        const Vector axis = glm::normalize(out3 + Vector(dice.between(-0.4f, 0.4f), 0, dice.between(-0.2f, 0.4f)));
        s.add(
            [=](const Vector& p) {
                // Splits the offset into the part along the coin's axis and the distance from that
                // axis; this holds only while axis has length one.
                const float along = glm::dot(p - at, axis), round = glm::length(p - at - axis * along);
                // Half the thickness is 0.011, plus 0.003 beyond radius 0.038 for a raised rim,
                // out to radius 0.05. That step makes the value inexact as a distance, so it is
                // scaled down a little.
                return std::max(std::abs(along) - 0.011f - (round > 0.038f ? 0.003f : 0.f), round - 0.05f) * 0.9f;
            },
            gold);
    }
}

Solid chest(const Kit& kit) {
    Solid s;
    const bool open = kit.named({"open"});
    // A metallic first material goes to the fittings and the boards fall back to plain wood.
    // Otherwise the first material makes the boards and the second the fittings.
    const Material wood = kit.of(0).metal > 0.5f ? material("wood") : kit.of(0),
                   metal = kit.of(0).metal > 0.5f ? kit.of(0) : kit.of(1);
    const auto planked = [=](const Vector& p) {
        Material m = wood;
        // Dark seams lie 1/9 apart in height. The factor 0.11 turns the fraction of a board back
        // into model units, so a seam fades out over 0.012.
        m.colour *= 0.5f + 0.5f * smooth(0, 0.012f, std::abs(p.y * 9 - std::floor(p.y * 9) - 0.5f) * 0.11f);
        return m;
    };
    const Vector half(0.4f, 0.17f, 0.25f), middle(0, -0.24f, 0);
    // The cutter is raised by 0.1, so it opens the top and leaves a floor 0.1 thick, with walls of
    // 0.035. The upright bands are cut with the same box to keep the inside clear.
    s.add(without(block(middle, half, 0.02f),
                  block(middle + Vector(0, 0.1f, 0), half - Vector(0.035f, 0, 0.035f), 0.01f)),
          planked);
    for (float x : {-0.34f, -0.14f, 0.14f, 0.34f})
        s.add(without(block(middle + Vector(x, 0, 0), {0.032f, 0.182f, 0.262f}, 0.008f),
                      block(middle + Vector(0, 0.1f, 0), half - Vector(0.035f, 0, 0.035f), 0.01f)),
              metal);
    // The cutter is taller than the bands and passes right through them, turning each slab into a
    // hoop around the box.
    for (float y : {-0.155f, 0.155f})
        s.add(without(block(middle + Vector(0, y, 0), {0.41f, 0.022f, 0.26f}, 0.008f),
                      block(middle, {0.36f, 0.3f, 0.21f}, 0.01f)),
              metal);
    // The lid: half a barrel that turns around its back edge.
    const auto barrel = [](float wide, float radius, float hollow) -> Body {
        // Coordinates are the lid's own, with the axis along x. The last term cuts away the lower
        // half, and a hollow of 0 leaves the lid solid.
        return [=](const Vector& p) {
            const float out = glm::length(Point(p.y, p.z));
            return std::max(std::max(std::max(out - radius, hollow - out), std::abs(p.x) - wide), -p.y);
        };
    };
    const glm::vec3 tilt(0, open ? -68 : 0, 0);
    // The lid's centre lies one radius, 0.25, in front of its back edge. Turning that offset and
    // adding it to the hinge keeps the back edge in place at either tilt; closed, the centre is
    // (0, -0.065, 0), just above the box top at -0.07.
    const Vector hinge(0, -0.065f, -0.25f), at = hinge + turned(tilt) * Vector(0, 0, 0.25f);
    s.add(moved(barrel(0.4f, 0.25f, open ? 0.215f : 0), at, tilt), [=](const Vector& p) {
        // The transpose of a rotation is its inverse, so this takes the point back into the lid's
        // frame and the board seams tilt with the lid. It must use the same at and tilt as moved
        // above.
        const Vector q = glm::transpose(turned(tilt)) * (p - at);
        const float angle = std::atan2(q.y, q.z) * 2.6f;
        Material m = wood;
        m.colour *= 0.5f + 0.5f * smooth(0, 0.12f, std::abs(angle - std::floor(angle) - 0.5f));
        return m;
    });
    for (float x : {-0.34f, -0.14f, 0.14f, 0.34f})
        s.add(moved(barrel(0.032f, 0.264f, open ? 0.21f : 0), at + Vector(x, 0, 0), tilt), metal);
    s.add(moved(block({0, 0.01f, 0.25f}, {0.065f, 0.075f, 0.025f}, 0.012f), at, tilt), metal);
    if (open) {
        const Material& gold = material("gold");
        s.add(
            [](const Vector& p) {
                // Scaling by the half sizes makes the ellipsoid a unit sphere. The factor 0.12 is
                // below the smallest half size, 0.15, so the result does not overstate the
                // distance. The mound just fits the hollow, which is 0.365 by 0.215 in half sizes.
                return (glm::length((p - Vector(0, -0.17f, 0)) / Vector(0.36f, 0.15f, 0.21f)) - 1) * 0.12f;
            },
            gold);
        addCoins(s, {0, -0.09f, 0}, 0.31f, 34, 0.3f, kit.dice, gold);
        for (const char* gem : {"ruby", "sapphire", "emerald"})
            s.add(ball({kit.dice.between(-0.22f, 0.22f), 0.005f, kit.dice.between(-0.05f, 0.12f)}, 0.04f),
                  material(gem));
    } else {
        s.add(ring({0, -0.15f, 0.275f}, 0.035f, 0.012f), metal);
    }
    return s;
}

Solid coins(const Kit& kit) {
    Solid s;
    s.add(
        [](const Vector& p) {
            // The second term cuts the ellipsoid off at height -0.3 to give a flat base. The coins
            // added next follow nearly the same dome, so gaps between them show this gold-like
            // core in the same material.
            return std::max((glm::length((p - Vector(0, -0.3f, 0)) / Vector(0.4f, 0.3f, 0.24f)) - 1) * 0.2f,
                            -0.3f - p.y);
        },
        kit.of(0));
    addCoins(s, {0, -0.29f, 0}, 0.43f, 190, 0.7f, kit.dice, kit.of(0));
    return s;
}

Solid trophy(const Kit& kit) {
    // Starting from the chalice keeps its bowl, drink and beads, so a change to chalice also
    // changes this. The plinth's top at -0.44 overlaps the foot, which ends at -0.45.
    Solid s = chalice(kit);
    for (float side : {-1.f, 1.f}) s.add(ring({side * 0.24f, 0.2f, 0}, 0.11f, 0.022f), kit.of(0));
    s.add(block({0, -0.5f, 0}, {0.22f, 0.06f, 0.22f}, 0.012f), material("darkstone"));
    return s;
}

// A hand of cards, seen from behind.
Solid cards(const Kit& kit) {
    Solid s;
    const Material back = kit.of(0), trim = kit.of(1);
    // Shared ownership lets the three card functions, and copies of them, use one outline and keep
    // it alive after this function returns.
    const auto emblem = std::make_shared<Outline>(kit.icons.drawn("griffin-symbol", 288, 288, {{0, 0.5f}, 0.95f}));
    const Body card = block({0, 0, 0}, {0.21f, 0.29f, 0.006f}, 0.005f);
    for (int i = -1; i <= 1; i++) {
        const glm::vec3 turn(0, 0, -20.f * float(i));
        // The depth step of 0.028 exceeds a card's thickness of 0.012, so the fanned cards overlap
        // in view without cutting into each other.
        const Vector at(0.19f * float(i), -0.03f * std::abs(float(i)), -0.028f * float(i));
        s.add(moved(card, at, turn), [=](const Vector& p) {
            const Vector q = glm::transpose(turned(turn)) * (p - at);
            // Distance to the nearest border in the card's own frame. Trim covers the outer 0.02
            // and a thin line from 0.03 to 0.038. The emblem lookup negates y because outline
            // heights run downwards.
            const float edge = std::min(0.21f - std::abs(q.x), 0.29f - std::abs(q.y));
            return edge < 0.02f || std::abs(edge - 0.034f) < 0.004f || emblem->distance({q.x / 0.3f, -q.y / 0.3f}) < 0
                       ? trim
                       : back;
        });
    }
    return s;
}

Solid crystals(const Kit& kit) {
    Solid s;
    const auto grown = [](Vector foot, Vector tip, float thick, bool pointedBelow) -> Body {
        // The tip must differ from the foot, and the crystal must not run parallel to the fixed
        // vector, or normalize would get a zero vector.
        const Vector along = glm::normalize(tip - foot),
                     side = glm::normalize(glm::cross(along, Vector(0.2f, 0.1f, 1))), across = glm::cross(along, side);
        const float length = glm::length(tip - foot);
        return [=](const Vector& p) {
            const float at = glm::dot(p - foot, along), x = std::abs(glm::dot(p - foot, side)),
                        y = std::abs(glm::dot(p - foot, across));
            // The two terms give a six-sided cross-section. The end term is 0 at a point and
            // negative within the crystal; the -1 keeps an unpointed lower end out of the taper.
            const float girdle = std::max(x, x * 0.5f + y * 0.866f),
                        ends = std::max(at - length, pointedBelow ? -at : -1.f);
            // The taper starts 1.6 * thick before a point and narrows to 0.04 * thick there: for
            // 0.1, it begins 0.16 from the tip and ends at 0.004. The 0.85 offsets the steeper
            // slope of the sloping faces.
            return std::max(girdle - thick, (girdle + (ends + thick * 1.6f) * 0.6f - thick) * 0.85f);
        };
    };
    if (kit.named({"floating"})) {
        s.add(grown({0, -0.45f, 0}, {0, 0.45f, 0}, 0.15f, true), kit.of(0));
        for (int i = 0; i < 6; i++) {
            const float angle = float(i) * 1.047f, size = kit.dice.between(0.1f, 0.17f);
            const Vector at(std::cos(angle) * 0.32f, kit.dice.between(-0.25f, 0.25f), std::sin(angle) * 0.32f);
            s.add(grown(at - Vector(0, size, 0), at + Vector(0, size, 0), 0.042f, true), kit.of(1));
        }
        return s;
    }
    for (int i = 0; i < 11; i++) {
        // Steps of 2.4 radians are close to the golden angle, so the crystals spiral outwards
        // without lining up. The first stands upright at 0.82 high; the last is 0.34 out, 0.27
        // high and leans outwards.
        const float angle = float(i) * 2.4f, out = 0.034f * float(i), high = 0.82f - 0.055f * float(i);
        const Vector foot(std::cos(angle) * out, -0.47f, std::sin(angle) * out);
        s.add(grown(foot, foot + glm::normalize(Vector(std::cos(angle) * out * 2, 1, std::sin(angle) * out * 2)) * high,
                    0.1f - 0.005f * float(i), false),
              kit.of(i % 3 == 2 ? 1 : 0));
    }
    return s;
}

Solid campfire(const Kit& kit) {
    Solid s;
    const Material log = material("bark"), ember = material("lava");
    for (int i = 0; i < 6; i++) {
        const float angle = float(i) * 1.047f + 0.3f;
        const Vector out(std::cos(angle), 0, std::sin(angle));
        // The glow depends on position, not on the log: it fills an ellipsoid around the origin,
        // 0.16 wide and about 0.27 high from its centre. Upper ends fall inside it, while the feet
        // at radius 0.33 stay bark.
        s.add(rod(out * 0.33f - Vector(0, 0.29f, 0), Vector(0, -0.02f, 0) - out * 0.03f, 0.042f, 0.034f),
              [=](const Vector& p) { return glm::length(p * Vector(1, 0.6f, 1)) < 0.16f ? ember : log; });
    }
    for (int i = 0; i < 6; i++) {  // flames
        // The first flame stands in the centre at a fixed height without drawing one; the other
        // five surround it. Both halves of a flame share the radius 0.06 at the middle, so they
        // meet evenly.
        const float angle = float(i) * 1.2f, out = i ? 0.09f : 0, high = i ? kit.dice.between(0.16f, 0.34f) : 0.5f;
        const Vector foot(std::cos(angle) * out, -0.13f, std::sin(angle) * out),
            middle = foot + Vector(kit.dice.between(-0.04f, 0.04f), high * 0.45f, 0);
        s.add(joined(rod(foot, middle, 0.09f, 0.06f),
                     rod(middle, foot + Vector(kit.dice.between(-0.03f, 0.03f), high, 0), 0.06f, 0.003f), 0.04f),
              material("fire"));
    }
    for (int i = 0; i < 13; i++) {
        const float angle = float(i) * 0.483f;
        s.add(moved(ball({0, 0, 0}, kit.dice.between(0.05f, 0.075f)),
                    {std::cos(angle) * 0.44f, -0.3f, std::sin(angle) * 0.44f}),
              material("stone"));
    }
    return s;
}

// Lines of writing on a page; `wide` is half its width.
Material written(Material paper, Point p, float wide, uint32_t seed) {
    // Noise is sampled by row number, so a word keeps its edges through the height of its row, and
    // low values leave the gaps. At p.y = 0.1, line is 2.6 and its fraction 0.6 passes the 0.55
    // test, so ink is possible there.
    const float line = p.y * 26, word = noise({p.x * 22, std::floor(line) * 3.7f}, seed);
    if (std::abs(p.x) < wide && word > -0.15f && line - std::floor(line) > 0.55f) paper.colour *= 0.42f;
    return paper;
}

Solid book(const Kit& kit) {
    Solid s;
    // A style with a single material uses it for the trim too.
    const Material cover = kit.of(0), trim = kit.of(kit.style.materials.size() > 1 ? 1 : 0), paper = material("paper");
    // The words open and aura always give the open book; spell alone leaves it to a draw.
    // Short-circuiting means the other names take nothing from the dice here.
    if (kit.named({"open", "aura", "spell"}) && (kit.named({"open", "aura"}) || kit.dice.below(2))) {
        const uint32_t seed = kit.dice.next();
        for (float side : {-1.f, 1.f}) {
            s.add(
                [=](const Vector& p) {
                    // x is the distance from the spine on either page. The page swells from 0.02
                    // at the spine to 0.075 near x = 0.21 and back; capping the angle at pi stops
                    // the sine from going negative at the outer edge.
                    const float x = side * p.x,
                                arch = 0.055f * std::sin(std::min(std::max(x, 0.f) * 7.5f, 3.1416f)) + 0.02f;
                    return std::max(std::max(std::abs(p.z - arch * 0.5f) - 0.012f - arch * 0.5f, std::abs(p.y) - 0.33f),
                                    std::max(-x, x - 0.44f)) *
                           0.75f;
                },
                [=](const Vector& p) {
                    return written(paper, {p.x - side * 0.22f, p.y}, 0.16f, seed);
                });
            s.add(block({side * 0.235f, 0, -0.025f}, {0.235f, 0.355f, 0.012f}, 0.008f), cover);
        }
        s.add(rod({0.012f, 0.36f, 0.035f}, {0.03f, -0.44f, 0.045f}, 0.012f, 0.012f), material("crimson"));
        return s;
    }
    // Half the thickness of the closed book. Covers, spine, corners, clasps and emblem are placed
    // from it, so they follow a thin or fat book alike.
    const float thick = kit.dice.between(0.06f, 0.1f);
    s.add(block({0.012f, 0, 0}, {0.315f, 0.425f, thick - 0.01f}, 0.004f), [=](const Vector& p) {
        Material m = paper;
        m.colour *= 0.8f + 0.2f * std::sin(p.z * 500);
        return m;
    });
    for (float side : {-1.f, 1.f}) s.add(block({0, 0, side * thick}, {0.345f, 0.455f, 0.014f}, 0.01f), cover);
    s.add(rod({-0.33f, -0.44f, 0}, {-0.33f, 0.44f, 0}, thick + 0.012f, thick + 0.012f), cover);
    for (float y : {-0.3f, 0.f, 0.3f}) s.add(ring({-0.33f, y, 0}, thick + 0.008f, 0.012f, {0, 1, 0}), trim);
    for (float x : {-0.3f, 0.3f})
        for (float y : {-0.41f, 0.41f}) s.add(block({x, y, thick + 0.008f}, {0.055f, 0.055f, 0.014f}, 0.012f), trim);
    for (float y : {-0.2f, 0.2f}) s.add(block({0.34f, y, 0}, {0.02f, 0.035f, thick + 0.02f}, 0.01f), trim);
    // The pick is made before checking that the icon exists, so falling back to the sun does not
    // alter the dice sequence.
    const std::string emblem = kit.named({"holy"})
                                   ? "holy-symbol"
                                   : kit.dice.pick(std::vector<std::string>{"all-seeing-eye", "pentacle", "sun",
                                                                            "skull-signet", "moon", "rune-stone"});
    s.add(moved(cutOut(Outline(kit.icons.drawn(kit.icons.has(emblem) ? emblem : "sun", 288, 288, {{0, 0.5f}, 0.92f})),
                       0.04f, Edge::Round, 0.04f),
                {0.02f, 0.02f, thick + 0.012f}, {}, 0.42f),
          kit.of(2));
    return s;
}

Solid scroll(const Kit& kit) {
    Solid s;
    const Material paper = kit.of(0), ribbon = kit.of(1);
    if (kit.named({"tied"})) {
        for (int i = 0; i < 2; i++) s.add(ring({0, 0, 0}, 0.1f, 0.02f, {1, 0, 0}), ribbon);
        s.add(
            [](const Vector& p) {
                const float out = glm::length(Point(p.y, p.z)), angle = std::atan2(p.z, p.y);
                const float coil = (out - angle * 0.006f) * 45;
                // Where the spiral's sine exceeds 0.3 the paper reaches 0.44 from the middle,
                // elsewhere 0.426, which cuts the coil into both ends of the roll.
                return std::max(std::max(out - 0.095f - 0.008f * std::sin(p.x * 9),
                                         std::abs(p.x) - 0.44f + (std::sin(coil) > 0.3f ? 0.f : 0.014f)),
                                0.f - 0.2f) *
                       0.8f;
            },
            paper);
        s.add(ball({0, 0, 0.12f}, 0.055f), material("crimson"));
        return s;
    }
    const uint32_t seed = kit.dice.next();
    const bool map = kit.named({"map"});
    s.add(
        [=](const Vector& p) {
            // The sheet follows this wave in depth. The tear noise is sampled in a different
            // column for each side, so the left and right edges differ.
            const float wave = 0.03f * std::sin(p.y * 7 + 1) + 0.012f * std::sin(p.x * 9),
                        torn = 0.012f * noise({p.y * 14, p.x > 0 ? 3.f : 8.f}, seed);
            return std::max(std::max(std::abs(p.z - wave) - 0.005f, std::abs(p.y) - 0.38f),
                            std::abs(p.x) - 0.29f + torn) *
                   0.7f;
        },
        [=](const Vector& p) {
            if (!map) return written(paper, {p.x, p.y}, 0.22f, seed);
            Material m = paper;
            // The zero level of the noise is the coast, drawn dark, with land tinted on one side.
            // Route and cross come later so that they cover both.
            const float land = fbm(Point(p) * 4.f, 4, seed), route = p.y - 0.18f * std::sin(p.x * 9);
            if (std::abs(land) < 0.012f) m.colour *= 0.35f;
            if (land > 0) m.colour *= Colour(0.9f, 0.82f, 0.66f);
            // The sine in x breaks the route into dashes about 0.035 long with equal gaps. At x =
            // 0.17 the route is at height 0.18, which is the centre of the cross below.
            if (std::abs(route) < 0.008f && std::sin(p.x * 90) > 0) m.colour = hex(0x8c1c1c);
            if (std::abs(std::abs(p.x - 0.17f) - std::abs(p.y - 0.18f)) < 0.009f && std::abs(p.x - 0.17f) < 0.045f)
                m.colour = hex(0x8c1c1c);
            return m;
        });
    for (float end : {-1.f, 1.f}) {
        // Repeats the sheet's main wave so that the rolled ends meet it; change both together. The
        // extra 0.035 is less than the roll's radius of 0.042, so the roll still reaches the
        // sheet.
        const float y = end * 0.4f, z = 0.03f * std::sin(y * 7 + 1) + 0.035f;
        s.add(rod({-0.29f, y, z}, {0.29f, y, z}, 0.042f, 0.042f), paper);
        if (!map)
            for (float side : {-1.f, 1.f}) s.add(rod({side * 0.3f, y, z}, {side * 0.38f, y, z}, 0.022f, 0.03f), ribbon);
    }
    return s;
}

Solid jewel(const Kit& kit) {
    Solid s;
    const Material gold = kit.of(0), gem = kit.of(1);
    const auto cut = [](Vector at, float r) -> Body {
        return [=](const Vector& p) {
            const Vector q = p - at;
            // Eight-sided outline that narrows with depth to both sides. The last term slices the
            // front flat at 0.42 * r, where the stone is still about 0.64 * r wide, while the back
            // runs to a point.
            const float girdle =
                std::max(std::max(std::abs(q.x), std::abs(q.y)), (std::abs(q.x) + std::abs(q.y)) * 0.7071f);
            return std::max((girdle + std::abs(q.z) * 0.85f - r) * 0.75f, q.z - r * 0.42f);
        };
    };
    if (kit.named({"ring"})) {
        s.add(ring({0, -0.1f, 0}, 0.29f, 0.048f), gold);
        s.add(moved(cut({0, 0, 0}, 0.15f), {0, 0.28f, 0}, {0, -90, 0}), gem);
        for (int i = 0; i < 4; i++) {
            const float angle = float(i) * 1.5708f + 0.785f;
            s.add(rod({std::cos(angle) * 0.06f, 0.18f, std::sin(angle) * 0.06f},
                      {std::cos(angle) * 0.115f, 0.34f, std::sin(angle) * 0.115f}, 0.022f, 0.014f),
                  gold);
        }
        return s;
    }
    const float low = -0.22f;
    s.add(cut({0, low, 0.03f}, 0.14f), gem);
    s.add(ring({0, low, 0}, 0.165f, 0.03f), gold);
    for (int i = 0; i < 8; i++) {
        const float angle = float(i) * 0.7854f;
        s.add(ball({std::cos(angle) * 0.185f, low + std::sin(angle) * 0.185f, 0.01f}, 0.026f), gold);
    }
    // The chain lies in a loop.
    constexpr int LINKS = 26;
    for (int i = 0; i < LINKS; i++) {
        // Starts half a link past the lowest point, so the links lie in pairs around the bottom,
        // where the loop reaches about -0.03 and meets the pendant's frame.
        const float angle = (float(i) + 0.5f) / LINKS * 6.2832f - 1.5708f;
        const Vector at(std::cos(angle) * 0.3f * (1 + 0.12f * std::sin(angle * 3)), 0.2f + std::sin(angle) * 0.23f, 0);
        // Links alternate between lying flat and standing on edge, as in a real chain. The 0.6
        // also keeps the second direction from being zero.
        s.add(ring(at, 0.026f, 0.009f, i % 2 ? Vector(0, 0, 1) : glm::normalize(Vector(at.x, at.y - 0.2f, 0.6f))),
              gold);
    }
    return s;
}

}  // namespace

Body turnedProfile(std::vector<Point> points, bool sharp) { return lathed(outlined(std::move(points), true, sharp)); }
Outline outlined(std::vector<Point> points, bool mirrored, bool sharp) {
    // Turns heights measured upwards from the centre into outline coordinates measured downwards
    // from the top: 0.5 becomes 0 and -0.5 becomes 1. The points were passed by value, so the
    // caller's list is untouched.
    for (Point& p : points) p.y = 0.5f - p.y;
    const Curve curve{std::move(points), sharp};
    return Outline(mirrored ? curve.mirrored() : curve);
}

const Catalogue& goods() {
    // Built once, on the first call, and then shared by reference. Names that share a builder can
    // still differ, since it tests words with kit.named: treasure-map goes to scroll, where the
    // word map selects the chart. Renaming a key may therefore need a change in its builder.
    static const Catalogue all = {
        {"bottle", bottle},
        {"potion", bottle},
        {"bottled", bottle},
        {"chalice", chalice},
        {"wine-glass", chalice},
        {"holy-grail", chalice},
        {"cauldron", cauldron},
        {"cooking-pot", cauldron},
        {"ringing-bell", bell},
        {"treasure-chest", chest},
        {"coins-pile", coins},
        {"gold-stack", coins},
        {"cash", coins},
        {"spell-book", book},
        {"open-book", book},
        {"book-aura", book},
        {"notebook", book},
        {"death-note", book},
        {"holy-symbol", book},
        {"scroll", scroll},
        {"treasure-map", scroll},
        {"-ring", jewel},
        {"gem-pendant", jewel},
        {"necklace", jewel},
        {"wolf-howl", wolf},
        {"campfire", campfire},
        {"trophy-cup", trophy},
        {"card-pick", cards},
        {"floating-crystal", crystals},
        {"crystal-growth", crystals},
        {"crystal-cluster", crystals},
        {"crystal-shrine", crystals},
    };
    return all;
}

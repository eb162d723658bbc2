/*
 * Builds small models of buildings, tents, gates, tombs and ships from functions of a point. A
 * Body returns a distance that is negative inside the shape, and a Finish returns the material at
 * the point; each builder adds pairs of them to a Solid and returns it. Materials, random draws
 * and tests on the model's name come from the Kit. The functions outlive the builder that made
 * them, so they capture its locals by copy. The catalogue at the end ties names to builders, and
 * the ground lies at about y = -0.5.
 */
#include "Models.h"

namespace {

const Material WINDOW{hex(0xffb44c), 0, 0, 0, 0.9f};

// Courses of stone, worn.
Finish masonry(const Material& stone, uint32_t seed) {
    return [=](const Vector& p) {
        Material m = stone;
        // The wall a point belongs to is judged by its larger coordinate, and the blocks are
        // counted along the other one. Odd courses are shifted by half a block.
        const float row = p.y * 26,
                    across = (std::abs(p.x) > std::abs(p.z) ? p.z : p.x) * 15 + 0.5f * std::fmod(std::floor(row), 2.f);
        const float joint =
            std::min(std::abs(row - std::floor(row) - 0.5f), std::abs(across - std::floor(across) - 0.5f));
        // The noise is read at whole block numbers, so a stone has one shade all over, and `seed`
        // makes two walls differ.
        m.colour *= (0.78f + 0.3f * noise({std::floor(across) * 3.3f, std::floor(row) * 5.7f}, seed)) *
                    (0.72f + 0.28f * smooth(0, 0.12f, 0.5f - joint));
        return m;
    };
}
Finish shingled(const Material& roof) {
    return [=](const Vector& p) {
        Material m = roof;
        const float row = p.y * 30;
        // The brightness climbs from 0.6 to 1.1 within each course and drops back at the next,
        // which looks like rows that overlap. There are 30 courses to a unit of height.
        m.colour *= 0.6f + 0.5f * (row - std::floor(row));
        return m;
    };
}

Body tube(float x, float z, float low, float high, float radius) {
    return [=](const Vector& p) {
        // The larger of the two distances is negative only where the point is inside both the
        // circle and the height range. From -0.5 to -0.14, for example, the middle is -0.32 and
        // the half height 0.18.
        return std::max(glm::length(Point(p.x - x, p.z - z)) - radius,
                        std::abs(p.y - (low + high) * 0.5f) - (high - low) * 0.5f);
    };
}
Body cone(float x, float z, float low, float high, float radius) {
    return [=](const Vector& p) {
        // `radius` is the width at `low`, shrinking to nothing at `high`, so `high` must be above
        // `low`. The division by the root below turns the sideways gap into the distance square to
        // the slanting face.
        const float slope = radius / (high - low), out = glm::length(Point(p.x - x, p.z - z)) - (high - p.y) * slope;
        return std::max(out / std::sqrt(1 + slope * slope), low - p.y);
    };
}
Body battlements(float x, float z, float y, float radius) {
    return [=](const Vector& p) {
        const Point q(p.x - x, p.z - z);
        // The sine is positive in eight sectors, and there the upper half of the ring is cut away;
        // below `y` the -1 leaves it whole. The result is scaled down because the notch is not a
        // true distance.
        const float out = glm::length(q), notch = std::sin(std::atan2(q.y, q.x) * 8) * 0.06f;
        return std::max(std::max(std::abs(out - radius) - 0.014f, std::abs(p.y - y) - 0.03f), p.y > y ? notch : -1.f) *
               0.7f;
    };
}

void addTower(Solid& s, float x, float z, float high, float radius, bool roof, const Kit& kit) {
    const Finish stone = masonry(kit.of(0), kit.dice.next());
    s.add(tube(x, z, -0.5f, high, radius), stone);
    s.add(tube(x, z, high - 0.03f, high, radius * 1.2f), stone);
    if (roof)
        s.add(cone(x, z, high, high + radius * 3.1f, radius * 1.32f), shingled(kit.of(1)));
    else
        s.add(battlements(x, z, high + 0.025f, radius * 1.14f), stone);
    for (int i = 0; i < 2; i++) {
        // These angles have a positive sine, so the windows face the front. The height stays
        // between a tenth and half of the way down from the top.
        const float angle = kit.dice.between(0.6f, 2.5f);
        s.add(block({x + std::cos(angle) * radius, glm::mix(high, -0.4f, kit.dice.between(0.1f, 0.5f)),
                     z + std::sin(angle) * radius},
                    {0.011f, 0.024f, 0.011f}, 0.004f),
              WINDOW);
    }
}

Solid castle(const Kit& kit) {
    Solid s;
    const Finish stone = masonry(kit.of(0), kit.dice.next());
    // The inner block starts at y = -0.32 and rises past the top of the outer one at -0.16, which
    // leaves an open court with a floor and walls 0.04 thick.
    s.add(without(block({0, -0.33f, 0.02f}, {0.36f, 0.17f, 0.24f}, 0.004f),
                  block({0, -0.18f, 0.02f}, {0.32f, 0.14f, 0.2f}, 0)),
          stone);
    // Only slightly in front of the wall, whose face is at z = 0.26, so it reads as a dark
    // gateway. The two slim towers added below stand on either side of it.
    s.add(block({0, -0.4f, 0.262f}, {0.055f, 0.1f, 0.012f}, 0.01f), material("black"));
    for (float x : {-0.36f, 0.36f})
        for (float z : {-0.22f, 0.26f})
            addTower(s, x, z, kit.dice.between(-0.12f, 0.02f), 0.075f, kit.dice.below(2), kit);
    for (float x : {-0.1f, 0.1f}) addTower(s, x, 0.26f, -0.14f, 0.05f, false, kit);
    addTower(s, 0.02f, -0.06f, kit.dice.between(0.1f, 0.18f), 0.12f, true, kit);
    addTower(s, -0.15f, -0.1f, kit.dice.between(0.0f, 0.1f), 0.06f, true, kit);
    return s;
}

Solid tower(const Kit& kit) {
    Solid s;
    addTower(s, 0, 0, 0.12f, 0.13f, true, kit);
    addTower(s, 0.13f, 0.05f, -0.05f, 0.06f, true, kit);
    s.add(block({0, -0.42f, 0.13f}, {0.045f, 0.08f, 0.012f}, 0.01f), material("black"));
    if (kit.named({"evil"}))
        for (int i = 0; i < 7; i++) {
            // Seven steps of 0.9 radians come close to a full turn. Each step adds a thorn that
            // leans outwards near the top and a thicker one at the foot.
            const float angle = float(i) * 0.9f;
            const Vector out(std::cos(angle), 0, std::sin(angle));
            s.add(rod(out * 0.15f + Vector(0, 0.1f, 0), out * 0.24f + Vector(0, 0.28f, 0), 0.024f, 0.001f), kit.of(0));
            s.add(rod(out * 0.16f - Vector(0, 0.5f, 0), out * 0.34f - Vector(0, 0.3f, 0), 0.05f, 0.002f), kit.of(0));
        }
    return s;
}

Solid arena(const Kit& kit) {
    Solid s;
    const Finish stone = masonry(kit.of(0), kit.dice.next());
    const Body wall = [](const Vector& p) {
        // The factor on z squeezes the ring into an oval, about 0.43 long and 0.37 wide from the
        // centre.
        const float out = glm::length(Point(p.x, p.z * 1.15f)), around = std::atan2(p.z, p.x),
                    angle = around * 4.4563f;  // 28 arches
        // The sine makes the wall taller on one side, from -0.2 up to -0.07, as if the rest had
        // fallen.
        const float top = -0.2f + 0.13f * smooth(-0.3f, 0.3f, std::sin(around * 1.f + 2.6f)), row = (p.y + 0.5f) * 7.5f;
        const float along = std::abs(angle - std::floor(angle) - 0.5f), up = row - std::floor(row);
        // Positive inside an opening: straight sides up to 0.45 of the storey, then a round head.
        // Taking 1 away in the lowest 0.12 keeps a solid floor between storeys.
        const float arch = 0.27f - std::hypot(along, std::max(up - 0.45f, 0.f)) - (up < 0.12f ? 1.f : 0.f);
        const float shell = std::max(std::abs(out - 0.43f) - 0.035f, std::max(p.y - top, -0.5f - p.y));
        // The arches are cut only beyond 0.425, so the inner part of the wall stays closed behind
        // them. The 0.09 brings the arch units roughly to model size.
        return std::max(shell, out > 0.425f ? arch * 0.09f : -1.f) * 0.7f;
    };
    s.add(wall, stone);
    s.add(
        [](const Vector& p) {  // rows of seats around the sand
            const float out = glm::length(Point(p.x, p.z * 1.15f)), step = std::floor((out - 0.2f) * 22) / 22;
            return std::max(std::max(out - 0.4f, 0.2f - out), std::max(p.y + 0.66f - step * 1.05f, -0.5f - p.y)) *
                   0.45f;
        },
        stone);
    return s;
}

Body gable(Vector at, Vector half) {  // a roof along z
    return [=](const Vector& p) {
        const Vector q = p - at;
        // `at` is the middle of the base, and half.y is the whole height of the roof, not half of
        // it. The sides meet the base at x = half.x.
        const float slope = half.y / half.x;
        return std::max(std::max((q.y - half.y + std::abs(q.x) * slope) / std::sqrt(1 + slope * slope), -q.y),
                        std::abs(q.z) - half.z);
    };
}

Solid temple(const Kit& kit) {
    Solid s;
    const Material& stone = kit.of(0);
    for (int i = 0; i < 3; i++)
        s.add(block({0, -0.47f + 0.03f * i, 0}, {0.48f - 0.03f * i, 0.016f, 0.36f - 0.03f * i}, 0.003f), stone);
    s.add(block({0, -0.15f, -0.05f}, {0.26f, 0.24f, 0.17f}, 0.005f), masonry(stone, 3));
    s.add(block({0, -0.22f, 0.125f}, {0.06f, 0.17f, 0.01f}, 0.01f),
          kit.of(1).glow > 0.2f ? kit.of(1) : material("black"));
    const Body column = [](const Vector& p) {
        const float flutes = 0.0025f * std::sin(std::atan2(p.z, p.x) * 12);
        // Twelve flutes are cut around the shaft, which narrows from about 0.039 at the foot to
        // 0.033 at the top. Placed at y = -0.16, it reaches a little into both the top step and
        // the beam.
        return std::max(glm::length(Point(p.x, p.z)) - 0.036f + 0.012f * p.y - flutes, std::abs(p.y) - 0.23f) * 0.9f;
    };
    for (int i = 0; i < 6; i++)
        for (float z : {-0.24f, 0.24f}) s.add(moved(column, {-0.36f + 0.144f * i, -0.16f, z}), stone);
    s.add(block({0, 0.095f, 0}, {0.42f, 0.03f, 0.3f}, 0.004f), stone);
    s.add(gable({0, 0.125f, 0}, {0.44f, 0.17f, 0.31f}), stone);
    return s;
}

Solid cabin(const Kit& kit) {
    Solid s;
    const Material logs = kit.of(0);
    s.add(
        [](const Vector& p) {
            // The walls swell and shrink with the height, one bulge for each log, about 0.068
            // apart.
            const float round = 0.012f * std::abs(std::sin(p.y * 46));
            const Vector out = glm::abs(p - Vector(0, -0.3f, 0)) - Vector(0.3f + round, 0.2f, 0.24f + round);
            return std::max(out.x, std::max(out.y, out.z)) * 0.8f;
        },
        logs);
    // The roof starts at the top of the walls and hangs 0.1 over the sides. A style with only one
    // material gets bark.
    s.add(gable({0, -0.1f, 0}, {0.4f, 0.3f, 0.3f}),
          shingled(kit.style.materials.size() > 1 ? kit.of(1) : material("bark")));
    s.add(block({0.2f, 0.1f, -0.1f}, {0.045f, 0.16f, 0.045f}, 0.006f), masonry(material("stone"), 5));
    s.add(block({-0.08f, -0.36f, 0.255f}, {0.06f, 0.12f, 0.012f}, 0.006f), material("bark"));
    s.add(block({0.14f, -0.27f, 0.255f}, {0.05f, 0.045f, 0.012f}, 0.006f), WINDOW);
    return s;
}

Solid tent(const Kit& kit) {
    Solid s;
    s.add(
        [](const Vector& p) {
            const float sag = 0.05f * std::sin((p.y + 0.5f) * 4), slope = 0.62f;
            // The sides narrow with height, from about 0.51 at the ground, and the sag draws them
            // in between. The ends lean inwards as well, by 0.12 per unit of height.
            const float roof = (std::abs(p.x) + sag - (0.32f - p.y) * slope) * 0.8f;
            return std::max(std::max(roof, -0.5f - p.y), std::abs(p.z) - 0.34f + 0.12f * (p.y + 0.5f));
        },
        [cloth = kit.of(0)](const Vector& p) {
            Material m = cloth;
            // The 20 keeps the fmod argument positive, as z may be negative. A dark seam appears
            // at every third of a unit.
            if (std::fmod(p.z * 6 + 20, 2.f) < 0.25f) m.colour *= 0.6f;
            return m;
        });
    s.add(
        [](const Vector& p) {
            return std::max(std::max((std::abs(p.x) - (0.12f - p.y) * 0.22f) * 0.9f, -0.5f - p.y),
                            std::abs(p.z - 0.31f + 0.12f * (p.y + 0.5f)) - 0.04f);
        },
        WINDOW);
    s.add(rod({0, -0.5f, 0.32f}, {0, 0.4f, 0.24f}, 0.013f, 0.011f), material("wood"));
    s.add(block({0.07f, 0.36f, 0.24f}, {0.07f, 0.035f, 0.004f}, 0.003f), material("crimson"));
    return s;
}

Solid well(const Kit& kit) {
    Solid s;
    s.add(without(tube(0, 0, -0.5f, -0.14f, 0.3f), tube(0, 0, -0.3f, 0, 0.23f)), masonry(kit.of(0), 7));
    // The water is slightly wider than the shaft, so no gap shows at its edge, and its surface
    // lies 0.07 below the rim.
    s.add(tube(0, 0, -0.32f, -0.21f, 0.24f), kit.of(1));
    for (float side : {-1.f, 1.f})
        s.add(rod({side * 0.27f, -0.3f, 0}, {side * 0.27f, 0.22f, 0}, 0.024f, 0.022f), material("wood"));
    s.add(rod({-0.32f, 0.05f, 0}, {0.32f, 0.05f, 0}, 0.03f, 0.03f), material("bark"));
    s.add(rod({0.02f, 0.05f, 0}, {0.02f, -0.12f, 0}, 0.008f, 0.008f), material("sand"));
    s.add(without(tube(0.02f, 0, -0.21f, -0.1f, 0.06f), tube(0.02f, 0, -0.18f, 0, 0.048f)), material("wood"));
    // gable runs along z, so it is turned to put the ridge along x, over the two posts.
    s.add(moved(gable({0, 0, 0}, {0.22f, 0.18f, 0.38f}), {0, 0.2f, 0}, {90, 0, 0}), shingled(material("bark")));
    return s;
}

// A ring of old stones in which something opens.
Solid gate(const Kit& kit) {
    Solid s;
    const Finish stone = masonry(kit.of(0), kit.dice.next());
    const Material power = kit.of(1);
    const uint32_t seed = kit.dice.next();
    for (int i = 0; i < 16; i++) {
        // A sixteenth of a full turn for each stone, which is also turned by the same angle so
        // that it faces the centre.
        const float angle = (float(i) - 2.5f) * 0.3927f;
        s.add(moved(block({0, 0, 0}, {0.062f, 0.068f, 0.08f}, 0.014f),
                    {std::cos(angle) * 0.37f, std::sin(angle) * 0.37f, 0}, {0, 0, glm::degrees(angle)}),
              stone);
        if (i % 2) s.add(ball({std::cos(angle) * 0.375f, std::sin(angle) * 0.375f, 0.08f}, 0.02f), power);
    }
    s.add(block({0, -0.43f, 0}, {0.42f, 0.06f, 0.2f}, 0.012f), stone);
    // The disc reaches 0.33 while the stones begin at about 0.31, so they hide its edge.
    s.add([](const Vector& p) { return std::max(glm::length(Point(p.x, p.y)) - 0.33f, std::abs(p.z) - 0.008f); },
          [=](const Vector& p) {
              // The pattern turns further the farther out it is, up to 1.65 radians at the edge,
              // which winds the noise into a spiral. The exp term adds 1 at the centre and fades
              // to about 0.05.
              const float far = glm::length(Point(p)), spin = 5 * far, c = std::cos(spin), n = std::sin(spin);
              Material m = power;
              m.glow = 1;
              m.colour *= 0.35f + 0.9f * std::abs(fbm(Point(p.x * c - p.y * n, p.x * n + p.y * c) * 6.f, 4, seed) * 2) +
                          std::exp(-far * 9);
              return m;
          });
    return s;
}

Solid tomb(const Kit& kit) {
    Solid s;
    const Finish stone = [made = kit.of(0)](const Vector& p) {
        Material m = made;
        const float line = p.y * 15;
        // Darkens parts of the front face as lines of writing: the upper 0.45 of each line height,
        // broken into words by the noise, which differs from line to line.
        if (p.z > 0.06f && std::abs(p.x) < 0.17f && p.y > -0.2f && p.y < 0.12f && line - std::floor(line) > 0.55f &&
            noise({p.x * 30, std::floor(line) * 3.f}, 4) > -0.1f)
            m.colour *= 0.45f;
        return m;
    };
    s.add(cutOut(outlined({{0, 0.42f},
                           {0.12f, 0.4f},
                           {0.21f, 0.32f},
                           {0.25f, 0.18f},
                           {0.26f, 0.05f},
                           {0.26f, -0.45f},
                           {0, -0.45f}},
                          true, true),
                 0.07f, Edge::Round),
          stone);
    s.add(ring({0, 0.25f, 0.07f}, 0.05f, 0.014f), kit.of(1));
    s.add(block({0, -0.46f, 0}, {0.33f, 0.05f, 0.14f}, 0.02f), stone);
    return s;
}

Solid ship(const Kit& kit) {
    Solid s;
    const Material wood = kit.of(0), sail = kit.named({"wreck", "pirate"}) ? material("black") : kit.of(1);
    const bool longship = kit.named({"drakkar"}), small = kit.named({"sailboat"}) && !kit.named({"shooner"});
    const float rise = longship ? 1.5f : 0.75f;
    // The deck curves up to both ends, more steeply on a longship; other ships have a stern deck
    // 0.09 higher behind x = -0.22. Hull, paint and bowsprit all use this function, so they stay
    // in agreement.
    const auto deck = [=](float x) { return -0.27f + rise * x * x + (longship || x > -0.22f ? 0.f : 0.09f); };
    s.add(
        [=](const Vector& p) {
            const float along = p.x / 0.47f, keel = -0.46f + 0.3f * along * along;
            // The beam is widest in the middle, closes to nothing at the ends and grows from the
            // keel up to its full width 0.2 above it. The max keeps the root from a negative value
            // beyond the ends.
            const float half = 0.135f * std::sqrt(std::max(1 - std::pow(std::abs(along), 3.f), 0.f)) *
                               std::sqrt(glm::clamp((p.y - keel) * 5.f, 0.f, 1.f));
            const float plank = 0.004f * std::abs(std::sin(p.y * 75 - along * along * 16));
            const float outer = std::abs(p.z) - half + plank, inside = 0.028f - half + std::abs(p.z);
            // Above deck level less 0.05 the inside is cut out, which leaves a rail 0.028 thick
            // around a sunken deck.
            return std::max(std::max(outer, std::max(std::max(std::abs(along) - 1, keel - p.y), p.y - deck(p.x))),
                            p.y > deck(p.x) - 0.05f ? -inside : -1.f) *
                   0.5f;
        },
        [=](const Vector& p) {
            Material m = wood;
            if (p.y > deck(p.x) - 0.02f) m.colour *= 1.35f;
            return m;
        });
    if (longship)
        for (float side : {-1.f, 1.f})
            for (int i = 0; i < 7; i++)
                s.add(moved(tube(0, 0, -0.01f, 0.01f, 0.036f), {-0.24f + 0.08f * i, -0.27f, side * 0.135f}, {0, 90, 0}),
                      material(i % 2 ? "crimson" : "gold"));
    s.add(rod({0.42f, deck(0.42f) - 0.02f, 0}, {longship ? 0.48f : 0.58f, longship ? 0.28f : 0.12f, 0}, 0.02f, 0.01f),
          wood);
    const int masts = longship || small ? 1 : kit.named({"shooner"}) ? 2 : 3;
    for (int i = 0; i < masts; i++) {
        // A single mast is handled apart, because the spacing divides by masts - 1. Three masts
        // stand at -0.27, -0.01 and 0.25, with the middle one tallest.
        const float x = masts == 1 ? 0 : -0.27f + 0.52f * float(i) / float(masts - 1),
                    high = (masts == 3 && i != 1 ? 0.38f : 0.47f);
        s.add(rod({x, -0.35f, 0}, {x, high, 0}, 0.014f, 0.009f), wood);
        const int rows = longship || small ? 1 : 2;
        for (int k = 0; k < rows; k++) {
            // With two rows the upper sail is 0.235 high and the next starts 0.27 lower, so a gap
            // of 0.035 stays between them; the lower one is also wider.
            const float top = high - 0.05f - 0.27f * float(k), low = rows == 1 ? -0.1f : top - 0.235f,
                        half = (rows == 1 ? 0.25f : 0.15f) + 0.035f * float(k);
            s.add(rod({x + 0.012f, top, -half}, {x + 0.012f, top, half}, 0.009f, 0.009f), wood);
            // Full of wind.
            s.add(
                [=](const Vector& p) {
                    // `v` runs from 0 at the foot to 1 at the top. The sail bulges most near the
                    // middle and less towards its side edges; the clamp holds the curve steady
                    // beyond both ends.
                    const float v = (p.y - low) / (top - low),
                                belly = x + 0.02f +
                                        0.085f * std::sin(glm::clamp(v, 0.f, 1.f) * 2.6f + 0.35f) *
                                            (1 - std::pow(p.z / half, 2.f) * 0.6f);
                    return std::max(std::max(std::abs(p.x - belly) - 0.005f,
                                             std::abs(p.y - (top + low) * 0.5f) - (top - low) * 0.5f),
                                    std::abs(p.z) - half * (1 - 0.12f * v)) *
                           0.6f;
                },
                [=](const Vector& p) {
                    Material m = sail;
                    if (longship && std::fmod(p.z * 12 + 20, 2.f) < 1)
                        m.colour = glm::mix(m.colour, Colour(0.8f), 0.75f);
                    return m;
                });
        }
        s.add(block({x - 0.045f, high + 0.01f, 0}, {0.045f, 0.018f, 0.003f}, 0.002f), kit.of(2));
    }
    return s;
}

}  // namespace

const Catalogue& buildings() {
    // Built once, on the first call, and kept to the end of the program, so the returned reference
    // stays valid. Several names share a builder, and ship then tells its kinds apart through
    // kit.named.
    static const Catalogue all = {
        {"castle", castle},    {"fortress", castle}, {"hill-fort", castle},  {"tower", tower},     {"temple", temple},
        {"crypt", temple},     {"cabin", cabin},     {"tavern", cabin},      {"coliseum", arena},  {"-tent", tent},
        {"well", well},        {"magic-gate", gate}, {"magic-portal", gate}, {"tombstone", tomb},  {"galleon", ship},
        {"caravel", ship},     {"drakkar", ship},    {"sailboat", ship},     {"ship-wreck", ship}, {"warship", ship},
        {"pirate-flag", ship},
    };
    return all;
}

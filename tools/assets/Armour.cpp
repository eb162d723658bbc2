/*
 * Builds armour as solids from distance functions, negative inside, where the larger of two values
 * keeps what both shapes share. The makers draw on the materials, name words and dice of their
 * Kit, add bodies with a material or a function that picks one by place, and return the Solid.
 * armour() ties item names to makers; names that share a maker differ through their Kit. Many
 * fields end with a factor below 1, because squeezing or waving a shape can make its formula
 * overstate the distance to the surface.
 */
#include "Models.h"

namespace {

// A wooden cross on a foot, on which armour and robes wait for their owner.
void addStand(Solid& s) {
    const Material& wood = material("wood");
    s.add(rod({0, -0.48f, 0}, {0, 0.3f, 0}, 0.022f, 0.022f), wood);
    s.add(block({0, -0.48f, 0}, {0.17f, 0.02f, 0.05f}, 0.01f), wood);
    s.add(block({0, -0.48f, 0}, {0.05f, 0.02f, 0.17f}, 0.01f), wood);
}

// How wide and deep a trunk is at a height.
Point trunk(float y) {
    // Bell curves widen the chest around 0.13 and the hips around -0.25. At 0.13 the half-widths
    // are about 0.245 to the side and 0.16 to the front.
    const float chest = std::exp(-std::pow((y - 0.13f) / 0.2f, 2.f)),
                hip = std::exp(-std::pow((y + 0.25f) / 0.12f, 2.f));
    return {0.135f + 0.11f * chest + 0.06f * hip, 0.1f + 0.06f * chest + 0.04f * hip};
}

Solid cuirass(const Kit& kit) {
    Solid s;
    const bool soft = kit.of(0).metal < 0.3f && kit.of(0).gloss < 1;
    const int bands = kit.named({"lamellar", "layered", "abdominal"}) ? 7 : 0;
    const Material plate = kit.of(0), trim = kit.of(1), deep = kit.of(2);
    const Body shell = [=](const Vector& p) {
        Point size = trunk(p.y);
        // A sawtooth with 14 steps per unit of height: a band is 5% wider at its lower edge than
        // at its upper one and so overlaps the band beneath.
        if (bands) size *= 1 + 0.05f * (1 - (p.y * 14 - std::floor(p.y * 14)));
        // Dividing by the half-widths makes the oval a unit circle; multiplying by size.y, the
        // smaller of the two, turns the result back into a length.
        const Point q = Point(p.x, p.z) / size;
        float around = (glm::length(q) - 1) * size.y * 0.9f;
        if (!soft && !bands) {
            // Breasts, ribs and belly beaten into the metal.
            const float front = smooth(0, 0.05f, p.z), x = std::abs(p.x);
            const auto dent = [&](float atX, float atY, float wide, float high) {
                return std::exp(-std::pow((x - atX) / wide, 2.f) - std::pow((p.y - atY) / high, 2.f));
            };
            // Lowering the distance pushes the metal out, raising it cuts a groove. As x has lost
            // its sign, one dent serves left and right.
            around -= front * (0.03f * dent(0.085f, 0.14f, 0.07f, 0.065f) + 0.008f * dent(0.04f, 0, 0.04f, 0.034f) +
                               0.008f * dent(0.038f, -0.075f, 0.036f, 0.034f));
            around += front * (0.014f * dent(0, 0.06f, 0.008f, 0.16f) + 0.012f * dent(0.1f, 0.045f, 0.09f, 0.009f));
        }
        const float neck = 0.085f - glm::length(Point(p.x, (p.y - 0.3f) * 0.9f));
        // A tunnel for the arms along x. Taking 1 off within 0.15 of the middle makes the value
        // negative there, so the tunnel doesn't run on through the chest.
        const float sleeves =
            0.085f - glm::length(Point(p.y - 0.17f, p.z * 0.9f)) - (std::abs(p.x) < 0.15f ? 1.f : 0.f);
        return std::max(std::max(std::max(std::abs(around) - 0.013f, std::abs(p.y + 0.03f) - 0.31f), neck), sleeves) *
               0.72f;
    };
    s.add(shell, [=](const Vector& p) {
        // Positive where trim goes: a collar 0.015 wide round the neck hole, the lower hem and a
        // belt at -0.13. The rivets below use the heights of belt and hem, so they have to move
        // together.
        const float edge = std::max(0.1f - glm::length(Point(p.x, (p.y - 0.3f) * 0.9f)),
                                    std::max(-p.y - 0.315f, 0.018f - std::abs(p.y + 0.13f)));
        return edge > 0 ? trim : soft && std::abs(p.x) < 0.012f ? material("darkleather") : plate;
    });
    if (!soft)  // rivets
        for (int i = -3; i <= 3; i++)
            for (float y : {-0.13f, -0.318f}) {
                const Point size = trunk(y);
                const float angle = float(i) * 0.42f;
                s.add(ball({std::sin(angle) * size.x, y, std::cos(angle) * size.y * 1.06f}, 0.011f), trim);
            }
    const bool spiked = kit.named({"spiked"});
    for (float side : {-1.f, 1.f}) {
        for (int i = 0; i < 3; i++) {
            const float low = 0.05f * float(i);
            // Three plates, each 0.05 lower and 0.025 further out than the one before. The block
            // takes off the lower part of the ball, and the ring covers the cut rim.
            const Vector at(side * (0.235f + 0.025f * float(i)), 0.235f - low, 0);
            s.add(without(moved(ball({0, 0, 0}, 0.095f + 0.006f * float(i)), at),
                          block(at - Vector(0, 0.14f, 0), {0.2f, 0.11f, 0.2f}, 0)),
                  plate);
            s.add(ring(at - Vector(0, 0.028f, 0), 0.092f + 0.006f * float(i), 0.009f, {0, 1, 0}), trim);
        }
        if (spiked)
            for (int i = 0; i < 3; i++)
                s.add(rod({side * (0.2f + 0.05f * i), 0.31f - 0.02f * i, 0},
                          {side * (0.22f + 0.1f * i), 0.46f - 0.07f * i, 0}, 0.028f, 0.002f),
                      deep);
        // Tassets over the thighs.
        if (!soft)
            s.add(moved(block({0, 0, 0}, {0.075f, 0.07f, 0.012f}, 0.012f), {side * 0.095f, -0.39f, 0.12f},
                        {side * 22, -12, 0}),
                  plate);
    }
    // The roll comes first, so the dice are used even for a heart piece, which gets its emblem
    // either way.
    if (kit.dice.below(2) || kit.named({"heart"}))
        s.add(moved(cutOut(Outline(kit.icons.drawn(kit.named({"heart"})
                                                       ? "hearts"
                                                       : kit.dice.pick(std::vector<std::string>{
                                                             "eagle-emblem", "sun", "fleur-de-lys", "lion"}),
                                                   288, 288, {{0, 0.5f}, 0.9f})),
                           0.1f, Edge::Round, 0.04f),
                    {0, 0.13f, 0.165f}, {}, 0.13f),
              trim);
    addStand(s);
    return s;
}

// Cloth that falls from the shoulders in folds.
Solid robe(const Kit& kit) {
    Solid s;
    const Material cloth = kit.of(0), trim = kit.of(1);
    // A cloak is open and hooded; a cape is open, with a hood by chance. The roll is made just for
    // names without a hood word, and the folds are rolled after it.
    const bool open = kit.named({"cape", "cloak"}), hood = kit.named({"cloak", "cowled", "hood"}) || kit.dice.below(2);
    const float folds = float(7 + kit.dice.below(4)), phase = kit.dice.between(0, 6);
    // Radius of the cloth at a height: 0.04 at the neck, quickly out to about 0.26 within 0.18,
    // then slowly wider. folds has to be a whole number, or the wave would break where the angle
    // jumps from pi to -pi.
    const auto wide = [=](const Vector& p) {
        const float down = glm::clamp(0.32f - p.y, 0.f, 0.8f), angle = std::atan2(p.z, p.x);
        const float wave =
            std::sin(angle * folds + phase + p.y * 1.6f) + 0.5f * std::sin(angle * (folds * 2 - 3) + phase * 2);
        return 0.04f + 0.2f * std::pow(std::min(down * 5.5f, 1.f), 0.6f) + 0.11f * down +
               (0.004f + 0.042f * down) * wave;
    };
    s.add(
        [=](const Vector& p) {
            const Vector q(p.x, p.y, p.z * 1.5f);
            const float shell = std::abs(glm::length(Point(q.x, q.z)) - wide(q)) - 0.012f;
            float d = std::max(shell * 0.6f, std::abs(p.y + 0.06f) - 0.39f);
            // A cape is open in front, a robe only above the knee.
            const float gap = open ? 0.05f + 0.18f * (0.33f - p.y) : 0.012f + 0.1f * std::max(-p.y - 0.05f, 0.f);
            if (p.z > 0) d = std::max(d, (gap - std::abs(p.x)) * 0.8f);
            return d * 0.75f;
        },
        [=](const Vector& p) {
            // The same gap as in the body above; if one changes alone, the trim no longer follows
            // the edge of the opening.
            const float gap = open ? 0.05f + 0.18f * (0.33f - p.y) : 0.012f + 0.1f * std::max(-p.y - 0.05f, 0.f);
            return p.y < -0.41f || (p.z > 0 && std::abs(p.x) < gap + 0.022f) ? trim : cloth;
        });
    if (hood)
        s.add(
            without(
                moved([](const Vector& p) { return glm::length(p * Vector(1, 0.85f, 1)) - 0.12f; }, {0, 0.38f, -0.01f}),
                moved([](const Vector& p) { return glm::length(p * Vector(1, 0.8f, 1)) - 0.1f; }, {0, 0.36f, 0.06f})),
            cloth);
    else
        s.add(ring({0, 0.33f, 0}, 0.075f, 0.025f, glm::normalize(Vector(0, 1, 0.25f))), trim);
    s.add(ball({0, 0.3f, 0.11f}, 0.026f), kit.of(2));
    if (!open) {
        s.add(
            [=](const Vector& p) {
                const Vector q(p.x, p.y, p.z * 1.5f);
                return (glm::length(Point(glm::length(Point(q.x, q.z)) - wide(q), p.y + 0.06f)) - 0.02f) * 0.5f;
            },
            material("gold"));
    }
    addStand(s);
    return s;
}

Solid shield(const Kit& kit) {
    Solid s;
    const Material field = kit.of(0), trim = kit.of(1);
    const bool round = kit.named({"round", "spiked"});
    const std::vector<Point> heater = {{0, 0.45f},     {0.2f, 0.42f},  {0.35f, 0.46f},
                                       {0.37f, 0.15f}, {0.28f, -0.2f}, {0, -0.5f}};
    const Body plate = round ? [](const Vector& p) {
        const float out = glm::length(Point(p.x, p.y));
        return std::max(std::abs(p.z - 0.1f + out * out * 0.6f) - 0.02f, out - 0.45f) * 0.8f;
    } : bent(cutOut(outlined(heater), 0.022f, Edge::Flat), 0.5f);
    // Used for colour. For the round shield, 129 of 288 pixels is 0.448, close to the plate's
    // radius of 0.45; the other one uses the outline it was cut from, so the trim keeps to the
    // rim.
    const Outline edge = round ? Outline(disc(288, 288, {144, 144}, 129)) : outlined(heater);
    s.add(plate, [=](const Vector& p) {
        const float deep = -edge.distance({p.x, -p.y});
        // Adding pi keeps the angle from going negative, a sign that fmod would pass on. The test
        // then makes eight spokes, 0.1 radians wide.
        return deep < 0.035f ? trim : round && std::fmod(std::atan2(p.y, p.x) + 3.1416f, 0.7854f) < 0.1f ? trim : field;
    });
    if (round) {
        s.add(ball({0, 0, 0.06f}, 0.1f), trim);
        for (int i = 0; i < 8; i++) {
            // 0.4 is about half of an eighth turn, which sets the bosses or spikes between the
            // spokes.
            const float angle = float(i) * 0.7854f + 0.4f;
            const Vector at(std::cos(angle) * 0.32f, std::sin(angle) * 0.32f, 0.04f);
            s.add(kit.named({"spiked"}) ? rod(at, at * 1.15f + Vector(0, 0, 0.14f), 0.035f, 0.002f) : ball(at, 0.024f),
                  trim);
        }
        if (kit.named({"spiked"})) s.add(rod({0, 0, 0.1f}, {0, 0, 0.34f}, 0.07f, 0.002f), trim);
        return s;
    }
    const std::string emblem = kit.named({"fire"})
                                   ? "flame"
                                   : kit.dice.pick(std::vector<std::string>{"lion", "eagle-emblem", "fleur-de-lys",
                                                                            "sun", "griffin-symbol", "templar-heart"});
    // Without a drawing for the emblem the shield stays plain. The outer bend has the plate's 0.5,
    // so that the emblem follows its curve.
    if (kit.icons.has(emblem))
        s.add(bent(moved(cutOut(Outline(kit.icons.drawn(emblem, 288, 288, {{0, 0.5f}, 0.92f})), 0.07f, Edge::Round,
                                0.05f),
                         {0, 0.07f, 0.02f}, {}, 0.5f),
                   0.5f),
              kit.style.materials.size() > 2 ? kit.of(2) : trim);
    return s;
}

Solid crown(const Kit& kit) {
    Solid s;
    const Material gold = kit.of(0);
    const int points = 6 + kit.dice.below(3);
    s.add(
        [=](const Vector& p) {
            // off is 0 in the middle of a tooth and 1 between two, so the upper edge runs from
            // 0.24 at the tips down to 0.02.
            const float angle = std::atan2(p.z, p.x) * float(points) / 6.2832f,
                        off = std::abs(angle - std::floor(angle) - 0.5f) * 2;
            const float top = 0.02f + 0.22f * std::pow(1 - off, 1.5f),
                        out = glm::length(Point(p.x, p.z)) - 0.36f - 0.16f * p.y;
            return std::max(std::abs(out) - 0.014f, std::max(p.y - top, -0.17f - p.y) * 0.5f) * 0.8f;
        },
        gold);
    s.add(ring({0, -0.16f, 0}, 0.335f, 0.024f, {0, 1, 0}), gold);
    s.add(ring({0, -0.05f, 0}, 0.352f, 0.016f, {0, 1, 0}), gold);
    for (int i = 0; i < points; i++) {
        // The half step puts the balls on the tips, where off is 0. Their radius fits the flaring
        // wall, 0.36 + 0.16 * y: 0.4 at height 0.25. At the gems the wall is at about 0.343, so at
        // 0.355 they stand out a little.
        const float angle = (float(i) + 0.5f) * 6.2832f / float(points);
        const Vector out(std::cos(angle), 0, std::sin(angle));
        s.add(ball(out * 0.4f + Vector(0, 0.25f, 0), 0.03f), gold);
        s.add(ball(out * 0.355f + Vector(0, -0.105f, 0), 0.034f), kit.of(1));
    }
    return s;
}

}  // namespace

const Catalogue& armour() {
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const Catalogue all = {
        {"breastplate", cuirass},
        {"chest-armor", cuirass},
        {"lamellar", cuirass},
        {"leather-armor", cuirass},
        {"leather-vest", cuirass},
        {"heart-armor", cuirass},
        {"layered-armor", cuirass},
        {"abdominal-armor", cuirass},
        {"chain-mail", cuirass},
        {"shoulder-armor", cuirass},
        {"pteruges", cuirass},
        {"robe", robe},
        {"cape", robe},
        {"cloak", robe},
        {"templar-shield", shield},
        {"round-shield", shield},
        {"fire-shield", shield},
        {"spiked-shield", shield},
        {"healing-shield", shield},
        {"crown", crown},
    };
    return all;
}

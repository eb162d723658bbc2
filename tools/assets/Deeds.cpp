#include "Deeds.h"

#include <set>
#include <stdexcept>

namespace {

Body shard(Vector foot, Vector tip, float thick) {
    const Vector along = glm::normalize(tip - foot), side = glm::normalize(glm::cross(along, Vector(0.3f, 0.2f, 1))),
                 up = glm::cross(along, side);
    const float length = glm::length(tip - foot);
    return [=](const Vector& p) {
        const Vector q = p - foot;
        const float t = glm::dot(q, along) / length, x = std::abs(glm::dot(q, side)), y = std::abs(glm::dot(q, up));
        const float half = thick * glm::clamp((1 - t) * 2.6f, 0.f, 1.f);
        return std::max(std::max(std::max(x, x * 0.5f + y * 0.866f) - half, -t * length), (t - 1) * length) * 0.75f;
    };
}

void addArrow(Solid& s, Vector tip, Vector from, const Material& head) {
    const Vector back = glm::normalize(from) * 0.34f;
    s.add(rod(tip, tip + back, 0.007f, 0.007f), material("wood"));
    s.add(rod(tip + back * 0.12f, tip, 0.018f, 0.001f), head);
    s.add(rod(tip + back * 0.78f, tip + back, 0.02f, 0.026f), material("white"));
}

void addBolt(Painting& canvas, Point from, Point to, float thick, Colour colour, Dice& dice) {
    const int w = canvas.width, h = canvas.height;
    std::vector<Point> path;
    constexpr int TURNS = 11;
    const Point across(-(to - from).y, (to - from).x);
    for (int i = 0; i <= TURNS; i++) {
        const float t = float(i) / TURNS, off = dice.between(-0.13f, 0.13f) * std::sin(t * 3.1416f);
        const Point p = glm::mix(from, to, t) + across * off;
        path.push_back(p), path.push_back(p + Point(0.0015f));  // twice, so that it keeps its corner
    }
    const Field core = stroke(path, thick, w, h, false), near = blurred(core, thick * 1.3f * float(h)),
                far = blurred(core, 0.03f * float(h));
    canvas.each([&](Colour& c, int x, int y) {
        c = screen(c, colour * (near.at(x, y) * 0.9f + far.at(x, y) * 1.5f));
        c = glm::mix(c, Colour(1), core.at(x, y));
    });
}

// A stroke of light, from nothing to nothing.
void addArc(Painting& canvas, const std::vector<Point>& path, float thick, Colour colour) {
    const int w = canvas.width, h = canvas.height;
    const Field core = stroke(path, thick, w, h), halo = blurred(core, 0.014f * float(h));
    const Field hot = stroke(path, thick * 0.4f, w, h);
    canvas.each([&](Colour& c, int x, int y) {
        c = glm::mix(screen(c, colour * halo.at(x, y) * 0.9f), colour, core.at(x, y) * 0.8f);
        c = glm::mix(c, glm::mix(colour, Colour(1), 0.85f), hot.at(x, y));
    });
}

// Flames or smoke that rise from a place.
void addPlume(Painting& canvas, Point foot, float wide, float high, Colour colour, float strength, uint32_t seed) {
    const float unit = 1.f / float(canvas.height);
    const Colour deep = saturate(colour * 0.6f, 1.3f), hot = glm::mix(colour, Colour(1, 1, 0.85f), 0.75f);
    canvas.each([&](Colour& c, int x, int y) {
        const Point p = Point(x, y) * unit - foot;
        const float rise = -p.y / high;
        if (rise < -0.25f || rise > 1.2f || std::abs(p.x) > wide * 1.5f) return;
        const Point q(p.x * 6.5f / (wide * 3), p.y * 3.2f);
        const float tongue = fbm(q + Point(0.6f * noise(q * 1.7f, seed + 1), 0), 4, seed);
        const float foot = std::min(rise * 3.2f, 0.f);  // round below
        const float heat = (1 - std::hypot(p.x / (wide * (1.1f - 0.6f * rise)), foot) + tongue * 1.5f) *
                           smooth(-0.25f, -0.12f, rise) * (1.05f - rise);
        if (heat <= 0) return;
        c = glm::mix(c,
                     heat < 0.6f ? glm::mix(deep, colour, heat / 0.6f)
                                 : glm::mix(colour, hot, std::min(heat * 1.3f - 0.78f, 1.f)),
                     smooth(0.05f, 0.5f, heat) * strength);
    });
}

}  // namespace

void addMatter(Solid& s, const Deed& deed, Dice& dice) {
    static const std::set<std::string> deeds = {"",      "burns", "freezes", "strikes", "blasts",
                                                "rains", "grabs", "slashes", "blesses", "curses"};
    if (!deeds.contains(deed.how)) throw std::runtime_error("unknown deed " + deed.how);
    const Material made = material(deed.power.empty() ? "stone" : deed.power);
    const float ground = -s.extent({0, -1, 0}), top = s.extent({0, 1, 0}), wide = std::max(s.extent({1, 0, 0}), 0.2f);
    if (deed.how == "freezes") {
        for (int i = 0; i < 15; i++) {
            const float angle = dice.between(0, 6.28f), out = wide * dice.between(0.35f, 1.f),
                        high = (top - ground) * dice.between(0.2f, 0.62f);
            const Vector foot(std::cos(angle) * out, ground, std::sin(angle) * out * 0.7f);
            s.add(shard(foot, foot + Vector(std::cos(angle) * 0.1f, high, std::sin(angle) * 0.1f),
                        dice.between(0.025f, 0.06f)),
                  made);
        }
    } else if (deed.how == "grabs") {
        for (int i = 0; i < 4; i++) {
            const float start = float(i) * 1.57f + dice.between(0, 1),
                        turns = dice.between(0.8f, 1.4f) * (i % 2 ? 1.f : -1.f), reach = dice.between(0.55f, 0.85f);
            constexpr int PIECES = 16;
            Vector before(std::cos(start) * wide * 1.5f, ground - 0.03f, std::sin(start) * wide * 1.3f);
            for (int k = 1; k <= PIECES; k++) {
                const float t = float(k) / PIECES, angle = start + turns * 6.28f * t * reach,
                            out = wide * glm::mix(1.5f, 0.5f, std::sqrt(t));
                const Vector next(std::cos(angle) * out, glm::mix(ground, top, t * reach) + 0.02f * std::sin(t * 20),
                                  std::sin(angle) * out * 0.9f);
                s.add(rod(before, next, 0.034f * (1.08f - t), 0.034f * (1.02f - t)), made);
                before = next;
            }
        }
    } else if (deed.how == "rains") {
        const Vector from(dice.between(-0.5f, 0.5f), 1, -0.2f);
        const bool water = deed.power == "water";
        for (int i = 0; i < (water ? 60 : 15); i++) {
            const Vector at(dice.between(-0.45f, 0.45f), i < 6 ? ground - 0.02f : dice.between(ground + 0.15f, top),
                            dice.between(-0.35f, 0.3f));
            if (water)
                s.add(rod(at, at + glm::normalize(from) * dice.between(0.08f, 0.2f), 0.0045f, 0.002f), made);
            else if (made.fibre > 0.5f || deed.power == "poison")
                addArrow(s, at, from, material(deed.power == "poison" ? "poison" : "steel"));
            else if (made.glow > 0.3f)
                s.add(rod(at, at + glm::normalize(from) * 0.2f, dice.between(0.03f, 0.045f), 0.002f), made);
            else
                s.add(shard(at + glm::normalize(from) * dice.between(0.1f, 0.2f), at, dice.between(0.016f, 0.034f)),
                      made);
        }
    } else if (deed.how == "blasts") {
        for (int i = 0; i < 18; i++) {
            const float angle = dice.between(0, 3.14f), out = dice.between(0.35f, 0.62f);
            const Vector at(std::cos(angle) * out, ground + std::sin(angle) * out * 1.3f, dice.between(-0.3f, 0.3f));
            const float size = dice.between(0.014f, 0.05f);
            const Body one = block({0, 0, 0}, Vector(1, dice.between(0.6f, 1), 0.8f) * size, 0),
                       other = moved(one, Vector(size * 0.2f), {dice.between(25, 65), dice.between(25, 65), 0});
            s.add(moved([=](const Vector& p) { return std::max(one(p), other(p)); }, at,
                        {dice.between(0, 180), dice.between(0, 180), 0}),
                  made.glow > 0.3f ? material("darkstone") : made);
        }
    }
    s.measure();
}

void addLightBehind(Scene& scene, const Deed& deed, Point centre, Dice& dice) {
    const Colour colour = material(deed.power).colour;
    Painting& canvas = scene.canvas;
    const float aspect = float(canvas.width) / float(canvas.height);
    const Point middle(centre.x + 0.5f * aspect, centre.y);
    if (deed.how == "burns") {
        addGlow(canvas, {0.5f + centre.x, centre.y}, 0.5f, colour, 0.8f);
        addPlume(canvas, middle + Point(0, 0.3f), 0.33f, 0.78f, colour, 0.95f, dice.next());
    } else if (deed.how == "blasts") {
        addOrb(canvas, {0.5f + centre.x, centre.y + 0.08f}, 0.3f, colour, dice.next(), 0);
    } else if (deed.how == "blesses") {
        const uint32_t seed = dice.next();
        canvas.each([&](Colour& c, int x, int y) {
            const Point p = Point(x, y) / float(canvas.height) - middle;
            const float beam = std::exp(-std::pow(p.x / 0.21f, 4.f)) * (0.55f + 0.6f * noise({p.x * 22, 0.3f}, seed)) *
                               smooth(0.4f, 0.2f, p.y);
            c = screen(c, glm::mix(colour, Colour(1), 0.25f) * glm::clamp(beam, 0.f, 1.f) * 0.85f);
        });
        addGlow(canvas, {0.5f + centre.x, centre.y - 0.05f}, 0.25f, colour, 0.7f);
    } else if (deed.how == "curses") {
        addPlume(canvas, middle + Point(0, 0.32f), 0.42f, 0.9f, colour * 0.75f, 0.8f, dice.next());
    } else if (!deed.how.empty()) {
        addGlow(canvas, {0.5f + centre.x, centre.y}, 0.42f, colour, 0.55f);
    }
}

void addLightBefore(Scene& scene, const Deed& deed, Point centre, Dice& dice) {
    const Colour colour = material(deed.power).colour;
    Painting& canvas = scene.canvas;
    const float hand = dice.below(2) ? 1.f : -1.f;
    if (deed.how == "strikes") {
        const Point hit = centre + Point(0, -0.1f);
        addBolt(canvas, {hand * 0.3f, -0.05f}, hit, 0.013f, colour, dice);
        for (int i = 0; i < 3; i++)
            addBolt(canvas, hit, hit + Point(dice.between(-0.3f, 0.3f), dice.between(0.12f, 0.36f)), 0.004f, colour,
                    dice);
        addGlow(canvas, {0.5f + hit.x, hit.y}, 0.1f, colour, 0.9f),
            addGlow(canvas, {0.5f + hit.x, hit.y}, 0.05f, Colour(1), 0.9f);
    } else if (deed.how == "slashes") {
        const int more = dice.below(2);
        for (int i = -more; i <= more; i++) {
            const Point off(0.085f * float(i), 0.03f * std::abs(float(i)));
            addArc(canvas,
                   {centre + off + Point(hand * 0.27f, -0.31f), centre + off + Point(hand * 0.12f, -0.07f),
                    centre + off + Point(-hand * 0.08f, 0.14f), centre + off + Point(-hand * 0.26f, 0.27f)},
                   (more ? 0.024f : 0.042f) - 0.006f * std::abs(float(i)), colour);
        }
    } else if (deed.how == "burns") {
        const Point foot(centre.x + 0.5f, centre.y + 0.36f);
        addPlume(canvas, foot, 0.34f, 0.42f, colour, 0.8f, dice.next());
    } else if (deed.how == "blesses" || deed.how == "curses") {
        // Strands sweep past the front of the subject and fade behind it, or rise on both sides.
        if (dice.below(2))
            for (int i = 0; i < 7; i++) {
                const float x = (i % 2 ? 1.f : -1.f) * dice.between(0.13f, 0.36f), low = dice.between(0.16f, 0.36f),
                            sway = dice.between(-0.05f, 0.05f);
                addArc(canvas,
                       {centre + Point(x, low), centre + Point(x + sway, low - 0.12f),
                        centre + Point(x - sway, low - 0.26f), centre + Point(x, low - 0.4f)},
                       dice.between(0.008f, 0.02f), colour);
            }
        else
            for (int i = 0; i < 1 + dice.below(3); i++) {
                std::vector<Point> path;
                const float low = 0.26f - 0.2f * float(i) + dice.between(-0.05f, 0.05f),
                            tilt = hand * dice.between(0.05f, 0.16f), wide = dice.between(0.24f, 0.36f);
                for (int k = 0; k <= 10; k++) {
                    const float angle = (0.05f + 0.9f * float(k) / 10) * 3.1416f;
                    path.push_back(
                        centre + Point(std::cos(angle) * wide, low + std::sin(angle) * 0.07f + std::cos(angle) * tilt));
                }
                addArc(canvas, path, dice.between(0.014f, 0.024f), colour);
            }
    }
    if (!deed.how.empty()) addSparks(scene, colour, 26, dice, {0.5f + centre.x, centre.y}, 0.34f);
}

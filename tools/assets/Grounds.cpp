#include "Grounds.h"

#include <map>
#include <set>
#include <stdexcept>

namespace {

float seam(float at, float width) { return smooth(0, width, 0.5f - std::abs(at - std::floor(at) - 0.5f)); }

float planks(Point p, uint32_t seed) {
    const float row = p.y * 3.4f, plank = std::floor(row);
    const float shift = noise({plank * 7.3f, 0.5f}, seed) * 9, grain = noise({p.x * 2.4f + shift, p.y * 46}, seed);
    const float end = seam(p.x * 0.45f + shift, 0.008f);
    return (0.66f + 0.2f * grain + 0.2f * noise({plank * 3.7f, 0.2f}, seed)) * seam(row, 0.05f) * end;
}
float flags(Point p, uint32_t seed) {
    const float row = std::floor(p.y * 2.3f), x = p.x * 1.7f + 0.5f * std::fmod(row, 2.f);
    const float worn = 0.03f * noise(p * 9.f, seed);
    return (0.7f + 0.25f * fbm(p * 7.f, 3, seed) + 0.15f * noise({std::floor(x) * 3.1f, row * 5.3f}, seed)) *
           seam(x + worn, 0.05f) * seam(p.y * 2.3f + worn, 0.06f);
}
float altar(Point p, uint32_t seed) {
    const float far = glm::length(p), angle = std::atan2(p.y, p.x) * 3.8197f;
    const auto groove = [](float off, float width) { return smooth(width * 0.4f, width, std::abs(off)); };
    const float runes = far > 0.73f && far < 0.84f ? groove(angle - std::floor(angle) - 0.5f, 0.2f) : 1;
    return (0.72f + 0.3f * fbm(p * 6.f, 4, seed)) *
           (0.35f + 0.65f * groove(far - 0.68f, 0.02f) * groove(far - 0.89f, 0.02f) * runes);
}
float rock(Point p, uint32_t seed) {
    const float crack = std::abs(noise(p * 2.6f + 0.3f * noise(p * 5.f, seed), seed + 1));
    return (0.62f + 0.6f * fbm(p * 3.f, 4, seed) + 0.16f * noise(p * 27.f, seed)) *
           (0.45f + 0.55f * smooth(0.005f, 0.05f, crack));
}
float soft(Point p, uint32_t seed) { return 0.75f + 0.5f * fbm(p * 1.5f, 3, seed) + 0.05f * noise(p * 40.f, seed); }
float dunes(Point p, uint32_t seed) {
    return 0.72f + 0.16f * std::sin(p.y * 26 + 3.2f * noise(p * 2.f, seed)) + 0.3f * noise(p * 1.2f, seed + 1) +
           0.1f * noise(p * 45.f, seed);
}
float turf(Point p, uint32_t seed) {
    return 0.55f + 0.35f * noise({p.x * 34, p.y * 9}, seed) + 0.2f * noise({p.x * 61, p.y * 17}, seed + 1) +
           0.3f * noise(p * 2.f, seed + 2);
}
float soil(Point p, uint32_t seed) {
    const float pebble = noise(p * 13.f, seed + 1);
    return 0.6f + 0.6f * fbm(p * 4.f, 4, seed) + 0.35f * smooth(0.32f, 0.45f, pebble) + 0.12f * noise(p * 40.f, seed);
}
float waves(Point p, uint32_t seed) { return 0.55f + 0.5f * fbm(Point(p.x * 1.6f, p.y * 5), 4, seed); }
float bricks(Point p, uint32_t seed) { return flags(p * Point(1.1f, 1.5f), seed); }
float cloth(Point p, uint32_t seed) { return 0.7f + 0.5f * noise({p.x * 1.8f + p.y, p.y * 1.1f}, seed); }

// The ground has its own grain, which lies flat in space.
Material even(const char* name) {
    Material made = material(name);
    made.grain = 0;
    return made;
}

const Ground& groundOf(const std::string& name) {
    static const std::map<std::string, Ground> all = {
        {"table", {even("wood"), planks, 0.012f}},  {"altar", {even("stone"), altar, 0.02f}},
        {"floor", {even("stone"), flags, 0.02f}},   {"rock", {even("darkstone"), rock, 0.045f}},
        {"snow", {even("white"), soft, 0.08f}},     {"sand", {even("sand"), dunes, 0.03f}},
        {"grass", {even("green"), turf, 0.03f}},    {"earth", {even("earth"), soil, 0.05f}},
        {"water", {even("water"), waves, 0.1f}},    {"wall", {even("stone"), bricks, 0.025f}},
        {"boards", {even("wood"), planks, 0.015f}}, {"velvet", {even("crimson"), cloth, 0.12f}},
    };
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown ground " + name);
    return found->second;
}

}  // namespace

void settle(Scene& scene, const Solid& thing, const Rest& rest, Point centre, float size, Dice& dice) {
    static const std::set<std::string> ways = {"lies", "stands", "stuck", "hangs", "floats", "drifts"};
    if (!ways.contains(rest.how)) throw std::runtime_error("unknown way to be somewhere: " + rest.how);
    const int w = scene.canvas.width, h = scene.canvas.height;
    Lighting light = scene.lighting();
    const bool lies = rest.how == "lies", hangs = rest.how == "hangs", floats = rest.how == "floats",
               drifts = rest.how == "drifts", stuck = rest.how == "stuck",
               slim = thing.extent({0, 1, 0}) + thing.extent({0, -1, 0}) >
                      1.7f * (thing.extent({1, 0, 0}) + thing.extent({-1, 0, 0}));
    const float hand = dice.below(2) ? 1.f : -1.f, head = thing.headDown && !lies && !hangs && !drifts ? 180.f : 0.f;
    const glm::mat3 world = turned({0, hangs || drifts ? 0 : lies ? dice.between(42, 56) : dice.between(8, 24), 0});
    glm::mat3 turn;
    if (lies)  // what is long lies across the picture
        turn = world * turned({rest.turn + (slim ? hand * dice.between(45, 70) : 0), 0, 0}) * turned({0, -90, 0});
    else if (drifts)
        turn = turned({rest.turn, dice.between(-20, 30), slim ? hand * dice.between(30, 55) : dice.between(-15, 15)});
    else
        turn = world * turned({hangs ? 0 : rest.turn, 0,
                               head + (hangs && slim ? hand * dice.between(20, 50)
                                       : stuck       ? hand * dice.between(8, 15) * (thing.headDown ? 1.f : 1.9f)
                                                     : 0)});

    Aspect aspect = fitted(thing, turn, centre, size * (lies ? 0.9f : 1.f));
    aspect.light = glm::normalize(light.from * glm::vec3(1, -1, 1));
    const float under = thing.extent(glm::transpose(turn) * (hangs ? Vector(0, 0, -1) : -world[1]));
    if (hangs) {
        aspect.planes.push_back({groundOf(rest.where), turned({0, 90, 0}), under, 9, false, dice.next()});
    } else if (!drifts) {
        const bool edge = rest.where == "table" || rest.where == "altar";
        aspect.planes.push_back({groundOf(rest.where), world,
                                 under + (floats                  ? 0.12f
                                          : stuck                 ? -0.13f
                                          : rest.where == "water" ? -0.11f
                                                                  : 0.f),
                                 edge ? 1.f : 1.6f, edge, dice.next(), thing.vast ? 3.5f : 1.f});
    }
    Relief relief(w, h);
    cast(relief, thing, aspect, w, h);
    light.drama = 0.6f;
    light.rimStrength = 1.4f;
    relief.light(scene.canvas, light, dice.next());
    relief.shine(scene.canvas);
}

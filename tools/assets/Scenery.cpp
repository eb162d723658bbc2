#include "Scenery.h"

#include <functional>
#include <map>
#include <stdexcept>

const Mood& mood(const std::string& name) {
    static const std::map<std::string, Mood> all = {
        //           zenith         sky            glow           fog            dark           key            accent
        {"dawn", {hex(0x2a3f6a), hex(0x8a7a90), hex(0xffc27a), hex(0xb08a80), hex(0x231c28), hex(0xffe0b0), hex(0x8fb8ff)}},
        {"noon", {hex(0x2c66a8), hex(0x6fa6d0), hex(0xfff0cc), hex(0x9ab4c4), hex(0x22301f), hex(0xfff4dc), hex(0xa8d8ff)}},
        {"dusk", {hex(0x241a44), hex(0x7a3a5c), hex(0xff8a4a), hex(0x7c4a60), hex(0x170f1c), hex(0xffb47c), hex(0xc070ff)}},
        {"night", {hex(0x060a1c), hex(0x182a54), hex(0xa8c0ec), hex(0x304a74), hex(0x060912), hex(0xd0deff), hex(0x5c9cff)}},
        {"frost", {hex(0x16345e), hex(0x5a8cb8), hex(0xffe6dc), hex(0x8cb0cc), hex(0x101f30), hex(0xf4f4ff), hex(0x7fe0ff)}},
        {"inferno", {hex(0x150a1c), hex(0x6a2018), hex(0xffa838), hex(0x76301c), hex(0x0e0508), hex(0xffcc84), hex(0xff5a1a)}},
        {"forest", {hex(0x0f2a30), hex(0x3a6c50), hex(0xfff0a4), hex(0x62886a), hex(0x0a140d), hex(0xfff2c4), hex(0xb4f07c)}},
        {"arcane", {hex(0x0e0c38), hex(0x40288c), hex(0xf0a8f0), hex(0x5440a0), hex(0x0a071e), hex(0xf0d8ff), hex(0x5cd8ff)}},
        {"holy", {hex(0x2c4a84), hex(0x86a0c0), hex(0xffe6a0), hex(0xb8b4a8), hex(0x262838), hex(0xffecc0), hex(0xffd46a)}},
        {"shadow", {hex(0x080a1a), hex(0x2c1e50), hex(0xd07cc8), hex(0x3c2c60), hex(0x06050c), hex(0xe0c4ec), hex(0x8a5cff)}},
        {"blood", {hex(0x120818), hex(0x561828), hex(0xff7a50), hex(0x5c2030), hex(0x0b0408), hex(0xffbca0), hex(0xff3030)}},
        {"storm", {hex(0x0c1622), hex(0x3a4e62), hex(0xf0ecc8), hex(0x54687a), hex(0x0a0e16), hex(0xe4ecf4), hex(0x60b0ff)}},
        {"swamp", {hex(0x0c1c22), hex(0x3c5c44), hex(0xe8e480), hex(0x56705a), hex(0x080f0c), hex(0xecf0c0), hex(0xa0ff50)}},
        {"sea", {hex(0x0c2c44), hex(0x2c7c8c), hex(0xc8fff0), hex(0x4c9498), hex(0x06161e), hex(0xdcfff4), hex(0x50ffe0)}},
        {"desert", {hex(0x3c5c84), hex(0xc0987c), hex(0xffe0a0), hex(0xd0a078), hex(0x3a2018), hex(0xffe8c0), hex(0xffb060)}},
        {"hearth", {hex(0x140c0a), hex(0x4c2c1c), hex(0xffb85c), hex(0x64402a), hex(0x0e0806), hex(0xffd49a), hex(0xff9a40)}},
        {"ghost", {hex(0x081422), hex(0x20505c), hex(0xb8fff0), hex(0x386c74), hex(0x050c10), hex(0xdcfff4), hex(0x40ffd8)}},
        {"rose", {hex(0x3a2448), hex(0x9c5c7c), hex(0xffd0b8), hex(0xb07c90), hex(0x1f1420), hex(0xffe4d4), hex(0xff90b0)}},
    };
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown mood " + name);
    return found->second;
}

Mood varied(const Mood& mood, Dice& dice) {
    Mood result = mood;
    const Colour lean(dice.between(0.9f, 1.1f), dice.between(0.94f, 1.06f), dice.between(0.9f, 1.1f));
    const float strength = dice.between(0.92f, 1.12f);
    for (Colour* c : {&result.zenith, &result.sky, &result.glow, &result.fog, &result.dark})
        *c = saturate(*c * lean, strength);
    return result;
}

Lighting Scene::lighting() const {
    Lighting light;
    light.from = {sun.x < 0.5f ? -0.95f : 0.95f, -0.7f, 0.62f};
    light.key = mood.key * 1.12f;
    light.ambient = glm::mix(mood.sky, mood.fog, 0.5f) * 0.62f + Colour(0.08f);
    light.rim = mood.accent;
    light.drama = 1;
    return light;
}

namespace {

Colour screen(Colour below, Colour light) { return Colour(1) - (Colour(1) - glm::min(below, Colour(1))) * (Colour(1) - glm::clamp(light, Colour(0), Colour(1))); }

struct Painter {
    Scene& scene;
    const IconBook& icons;
    Dice& dice;
    int width = scene.canvas.width, height = scene.canvas.height;
    float unit = 1.f / float(height);
    const Mood& m = scene.mood;

    void sky(float clouds, float disc) {
        const uint32_t seed = dice.next();
        const Point sun = scene.sun;
        const float aspect = float(width) / float(height);
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point p(x * unit, y * unit), toSun((p.x - sun.x * aspect), p.y - sun.y);
            const float far = glm::length(toSun), low = glm::clamp(p.y / scene.horizon, 0.f, 1.f);
            c = glm::mix(m.zenith, m.sky, std::pow(low, 0.9f));
            c = glm::mix(c, m.glow, 0.85f * std::exp(-far * far * 5.f) + 0.25f * std::pow(low, 4.f));
            // Clouds: warped noise, thicker towards the horizon, lit on the side of the sun.
            const Point q(p.x * 2.1f, p.y * 4.2f);
            const Point warp(fbm(q + Point(3.1f, 0), 3, seed), fbm(q + Point(0, 7.7f), 3, seed + 1));
            const float thick = fbm(q + warp * 0.75f, 6, seed + 2);
            const float lit = thick - fbm(q + warp * 0.75f + glm::normalize(-toSun + Point(1e-4f)) * 0.18f, 4, seed + 2);
            const float cover = smooth(0.02f, 0.42f, thick + 0.1f) * clouds;
            const Colour cloud = glm::mix(glm::mix(m.zenith, m.fog, 0.55f), m.glow, glm::clamp(0.25f + lit * 2.6f + 0.6f * std::exp(-far * 3.f), 0.f, 1.f));
            c = glm::mix(c, cloud, cover * 0.8f);
            if (disc > 0) c = screen(c, m.glow * (smooth(disc * 1.06f, disc * 0.94f, far) + 0.5f * std::exp(-std::max(far - disc, 0.f) * 11.f)));
        });
    }

    void stars(int count) {
        for (int i = 0; i < count; i++) {
            const Point p(dice.unit(), dice.unit() * scene.horizon);
            addGlow(scene.canvas, p, 0.0022f + 0.004f * std::pow(dice.unit(), 6.f), Colour(0.85f, 0.92f, 1), dice.between(0.3f, 1));
        }
    }

    void rays(float strength) {
        const uint32_t seed = dice.next();
        const float aspect = float(width) / float(height);
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point d(x * unit - scene.sun.x * aspect, y * unit - scene.sun.y);
            const float angle = std::atan2(d.y, d.x), far = glm::length(d);
            const float beam = std::max(noise({angle * 4.2f, 0.3f}, seed) + 0.6f * noise({angle * 11.f, 1.7f}, seed), 0.f);
            c = screen(c, m.glow * beam * strength * std::exp(-far * 1.35f) * smooth(0, 0.12f, far));
        });
    }

    // One line of land. `near` runs from 0 (far, in the fog) to 1; `top` gives its height at x (in heights).
    void land(float near, const std::function<float(float)>& top, float relief = 1) {
        const uint32_t seed = dice.next();
        const Colour tone = glm::mix(m.fog, m.dark, std::pow(near, 0.8f));
        const float aspect = float(width) / float(height);
        std::vector<float> crest(static_cast<size_t>(width));
        for (int x = 0; x < width; x++) crest[size_t(x)] = top(x * unit);
        for (int x = 0; x < width; x++) {
            const float slope = (crest[size_t(std::min(x + 3, width - 1))] - crest[size_t(std::max(x - 3, 0))]) / (6 * unit);
            const float side = glm::clamp(slope * (x * unit > scene.sun.x * aspect ? -1.f : 1.f), -1.f, 1.f);
            for (int y = std::max(int(crest[size_t(x)] * height), 0); y < height; y++) {
                const Point p(x * unit, y * unit);
                const float deep = p.y - crest[size_t(x)];
                const float rock = fbm(Point(p.x * 9 + deep * 4 * (slope > 0 ? 1 : -1), p.y * 5), 4, seed);
                Colour c = tone * (1 + 0.7f * rock * relief);
                // The sun catches the edges that face it; fog gathers at the foot.
                c += m.glow * (0.35f * std::exp(-deep * 55) * (0.4f + 0.6f * side) + 0.12f * std::max(rock * side, 0.f) * relief) * (1 - near * 0.45f);
                c = glm::mix(c, m.fog * 1.08f, (1 - near) * smooth(0.02f, 0.34f, deep) * 0.75f);
                const float edge = glm::clamp((float(y) + 1 - crest[size_t(x)] * height), 0.f, 1.f);
                Colour& below = scene.canvas.at(x, y);
                below = glm::mix(below, c, edge);
            }
        }
    }

    void peaks(float base, float tallness, int layers) {
        for (int i = 0; i < layers; i++) {
            const float near = float(i) / float(layers), seed = float(dice.below(1000));
            const float scale = glm::mix(1.3f, 2.4f, dice.unit()), high = tallness * glm::mix(1.f, 0.45f, near);
            const uint32_t kind = dice.next();
            land(near * 0.85f, [=](float x) {
                return base + near * 0.14f - high * (ridged({x * scale + seed, near * 9}, 6, kind) - 0.28f + 0.16f * fbm({x * 15 + seed, near}, 4, kind + 9));
            });
        }
    }

    void hills(float base, float near, float swing) {
        const uint32_t seed = dice.next();
        land(near, [=](float x) { return base + swing * fbm({x * 1.7f, near * 5}, 5, seed); }, 1.2f);
    }

    void conifers(float base, float near, float tallness) {
        struct Tree { float x, height, lean; };
        std::vector<Tree> trees;
        for (float x = -0.05f; x < float(width) * unit + 0.05f; x += tallness * dice.between(0.1f, 0.34f))
            trees.push_back({x, tallness * dice.between(0.5f, 1.1f), dice.between(0.16f, 0.24f)});
        const uint32_t seed = dice.next();
        land(near, [=](float x) {
            float top = base + 0.02f * noise({x * 4, 0}, seed);
            for (const Tree& tree : trees) {
                const float off = std::abs(x - tree.x) / (tree.height * tree.lean);
                if (off >= 1) continue;
                // Branches: steps that hang down a little at their ends.
                const float step = off * 7, part = step - std::floor(step);
                top = std::min(top, base + 0.02f - tree.height * (1 - (std::floor(step) + part * part * part) / 7));
            }
            return top;
        }, 0.5f);
    }

    // Towers, walls and roofs against the sky, with a few lit windows.
    void castle(float middle, float base, float tallness, float near) {
        struct Tower { float x, half, height; bool roof; };
        std::vector<Tower> towers;
        const float aspect = float(width) / float(height);
        middle *= aspect;
        for (int i = 0; i < 9; i++) {
            const float off = dice.between(-1, 1), rise = 1 - 0.62f * std::abs(off);
            towers.push_back({middle + off * tallness * 0.62f, tallness * dice.between(0.035f, 0.085f), tallness * rise * dice.between(0.55f, 1.f), dice.below(3) > 0});
        }
        const uint32_t seed = dice.next();
        land(near, [=, this](float x) {
            const float off = std::abs(x - middle) / (tallness * 0.95f);
            float top = base + 0.035f * noise({x * 9, 1}, seed) + 0.16f * tallness * off * off;
            if (off < 0.72f) top = std::min(top, base - tallness * 0.24f + (std::fmod(x / unit, 9.f) < 4.5f ? 0.008f : 0.f));
            for (const Tower& t : towers) {
                const float side = std::abs(x - t.x);
                const float flare = side < t.half * 1.18f ? t.height * 0.02f : 0;
                if (side < t.half) top = std::min(top, base - t.height);
                if (t.roof && side < t.half * 1.3f) top = std::min(top, base - t.height - (t.half * 1.3f - side) * 2.9f);
                else if (!t.roof && side < t.half * 1.18f) top = std::min(top, base - t.height - flare - (std::fmod(x / unit, 8.f) < 4 ? 0.01f : 0.f));
            }
            return top;
        }, 0.45f);
        for (const Tower& t : towers)
            for (int i = 0; i < 2; i++) addGlow(scene.canvas, {(t.x + dice.between(-0.4f, 0.4f) * t.half) / aspect, base - t.height * dice.between(0.45f, 0.9f)}, 0.0045f, hex(0xffc870), 0.85f);
    }

    void volcano(float middle, float base, float tallness) {
        const float aspect = float(width) / float(height), x0 = middle * aspect;
        const Point mouth(middle, base - tallness * 0.93f);
        const uint32_t seed = dice.next();
        // The column of ash, lit from below.
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point p(x * unit, y * unit);
            const float rise = mouth.y - p.y + 0.03f;
            if (rise < 0) return;
            const float spread = 0.035f + rise * 0.75f, off = (p.x - x0 - 0.35f * rise * rise * (x0 < 0.5f * aspect ? 1.f : -1.f)) / spread;
            const float puff = fbm(Point(p.x * 6, p.y * 5), 5, seed), a = smooth(1.1f, 0.3f, std::abs(off) - puff * 1.1f);
            c = glm::mix(c, glm::mix(m.dark * 1.3f, m.fog, glm::clamp(0.4f + puff * 1.3f, 0.f, 1.f)) + m.glow * 0.9f * std::exp(-rise * 9) * glm::clamp(0.6f + puff, 0.f, 1.f), a * 0.92f);
        });
        land(0.55f, [=](float x) {
            const float off = std::abs(x - x0);
            return base - tallness * std::max(std::exp(-off * 3.4f / tallness * 0.55f) * 1.12f - 0.0f, 0.f) * (off < 0.035f ? 0.9f + off * 1.6f : 1.f) + 0.03f * fbm({x * 8, 0}, 4, seed);
        });
        addGlow(scene.canvas, mouth, 0.07f, m.glow, 0.95f), addGlow(scene.canvas, mouth, 0.2f, m.accent, 0.6f);
        for (int i = 0; i < 4; i++) {
            std::vector<Point> path = {{(mouth.x - 0.5f) * aspect + dice.between(-0.02f, 0.02f), mouth.y + 0.02f}};
            const float lean = dice.between(-0.35f, 0.35f);
            for (int k = 0; k < 8; k++) path.push_back(path.back() + Point(lean * 0.05f + dice.between(-0.014f, 0.014f), tallness * dice.between(0.05f, 0.11f)));
            const Field flow = stroke(path, 0.013f, width, height), halo = blurred(flow, 0.012f * height);
            scene.canvas.each([&](Colour& c, int x, int y) { c = screen(glm::mix(c, hex(0xff9a2c), flow.at(x, y)), hex(0xff5a10) * halo.at(x, y)); });
        }
    }

    // Dark trunks or pillars that frame the picture.
    void trunks(int count, float near, bool pillars) {
        for (int i = 0; i < count; i++) {
            const bool left = i % 2 == 0;
            const float aspect = float(width) / float(height), thick = dice.between(0.035f, 0.075f) * (0.5f + near);
            const float middle = (left ? dice.between(-0.02f, 0.24f) : 1 - dice.between(-0.02f, 0.24f)) * aspect;
            const uint32_t seed = dice.next();
            const Colour tone = glm::mix(m.fog, m.dark, near);
            for (int y = 0; y < height; y++) {
                const float v = y * unit, flare = pillars ? 0.012f * (smooth(0.1f, 0.06f, v) + smooth(0.82f, 0.88f, v)) : 0.09f * std::pow(std::max(v - 0.55f, 0.f), 2.f) * 4;
                const float sway = pillars ? 0 : 0.03f * noise({v * 2.2f, float(i)}, seed);
                const float rough = pillars ? 0 : 0.007f * noise({v * 30, float(i)}, seed);
                for (int x = 0; x < width; x++) {
                    const float off = (x * unit - middle - sway) / (thick + flare + rough);
                    const float edge = smooth(1.04f, 0.96f, std::abs(off));
                    if (edge <= 0) continue;
                    const float round = std::sqrt(std::max(1 - off * off, 0.f));
                    const float toSun = scene.sun.x * aspect > middle ? off : -off;
                    const float bark = pillars ? std::abs(std::sin(off * 9)) * 0.3f : fbm({off * 3.f, v * 6}, 3, seed) * 0.8f;
                    Colour c = tone * (0.7f + 0.4f * round + bark * 0.5f) + m.glow * 0.3f * std::pow(std::max(toSun, 0.f), 5.f);
                    Colour& below = scene.canvas.at(x, y);
                    below = glm::mix(below, c, edge);
                }
            }
        }
    }

    // A far thing (a castle, a ruin) as a soft shape in the fog.
    void prop(const std::string& icon, Point centre, float size, float near, bool mirrored = false) {
        const float aspect = float(width) / float(height);
        const Field shape = icons.drawn(icon, width, height, {{(centre.x - 0.5f) * aspect, centre.y}, size, 0, mirrored});
        const Field whole = filledHoles(shape, int(size * height * 0.03f));
        const Field soft = blurred(whole, 0.012f * height);
        const Colour tone = glm::mix(m.fog, m.dark, near);
        const float bottom = centre.y + size * 0.5f;
        scene.canvas.each([&](Colour& c, int x, int y) {
            const float a = whole.at(x, y);
            if (a <= 0) return;
            const float v = y * unit, inner = shape.at(x, y);
            const float dx = soft.clamped(x + 2, y) - soft.clamped(x - 2, y);
            const float toSun = scene.sun.x > centre.x ? -dx : dx;
            Colour paint = tone * (0.72f + 0.4f * inner) + m.glow * glm::clamp(toSun * 3.f, 0.f, 0.5f) * (0.4f + 0.6f * inner);
            paint = glm::mix(paint, m.fog, (1 - near) * smooth(bottom - size * 0.55f, bottom, v) * 0.8f);
            c = glm::mix(c, paint, a);
        });
    }

    void water(float from) {
        const uint32_t seed = dice.next();
        const Painting above = scene.canvas;
        scene.canvas.each([&](Colour& c, int x, int y) {
            const float v = y * unit;
            if (v < from) return;
            const float deep = v - from, ripple = noise({x * unit * 7, 60 * std::sqrt(deep + 0.02f)}, seed);
            const Colour mirror = above.clamped(int(x + ripple * 9), int((from - deep * 0.9f) * height + ripple * 6));
            c = glm::mix(mirror * 0.8f, m.zenith, 0.35f + 0.3f * deep) + m.glow * 0.35f * std::pow(std::max(ripple, 0.f), 3.f) * std::exp(-std::abs(x * unit - scene.sun.x) * 4);
        });
    }

    void ground(float from) {
        const uint32_t seed = dice.next();
        const float aspect = float(width) / float(height);
        scene.canvas.each([&](Colour& c, int x, int y) {
            const float v = y * unit, deep = (v - from) / (1 - from);
            if (deep < 0) return;
            const float depth = 0.12f / (deep + 0.12f);  // perspective: rows get thinner towards the horizon
            const float n = fbm({(x * unit - 0.5f * aspect) * 7 * depth + 40, depth * 24}, 5, seed);
            const Colour tone = glm::mix(m.fog, m.dark, smooth(0, 0.75f, deep));
            const float pool = std::exp(-std::pow((x * unit - scene.sun.x * aspect) * 1.6f, 2.f)) * (1 - deep * 0.75f);
            c = glm::mix(c, tone * (1.05f + 0.9f * n) + m.glow * pool * (0.22f + 0.3f * std::max(n, 0.f)), smooth(0, 0.05f, deep));
        });
    }

    void vortex(float turns, float sharp) {
        const uint32_t seed = dice.next();
        const float aspect = float(width) / float(height);
        const Point centre(scene.sun.x * aspect, scene.sun.y);
        const float hand = dice.below(2) ? 1.f : -1.f;
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point d = Point(x * unit, y * unit) - centre;
            const float far = glm::length(d) + 1e-4f, spin = hand * turns * std::log(far + 0.05f);
            const float s = std::sin(spin), k = std::cos(spin);
            const Point turned = Point(d.x * k - d.y * s, d.x * s + d.y * k) / far;
            const float arms = fbm(turned * 1.5f + Point(far * 1.6f, 0), 5, seed), fine = ridged(turned * 2.6f + Point(0, far * 2), 4, seed + 5);
            const float light = glm::clamp(0.5f + arms * 1.1f, 0.f, 1.f);
            c = glm::mix(m.dark, glm::mix(m.zenith, m.sky, light), 0.35f + 0.65f * light);
            c = glm::mix(c, m.glow, glm::clamp(std::exp(-far * 3.4f) * 0.95f + std::pow(fine, sharp) * 0.9f * std::exp(-far * 1.5f), 0.f, 1.f));
            c += m.accent * 0.3f * std::pow(light, 4.f) * std::exp(-far * 2.f);
        });
    }

    void burst() {
        const uint32_t seed = dice.next();
        const float aspect = float(width) / float(height);
        const Point centre(scene.sun.x * aspect, scene.sun.y);
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point d = Point(x * unit, y * unit) - centre;
            const float far = glm::length(d) + 1e-4f, angle = std::atan2(d.y, d.x);
            const Point round = d / far;
            const float beams = fbm(round * 3.2f + Point(0, far * 0.35f), 4, seed) + 0.4f * noise({angle * 9, far}, seed + 2);
            const float smoke = fbm(Point(x, y) * unit * 3.4f, 5, seed + 9);
            const float light = glm::clamp(0.42f + beams * 0.9f - far * 0.5f + smoke * 0.5f, 0.f, 1.f);
            c = glm::mix(glm::mix(m.dark, m.zenith, 0.5f), m.sky, light);
            c = glm::mix(c, m.glow, glm::clamp(std::exp(-far * 3.6f) + 0.5f * std::pow(light, 3.f) * std::exp(-far * 1.3f), 0.f, 1.f));
        });
    }

    void bolts(int count, Colour colour) {
        for (int i = 0; i < count; i++) {
            std::vector<Point> path;
            float x = (dice.unit() - 0.5f) * float(width) * unit, y = -0.02f;
            const float end = scene.horizon + 0.05f;
            while (y < end) path.push_back({x, y}), x += dice.between(-0.07f, 0.07f), y += dice.between(0.02f, 0.08f);
            const Field core = stroke(path, 0.006f, width, height, false), halo = blurred(core, 0.02f * height);
            scene.canvas.each([&](Colour& c, int px, int py) { c = screen(c, colour * halo.at(px, py) * 1.8f + Colour(core.at(px, py))); });
        }
    }

    // Hanging and standing rock around an open middle.
    void cave() {
        const uint32_t seed = dice.next();
        const float aspect = float(width) / float(height);
        for (int layer = 0; layer < 3; layer++) {
            const float near = 0.35f + 0.3f * float(layer);
            const Colour tone = glm::mix(m.fog, m.dark, near);
            scene.canvas.each([&](Colour& c, int x, int y) {
                const Point p(x * unit / aspect, y * unit), d = (p - Point(scene.sun.x, 0.46f)) * Point(1, 0.92f);
                const float angle = std::atan2(d.y, d.x), far = glm::length(d);
                const float teeth = 0.09f * ridged({p.x * 5 + layer * 3, 0.5f}, 4, seed + uint32_t(layer));
                const float hole = 0.24f + 0.085f * float(layer) + 0.09f * fbm({std::cos(angle) * 2, std::sin(angle) * 2}, 4, seed + uint32_t(layer) * 7) - teeth * (d.y < 0 ? 1.f : 0.3f);
                const float edge = smooth(hole, hole + 0.012f, far);
                if (edge <= 0) return;
                const float rock = fbm(p * 7.f, 5, seed + 30 + uint32_t(layer));
                c = glm::mix(c, tone * (0.9f + rock) + m.glow * 0.5f * std::exp(-(far - hole) * 22) * (0.5f + rock), edge);
            });
        }
    }

    // The inside of a great building: a window of light between pillars and a floor that mirrors it.
    void hall() {
        const float aspect = float(width) / float(height);
        const uint32_t seed = dice.next();
        scene.canvas.each([&](Colour& c, int x, int y) {
            const Point p(x * unit / aspect, y * unit), d(p.x - scene.sun.x, p.y);
            const float wall = 0.5f + 0.3f * fbm(p * 6.f, 4, seed);
            c = glm::mix(m.zenith, m.sky, wall * (0.4f + 0.6f * std::exp(-d.x * d.x * 9)));
            // Pointed windows.
            for (int i = -1; i <= 1; i++) {
                const float w = i ? 0.055f : 0.08f, off = std::abs(d.x - 0.21f * float(i));
                const float top = 0.12f + 0.04f * std::abs(float(i)) + off * off * 14, bottom = 0.6f;
                if (off < w && p.y > top && p.y < bottom) {
                    const float bars = smooth(0.006f, 0.001f, std::abs(std::fmod(off + 0.0265f, 0.053f) - 0.0265f)) + smooth(0.006f, 0.001f, std::fmod(p.y, 0.09f));
                    c = glm::mix(c, m.glow * (0.85f + 0.4f * fbm(p * 20.f, 3, seed)), smooth(w, w - 0.008f, off) * smooth(top, top + 0.02f, p.y) * (1 - 0.7f * glm::min(bars, 1.f)));
                }
            }
        });
    }
};

}  // namespace

Scene painted(const std::string& place, const Mood& tones, int width, int height, const IconBook& icons, Dice& dice) {
    Scene scene{Painting(width, height), tones, {dice.below(2) ? dice.between(0.16f, 0.36f) : dice.between(0.64f, 0.84f), dice.between(0.14f, 0.34f)}, dice.between(0.56f, 0.66f)};
    Painter p{scene, icons, dice};
    const float h = scene.horizon;
    const bool flip = dice.below(2);
    const auto side = [&](float x) { return scene.sun.x < 0.5f ? 1 - x : x; };  // away from the sun
    if (place == "peaks") {
        p.sky(0.9f, 0.05f), p.peaks(h, 0.42f, 4), p.rays(0.5f), p.ground(h + 0.16f);
    } else if (place == "glacier") {
        p.sky(0.6f, 0.04f), p.peaks(h, 0.5f, 3), p.prop("crystal-growth", {side(0.16f), h - 0.02f}, 0.36f, 0.42f, flip), p.prop("crystal-growth", {side(0.9f), h + 0.02f}, 0.22f, 0.3f), p.rays(0.4f), p.ground(h + 0.1f);
    } else if (place == "volcano") {
        p.sky(1, 0), p.peaks(h, 0.24f, 2), p.volcano(side(0.24f), h + 0.05f, 0.42f);
        p.hills(h + 0.04f, 0.75f, 0.08f), p.ground(h + 0.14f);
    } else if (place == "woods") {
        p.sky(0.4f, 0.05f), p.conifers(h - 0.02f, 0.15f, 0.26f), p.conifers(h + 0.04f, 0.4f, 0.4f), p.ground(h + 0.1f), p.trunks(4, 0.7f, false), p.trunks(2, 0.95f, false), p.rays(0.9f);
    } else if (place == "ruins") {
        p.sky(0.8f, 0.05f), p.peaks(h, 0.22f, 2), p.prop("greek-temple", {side(0.17f), h - 0.07f}, 0.36f, 0.4f, flip), p.prop("dolmen", {side(0.6f), h + 0.01f}, 0.13f, 0.34f), p.prop("ancient-columns", {side(0.86f), h - 0.02f}, 0.34f, 0.62f, flip), p.hills(h + 0.12f, 0.7f, 0.05f), p.ground(h + 0.15f), p.rays(0.6f);
    } else if (place == "keep") {
        p.sky(0.9f, 0.045f), p.peaks(h, 0.3f, 2), p.hills(h, 0.35f, 0.1f), p.castle(side(0.22f), h - 0.02f, 0.36f, 0.5f), p.hills(h + 0.08f, 0.62f, 0.07f), p.ground(h + 0.15f), p.rays(0.5f);
    } else if (place == "graves") {
        p.sky(0.9f, 0.075f), p.hills(h, 0.3f, 0.08f), p.prop("dead-wood", {side(0.14f), h - 0.16f}, 0.52f, 0.7f, flip);
        p.prop("tombstone", {side(0.82f), h + 0.02f}, 0.16f, 0.5f), p.prop("tombstone", {side(0.66f), h + 0.01f}, 0.1f, 0.4f), p.prop("hasty-grave", {side(0.94f), h + 0.05f}, 0.2f, 0.66f);
        p.ground(h + 0.09f), p.rays(0.3f);
    } else if (place == "coast") {
        p.sky(0.9f, 0.05f), p.peaks(h - 0.02f, 0.16f, 2), p.water(h + 0.02f), p.rays(0.5f);
    } else if (place == "storm") {
        p.sky(1.25f, 0), p.bolts(3, scene.mood.accent), p.peaks(h + 0.03f, 0.24f, 3), p.ground(h + 0.16f);
    } else if (place == "desert") {
        p.sky(0.35f, 0.06f), p.peaks(h, 0.14f, 2), p.prop("mayan-pyramid", {side(0.2f), h - 0.07f}, 0.34f, 0.3f, flip), p.prop("obelisk", {side(0.84f), h - 0.08f}, 0.32f, 0.4f), p.hills(h + 0.06f, 0.35f, 0.12f), p.hills(h + 0.18f, 0.55f, 0.12f), p.ground(h + 0.22f), p.rays(0.3f);
    } else if (place == "village") {
        p.sky(0.8f, 0.04f), p.hills(h - 0.03f, 0.2f, 0.1f), p.prop("village", {side(0.18f), h - 0.07f}, 0.34f, 0.45f, flip), p.prop("windmill", {side(0.88f), h - 0.12f}, 0.34f, 0.4f, flip), p.hills(h + 0.08f, 0.6f, 0.05f), p.ground(h + 0.12f), p.rays(0.4f);
    } else if (place == "swamp") {
        p.sky(0.7f, 0.05f), p.conifers(h, 0.2f, 0.2f), p.prop("willow-tree", {side(0.16f), h - 0.16f}, 0.56f, 0.65f, flip), p.prop("dead-wood", {side(0.9f), h - 0.1f}, 0.4f, 0.5f, !flip), p.water(h + 0.08f), p.rays(0.5f);
    } else if (place == "cave") {
        p.sky(0.5f, 0), p.ground(h + 0.05f), p.cave(), p.rays(0.5f);
    } else if (place == "hall") {
        scene.sun = {scene.sun.x < 0.5f ? 0.4f : 0.6f, 0.26f};
        p.hall(), p.ground(0.68f), p.trunks(4, 0.75f, true), p.rays(0.9f);
    } else if (place == "sky") {
        scene.horizon = 1.1f;
        p.sky(1.1f, 0.08f), p.rays(0.9f);
    } else if (place == "night") {
        p.sky(0.5f, 0.085f), p.stars(130), p.peaks(h, 0.25f, 3), p.conifers(h + 0.1f, 0.85f, 0.2f), p.ground(h + 0.15f);
    } else if (place == "vortex") {
        scene.sun = {dice.between(0.42f, 0.58f), dice.between(0.42f, 0.52f)};
        scene.horizon = 1.1f;
        p.vortex(dice.between(1.8f, 3.4f), 2.2f);
    } else if (place == "burst") {
        scene.sun = {dice.between(0.42f, 0.58f), dice.between(0.42f, 0.52f)};
        scene.horizon = 1.1f;
        p.burst();
    } else {
        throw std::runtime_error("unknown place " + place);
    }
    return scene;
}

void addMist(Scene& scene, float top, float strength, uint32_t seed) {
    const float unit = 1.f / float(scene.canvas.height);
    const Colour fog = glm::mix(scene.mood.fog, scene.mood.glow, 0.25f);
    scene.canvas.each([&](Colour& c, int x, int y) {
        const float v = y * unit;
        if (v < top) return;
        const float thick = 0.5f + fbm({x * unit * 2.2f, v * 6}, 5, seed) * 1.3f;
        c = glm::mix(c, fog, glm::clamp(thick, 0.f, 1.f) * strength * smooth(top, top + 0.25f, v) * smooth(1.25f, 0.85f, v));
    });
}

void addForeground(Scene& scene, Dice& dice) {
    if (scene.horizon > 1 || scene.mood.dark == Colour(0)) return;
    const int w = scene.canvas.width, h = scene.canvas.height;
    const uint32_t seed = dice.next();
    Field growth(w, h);
    for (int x = 0; x < w; x++) {
        const float u = float(x) / float(w), edge = std::pow(std::abs(u * 2 - 1), 2.2f);
        const float blades = std::pow(std::max(noise({u * 46, 3}, seed), 0.f), 0.7f) * 0.07f + 0.05f * std::max(noise({u * 17, 5}, seed + 1), 0.f);
        const float top = 1.02f - 0.13f * edge - (0.3f + edge) * blades - 0.03f * noise({u * 4, 1}, seed + 2);
        for (int y = int(top * h); y < h; y++) growth.at(x, std::max(y, 0)) = 1;
    }
    const Field soft = blurred(growth, 0.006f * float(h));
    scene.canvas.each([&](Colour& c, int x, int y) { c = glm::mix(c, scene.mood.dark * 0.55f, soft.at(x, y) * 0.94f); });
}

void addGlow(Painting& canvas, Point centre, float radius, Colour colour, float strength) {
    const float h = float(canvas.height), r = radius * h;
    const Point c(centre.x * float(canvas.width), centre.y * h);
    const int reach = int(r * 2.6f) + 1;
    for (int y = std::max(int(c.y) - reach, 0); y < std::min(int(c.y) + reach, canvas.height); y++)
        for (int x = std::max(int(c.x) - reach, 0); x < std::min(int(c.x) + reach, canvas.width); x++) {
            const float far2 = ((float(x) - c.x) * (float(x) - c.x) + (float(y) - c.y) * (float(y) - c.y)) / (r * r);
            if (far2 < 6.76f) canvas.at(x, y) = screen(canvas.at(x, y), colour * strength * (std::exp(-far2 * 1.1f) - 0.0006f));
        }
}

void addSparks(Scene& scene, Colour colour, int count, Dice& dice, Point from, float spread) {
    for (int i = 0; i < count; i++) {
        const Point p = from + Point(dice.between(-1, 1) * spread, dice.between(-1, 0.6f) * spread);
        const float size = 0.0016f + 0.006f * std::pow(dice.unit(), 4.f);
        addGlow(scene.canvas, p, size * 3.2f, colour, 0.35f);
        addGlow(scene.canvas, p, size, glm::mix(colour, Colour(1), 0.6f), 1);
    }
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
            const float rise = std::max(-p.y, 0.f) * lift;
            p.x *= 1 + 0.35f * rise;
            p.y *= p.y < 0 ? 1 - 0.38f * lift : 1.f;
            const float far = glm::length(p), spin = (1.7f + 2.6f * (1 - lift)) * std::exp(-far), s = std::sin(spin), k = std::cos(spin);
            const Point q = Point(p.x * k - p.y * s, p.x * s + p.y * k) * 1.9f + Point(0, rise * 0.8f);
            const float flame = fbm(q + 0.8f * Point(fbm(q, 3, seed + 1), fbm(q, 3, seed + 2)), 5, seed);
            const float heat = glm::clamp(1.28f - far + flame * (0.55f + 1.1f * far), 0.f, 1.25f) * smooth(2.1f, 1.2f, far);
            const Colour light = heat < 0.55f ? glm::mix(deep, colour, heat / 0.55f) : glm::mix(colour, hot, std::min((heat - 0.55f) / 0.5f, 1.f));
            Colour& below = canvas.at(x, y);
            below = glm::mix(below, light, smooth(0.04f, 0.55f, heat));
        }
}

void addVignette(Painting& canvas, float strength, Colour dark) {
    canvas.each([&](Colour& c, int x, int y) {
        const Point p(float(x) / canvas.width - 0.5f, float(y) / canvas.height - 0.48f);
        c = glm::mix(c, dark * 0.6f, strength * smooth(0.32f, 0.78f, glm::length(p)));
    });
}

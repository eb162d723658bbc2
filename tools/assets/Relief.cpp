#include "Relief.h"

#include <map>
#include <stdexcept>

const Material& material(const std::string& name) {
    static const std::map<std::string, Material> all = {
        {"skin", {hex(0xd9a07c), 0.12f, 0, 0.15f}},
        {"fairskin", {hex(0xecc4a4), 0.12f, 0, 0.12f}},
        {"tanskin", {hex(0xa86e48), 0.15f, 0, 0.15f}},
        {"darkskin", {hex(0x6e4430), 0.2f, 0, 0.15f}},
        {"paleskin", {hex(0xc4c6c8), 0.15f, 0, 0.15f}},
        {"greenskin", {hex(0x6f8a3c), 0.2f, 0, 0.35f}},
        {"greyskin", {hex(0x7c7a86), 0.18f, 0, 0.35f}},
        {"redskin", {hex(0xa83a26), 0.25f, 0, 0.35f}},
        {"blueskin", {hex(0x4f78a8), 0.25f, 0, 0.3f}},
        {"violetskin", {hex(0x7a4f96), 0.25f, 0, 0.3f}},
        {"steel", {hex(0x9aa5b4), 0.9f, 0.8f, 0.25f}},
        {"darksteel", {hex(0x4a5262), 0.8f, 0.8f, 0.3f}},
        {"gold", {hex(0xd9a136), 0.9f, 0.9f, 0.2f}},
        {"bronze", {hex(0xa06a36), 0.7f, 0.8f, 0.35f}},
        {"copper", {hex(0xb35c34), 0.7f, 0.8f, 0.35f}},
        {"rust", {hex(0x8a5232), 0.25f, 0.4f, 0.9f}},
        {"silver", {hex(0xc6d2de), 1.0f, 0.8f, 0.15f}},
        {"bone", {hex(0xd8caa4), 0.2f, 0, 0.45f}},
        {"leather", {hex(0x6a4024), 0.25f, 0, 0.6f}},
        {"darkleather", {hex(0x35261f), 0.3f, 0, 0.5f}},
        {"wood", {hex(0x7d5430), 0.15f, 0, 0.7f}},
        {"bark", {hex(0x54402c), 0.08f, 0, 0.9f}},
        {"leaf", {hex(0x5c8a34), 0.2f, 0, 0.5f}},
        {"stone", {hex(0x85847f), 0.08f, 0, 0.8f}},
        {"darkstone", {hex(0x4d4b52), 0.1f, 0, 0.8f}},
        {"earth", {hex(0x76573a), 0.08f, 0, 0.9f}},
        {"sand", {hex(0xc0975a), 0.1f, 0, 0.7f}},
        {"fur", {hex(0x6c5540), 0.08f, 0, 0.8f}},
        {"greyfur", {hex(0x70757e), 0.1f, 0, 0.8f}},
        {"darkfur", {hex(0x33333f), 0.15f, 0, 0.7f}},
        {"whitefur", {hex(0xcfd3da), 0.08f, 0, 0.6f}},
        {"scales", {hex(0x3f7c5c), 0.5f, 0.1f, 0.6f}},
        {"redscales", {hex(0xa03424), 0.5f, 0.1f, 0.6f}},
        {"chitin", {hex(0x4b3a58), 0.7f, 0.3f, 0.4f}},
        {"paper", {hex(0xdcc898), 0.05f, 0, 0.4f}},
        {"white", {hex(0xe4e4e8), 0.1f, 0, 0.2f}},
        {"black", {hex(0x23222a), 0.3f, 0, 0.3f}},
        {"red", {hex(0xa32424), 0.12f, 0, 0.35f}},
        {"crimson", {hex(0x7c1420), 0.2f, 0, 0.35f}},
        {"orange", {hex(0xcf6a24), 0.12f, 0, 0.35f}},
        {"yellow", {hex(0xd8b03a), 0.12f, 0, 0.3f}},
        {"green", {hex(0x3c7436), 0.12f, 0, 0.4f}},
        {"teal", {hex(0x2b7c7a), 0.15f, 0, 0.35f}},
        {"blue", {hex(0x2c4f94), 0.14f, 0, 0.35f}},
        {"azure", {hex(0x5b9fd0), 0.2f, 0, 0.3f}},
        {"violet", {hex(0x5c3486), 0.15f, 0, 0.35f}},
        {"pink", {hex(0xc06a94), 0.15f, 0, 0.3f}},
        {"brown", {hex(0x5c4230), 0.1f, 0, 0.45f}},
        {"ice", {hex(0x9fd6f0), 1.1f, 0.1f, 0.3f, 0.25f}},
        {"water", {hex(0x3c8cb8), 0.9f, 0.1f, 0.3f, 0.15f}},
        {"ruby", {hex(0xc41c34), 1.2f, 0.1f, 0.2f, 0.25f}},
        {"emerald", {hex(0x1f9c58), 1.2f, 0.1f, 0.2f, 0.25f}},
        {"sapphire", {hex(0x2a5ed0), 1.2f, 0.1f, 0.2f, 0.25f}},
        {"amethyst", {hex(0x8a3cd0), 1.2f, 0.1f, 0.2f, 0.25f}},
        {"fire", {hex(0xff8a1e), 0.1f, 0, 0.5f, 0.95f}},
        {"lava", {hex(0xe04a10), 0.3f, 0, 0.8f, 0.6f}},
        {"lightning", {hex(0xa8d8ff), 0.2f, 0, 0.2f, 1.1f}},
        {"arcane", {hex(0xc07cff), 0.3f, 0, 0.3f, 0.85f}},
        {"holy", {hex(0xffe9a8), 0.2f, 0, 0.2f, 0.95f}},
        {"poison", {hex(0x96d83a), 0.4f, 0, 0.4f, 0.7f}},
        {"shadow", {hex(0x3a2a54), 0.2f, 0, 0.5f, 0.1f}},
        {"spirit", {hex(0x8fe8d8), 0.2f, 0, 0.4f, 0.75f}},
        {"blood", {hex(0xa00c14), 0.9f, 0, 0.3f, 0.15f}},
    };
    const auto found = all.find(name);
    if (found == all.end()) throw std::runtime_error("unknown material " + name);
    return found->second;
}

// The blurred mask at several sizes, each cut at one half, adds up to a body that is round at its edges and
// has no creases along its middle line, as distances alone would give.
Field puffed(const Field& mask, float radius) {
    Field sum(mask.width, mask.height);
    for (float sigma = 1.2f; sigma < radius; sigma *= 1.9f) {
        const Field soft = blurred(mask, sigma);
        for (size_t i = 0; i < sum.pixels.size(); i++)
            sum.pixels[i] += std::max(soft.pixels[i] * 2 - 1, 0.f) * sigma * sigma;
    }
    for (size_t i = 0; i < sum.pixels.size(); i++) sum.pixels[i] = std::sqrt(sum.pixels[i]) * mask.pixels[i];
    return sum;
}

Relief::Relief(int w, int h)
    : width(w), height(h), cover(w, h), tall(w, h), gloss(w, h), metal(w, h), grain(w, h), glow(w, h), colour(w, h) {}

void Relief::add(const Field& mask, const Material& made, float thick, float lift) {
    const Field body = puffed(mask, thick * float(height));
    const Field contact = blurred(mask, std::max(lift * float(height) * 1.6f, 0.8f));
    for (size_t i = 0; i < mask.pixels.size(); i++) {
        const float m = mask.pixels[i];
        // The shadow where the new shape touches what lies below.
        if (cover.pixels[i] > 0) colour.pixels[i] *= 1 - 0.65f * contact.pixels[i] * (1 - m);
        if (m <= 0) continue;
        cover.pixels[i] = glm::mix(cover.pixels[i], 1.f, m);
        tall.pixels[i] = glm::mix(tall.pixels[i], tall.pixels[i] * 0.5f + body.pixels[i] + lift * float(height), m);
        colour.pixels[i] = glm::mix(colour.pixels[i], made.colour, m);
        gloss.pixels[i] = glm::mix(gloss.pixels[i], made.gloss, m);
        metal.pixels[i] = glm::mix(metal.pixels[i], made.metal, m);
        grain.pixels[i] = glm::mix(grain.pixels[i], made.grain, m);
        glow.pixels[i] = glm::mix(glow.pixels[i], made.glow, m);
    }
}

void Relief::carve(const Field& mask, float depth, float darken) {
    const Field soft = blurred(mask, 0.8f);
    for (size_t i = 0; i < mask.pixels.size(); i++) {
        tall.pixels[i] -= soft.pixels[i] * depth * float(height);
        colour.pixels[i] *= 1 - darken * soft.pixels[i];
        glow.pixels[i] *= 1 - darken * soft.pixels[i];
    }
}

void Relief::tint(const Field& mask, Colour to, float strength) {
    for (size_t i = 0; i < mask.pixels.size(); i++)
        colour.pixels[i] = glm::mix(colour.pixels[i], to, mask.pixels[i] * strength);
}

Sprite Relief::lit(const Lighting& lighting, uint32_t seed) const {
    Sprite result(width, height);
    const Field form = blurred(tall, 1.1f), around = blurred(tall, 0.018f * height), wide = blurred(tall, 0.05f * height);
    const glm::vec3 key = glm::normalize(lighting.from), half = glm::normalize(key + glm::vec3(0, 0, 1));
    const Point behind = glm::normalize(Point(-lighting.from.x, lighting.from.y * 0.6f) + Point(1e-4f, 0));
    const float unit = 1.f / float(height);
    result.colour.each([&](Colour& out, int x, int y) {
        const size_t i = size_t(y) * width + x;
        result.alpha.pixels[i] = cover.pixels[i];
        if (cover.pixels[i] <= 0) return;
        const Point at(x * unit, y * unit);
        const float rough = grain.pixels[i];
        // Brushed unevenness, stretched across the light.
        const float brush = fbm(at * 14.f, 3, seed) + 0.6f * noise(Point(at.x * 70, at.y * 30), seed + 7);
        const float dx = (form.clamped(x + 1, y) - form.clamped(x - 1, y)) * 0.5f;
        const float dy = (form.clamped(x, y + 1) - form.clamped(x, y - 1)) * 0.5f;
        const float bump = rough * 0.55f;
        const glm::vec3 normal = glm::normalize(glm::vec3(-dx + bump * noise(at * 38.f, seed + 3), -dy + bump * noise(at * 38.f, seed + 4), 1.05f));
        const float open = glm::clamp(1 + (tall.pixels[i] - around.pixels[i]) * 0.10f + (tall.pixels[i] - wide.pixels[i]) * 0.03f, 0.25f, 1.25f);
        const float facing = glm::dot(normal, key);
        const float lightness = glm::clamp(facing * 0.75f + 0.25f, 0.f, 1.f);
        const float contrast = glm::mix(lightness, lightness * lightness * 1.25f, metal.pixels[i]);
        Colour base = colour.pixels[i] * (1 + rough * 0.55f * brush);
        // Shadows lean to the colour of the sky, lights to the colour of the sun.
        const Colour sky = lighting.ambient * (0.75f - 0.45f * normal.y);
        Colour c = base * (sky * open * 1.5f + lighting.key * contrast * open);
        const float shine = std::pow(std::max(glm::dot(normal, half), 0.f), glm::mix(14.f, 38.f, metal.pixels[i]));
        c += glm::mix(lighting.key, base * 1.8f, metal.pixels[i] * 0.6f) * shine * gloss.pixels[i] * 0.55f * open;
        const float edge = std::pow(1 - normal.z, 1.6f) * glm::clamp(glm::dot(Point(normal), behind) * 1.3f + 0.15f, 0.f, 1.f);
        c += lighting.rim * edge * lighting.rimStrength * (0.55f + 0.9f * gloss.pixels[i]) * 1.5f;
        const float own = glow.pixels[i];
        const Colour bright = colour.pixels[i] * (0.75f + 0.35f * normal.z) + Colour(0.55f, 0.5f, 0.42f) * std::pow(normal.z, 6.f) * glm::clamp(tall.pixels[i] * 9 * unit, 0.f, 1.f);
        out = glm::mix(c, bright * (1 + 0.35f * brush * rough), glm::clamp(own, 0.f, 1.f));
    });
    return result;
}

void Relief::light(Painting& canvas, const Lighting& lighting, uint32_t seed) const {
    const Sprite bodies = lit(lighting, seed);
    for (size_t i = 0; i < canvas.pixels.size(); i++)
        canvas.pixels[i] = glm::mix(canvas.pixels[i], bodies.colour.pixels[i], bodies.alpha.pixels[i]);
}

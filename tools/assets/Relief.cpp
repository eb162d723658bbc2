/*
 * Builds pictures from layers of surface data and lights them. Shapes are laid down in order, as
 * masks or as single seen pixels, and each blends its height, colour and surface qualities over
 * what is there, so later ones lie on top. Lighting reads these layers without changing them and
 * derives slopes, hollows and shadows from the heights wherever no modelled normal was stored. The
 * result is blended onto a canvas, and the halo of glowing parts is added after that.
 */
#include "Relief.h"

#include <map>
#include <stdexcept>

// The entries never move once the table is built, so callers may keep a pointer to one, as the
// carvings in Props.cpp do. An unknown name throws.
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
        {"steel", {hex(0x808b9b), 0.9f, 0.8f, 0.1f}},
        {"darksteel", {hex(0x4a5262), 0.8f, 0.8f, 0.1f}},
        {"gold", {hex(0xd9a136), 0.9f, 0.9f, 0.1f}},
        {"bronze", {hex(0xa06a36), 0.7f, 0.8f, 0.35f}},
        {"copper", {hex(0xb35c34), 0.7f, 0.8f, 0.35f}},
        {"rust", {hex(0x8a5232), 0.25f, 0.4f, 0.9f}},
        {"silver", {hex(0xaab6c4), 1.0f, 0.8f, 0.1f}},
        {"bone", {hex(0xd8caa4), 0.2f, 0, 0.45f, 0, 0.35f}},
        {"leather", {hex(0x6a4024), 0.25f, 0, 0.6f, 0, 0.3f}},
        {"darkleather", {hex(0x35261f), 0.3f, 0, 0.5f}},
        {"wood", {hex(0x7d5430), 0.15f, 0, 0.7f, 0, 1}},
        {"bark", {hex(0x54402c), 0.08f, 0, 0.9f, 0, 1}},
        {"leaf", {hex(0x5c8a34), 0.2f, 0, 0.5f}},
        {"stone", {hex(0x85847f), 0.08f, 0, 0.8f}},
        {"darkstone", {hex(0x4d4b52), 0.1f, 0, 0.8f}},
        {"earth", {hex(0x76573a), 0.08f, 0, 0.9f}},
        {"sand", {hex(0xc0975a), 0.1f, 0, 0.7f}},
        {"fur", {hex(0x6c5540), 0.08f, 0, 0.8f, 0, 1}},
        {"greyfur", {hex(0x70757e), 0.1f, 0, 0.8f, 0, 1}},
        {"darkfur", {hex(0x33333f), 0.15f, 0, 0.7f, 0, 1}},
        {"whitefur", {hex(0xcfd3da), 0.08f, 0, 0.6f, 0, 1}},
        {"scales", {hex(0x3f7c5c), 0.5f, 0.1f, 0.6f}},
        {"redscales", {hex(0xa03424), 0.5f, 0.1f, 0.6f}},
        {"chitin", {hex(0x4b3a58), 0.7f, 0.3f, 0.4f}},
        {"paper", {hex(0xdcc898), 0.05f, 0, 0.4f}},
        {"white", {hex(0xcfd0d6), 0.1f, 0, 0.2f}},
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
        {"holy", {hex(0xffd678), 0.2f, 0, 0.2f, 0.95f}},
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
    // Each size adds its square and the root is taken at the end. For a radius of 20 the sizes run
    // 1.2, 2.28, 4.33, 8.23 and 15.6, so the middle of a broad shape rises to about 18. In a
    // narrow strip the wide blurs fall below one half and add nothing, which keeps it low. A
    // radius of 1.2 or less gives no height at all.
    for (float sigma = 1.2f; sigma < radius; sigma *= 1.9f) {
        const Field soft = blurred(mask, sigma);
        for (size_t i = 0; i < sum.pixels.size(); i++)
            sum.pixels[i] += std::max(soft.pixels[i] * 2 - 1, 0.f) * sigma * sigma;
    }
    // The mask brings the height back to nothing outside and softens it along the edge.
    for (size_t i = 0; i < sum.pixels.size(); i++) sum.pixels[i] = std::sqrt(sum.pixels[i]) * mask.pixels[i];
    return sum;
}

// Planes that rise from the edge and meet in a ridge, or in a flat table where the shape is wide.
static Field bevelled(const Field& mask, float height) {
    Field depth = depthInside(mask);
    // With a height of 20 the planes climb to a table at 11, reached some 15 pixels from the edge;
    // narrower shapes meet in a ridge before that.
    for (float& d : depth.pixels) d = std::min(d * 0.75f, height * 0.55f);
    // Takes the hardest edge off the creases. The blur also spills over the outline, so the mask
    // is applied again afterwards.
    depth = blurred(depth, 1);
    for (size_t i = 0; i < depth.pixels.size(); i++) depth.pixels[i] *= mask.pixels[i];
    return depth;
}

// All layers start at zero except the sun, which starts at 1: a place is fully lit until something
// seen there says otherwise. A normal of zero means that none is stored.
Relief::Relief(int w, int h)
    : width(w),
      height(h),
      cover(w, h),
      tall(w, h),
      gloss(w, h),
      metal(w, h),
      grain(w, h),
      glow(w, h),
      fibre(w, h),
      colour(w, h),
      normals(w, h),
      sun(w, h, 1) {}

// The part of the canvas that a mask and the blur around it touch; most shapes are small.
struct Patch {
    // Right and bottom lie one past the last pixel. They start crossed over, so an empty mask
    // leaves them that way and counts as empty.
    int left, top, right, bottom;

    Patch(const Field& mask, float margin) : left(mask.width), top(mask.height), right(0), bottom(0) {
        for (int y = 0; y < mask.height; y++)
            for (int x = 0; x < mask.width; x++)
                if (mask.at(x, y) > 0)
                    left = std::min(left, x), right = std::max(right, x + 1), top = std::min(top, y), bottom = y + 1;
        if (empty()) return;
        // A shape over columns 10 to 19 with a margin of 6.4 is widened by 8 to the range from 2
        // to 28, cut off where the canvas ends.
        const int m = int(margin) + 2;
        left = std::max(left - m, 0), top = std::max(top - m, 0), right = std::min(right + m, mask.width),
        bottom = std::min(bottom + m, mask.height);
    }
    bool empty() const { return right <= left; }
    Field cut(const Field& from) const {
        Field part(right - left, bottom - top);
        part.each([&](float& f, int x, int y) { f = from.at(x + left, y + top); });
        return part;
    }
};

// The mask must have the size of the canvas. Thickness and lift are fractions of the canvas
// height: on one 710 high, a lift of 0.005 is about 3.6 pixels.
void Relief::add(const Field& whole, const Material& made, float thick, float lift) {
    const float h = float(height), touch = std::max(lift * h * 1.6f, 0.8f);
    // The margin leaves room for the contact blur, which reaches about three times its size, and
    // for the swelling of the body.
    const Patch patch(whole, std::max(touch * 3, thick * h));
    if (patch.empty()) return;
    const Field mask = patch.cut(whole);
    const Field body = made.cut ? bevelled(mask, thick * h) : puffed(mask, thick * h), contact = blurred(mask, touch);
    // It lies on the rough form below, not on every edge of it.
    const Field bed = blurred(patch.cut(tall), 0.02f * h);
    for (int y = 0; y < mask.height; y++)
        for (int x = 0; x < mask.width; x++) {
            // One index for the canvas and one for the patch, as only the patch was blurred.
            const size_t i = size_t(y + patch.top) * width + x + patch.left, p = size_t(y) * mask.width + x;
            const float m = mask.pixels[p];
            // The shadow where the new shape touches what lies below.
            if (cover.pixels[i] > 0) colour.pixels[i] *= 1 - glm::min(lift * 55, 0.65f) * contact.pixels[p] * (1 - m);
            if (m <= 0) continue;
            // Cover builds up and never passes 1: two layers of one half give 0.75.
            cover.pixels[i] = glm::mix(cover.pixels[i], 1.f, m);
            tall.pixels[i] = glm::mix(tall.pixels[i], bed.pixels[p] + body.pixels[p] + lift * h, m);
            colour.pixels[i] = glm::mix(colour.pixels[i], made.colour, m);
            gloss.pixels[i] = glm::mix(gloss.pixels[i], made.gloss, m);
            metal.pixels[i] = glm::mix(metal.pixels[i], made.metal, m);
            grain.pixels[i] = glm::mix(grain.pixels[i], made.grain, m);
            glow.pixels[i] = glm::mix(glow.pixels[i], made.glow, m);
            fibre.pixels[i] = glm::mix(fibre.pixels[i], made.fibre, m);
            // A flat shape has no normals of its own, so those of a body below fade out and the
            // slope of the heights takes over.
            normals.pixels[i] *= 1 - m;
            sun.pixels[i] = glm::mix(sun.pixels[i], 1.f, m);
        }
}

// Lays down a single pixel of a modelled body. The place has to lie on the canvas, as nothing
// checks it.
void Relief::add(int x, int y, const Glimpse& seen) {
    const size_t i = size_t(y) * width + x;
    const float m = seen.cover;
    const Material& made = seen.made;
    cover.pixels[i] = glm::mix(cover.pixels[i], 1.f, m);
    tall.pixels[i] = glm::mix(tall.pixels[i], seen.tall, m);
    // How open the place is goes into the colour at once, since lighting skips its own test for
    // hollows where a modelled normal is stored.
    colour.pixels[i] = glm::mix(colour.pixels[i], made.colour * seen.open, m);
    gloss.pixels[i] = glm::mix(gloss.pixels[i], made.gloss, m);
    metal.pixels[i] = glm::mix(metal.pixels[i], made.metal, m);
    grain.pixels[i] = glm::mix(grain.pixels[i], made.grain, m);
    glow.pixels[i] = glm::mix(glow.pixels[i], made.glow, m);
    fibre.pixels[i] = glm::mix(fibre.pixels[i], made.fibre, m);
    // Bodies have y upwards and pictures downwards, hence the change of sign. Over bare ground the
    // stored length equals the cover, and lighting reads it as the share of the modelled normal.
    normals.pixels[i] = glm::mix(normals.pixels[i], seen.normal * glm::vec3(1, -1, 1), m);
    sun.pixels[i] = glm::mix(sun.pixels[i], seen.sun, m);
}

void Relief::spreadInto(const Field& gaps, float radius, float brightness) {
    Painting sum(width, height);
    Field weight(width, height);
    for (size_t i = 0; i < weight.pixels.size(); i++) {
        // Gaps and bare canvas count for nothing, so their colours do not bleed in. The tiny rest
        // keeps the division below from meeting zero.
        weight.pixels[i] = cover.pixels[i] * (1 - gaps.pixels[i]) + 1e-5f;
        sum.pixels[i] = colour.pixels[i] * weight.pixels[i];
    }
    sum = blurred(sum, radius * float(height));
    weight = blurred(weight, radius * float(height));
    // Dividing by the blurred weight restores full strength: where half the surroundings are red
    // and the rest empty, the gap becomes red, not dark red.
    for (size_t i = 0; i < weight.pixels.size(); i++)
        colour.pixels[i] = glm::mix(colour.pixels[i], sum.pixels[i] / weight.pixels[i] * brightness, gaps.pixels[i]);
}

// Changes the colour alone; height, gloss and glow remain, so a tinted place still takes the light
// as before.
void Relief::tint(const Field& mask, Colour to, float strength) {
    for (size_t i = 0; i < mask.pixels.size(); i++)
        colour.pixels[i] = glm::mix(colour.pixels[i], to, mask.pixels[i] * strength);
}

Sprite Relief::lit(const Lighting& lighting, uint32_t seed) const {
    Sprite result(width, height);
    // The slight blur serves the slopes; the two wider ones tell how high the surroundings stand.
    const Field form = blurred(tall, 1.1f), around = blurred(tall, 0.018f * height),
                wide = blurred(tall, 0.05f * height);
    const glm::vec3 key = glm::normalize(lighting.from), half = glm::normalize(key + glm::vec3(0, 0, 1));
    // The opposite side from the light, yet from the same height. The tiny offset keeps a light
    // from straight ahead from giving a zero vector, which cannot be normalised.
    const Point behind = glm::normalize(Point(-lighting.from.x, lighting.from.y * 0.6f) + Point(1e-4f, 0));
    const Point towards = glm::normalize(Point(key) + Point(1e-4f, 0)) * 0.045f * float(height);
    // Grain weakens on small pictures: at a height of 256 it has 0.64 of its strength, and from
    // 400 on all of it.
    const float unit = 1.f / float(height), fine = std::min(1.f, float(height) / 400);
    result.colour.each([&](Colour& out, int x, int y) {
        const size_t i = size_t(y) * width + x;
        result.alpha.pixels[i] = cover.pixels[i];
        if (cover.pixels[i] <= 0) return;
        // Measured in heights, so the pattern keeps its place on the form at any resolution.
        const Point at(x * unit, y * unit);
        const float rough = grain.pixels[i] * fine;
        // Brushed unevenness, stretched across the light.
        const Point warped = rough <= 0 ? at : at + 0.05f * Point(noise(at * 5.f, seed), noise(at * 5.f, seed + 1));
        // Fibre stretches the pattern: 85 changes across against 21 down give streaks that run
        // downwards. Different seed offsets keep the patterns independent.
        const float strands = fibre.pixels[i];
        const float brush = rough <= 0 ? 0
                                       : 0.6f * fbm(warped * glm::mix(Point(9), Point(16, 7), strands), 4, seed) +
                                             0.6f * strands * noise(warped * Point(85, 21), seed + 7);
        const float dx = (form.clamped(x + 1, y) - form.clamped(x - 1, y)) * 0.5f;
        const float dy = (form.clamped(x, y + 1) - form.clamped(x, y - 1)) * 0.5f;
        const float bump = rough * 0.5f, solid = glm::length(normals.pixels[i]);
        // The length of the stored normal decides between it and the slope of the heights. Level
        // ground gives a normal straight towards the viewer.
        const glm::vec3 slope = glm::mix(glm::vec3(-dx, -dy, 1.05f), normals.pixels[i], solid);
        glm::vec3 normal = slope;
        if (rough > 0)
            normal += bump * glm::vec3(noise(warped * glm::mix(Point(30), Point(62, 17), strands), seed + 3),
                                       (1 - 0.5f * strands) * noise(warped * Point(33, 27), seed + 4), 0);
        normal = glm::normalize(normal);
        // A place 5 pixels below its near surroundings and 10 below the wide ones would get 0.2
        // and is held at 0.25; ridges gain up to 1.2.
        const float hollow = glm::clamp(
            1 + (tall.pixels[i] - around.pixels[i]) * 0.10f + (tall.pixels[i] - wide.pixels[i]) * 0.03f, 0.25f, 1.2f);
        const float open = glm::mix(hollow, 1.f, solid);
        // What stands between this place and the light.
        const float blocked =
            smooth(1, 12, (wide.clamped(int(x + towards.x), int(y + towards.y)) - tall.pixels[i]) * 400 * unit) *
            (1 - solid);
        // The added 0.1 lets the light reach slightly round the form: a surface edge-on to it
        // still gets a tenth. A blocked place keeps 30 percent.
        const float facing = glm::dot(normal, key),
                    lightness = glm::clamp(facing * 0.88f + 0.1f, 0.f, 1.f) * (1 - 0.7f * blocked) * sun.pixels[i];
        const Colour base = colour.pixels[i] * (1 + rough * 0.6f * brush);
        // Shadows lean to the colour of the sky, lights to the colour of the sun.
        const Colour sky = lighting.ambient * (0.75f - 0.45f * normal.y);
        Colour c = base * (sky * open * 1.45f + lighting.key * lightness * 1.25f * open);
        if (metal.pixels[i] > 0) {
            // Metal shows the world around it: the sky above, a bright horizon, dark land below.
            const float up = -2 * normal.z * normal.y + 0.12f * rough * brush;
            const Colour world = up > 0
                                     ? glm::mix(lighting.key * 0.62f, lighting.key * 0.95f, smooth(0, 0.22f, up)) *
                                           (1 - 0.5f * smooth(0.25f, 0.9f, up))
                                     : glm::mix(lighting.key * 0.62f, lighting.ambient * 0.35f, smooth(0, -0.3f, up)) +
                                           lighting.ambient * 0.6f * smooth(-0.4f, -1, up);
            c = glm::mix(c, base * (world * 1.25f + lighting.key * lightness * 0.75f) * open, metal.pixels[i] * 0.85f);
        }
        // Metal has the narrower highlight, and below it is tinted with the metal's own colour.
        const float shine = std::pow(std::max(glm::dot(normal, half), 0.f), glm::mix(16.f, 44.f, metal.pixels[i])) *
                            (1 - 0.8f * blocked) * sun.pixels[i];
        c += glm::mix(lighting.key, base * 1.9f, metal.pixels[i] * 0.6f) * shine * gloss.pixels[i] * 0.5f * open;
        if (lighting.drama > 0) {
            // Runs across the picture's width and is positive on the side away from the light, so
            // the darkening falls there and towards the bottom.
            const float side = (at.x * float(height) / float(width) - 0.5f) * (lighting.from.x > 0 ? -1.f : 1.f);
            c *= 1 - lighting.drama * (0.62f * smooth(0.5f, 1.08f, at.y) + 0.34f * smooth(-0.05f, 0.45f, side));
        }
        // Even ground has no edges that catch the light from behind.
        const float edge = rough <= 0 ? 0
                                      : std::pow(1 - normal.z, 1.6f) *
                                            glm::clamp(glm::dot(Point(normal), behind) * 1.3f + 0.15f, 0.f, 1.f);
        c += lighting.rim * edge * lighting.rimStrength * (0.6f + 0.7f * gloss.pixels[i]) * 1.35f;
        if (glow.pixels[i] > 0) {
            // White hot where the body is thick, the deep shade of its colour at the edges.
            const float heat = glm::clamp(
                std::pow(normal.z, 5.f) * smooth(0, 0.03f, tall.pixels[i] * unit) + 0.55f * brush * (0.5f + rough), 0.f,
                1.f);
            // Heat of 0.25 lies halfway between the deep shade and the own colour, 0.75 halfway
            // between that colour and near white.
            const Colour own = colour.pixels[i], deep = saturate(own * 0.62f, 1.3f);
            // Glow replaces the lit colour instead of adding to it, so shadows fade out with it.
            // It comes after the shading for this reason; values above 1, such as that of
            // lightning, count as 1.
            c = glm::mix(c,
                         heat < 0.5f ? glm::mix(deep, own, heat * 2)
                                     : glm::mix(own, glm::mix(own, Colour(1), 0.7f), heat * 2 - 1),
                         glm::clamp(glow.pixels[i], 0.f, 1.f));
        }
        // Very bright places bend towards white instead of breaking off.
        out = c / (1.f + 0.28f * glm::max(c - 0.62f, Colour(0)) * 2.2f);
    });
    return result;
}

// The canvas must have the size of the relief, as both are walked by one index. Where nothing
// covers it, the canvas shows through unchanged.
void Relief::light(Painting& canvas, const Lighting& lighting, uint32_t seed) const {
    const Sprite bodies = lit(lighting, seed);
    for (size_t i = 0; i < canvas.pixels.size(); i++)
        canvas.pixels[i] = glm::mix(canvas.pixels[i], bodies.colour.pixels[i], bodies.alpha.pixels[i]);
}

// To be called after the bodies are on the canvas, or they would hide the halo. It needs a canvas
// of the same size.
void Relief::shine(Painting& canvas) const {
    Painting light(width, height);
    for (size_t i = 0; i < light.pixels.size(); i++)
        light.pixels[i] = colour.pixels[i] * (cover.pixels[i] * glow.pixels[i]);
    // A tight halo and a wide one; the wide one carries most of the light.
    const Painting near = blurred(light, 0.012f * float(height)), far = blurred(light, 0.06f * float(height));
    for (size_t i = 0; i < light.pixels.size(); i++) {
        const Colour sum = glm::min(near.pixels[i] * 0.3f + far.pixels[i] * 0.7f, Colour(1));
        // Light of 0.4 on a canvas of 0.5 gives 0.7, never more than 1. The canvas is held to 1
        // first, because above that the product would turn negative and the light would darken it.
        canvas.pixels[i] = Colour(1) - (Colour(1) - glm::min(canvas.pixels[i], Colour(1))) * (Colour(1) - sum);
    }
}

#include "Illustration.h"
#include "Workshop.h"

namespace {

const Lighting SOFT{{-0.4f, -0.8f, 0.8f}, {1.05f, 1.02f, 0.96f}, {0.34f, 0.36f, 0.42f}, {0.7f, 0.8f, 1.f}, 0.3f};

// A ring of petals around a point, like the leaves of a rose window.
Field petals(int w, int h, Point centre, float inner, float outer, float width, int count, float turn) {
    Field all(w, h);
    for (int i = 0; i < count; i++) {
        const float angle = 6.2831853f * (float(i) + turn) / float(count);
        const Point out(std::sin(angle), -std::cos(angle)), side(out.y, -out.x);
        const float middle = glm::mix(inner, outer, 0.62f);
        const Field one = drawn(
            Curve{{centre + out * inner, centre + out * glm::mix(inner, outer, 0.3f) + side * width * 0.62f,
                   centre + out * middle + side * width, centre + out * outer, centre + out * middle - side * width,
                   centre + out * glm::mix(inner, outer, 0.3f) - side * width * 0.62f}},
            w, h);
        for (size_t p = 0; p < all.pixels.size(); p++) all.pixels[p] = std::max(all.pixels[p], one.pixels[p]);
    }
    return all;
}

struct Sleeve {
    uint32_t colour, second;
    const char *metal, *emblem;
    int folds;
};
const Sleeve SLEEVES[] = {
    {0x16244c, 0x3f7fd0, "gold", "heptagram", 7},
    {0x5c1414, 0xd0502c, "steel", "crossed-swords", 8},
    {0x14305c, 0x60b4f0, "silver", "crystal-wand", 6},
    {0x183c1c, 0x7cc050, "bronze", "high-shot", 8},
    {0x6c5420, 0xf0d080, "gold", "ankh", 12},
    {0x241830, 0x9060c0, "darksteel", "daggers", 6},
    {0x4c2810, 0xd08040, "copper", "wolf-head", 10},
    {0x0c4044, 0x50d8c8, "silver", "triorb", 9},
    {0x24406c, 0xa0c8f0, "steel", "griffin-symbol", 8},
    {0x340c3c, 0xd040b0, "darksteel", "hades-symbol", 6},
    {0x101014, 0x808890, "silver", "dragon-head", 8},
    {0x3c0c0c, 0xff6a1c, "bronze", "burning-skull", 7},
    {0x0c2434, 0xa0e8ff, "silver", "snowflake-2", 6},
    {0x2c1c0c, 0xe0b060, "gold", "sun", 16},
    {0x0c1028, 0xb0b8ff, "silver", "moon-orbit", 5},
    {0x0c2c18, 0x60f0a0, "bronze", "oak", 10},
    {0x400c1c, 0xff6080, "gold", "rose", 8},
    {0x1c2c38, 0x80b0c8, "steel", "all-seeing-eye", 12},
    {0x30200c, 0xc09040, "gold", "crown", 8},
    {0x1c0c2c, 0xb060ff, "darksteel", "spider-alt", 8},
    {0x0c3830, 0x40ffc0, "copper", "octopus", 8},
};

Sprite sleeve(const IconBook& icons, int number) {
    const Sleeve& s = SLEEVES[size_t(number) % std::size(SLEEVES)];
    const int w = 512, h = 710;
    const Field edge = box(w, h, 0, 0, 512, 710, 26), inner = box(w, h, 26, 26, 486, 684, 14);
    Relief relief(w, h);
    relief.add(edge, material(s.metal), 0.012f, 0);
    relief.add(box(w, h, 12, 12, 500, 698, 18), material("black"), 0.004f, 0.001f);
    relief.add(without(box(w, h, 20, 20, 492, 690, 16), inner), material(s.metal), 0.006f, 0.003f);
    relief.add(inner, {hex(s.colour), 0.35f, 0.1f, 0.25f}, 0.003f, 0);
    const auto add = [&](const Field& shape, const Material& made, float thick) {
        relief.add(common(shape, inner), made, thick, 0.002f);
    };
    const auto paint = [&](float share) {
        return Material{glm::mix(hex(s.colour), hex(s.second), share), 0.5f, 0.2f, 0.1f};
    };
    // A rose window around the emblem and a quarter of one in each corner.
    const int n = s.folds * 2;
    add(petals(w, h, {0, 0.5f}, 0.2f, 0.46f, 0.036f, n, 0.5f), paint(0.22f), 0.006f);
    add(petals(w, h, {0, 0.5f}, 0.2f, 0.36f, 0.042f, n, 0), paint(0.5f), 0.007f);
    add(petals(w, h, {0, 0.5f}, 0.22f, 0.3f, 0.018f, n, 0), material(s.metal), 0.004f);
    for (Point corner :
         {Point(-0.325f, 0.035f), Point(0.325f, 0.035f), Point(-0.325f, 0.965f), Point(0.325f, 0.965f)}) {
        add(petals(w, h, corner, 0.05f, 0.2f, 0.026f, 16, 0.5f), paint(0.5f), 0.006f);
        add(petals(w, h, corner, 0.02f, 0.13f, 0.024f, 16, 0), material(s.metal), 0.005f);
    }
    const auto round = [&](float radius) { return disc(w, h, {256, 355}, radius * h); };
    add(without(round(0.222f), round(0.21f)), material(s.metal), 0.006f);
    add(round(0.21f), Material{hex(s.colour) * 0.6f, 0.4f, 0.1f, 0.1f}, 0.002f);
    add(without(round(0.196f), round(0.191f)), material(s.metal), 0.003f);
    const Field emblem = icons.drawn(s.emblem, w, h, {{0, 0.5f}, 0.28f});
    relief.add(closed(emblem, 4), {hex(s.second) * 0.28f, 0.3f, 0, 0.2f}, 0.01f, 0.004f);
    relief.add(emblem, material(s.metal), 0.02f, 0.006f);
    Sprite sprite = relief.lit(SOFT, uint32_t(number));
    sprite.colour.each([&](Colour& c, int x, int y) {
        const Point p((x - 256) / 355.f, (y - 355) / 355.f);
        c += hex(s.second) * 0.22f * std::exp(-glm::dot(p, p) * 5) * inner.at(x, y);
        c *= 1 - 0.4f * smooth(0.5f, 1.25f, glm::length(p));
    });
    return sprite;
}

// ---- Mats. One world unit of the board is 56 pixels; the mat's top left corner lies at x 14.8, z -15.

constexpr int MAT_WIDTH = 2048, MAT_HEIGHT = 1120;

enum Make { MASONRY, PLANKS, CRACKED, CLOTH };

struct Ground {
    Make make;
    uint32_t low, high, joint;
    float glow;  // light from the joints
    const char* emblem;
};
const Ground GROUNDS[] = {
    {MASONRY, 0x2b2e38, 0x656a76, 0x101118, 0, "griffin-symbol"},
    {PLANKS, 0x2c2418, 0x6a5a3a, 0x0e0b07, 0, "oak"},
    {CRACKED, 0x2c4c60, 0x88b0c4, 0xd8f4ff, 0.35f, "snowflake-2"},
    {CRACKED, 0x1c1416, 0x40302e, 0xff6a1c, 0.9f, "burning-skull"},
    {PLANKS, 0x38180e, 0x74402a, 0x140805, 0, "crossed-swords"},
    {CLOTH, 0x101c44, 0x2c4c9c, 0x0a1024, 0, "crystal-wand"},
    {CLOTH, 0x12281a, 0x2c5a38, 0x08120a, 0, "high-shot"},
    {MASONRY, 0x5a4c36, 0xa89878, 0x2c2214, 0, "ankh"},
    {CLOTH, 0x1a1422, 0x40344e, 0x08060c, 0, "daggers"},
    {PLANKS, 0x241c18, 0x5a4a40, 0x0c0908, 0, "wolf-head"},
    {CRACKED, 0x10302e, 0x2c6460, 0x60ffe0, 0.45f, "triorb"},
    {CLOTH, 0x260c1e, 0x6a1c44, 0x10060c, 0, "hades-symbol"},
};

// The way between the two nearest of many scattered points: cracks in dry earth, in ice, in lava.
float crackAt(Point q, uint32_t seed, uint32_t* cell) {
    float first = 9, second = 9;
    for (int j = -1; j <= 1; j++)
        for (int i = -1; i <= 1; i++) {
            const int cx = int(std::floor(q.x)) + i, cy = int(std::floor(q.y)) + j;
            Dice dice(uint64_t(cx + 500) * 7919 + uint64_t(cy + 500) * 104729 + seed);
            const float far = glm::length(q - Point(cx + dice.between(0.15f, 0.85f), cy + dice.between(0.15f, 0.85f)));
            if (far < first)
                second = first, first = far, *cell = dice.next();
            else
                second = std::min(second, far);
        }
    return second - first;
}

Colour groundAt(Point p, const Ground& g, uint32_t seed, float* height) {
    float joint = 1, grain = fbm(p * 9.f, 6, seed + 5);
    const float fine = noise(p * 130.f, seed + 8);
    uint32_t cell = 0;
    if (g.make == CRACKED) {
        const Point q = p * 3.1f + 0.22f * Point(fbm(p * 5.f, 4, seed), fbm(p * 5.f, 4, seed + 1));
        joint = smooth(0, 0.055f, crackAt(q, seed, &cell));
    } else if (g.make == CLOTH) {
        const Point tile = glm::abs(p * 7.f - glm::floor(p * 7.f) - 0.5f) * 2.f;
        joint = 1 - 0.35f * smooth(0.52f, 0.56f, ridged(tile * 1.3f + Point(0.4f), 2, seed));
        grain = 0.35f * grain + 0.12f * noise(Point(p.x * 260, p.y * 40), seed) +
                0.12f * noise(Point(p.x * 40, p.y * 260), seed);
    } else {
        // Rows of stones or boards, each row moved by a piece.
        const Point size = g.make == PLANKS ? Point(1.15f, 0.145f) : Point(0.42f, 0.25f);
        const float row = std::floor(p.y / size.y),
                    shifted = p.x / size.x + std::fmod(row * 0.37f, 1.f) + 0.5f * std::fmod(row, 2.f);
        const Point wobble = 0.004f * Point(noise(p * 14.f, seed), noise(p * 14.f, seed + 1));
        const Point in((shifted - std::floor(shifted)) * size.x + wobble.x, p.y - row * size.y + wobble.y);
        const float edge = std::min(std::min(in.x, size.x - in.x), std::min(in.y, size.y - in.y));
        joint = smooth(0.001f, g.make == PLANKS ? 0.006f : 0.014f, edge);
        Dice dice(uint64_t(row * 31 + 5000) * 7919 + uint64_t(std::floor(shifted) + 500) * 104729 + seed);
        cell = dice.next();
        if (g.make == PLANKS)
            grain = 0.5f * fbm(Point(p.x * 3, p.y * 46) + float(cell & 63), 5, seed) +
                    0.25f * std::sin((p.y * 130 + 5 * fbm(Point(p.x * 2, p.y * 9) + float(cell & 31), 3, seed)) * 1.4f);
    }
    const float shade =
        glm::clamp(0.45f + grain * 0.8f + 0.1f * fine + 0.24f * (float(cell >> 8 & 255) / 255 - 0.5f), 0.f, 1.f);
    Colour c = glm::mix(hex(g.low), hex(g.high), shade);
    c = glm::mix(g.glow > 0 ? hex(g.joint) * (g.glow * (0.65f + 0.7f * grain)) : hex(g.joint), c, joint);
    if (g.glow > 0) c += hex(g.joint) * g.glow * 0.25f * (1 - smooth(0, 1, joint)) * joint;
    *height = joint * 0.6f + grain * 0.45f + fine * 0.04f;
    return c;
}

Painting floorOf(const Ground& g, int w, int h, float zoom, uint32_t seed) {
    Painting colour(w, h);
    Field height(w, h);
    colour.each(
        [&](Colour& c, int x, int y) { c = groundAt(Point(x, y) / float(h) * zoom, g, seed, &height.at(x, y)); });
    Painting lit = colour;
    lit.each([&](Colour& c, int x, int y) {
        const float slope = height.clamped(x + 1, y + 1) - height.clamped(x - 1, y - 1);
        c *= glm::clamp(1 + slope * 1.6f, 0.5f, 1.6f);
    });
    return lit;
}

Painting mat(const IconBook& icons, const Ground& g, uint32_t seed) {
    const int w = MAT_WIDTH, h = MAT_HEIGHT;
    Painting canvas = floorOf(g, w, h, 1.25f, seed);
    const auto zone = [&](float x, float z, float width, float depth, float radius = 0.25f) {
        const float s = 56, cx = (14.8f - x) * s, cy = (z + 15) * s;
        return box(w, h, cx - width * s / 2, cy - depth * s / 2, cx + width * s / 2, cy + depth * s / 2, radius * s);
    };
    // Where the cards lie: hero, allies, items, graveyard, resources and deck.
    Field lines(w, h), wells(w, h);
    for (const Field& area :
         {zone(9.3f, -6.9f, 5.9f, 8.0f), zone(-4.6f, -9.8f, 19.6f, 5.0f), zone(-4.6f, -3.7f, 19.6f, 5.0f),
          zone(-16.8f, -6.6f, 3.7f, 5.0f), zone(-16.8f, 2.1f, 3.7f, 5.0f), zone(9, 2.1f, 3.7f, 5.0f)}) {
        const Field inside = depthInside(area);
        for (size_t i = 0; i < lines.pixels.size(); i++) {
            const float d = inside.pixels[i];
            if (d <= 0) continue;
            wells.pixels[i] = 1;
            lines.pixels[i] = std::max(smooth(5, 4, std::abs(d - 5)), 0.6f * smooth(2, 1, std::abs(d - 14)));
        }
    }
    const Field border = depthInside(box(w, h, 0, 0, float(w), float(h), 40));
    const Field emblem = icons.drawn(g.emblem, w, h, {{-0.035f, 0.41f}, 0.56f});
    Field carved(w, h);
    for (size_t i = 0; i < carved.pixels.size(); i++) {
        const float d = border.pixels[i];
        carved.pixels[i] = std::max({lines.pixels[i], emblem.pixels[i] * 0.42f, smooth(6, 5, std::abs(d - 24)),
                                     smooth(2, 1, std::abs(d - 38))});
    }
    const Field soft = blurred(carved, 1.3f);
    const Colour inlay = glm::mix(hex(g.high) * 1.35f, g.glow > 0 ? hex(g.joint) : hex(0xd8b070), 0.5f);
    canvas.each([&](Colour& c, int x, int y) {
        const size_t i = size_t(y) * w + x;
        c *= 1 - 0.2f * wells.pixels[i];
        const float slope = soft.clamped(x + 1, y + 1) - soft.clamped(x - 1, y - 1);
        c = glm::mix(c, inlay * (0.55f + 0.3f * luma(c)), carved.pixels[i] * 0.6f);
        c *= glm::clamp(1 - slope * 1.1f, 0.4f, 1.8f);
        c *= smooth(0, 3, border.pixels[i]) * (0.72f + 0.28f * smooth(0, 120, border.pixels[i]));
        const Point p(float(x) / w - 0.5f, float(y) / h - 0.5f);
        c *= 1.12f - 0.5f * glm::dot(p, p) * 1.6f;
    });
    return canvas;
}

Painting surroundings(const Ground& g, uint32_t seed) {
    const int w = 2048, h = 1152;
    Painting canvas = floorOf(g, w, h, 2.6f, seed);
    canvas.each([&](Colour& c, int x, int y) {
        const Point p(float(x) / w - 0.5f, float(y) / h - 0.5f);
        c *= 0.62f - 0.5f * glm::dot(p, p);
    });
    return canvas;
}

// ---- Products

void lay(Sprite& below, const Painting& picture, const Field& mask) {
    below.colour.each([&](Colour&, int x, int y) { below.over(x, y, picture.at(x, y), mask.at(x, y)); });
}

Painting cut(const Painting& square, int width, int height) {
    // The middle of a square picture, in another shape.
    Painting result(width, height);
    const float scale = float(square.width) / float(std::max(width, height));
    result.each([&](Colour& c, int x, int y) {
        c = square.sample((float(x) - width * 0.5f) * scale + square.width * 0.5f,
                          (float(y) - height * 0.5f) * scale + square.height * 0.5f);
    });
    return result;
}

// A booster: a foil pouch with ridged seams.
Sprite pack(const IconBook& icons, const std::string& name, const std::string& tones, const std::string& emblem,
            const std::string& metal) {
    const int w = 512, h = 710;
    ArtPlan plan;
    plan.seed = name, plan.icon = emblem, plan.materials = {metal, "gold"}, plan.mood = tones, plan.place = "vortex",
    plan.size = 0.5f, plan.floating = true;
    const Painting art = cut(illustration(plan, icons, 710), w, h);
    Field outline(w, h);
    outline.each([&](float& f, int x, int y) {
        const float teeth = 5 * std::abs(std::fmod(float(x) / 14 + 50, 1.f) - 0.5f), v = float(y);
        const float bulge = 26 - 12 * std::sin(v / 710 * 3.14159f);
        f = glm::clamp(std::min({v - 22 - teeth, 690 - teeth - v, float(x) - bulge, 512 - bulge - float(x)}) + 0.5f,
                       0.f, 1.f);
    });
    Sprite sprite(w, h);
    lay(sprite, art, outline);
    const Colour shine = material(metal).colour;
    sprite.colour.each([&](Colour& c, int x, int y) {
        const float v = float(y), u = float(x) / 512;
        const bool seam = v < 78 || v > 634;
        if (seam) c = glm::mix(c * 0.4f, shine, 0.45f) * (0.75f + 0.35f * std::sin(v * 0.9f));
        // Wrinkles run from the seams; a band of light crosses the foil.
        const float fold = ridged({u * 5, v / 710 * 1.4f}, 4, hashOf(name)),
                    near = std::exp(-std::min(std::abs(v - 78), std::abs(v - 634)) / 70);
        c *= 0.82f + 0.3f * std::sin(u * 3.14159f) + 0.55f * near * (fold - 0.45f);
        c += Colour(0.16f) * std::exp(-std::pow((u - 0.3f - v / 3600) * 11, 2.f)) +
             Colour(0.08f) * std::exp(-std::pow((u - 0.82f) * 20, 2.f));
    });
    return sprite;
}

Sprite petCard(const IconBook& icons, int number) {
    static const struct {
        const char *icon, *skin, *tones, *place;
    } PETS[] = {
        {"wolf-howl", "greyfur", "night", "night"},
        {"owl", "fur", "forest", "woods"},
        {"fox", "orange", "dusk", "woods"},
        {"raven", "darkfur", "ghost", "graves"},
        {"spiked-dragon-head", "redscales", "inferno", "volcano"},
        {"cat", "darkfur", "hearth", "hall"},
        {"frog", "greenskin", "swamp", "swamp"},
        {"polar-bear", "whitefur", "frost", "glacier"},
        {"spider-alt", "chitin", "shadow", "cave"},
        {"griffin-symbol", "gold", "dawn", "keep"},
        {"sea-dragon", "scales", "sea", "coast"},
        {"unicorn", "white", "holy", "sky"},
    };
    const auto& pet = PETS[size_t(number - 1) % std::size(PETS)];
    ArtPlan plan;
    plan.seed = "pet" + std::to_string(number), plan.icon = pet.icon, plan.materials = {pet.skin},
    plan.mood = pet.tones, plan.place = pet.place, plan.size = 0.6f;
    const int w = 512, h = 710;
    const Painting art = cut(illustration(plan, icons, 710), w, h);
    Relief relief(w, h);
    const Field window = box(w, h, 30, 30, 482, 680, 226);
    relief.add(without(box(w, h, 0, 0, 512, 710, 26), window), material("darksteel"), 0.012f, 0);
    relief.add(without(box(w, h, 20, 20, 492, 690, 236), window), material("gold"), 0.01f, 0.004f);
    const Sprite frame = relief.lit(SOFT, uint32_t(number));
    Sprite card(w, h);
    lay(card, art, window);
    card.colour.each([&](Colour&, int x, int y) { card.over(x, y, frame.colour.at(x, y), frame.alpha.at(x, y)); });
    return card;
}

std::string numbered(const char* format, int n) {
    char text[64];
    std::snprintf(text, sizeof text, format, n);
    return text;
}

}  // namespace

void orderCosmetics(Workshop& shop) {
    const IconBook& icons = shop.icons;
    const Workshop::Sources painter = Workshop::with({"Cosmetics.cpp", "Illustration.cpp"}, Workshop::PAINTERS),
                            plain = {"Cosmetics.cpp"};
    for (int n = 0; n < int(std::size(GROUNDS)); n++) {
        // The first four grounds are the boards of the four surroundings, mats 200 to 203.
        const std::string name = numbered("playmat%03d", n < 4 ? 200 + n : n - 4);
        shop.order("cards/512/" + name + ".jpg", plain, "",
                   [&icons, n](const auto& path) { saveJpeg(path, mat(icons, GROUNDS[n], uint32_t(n) * 31 + 5)); });
        if (n < 4)
            shop.order("environment/" + std::to_string(n) + ".jpg", plain, "",
                       [n](const auto& path) { saveJpeg(path, surroundings(GROUNDS[n], uint32_t(n) * 31 + 5)); });
    }
    for (int n = 0; n < int(std::size(SLEEVES)); n++)
        shop.order(numbered("cards/512/back%03d.png", n), plain, "",
                   [&icons, n](const auto& path) { savePng(path, sleeve(icons, n)); });
    for (int n = 1; n <= 12; n++)
        shop.order(numbered("cards/512/pet%03d.png", n), painter, "",
                   [&icons, n](const auto& path) { savePng(path, petCard(icons, n)); });
    static const struct {
        const char *name, *tones, *emblem, *metal;
    } PACKS[] = {
        {"vapack", "arcane", "griffin-symbol", "silver"}, {"vapack2", "storm", "heptagram", "steel"},
        {"knpack", "dusk", "spider-web", "darksteel"},    {"tzpack", "holy", "templar-shield", "gold"},
        {"kipack", "inferno", "fire-ring", "bronze"},     {"cppack", "forest", "treasure-map", "bone"},
        {"premiumpack", "rose", "crown", "gold"},         {"prizepack", "dawn", "laurels-trophy", "gold"},
    };
    for (const auto& p : PACKS)
        shop.order("cards/" + std::string(p.name) + ".png", painter, "",
                   [&icons, p](const auto& path) { savePng(path, pack(icons, p.name, p.tones, p.emblem, p.metal)); });
    // The foil mask of cards without their own: an even shine with a slow drift.
    shop.order("cards/va000fm.png", plain, "", [](const auto& path) {
        Sprite mask(512, 710);
        mask.colour.each([&](Colour& c, int x, int y) {
            const float shine = glm::clamp(0.55f + 0.7f * fbm(Point(x, y) / 190.f, 5, 4), 0.f, 1.f);
            c = {shine, shine, shine};
            mask.alpha.at(x, y) = shine;
        });
        savePng(path, mask);
    });
}

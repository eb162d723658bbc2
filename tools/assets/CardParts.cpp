#include "Workshop.h"

#include "Relief.h"

// The layers of a card's face. All measures are in units of a face of 512 × 710; README.md lists them for
// those who put the layers together.
namespace {

constexpr float CARD_WIDTH = 512, CARD_HEIGHT = 710;

struct Livery {
    const char* name;
    uint32_t enamel;
    const char* metal;
    const char* emblem;
};
const Livery LIVERIES[] = {
    {"Warrior", 0x6c1f1c, "steel", "crossed-swords"}, {"Mage", 0x1f3f86, "silver", "crystal-wand"},
    {"Hunter", 0x2c5526, "bronze", "high-shot"},      {"Priest", 0xa08a52, "gold", "ankh"},
    {"Rogue", 0x3c3148, "darksteel", "daggers"},      {"Vorrak", 0x6a3c1c, "copper", "wolf-head"},
    {"Elemental", 0x14666a, "silver", "triorb"},      {"Human", 0x2f4f78, "steel", "griffin-symbol"},
    {"Shadow", 0x43204e, "darksteel", "hades-symbol"}, {"Neutral", 0x5a5148, "bronze", "heptagram"},
};

const Lighting STUDIO{{-0.45f, -0.8f, 0.75f}, {1.12f, 1.06f, 0.96f}, {0.36f, 0.38f, 0.44f}, {0.7f, 0.8f, 1.f}, 0.35f};

Material enamel(Colour colour) { return {colour, 0.55f, 0.1f, 0.35f}; }

// Corner scrolls, drawn once for the top left and mirrored by the caller.
std::vector<std::vector<Point>> scrolls(Point corner, Point inward, float size) {
    const auto at = [&](float x, float y) { return corner + inward * Point(x, y) * size; };
    return {{at(0, 1), at(0.02f, 0.5f), at(0.16f, 0.16f), at(0.5f, 0.02f), at(1, 0)},
            {at(0.16f, 0.16f), at(0.42f, 0.2f), at(0.48f, 0.4f), at(0.32f, 0.46f), at(0.27f, 0.35f)}};
}

Sprite frame(const Livery& livery, bool foil, float scale) {
    const int w = int(CARD_WIDTH * scale), h = int(CARD_HEIGHT * scale);
    const auto plate = [&](float l, float t, float r, float b, float radius) { return box(w, h, l * scale, t * scale, r * scale, b * scale, radius * scale); };
    Colour tone = hex(livery.enamel);
    if (foil) tone = glm::mix(tone, hex(0x0c0e16), 0.55f);
    const Material& metal = material(livery.metal);
    const Field window = plate(46, 76, 466, 416, 6);

    Relief relief(w, h);
    Material body = metal;
    body.colour *= foil ? 0.35f : 0.55f;
    relief.add(without(plate(0, 0, 512, 710, 26), window), body, 0.011f, 0);
    relief.add(without(plate(11, 11, 501, 699, 17), window), enamel(tone * 0.8f), 0.003f, 0.001f);
    // The rim around the art.
    relief.add(without(plate(38, 68, 474, 424, 10), window), metal, 0.006f, 0.004f);
    // Name and type strips.
    for (auto [top, bottom] : {std::pair{17.f, 69.f}, {420.f, 452.f}}) {
        relief.add(plate(19, top, 493, bottom, 9), metal, 0.005f, 0.005f);
        relief.add(plate(23, top + 4, 489, bottom - 4, 6), enamel(tone * 0.62f), 0.003f, 0);
    }
    // The text area: parchment, or dark glass on foil cards, whose text is white.
    relief.add(plate(30, 456, 482, 660, 10), metal, 0.005f, 0.004f);
    const Field sheet = plate(35, 461, 477, 655, 6);
    relief.add(sheet, foil ? Material{tone * 0.35f, 0.2f, 0, 0.3f} : Material{hex(0xe6d5ae), 0.03f, 0, 0.14f}, 0.002f, 0);
    const Field worn = common(sheet, inverse(blurred(plate(52, 478, 460, 638, 10), 13 * scale)));
    relief.tint(worn, foil ? Colour(0) : hex(0x9c7440), foil ? 0.5f : 0.6f);
    // Scrolls in the corners between the border and the art.
    for (Point corner : {Point(17, 77), Point(495, 77), Point(17, 415), Point(495, 415)}) {
        const Point inward(corner.x < 256 ? 1 : -1, corner.y < 250 ? 1 : -1);
        for (const auto& line : scrolls(corner, inward * Point(0.42f, 1.9f), 36)) {
            std::vector<Point> path;
            for (Point p : line) path.push_back({(p.x - 256) / CARD_HEIGHT, p.y / CARD_HEIGHT});
            relief.add(without(stroke(path, 0.0075f, w, h), window), metal, 0.004f, 0.002f);
        }
    }
    return relief.lit(STUDIO, hashOf(livery.name));
}

// The face of a location lies across the card: 710 × 512, art over the whole width.
Sprite locationFrame(const Livery& livery, bool foil, float scale) {
    const int w = int(CARD_HEIGHT * scale), h = int(CARD_WIDTH * scale);
    const auto plate = [&](float l, float t, float r, float b, float radius) { return box(w, h, l * scale, t * scale, r * scale, b * scale, radius * scale); };
    Colour tone = hex(livery.enamel);
    if (foil) tone = glm::mix(tone, hex(0x0c0e16), 0.55f);
    const Material& metal = material(livery.metal);
    const Field window = plate(24, 24, 686, 322, 6);
    Relief relief(w, h);
    Material body = metal;
    body.colour *= foil ? 0.35f : 0.55f;
    relief.add(without(plate(0, 0, 710, 512, 26), window), body, 0.014f, 0);
    relief.add(without(plate(17, 17, 693, 329, 10), window), metal, 0.008f, 0.004f);
    relief.add(plate(17, 302, 693, 350, 9), metal, 0.007f, 0.006f);
    relief.add(plate(21, 306, 689, 346, 6), enamel(tone * 0.62f), 0.004f, 0);
    relief.add(plate(17, 354, 693, 494, 10), metal, 0.007f, 0.004f);
    const Field sheet = plate(22, 359, 688, 489, 6);
    relief.add(sheet, foil ? Material{tone * 0.35f, 0.2f, 0, 0.3f} : Material{hex(0xe6d5ae), 0.03f, 0, 0.14f}, 0.003f, 0);
    relief.tint(common(sheet, inverse(blurred(plate(38, 374, 672, 474, 10), 12 * scale))), foil ? Colour(0) : hex(0x9c7440), 0.55f);
    return relief.lit(STUDIO, hashOf(livery.name) + 1);
}

// A cut stone in a metal setting: facets around a flat table.
Sprite gem(int size, Colour colour, const std::string& metal, int sides, float turn) {
    const float s = float(size), r = s * 0.4f;
    const auto polygon = [&](float radius) {
        Curve curve{{}, true};
        for (int i = 0; i < sides; i++) {
            const float angle = (float(i) + turn) * 6.2831853f / float(sides);
            curve.points.push_back({std::sin(angle) * radius / s, 0.5f - std::cos(angle) * radius / s});
        }
        return curve;
    };
    Relief setting(size, size);
    setting.add(drawn(polygon(r * 1.2f), size, size), material(metal), 0.06f, 0);
    setting.add(drawn(polygon(r * 1.02f), size, size), material("black"), 0.01f, 0);
    Sprite sprite = setting.lit(STUDIO, 5);
    const Field stone = drawn(polygon(r), size, size), table = drawn(polygon(r * 0.66f), size, size);
    sprite.colour.each([&](Colour& c, int x, int y) {
        const float inside = stone.at(x, y);
        if (inside <= 0) return;
        const Point p = (Point(x, y) - Point(s / 2)) / r;
        const float angle = std::atan2(p.x, -p.y) * float(sides) / 6.2831853f - turn;
        const float facet = std::floor(angle + 100.f), middle = (facet - 100.f + 0.5f + turn) * 6.2831853f / float(sides);
        const float lit = 0.5f + 0.5f * (std::sin(middle) * -0.5f - std::cos(middle) * -0.8f);
        Colour stoneColour = colour * (0.42f + 0.95f * lit) + Colour(0.2f) * std::pow(lit, 4.f);
        // Light that entered at the top left leaves at the bottom right.
        const Colour flat = colour * (0.62f + 0.55f * smooth(-0.6f, 0.7f, p.x * 0.5f + p.y)) + Colour(0.22f) * smooth(-0.1f, -0.65f, p.x * 0.4f + p.y);
        c = glm::mix(c, glm::mix(stoneColour, flat, table.at(x, y)), inside);
    });
    return sprite;
}

// A figure's plate: its sign stands out behind a disc that carries the number.
Sprite plate(const IconBook& icons, int size, const std::string& icon, const std::string& made, Colour disk, float turn, float iconSize) {
    const float s = float(size);
    Relief relief(size, size);
    const Field sign = icons.drawn(icon, size, size, {{0, 0.5f}, iconSize, turn, false});
    Material edge = material("black");
    relief.add(closed(sign, s * 0.012f), edge, 0.02f, 0);
    relief.add(sign, material(made), 0.05f, 0.004f);
    const Point middle(s * 0.5f, s * 0.5f);
    relief.add(disc(size, size, middle, s * 0.315f), material("gold"), 0.05f, 0.02f);
    relief.add(disc(size, size, middle, s * 0.265f), enamel(disk), 0.02f, 0);
    Sprite sprite = relief.lit(STUDIO, hashOf(icon));
    const Field well = disc(size, size, middle, s * 0.265f);
    sprite.colour.each([&](Colour& c, int x, int y) {
        const Point p = (Point(x, y) - middle) / (s * 0.265f);
        c = glm::mix(c, c * (0.62f + 0.5f * smooth(-1, 1, p.y)) + disk * 0.25f * smooth(1, -0.2f, glm::length(p - Point(0, 0.5f))), well.at(x, y));
    });
    return sprite;
}

// A whole shape as the plate: the heart of health, the shield of defence.
Sprite body(const IconBook& icons, int size, const std::string& icon, Colour colour) {
    Relief relief(size, size);
    const Field shape = filledHoles(icons.drawn(icon, size, size, {{0, 0.5f}, 0.94f}), size / 40);
    relief.add(shape, material("gold"), 0.05f, 0);
    const Field inner = depthInside(shape);
    Field well(size, size);
    for (size_t i = 0; i < well.pixels.size(); i++) well.pixels[i] = glm::clamp(inner.pixels[i] - float(size) * 0.055f, 0.f, 1.f);
    relief.add(well, {colour, 0.9f, 0.1f, 0.15f}, 0.09f, -0.01f);
    return relief.lit(STUDIO, hashOf(icon));
}

Sprite badge(const IconBook& icons, int size, const Livery& livery) {
    const float s = float(size);
    Relief relief(size, size);
    relief.add(disc(size, size, Point(s / 2), s * 0.49f), material(livery.metal), 0.07f, 0);
    relief.add(disc(size, size, Point(s / 2), s * 0.41f), enamel(hex(livery.enamel) * 0.95f), 0.02f, 0);
    relief.add(icons.drawn(livery.emblem, size, size, {{0, 0.5f}, 0.58f}), material(livery.metal == std::string("darksteel") ? "silver" : livery.metal), 0.03f, 0.012f);
    return relief.lit(STUDIO, hashOf(livery.name));
}

struct Figure {
    const char *part, *file, *icon, *metal;
    uint32_t colour;
    float turn, size;
};
// The names under which the face's figures and the board's figures know their plates.
const Figure FIGURES[] = {
    {"Blade", "icon_blade", "crossed-swords", "steel", 0x4a2420, 0, 1.0f},
    {"Claw", "icon_claw", "claw-slashes", "bone", 0x5a2c14, 0, 1.0f},
    {"Bow", "icon_bow", "high-shot", "wood", 0x264a22, 0, 1.0f},
    {"Arcane", "icon_arcane", "star-swirl", "arcane", 0x42206c, 0, 1.0f},
    {"Lightning", "icon_lightning", "lightning-trio", "lightning", 0x1f4a86, 0, 1.0f},
    {"Ice", "icon_ice", "snowflake-2", "ice", 0x1c5a80, 0, 1.0f},
    {"Fire", "icon_fire", "flame", "fire", 0x7a2408, 0, 1.0f},
};
const Figure BODIES[] = {
    {"Health", "icon_health", "hearts", "", 0xb4141c, 0, 0},
    {"Defense", "icon_defense", "shield", "", 0x2c5cac, 0, 0},
    {"Durability", "icon_durability", "checked-shield", "", 0x6b6152, 0, 0},
    {"Durability Armor", "", "checked-shield", "", 0x6b6152, 0, 0},
};

}  // namespace

void orderCardParts(Workshop& shop) {
    const IconBook& icons = shop.icons;
    const Workshop::Sources from = {"CardParts.cpp"};
    const auto png = [&](const std::string& file, auto make) {
        shop.order(file, from, file, [make](const auto& path) { savePng(path, make()); });
    };
    for (const Livery& livery : LIVERIES)
        for (bool foil : {false, true})
            for (int scale : {1, 2}) {
                const std::string folder = scale == 1 ? "cards/face/" : "cards/face2x/", name = std::string(livery.name) + (foil ? "_foil" : "");
                png(folder + "frame_" + name + ".png", [=] { return frame(livery, foil, float(scale)); });
                png(folder + "location_" + name + ".png", [=] { return locationFrame(livery, foil, float(scale)); });
            }
    for (const Livery& livery : LIVERIES)
        png("cards/face/class_" + std::string(livery.name) + ".png", [&icons, livery] { return badge(icons, 128, livery); });
    png("cards/face/Cost.png", [] { return gem(192, hex(0x2c7ad8), "gold", 8, 0.5f); });
    png("cards/face/Resource.png", [] { return gem(128, hex(0x2c7ad8), "silver", 6, 0); });
    png("cards/face/Resource VA.png", [] { return gem(128, hex(0x9a34d8), "darksteel", 6, 0); });
    png("cards/face/Resource D.png", [] { return gem(128, hex(0xb0793a), "bronze", 6, 0); });
    for (const auto& [rarity, colour] : {std::pair{"Common", 0xb4b8bcu}, {"Hero", 0x3fc83fu}, {"Uncommon", 0x3fc83fu}, {"Rare", 0x3f8cffu}, {"Epic", 0xb45affu}, {"Legendary", 0xff9a1fu}})
        png("cards/face/rarity_" + std::string(rarity) + ".png", [colour] { return gem(64, hex(colour), "gold", 4, 0); });

    for (const Figure& f : FIGURES) {
        const auto make = [&icons, f] { return plate(icons, 192, f.icon, f.metal, hex(f.colour), f.turn, f.size); };
        png("cards/face/" + std::string(f.part) + ".png", make);
        png("cards/numbers/" + std::string(f.file) + ".png", make);
    }
    png("cards/numbers/icon_sword.png", [&icons] { return plate(icons, 192, "crossed-swords", "steel", hex(0x4a2420), 0, 1); });
    png("cards/numbers/icon_va.png", [] { return gem(192, hex(0x9a34d8), "darksteel", 8, 0.5f); });
    for (const Figure& f : BODIES) {
        const auto make = [&icons, f] { return body(icons, 192, f.icon, hex(f.colour)); };
        png("cards/face/" + std::string(f.part) + ".png", make);
        if (*f.file) png("cards/numbers/" + std::string(f.file) + ".png", make);
    }
}

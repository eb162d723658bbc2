#include "Figures.h"

namespace {

using Points = std::vector<Point>;

struct Artist {
    Relief& relief;
    const Person& who;
    const IconBook& icons;
    Point head;
    float size;  // half the height of the head
    int w, h;
    Dice& dice;
    float tilt = dice.between(-0.085f, 0.085f);

    // From the head's own units (1 from its middle to its crown) to the canvas.
    Point at(Point p) const {
        const Point q = Point(p.x * std::cos(tilt) - p.y * std::sin(tilt), p.x * std::sin(tilt) + p.y * std::cos(tilt));
        return head + q * size;
    }
    // Points on the face's front move when it turns, the far side closes up.
    Point onFace(Point p) const {
        const float round = 1 - p.x * p.x;
        return at({p.x * (1 - 0.16f * std::abs(who.turn)) + who.turn * 0.2f * round, p.y});
    }
    // The body stands still when the head tilts.
    Point onBody(Point p) const { return head + Point(p.x, p.y - 0.14f) * size; }

    Field shape(const Points& points, Point (Artist::*place)(Point) const, bool mirror = false, bool sharp = false) const {
        Curve curve{points, sharp};
        if (mirror) curve = curve.mirrored();
        for (Point& p : curve.points) p = (this->*place)(p);
        return drawn(curve, w, h);
    }
    Field line(Points points, float thick, Point (Artist::*place)(Point) const) const {
        for (Point& p : points) p = (this->*place)(p);
        return stroke(points, thick * size, w, h);
    }
    Field dot(Point p, float radius) const {
        const Point c = onFace(p);
        return disc(w, h, {w * 0.5f + c.x * h, c.y * h}, radius * size * h);
    }
    static Points flipped(Points points) {
        for (Point& p : points) p.x = -p.x;
        return points;
    }
    void soften(const Field& mask, float radius, Colour colour, float strength) { relief.tint(blurred(mask, radius * size * h), colour, strength); }

    // An outline whose edge breaks into locks or tufts.
    Points ragged(const Points& outline, float depth, int pieces) {
        Points result;
        for (size_t i = 0; i < outline.size(); i++) {
            const Point a = outline[i], b = outline[(i + 1) % outline.size()];
            const Point along = b - a, out = glm::normalize(Point(along.y, -along.x) + Point(1e-5f));
            for (int k = 0; k < pieces; k++) {
                const float t = (float(k) + dice.between(0.2f, 0.5f)) / float(pieces);
                result.push_back(a + along * (float(k) / float(pieces)));
                result.push_back(a + along * t + out * depth * dice.between(0.4f, 1.2f) + Point(0, depth * 0.5f));
            }
        }
        return result;
    }

    void strands(const Field& inside, Point from, float spread, float length, int count, float thick) {
        Field lines(w, h);
        for (int i = 0; i < count; i++) {
            const float u = (float(i) + dice.unit()) / float(count) * 2 - 1, wave = dice.between(-0.12f, 0.12f);
            const Points path = {from + Point(u * spread * 0.25f, 0), from + Point(u * spread * 0.8f, length * 0.22f), from + Point(u * spread * 1.05f + wave, length * 0.6f), from + Point(u * spread * 0.95f - wave, length)};
            const Field one = line(path, thick * dice.between(0.5f, 1.3f), &Artist::at);
            for (size_t p = 0; p < lines.pixels.size(); p++) lines.pixels[p] = std::max(lines.pixels[p], one.pixels[p]);
        }
        relief.carve(common(lines, inside), 0.0035f, 0.4f);
    }

    Material tone(const std::string& name, float brightness = 1) const {
        Material made = material(name);
        made.colour *= brightness;
        return made;
    }

    // ---- Body

    void weapon() {
        if (who.weapon.empty()) return;
        const float side = who.turn > 0 ? -1.f : 1.f;
        const Field shape = icons.drawn(who.weapon, w, h, {head + Point(side * 1.42f, 0.15f) * size, size * 3.1f, side * 10, side < 0});
        relief.add(closed(shape, size * h * 0.05f), tone("black"), 0.01f, 0.004f);
        relief.add(shape, tone(who.weaponMaterial), 0.02f, 0.004f);
    }

    void wings() {
        if (who.wings.empty()) return;
        const bool feathers = who.wings == "white" || who.wings == "black" || who.wings == "gold";
        for (float side : {-1.f, 1.f}) {
            // Long quills or fingers spread from the shoulder, the nearest one on top.
            for (int i = 7; i >= 0; i--) {
                const float angle = glm::radians(feathers ? 14 + 15.f * float(i) : 20 + 13.f * float(i)), reach = feathers ? 3.1f - 0.13f * float(i) : 2.9f - 0.12f * float(i);
                const Point root(side * 0.9f, 1.35f), along(side * std::sin(angle), -std::cos(angle)), across(along.y, -along.x);
                const float wide = feathers ? 0.3f : 0.42f;
                const Points quill = {root, root + along * reach * 0.5f + across * wide, root + along * reach * 0.85f + across * wide * 0.8f, root + along * reach, root + along * reach * 0.8f - across * wide * 0.5f, root + along * reach * 0.4f - across * wide * 0.7f};
                const Field one = shape(quill, &Artist::onBody);
                relief.add(one, tone(who.wings, 0.8f + 0.05f * float(i)), 0.02f, 0.006f);
                relief.carve(line({root, root + along * reach * 0.6f, root + along * reach * 0.96f}, 0.05f, &Artist::onBody), 0.003f, 0.4f);
            }
        }
    }

    void snakes() {
        for (int i = 0; i < 17; i++) {
            const float angle = glm::radians(-128 + 16.f * float(i)), reach = dice.between(0.75f, 1.25f), bend = dice.between(-0.4f, 0.4f);
            const Point out(std::sin(angle), -std::cos(angle)), side(out.y, -out.x), root = out * 0.72f;
            const Points body = {root, root + out * reach * 0.35f + side * bend, root + out * reach * 0.7f - side * bend, root + out * reach, root + out * reach + side * 0.2f + Point(0, 0.1f)};
            relief.add(line(body, 0.24f, &Artist::at), tone("scales", dice.between(0.7f, 1.3f)), 0.025f, 0.008f);
            const Point head = body[3];
            relief.add(shape({head - side * 0.11f, head + out * 0.1f - side * 0.1f, head + out * 0.28f, head + out * 0.1f + side * 0.1f, head + side * 0.11f}, &Artist::at), tone("scales", 1.3f), 0.025f, 0.008f);
            relief.add(shape({head + out * 0.08f - side * 0.06f, head + out * 0.15f - side * 0.04f, head + out * 0.1f - side * 0.01f}, &Artist::at), {hex(0xffd830), 0, 0, 0, 1}, 0.004f, 0);
        }
    }

    void hairBehind() {
        if (who.head == "hood" || !who.face.empty()) return;
        if (who.hair == "snakes") return snakes();
        if (who.hair == "cobra") {
            const Field sail = shape({{0, -1.45f}, {0.75f, -1.3f}, {1.5f, -0.6f}, {1.72f, 0.35f}, {1.3f, 1.2f}, {0.6f, 1.7f}, {0, 1.8f}}, &Artist::at, true);
            relief.add(sail, tone(who.skin, 0.7f), 0.06f, 0);
            for (int i = 0; i < 9; i++) relief.carve(common(line({{-1.7f, -0.9f + 0.3f * i}, {0, -1.2f + 0.3f * i}, {1.7f, -0.9f + 0.3f * i}}, 0.06f, &Artist::at), sail), 0.005f, 0.4f);
            for (float side : {-1.f, 1.f}) soften(shape({{side * 0.95f, -0.35f}, {side * 1.3f, -0.1f}, {side * 1.2f, 0.45f}, {side * 0.92f, 0.2f}}, &Artist::at), 0.03f, hex(0xe8c040), 0.75f);
            return;
        }
        const Material hair = tone(who.hairColour, 0.62f);
        Points mass;
        if (who.hair == "long" || who.hair == "braids") mass = {{0, -1.12f}, {0.62f, -0.98f}, {0.98f, -0.3f}, {1.02f, 0.5f}, {1.16f, 1.3f}, {0.9f, 2.1f}, {0.4f, 2.0f}};
        else if (who.hair == "wild") mass = {{0, -1.24f}, {0.72f, -1.08f}, {1.14f, -0.4f}, {1.2f, 0.4f}, {1.0f, 1.15f}, {0.5f, 1.3f}};
        else if (who.hair == "bob") mass = {{0, -1.14f}, {0.64f, -1.0f}, {0.98f, -0.3f}, {0.98f, 0.4f}, {0.86f, 0.92f}, {0.4f, 1.0f}};
        else return;
        mass = Curve{mass}.mirrored().points;
        const Field back = shape(ragged(mass, who.hair == "wild" ? 0.2f : 0.07f, who.hair == "wild" ? 3 : 2), &Artist::at);
        relief.add(back, hair, 0.05f, 0);
        strands(back, {0, -1.0f}, 1.05f, 2.9f, 20, 0.05f);
    }

    void body() {
        const float broad = who.woman ? 0.86f : 1.08f;
        const Material skin = tone(who.skin, 0.9f), cloth = tone(who.cloth), metal = tone(who.metal);
        if (who.wears == "cloak" || who.wears == "robe" || who.head == "hood") {
            const Field cape = shape({{0, 0.9f}, {0.8f, 1.1f}, {1.75f * broad, 1.55f}, {2.25f * broad, 2.5f}, {2.5f * broad, 4.2f}, {0, 4.2f}}, &Artist::onBody, true);
            relief.add(cape, tone(who.cloth, 0.6f), 0.06f, 0);
        }
        // Neck and shoulders.
        relief.add(shape({{0, 0.5f}, {0.36f * broad, 0.55f}, {0.38f * broad, 1.15f}, {0.8f * broad, 1.45f}, {0, 2.2f}}, &Artist::onBody, true), skin, 0.03f, 0.004f);
        soften(shape({{0, 0.85f}, {0.45f, 0.8f}, {0.4f, 1.25f}, {0, 1.3f}}, &Artist::onBody, true), 0.08f, Colour(0.05f, 0.02f, 0.03f), 0.6f);

        const Points torso = {{0, who.woman ? 1.75f : 1.5f}, {0.34f, 1.3f}, {0.62f * broad, 1.24f}, {1.3f * broad, 1.5f}, {1.72f * broad, 2.0f}, {1.85f * broad, 3.0f}, {1.9f * broad, 4.3f}, {0, 4.3f}};
        const Field chest = shape(torso, &Artist::onBody, true);
        if (who.wears == "plate") {
            relief.add(chest, metal, 0.07f, 0.01f);
            // The ridge of the breastplate and its rim.
            relief.carve(line({{0, 1.6f}, {0, 2.6f}, {0, 4.3f}}, 0.05f, &Artist::onBody), 0.004f, 0.5f);
            for (float side : {-1.f, 1.f}) {
                relief.carve(line({{side * 0.1f, 3.0f}, {side * 0.7f, 2.9f}, {side * 1.5f, 2.5f}}, 0.06f, &Artist::onBody), 0.004f, 0.55f);
                const auto rim = line({{side * 0.02f, 1.62f}, {side * 0.36f, 1.38f}, {side * 0.66f, 1.3f}}, 0.16f, &Artist::onBody);
                relief.add(rim, tone("gold"), 0.012f, 0.006f);
            }
            relief.add(shape({{0, 2.0f}, {0.24f, 2.3f}, {0, 2.75f}}, &Artist::onBody, true, true), tone(who.cloth), 0.02f, 0.006f);
            for (float side : {-1.f, 1.f})
                for (int plate = 2; plate >= 0; plate--) {
                    const float down = 0.42f * float(plate), out = 0.14f * float(plate);
                    const Points pauldron = {{0.92f, 1.42f + down}, {1.35f + out * 0.4f, 1.12f + down * 0.9f}, {1.95f + out, 1.32f + down}, {2.16f + out, 1.92f + down}, {1.75f + out, 2.05f + down}, {1.2f, 1.86f + down}};
                    Points placed;
                    for (Point p : pauldron) placed.push_back({p.x * side * broad, p.y});
                    relief.add(shape(placed, &Artist::onBody), metal, 0.04f, 0.012f);
                    const Points edge = {placed[5], placed[4] + Point(0, 0.02f), placed[3]};
                    relief.add(line(edge, 0.11f, &Artist::onBody), tone("gold"), 0.01f, 0.004f);
                }
        } else if (who.wears == "robe") {
            relief.add(chest, cloth, 0.06f, 0.008f);
            folds(chest, broad);
            for (float side : {-1.f, 1.f}) {
                relief.add(shape({{side * 0.04f, 2.3f}, {side * 0.3f, 1.5f}, {side * 0.42f, 1.05f}, {side * 0.72f, 0.92f}, {side * 0.86f, 1.3f}, {side * 0.6f, 1.9f}, {side * 0.22f, 2.9f}, {side * 0.04f, 3.0f}}, &Artist::onBody), tone(who.cloth, 1.35f), 0.025f, 0.012f);
                relief.add(line({{side * 0.05f, 2.35f}, {side * 0.31f, 1.55f}, {side * 0.44f, 1.08f}, {side * 0.72f, 0.95f}}, 0.1f, &Artist::onBody), metal, 0.01f, 0.004f);
            }
            relief.add(disc(w, h, {w * 0.5f + onBody({0, 2.42f}).x * h, onBody({0, 2.42f}).y * h}, 0.19f * size * h), metal, 0.02f, 0.008f);
            relief.add(disc(w, h, {w * 0.5f + onBody({0, 2.42f}).x * h, onBody({0, 2.42f}).y * h}, 0.12f * size * h), tone(dice.below(2) ? "sapphire" : "ruby"), 0.02f, 0.004f);
        } else {
            relief.add(chest, cloth, 0.06f, 0.008f);
            folds(chest, broad);
            relief.add(line({{-1.1f * broad, 1.5f}, {0, 2.5f}, {1.2f * broad, 3.5f}}, 0.3f, &Artist::onBody), tone("leather"), 0.015f, 0.01f);
            for (float side : {-1.f, 1.f}) {
                relief.add(shape({{side * 0.08f, 1.78f}, {side * 0.36f, 1.32f}, {side * 0.52f, 0.98f}, {side * 0.76f, 1.12f}, {side * 0.72f, 1.6f}, {side * 0.3f, 2.15f}}, &Artist::onBody), tone(who.cloth, 0.7f), 0.02f, 0.01f);
                if (who.wears != "fur")
                    relief.add(shape({{side * 0.95f * broad, 1.5f}, {side * 1.4f * broad, 1.2f}, {side * 1.9f * broad, 1.45f}, {side * 2.02f * broad, 2.1f}, {side * 1.5f * broad, 2.0f}}, &Artist::onBody), tone("darkleather", 1.3f), 0.03f, 0.012f);
            }
        }
        if (who.wears == "fur") {
            const Points mantle = {{0, 1.95f}, {0.4f, 1.5f}, {0.62f, 1.0f}, {1.3f, 1.05f}, {2.0f * broad, 1.55f}, {2.2f * broad, 2.35f}, {1.4f, 2.5f}, {0.5f, 2.5f}};
            const Field fur = shape(ragged(Curve{mantle}.mirrored().points, 0.16f, 4), &Artist::onBody, false, true);
            relief.add(fur, tone(who.metal == "steel" ? "fur" : who.metal), 0.04f, 0.014f);
            Field hairs(w, h);
            for (int i = 0; i < 90; i++) {
                const Point p(dice.between(-2.1f, 2.1f), dice.between(1.0f, 2.5f));
                const Field one = line({p, p + Point(p.x * 0.03f, 0.12f), p + Point(p.x * 0.08f, 0.28f)}, 0.05f, &Artist::onBody);
                for (size_t k = 0; k < hairs.pixels.size(); k++) hairs.pixels[k] = std::max(hairs.pixels[k], one.pixels[k]);
            }
            relief.carve(common(hairs, fur), 0.004f, 0.4f);
        }
    }

    void folds(const Field& cloth, float broad) {
        for (int i = 0; i < 7; i++) {
            const float x = (float(i) / 6 * 2 - 1) * 1.5f * broad, sway = dice.between(-0.15f, 0.15f);
            relief.carve(common(line({{x * 0.55f, 1.7f}, {x * 0.8f + sway, 2.6f}, {x + sway, 4.2f}}, dice.between(0.05f, 0.14f), &Artist::onBody), cloth), 0.006f, 0.45f);
        }
    }

    // ---- Head

    void horns() {
        for (float side : {-1.f, 1.f}) {
            relief.add(shape({{side * 0.3f, -0.86f}, {side * 0.52f, -1.25f}, {side * 0.95f, -1.5f}, {side * 1.35f, -1.42f}, {side * 1.7f, -1.85f}, {side * 1.5f, -1.2f}, {side * 1.0f, -1.02f}, {side * 0.66f, -0.62f}}, &Artist::at), tone("darkstone", 1.2f), 0.03f, 0.004f);
            for (int i = 0; i < 5; i++) relief.carve(line({{side * (0.5f + 0.2f * i), -1.28f - 0.06f * i}, {side * (0.58f + 0.2f * i), -1.1f - 0.05f * i}, {side * (0.64f + 0.2f * i), -0.86f - 0.08f * i}}, 0.045f, &Artist::at), 0.003f, 0.5f);
        }
    }

    void face() {
        const Colour dark = material(who.skin).colour * Colour(0.34f, 0.2f, 0.2f), warm = glm::mix(material(who.skin).colour, hex(0xb03a30), 0.45f);
        if (who.ears)
            for (float side : {-1.f, 1.f}) {
                relief.add(shape({{side * 0.62f, -0.1f}, {side * 0.95f, -0.38f}, {side * 1.42f, -0.62f}, {side * 1.08f, -0.05f}, {side * 0.66f, 0.26f}}, &Artist::at), tone(who.skin), 0.02f, 0.004f);
                soften(shape({{side * 0.72f, -0.04f}, {side * 0.98f, -0.26f}, {side * 1.2f, -0.42f}, {side * 0.95f, -0.02f}}, &Artist::at), 0.02f, dark, 0.6f);
            }
        else
            for (float side : {-1.f, 1.f}) relief.add(shape({{side * 0.66f, -0.16f}, {side * 0.84f, -0.2f}, {side * 0.82f, 0.12f}, {side * 0.68f, 0.28f}}, &Artist::at), tone(who.skin), 0.015f, 0.002f);
        const Points outline = who.woman ? Points{{0, -1}, {0.44f, -0.92f}, {0.68f, -0.5f}, {0.69f, -0.02f}, {0.6f, 0.4f}, {0.37f, 0.78f}, {0.14f, 0.98f}, {0, 1.0f}}
                                         : Points{{0, -1}, {0.46f, -0.92f}, {0.71f, -0.5f}, {0.73f, 0}, {0.68f, 0.44f}, {0.5f, 0.8f}, {0.24f, 1.0f}, {0, 1.03f}};
        if (who.head == "horned") horns();
        const Field skin = shape(outline, &Artist::at, true);
        relief.add(skin, tone(who.skin), 0.085f, 0.012f);

        // Planes of the face: sockets, cheeks, temples and the shade under nose and lip.
        for (float side : {-1.f, 1.f}) {
            soften(shape({{side * 0.1f, -0.18f}, {side * 0.35f, -0.24f}, {side * 0.58f, -0.1f}, {side * 0.5f, 0.1f}, {side * 0.2f, 0.1f}}, &Artist::onFace), 0.07f, dark, 0.62f);
            soften(shape({{side * 0.62f, 0.1f}, {side * 0.42f, 0.42f}, {side * 0.36f, 0.78f}, {side * 0.66f, 0.5f}}, &Artist::onFace), 0.1f, dark, who.woman ? 0.28f : 0.46f);
            soften(dot({side * 0.42f, 0.3f}, 0.13f), 0.08f, warm, 0.4f);
        }
        soften(shape({{-0.14f, 0.4f}, {0.14f, 0.4f}, {0.1f, 0.52f}, {-0.1f, 0.52f}}, &Artist::onFace), 0.035f, dark, 0.55f);
        soften(shape({{-0.2f, 0.76f}, {0.2f, 0.76f}, {0.12f, 0.84f}, {-0.12f, 0.84f}}, &Artist::onFace), 0.035f, dark, 0.5f);

        // Nose: a raised bridge that widens to the wings.
        const float wide = who.woman ? 0.085f : 0.115f;
        relief.add(blurred(shape({{0, -0.16f}, {0.045f, -0.1f}, {0.05f, 0.14f}, {wide, 0.32f}, {wide * 0.8f, 0.4f}, {0, 0.42f}}, &Artist::onFace, true), 0.022f * size * h), tone(who.skin, 1.05f), 0.016f, 0.0015f);
        for (float side : {-1.f, 1.f}) relief.tint(dot({side * wide * 0.55f, 0.395f}, 0.024f), dark, 0.85f);

        for (float side : {-1.f, 1.f}) eye(side, dark);

        // Mouth.
        const float half = who.woman ? 0.195f : 0.225f, full = who.woman ? 1.3f : 1;
        const Colour lips = who.woman ? glm::mix(material(who.skin).colour, hex(0xa02c34), 0.6f) : glm::mix(material(who.skin).colour, hex(0x7c3430), 0.42f);
        relief.tint(shape({{0, 0.595f}, {0.05f, 0.575f * 1.0f}, {half, 0.64f}, {0.08f, 0.655f}, {0, 0.66f}}, &Artist::onFace, true), lips * 0.72f, 0.9f);
        relief.tint(shape({{0, 0.66f}, {half * 0.92f, 0.645f}, {half * 0.5f, 0.69f + 0.025f * full}, {0, 0.7f + 0.035f * full}}, &Artist::onFace, true), lips * 1.1f, 0.85f);
        relief.carve(line({{-half, 0.645f}, {0, 0.657f}, {half, 0.645f}}, 0.026f, &Artist::onFace), 0.002f, 0.72f);

        if (who.tusks)
            for (float side : {-1.f, 1.f}) relief.add(shape({{side * 0.13f, 0.72f}, {side * 0.25f, 0.7f}, {side * 0.27f, 0.55f}, {side * 0.22f, 0.4f}, {side * 0.17f, 0.56f}}, &Artist::onFace), tone("bone"), 0.015f, 0.004f);
        if (who.age > 0.3f)
            for (float side : {-1.f, 1.f}) {
                relief.carve(line({{side * 0.14f, 0.36f}, {side * 0.26f, 0.5f}, {side * 0.28f, 0.66f}}, 0.03f, &Artist::onFace), 0.002f, 0.4f * who.age);
                relief.carve(line({{side * 0.08f, -0.52f}, {side * 0.28f, -0.55f}, {side * 0.46f, -0.5f}}, 0.025f, &Artist::onFace), 0.002f, 0.4f * who.age);
                relief.carve(line({{side * 0.5f, 0.06f}, {side * 0.58f, 0.02f}, {side * 0.64f, 0.04f}}, 0.02f, &Artist::onFace), 0.002f, 0.4f * who.age);
            }
        if (who.paint == "scar") relief.tint(line({{0.3f, -0.5f}, {0.36f, -0.1f}, {0.34f, 0.36f}}, 0.045f, &Artist::onFace), warm * 0.8f, 0.8f);
        if (who.paint == "stripes")
            for (float side : {-1.f, 1.f})
                for (int i = 0; i < 2; i++) relief.tint(line({{side * (0.24f + 0.14f * i), 0.14f}, {side * (0.27f + 0.14f * i), 0.28f}, {side * (0.25f + 0.13f * i), 0.46f}}, 0.075f, &Artist::onFace), material(who.cloth).colour, 0.85f);
    }

    void eye(float side, Colour dark) {
        const float y = -0.02f, tall = who.woman ? 1.2f : 0.92f, out = 0.47f, in = 0.17f;
        const Points almond = {{side * in, y + 0.03f}, {side * 0.25f, y - 0.05f * tall}, {side * 0.34f, y - 0.068f * tall}, {side * 0.42f, y - 0.045f * tall}, {side * out, y - 0.005f}, {side * 0.36f, y + 0.048f * tall}, {side * 0.26f, y + 0.048f * tall}};
        const Field open = shape(almond, &Artist::onFace);
        const bool glows = who.eyes.rfind("glow ", 0) == 0;
        const Colour iris = hex(uint32_t(std::stoul(glows ? who.eyes.substr(5) : who.eyes, nullptr, 16)));
        if (glows) {
            Material light{iris, 0, 0, 0, 1};
            soften(open, 0.12f, iris, 0.75f);
            relief.add(open, light, 0.01f, 0.002f);
        } else {
            relief.tint(open, hex(0xe6e0d8), 0.95f);
            relief.tint(common(dot({side * 0.325f, y - 0.008f}, 0.076f), open), iris * 0.8f, 1);
            relief.tint(common(dot({side * 0.325f, y + 0.012f}, 0.05f), open), iris * 1.5f, 0.6f);
            relief.tint(common(dot({side * 0.325f, y - 0.008f}, 0.036f), open), Colour(0.02f), 1);
            relief.add(dot({side * 0.325f - 0.028f, y - 0.032f}, 0.017f), {Colour(1), 0, 0, 0, 1}, 0.001f, 0);
        }
        const Points lash = {{side * (in - 0.01f), y + 0.02f}, {side * 0.25f, y - 0.062f * tall}, {side * 0.36f, y - 0.078f * tall}, {side * (out + 0.03f), y - 0.02f}};
        relief.tint(line(lash, who.woman ? 0.062f : 0.045f, &Artist::onFace), dark * 0.35f, 0.95f);
        // The brow sinks towards the nose: these people mean it.
        const Colour hair = material(who.hairColour).colour * 0.5f;
        const float heavy = who.woman ? 0.06f : 0.1f;
        relief.tint(line({{side * 0.11f, y - 0.13f}, {side * 0.3f, y - 0.2f}, {side * 0.46f, y - 0.205f}, {side * 0.57f, y - 0.12f}}, heavy, &Artist::onFace), hair, 0.9f);
    }

    void hairInFront() {
        if (who.head == "hood" || who.hair == "bald" || who.hair == "cobra" || who.hair == "snakes" || who.head == "helm") return;
        const Material hair = tone(who.hairColour);
        const float lift = who.hair == "wild" ? 1.3f : 1.16f;
        Points cap = {{0, -lift}, {0.5f, -lift * 0.93f}, {0.84f, -0.6f}, {0.86f, -0.1f}, {0.76f, 0.12f}, {0.68f, -0.2f}, {0.5f, -0.56f}, {0.16f, -0.7f}};
        cap = Curve{cap}.mirrored().points;
        const bool neat = who.hair == "long" || who.hair == "bob" || who.hair == "braids";
        const Field top = shape(neat ? cap : ragged(cap, who.hair == "wild" ? 0.17f : 0.1f, 2), &Artist::at);
        relief.add(top, hair, 0.035f, 0.01f);
        strands(top, {dice.between(-0.25f, 0.25f), -1.15f}, 0.95f, 1.2f, 18, 0.045f);
        if (who.hair == "long" || who.hair == "bob" || who.hair == "braids")
            for (float side : {-1.f, 1.f}) {
                const float end = who.hair == "bob" ? 0.85f : 2.0f;
                const Points lock = {{side * 0.34f, -0.8f}, {side * 0.74f, -0.55f}, {side * 0.93f, 0.1f}, {side * 0.98f, end * 0.6f}, {side * 0.8f, end}, {side * 0.64f, end * 0.62f}, {side * 0.67f, 0.1f}, {side * 0.58f, -0.38f}};
                const Field front = shape(lock, &Artist::at);
                relief.add(front, tone(who.hairColour, 1.08f), 0.03f, 0.012f);
                Field lines(w, h);
                for (int i = 0; i < 6; i++) {
                    const float u = 0.66f + 0.055f * float(i);
                    const Field one = line({{side * (u - 0.2f), -0.7f}, {side * (u + 0.02f), -0.1f}, {side * u, end * 0.6f}, {side * (u - 0.02f), end}}, 0.035f, &Artist::at);
                    for (size_t k = 0; k < lines.pixels.size(); k++) lines.pixels[k] = std::max(lines.pixels[k], one.pixels[k]);
                }
                relief.carve(common(lines, front), 0.003f, 0.4f);
                if (who.hair == "braids")
                    for (float y = 0.7f; y < 1.9f; y += 0.2f) relief.carve(line({{side * 0.66f, y}, {side * 0.8f, y + 0.12f}, {side * 0.98f, y}}, 0.05f, &Artist::at), 0.005f, 0.6f);
            }
    }

    void beard() {
        if (who.beard.empty()) return;
        const Material hair = tone(who.hairColour, 0.92f);
        if (who.beard != "moustache") {
            const float end = who.beard == "full" ? 1.75f : 1.14f;
            Points mass = {{0, 0.78f}, {0.25f, 0.74f}, {0.3f, 0.56f}, {0.52f, 0.5f}, {0.74f, 0.06f}, {0.76f, 0.55f}, {0.56f, end * 0.7f}, {0.2f, end * 0.97f}, {0, end}};
            Points whole = Curve{mass}.mirrored().points;
            const Field chin = shape(who.beard == "full" ? ragged(whole, 0.05f, 2) : whole, &Artist::onFace);
            relief.add(chin, hair, 0.035f, who.beard == "full" ? 0.012f : 0.004f);
            strands(chin, {0, 0.3f}, 0.75f, end - 0.2f, 16, 0.04f);
        }
        for (float side : {-1.f, 1.f}) relief.add(shape({{side * 0.01f, 0.5f}, {side * 0.16f, 0.49f}, {side * 0.34f, 0.66f}, {side * 0.38f, 0.86f}, {side * 0.22f, 0.66f}, {side * 0.02f, 0.6f}}, &Artist::onFace), hair, 0.015f, 0.006f);
    }

    void headgear() {
        const Material cloth = tone(who.headMaterial.empty() ? who.cloth : who.headMaterial), metal = tone(who.metal);
        if (who.head == "hood") {
            const Points outer = {{0, -1.5f}, {0.6f, -1.32f}, {1.08f, -0.7f}, {1.22f, 0.2f}, {1.3f, 1.1f}, {1.0f, 1.75f}, {0.5f, 2.0f}, {0, 2.1f}};
            const Points inner = {{0, -1.04f}, {0.42f, -0.9f}, {0.74f, -0.4f}, {0.8f, 0.3f}, {0.66f, 0.9f}, {0.34f, 1.3f}, {0, 1.42f}};
            const Field opening = shape(inner, &Artist::onFace, true), whole = shape(outer, &Artist::at, true);
            // The hood throws its shadow over brow and cheeks.
            relief.tint(common(without(whole, blurred(shape({{0, -0.3f}, {0.4f, -0.1f}, {0.44f, 0.6f}, {0, 1.1f}}, &Artist::onFace, true), 0.2f * size * h)), whole), Colour(0.02f, 0.015f, 0.04f), 0.8f);
            const Field hood = without(whole, opening);
            relief.add(hood, cloth, 0.06f, 0.02f);
            for (float side : {-1.f, 1.f})
                for (int i = 0; i < 4; i++) relief.carve(common(line({{side * 0.2f * float(i), -1.45f}, {side * (0.86f + 0.08f * float(i)), -0.5f}, {side * (0.92f + 0.08f * float(i)), 0.6f}, {side * (0.5f + 0.16f * float(i)), 1.7f}}, 0.05f, &Artist::at), hood), 0.005f, 0.4f);
            const Field edge = without(blurred(opening, 0.04f * size * h), opening);
            relief.tint(edge, metal.colour, 0.9f);
        } else if (who.head == "helm" || who.head == "horns") {
            if (who.head == "horns")
                for (float side : {-1.f, 1.f}) {
                    const Points horn = {{side * 0.6f, -0.95f}, {side * 1.15f, -1.0f}, {side * 1.6f, -1.4f}, {side * 1.62f, -2.05f}, {side * 1.3f, -1.55f}, {side * 0.95f, -1.35f}, {side * 0.58f, -1.2f}};
                    relief.add(shape(horn, &Artist::at), tone("bone"), 0.03f, 0.004f);
                    for (int i = 0; i < 4; i++) relief.carve(line({{side * (0.85f + 0.17f * i), -0.95f - 0.1f * i}, {side * (0.84f + 0.17f * i), -1.14f - 0.12f * i}, {side * (0.8f + 0.17f * i), -1.3f - 0.1f * i}}, 0.04f, &Artist::at), 0.003f, 0.45f);
                }
            const Points dome = {{0, -1.32f}, {0.5f, -1.22f}, {0.88f, -0.78f}, {0.93f, -0.3f}, {0.95f, 0.42f}, {0.82f, 0.84f}, {0.62f, 0.6f}, {0.62f, 0.05f}, {0.56f, -0.3f}, {0.2f, -0.36f}, {0.1f, 0.06f}, {0.07f, 0.3f}, {0, 0.34f}};
            relief.tint(blurred(shape({{0, -0.5f}, {0.6f, -0.4f}, {0.62f, 0}, {0, 0.02f}}, &Artist::onFace, true), 0.08f * size * h), Colour(0.02f), 0.5f);
            relief.add(shape(dome, &Artist::onFace, true), metal, 0.05f, 0.016f);
            for (float side : {-1.f, 1.f}) relief.add(line({{0, -0.4f}, {side * 0.3f, -0.36f}, {side * 0.58f, -0.34f}, {side * 0.94f, -0.36f}}, 0.13f, &Artist::onFace), tone("gold"), 0.015f, 0.008f);
            relief.add(line({{0, -1.34f}, {0, -0.8f}, {0, -0.36f}}, 0.16f, &Artist::onFace), tone("gold"), 0.015f, 0.006f);
        } else if (who.head == "crown") {
            Points band = {{-0.86f, -0.52f}, {-0.98f, -1.3f}, {-0.66f, -0.98f}, {-0.5f, -1.52f}, {-0.25f, -1.06f}, {0, -1.68f}, {0.25f, -1.06f}, {0.5f, -1.52f}, {0.66f, -0.98f}, {0.98f, -1.3f}, {0.86f, -0.52f}, {0.4f, -0.62f}, {0, -0.66f}, {-0.4f, -0.62f}};
            relief.add(shape(band, &Artist::at, false, true), tone("gold"), 0.025f, 0.016f);
            for (float x : {-0.5f, 0.f, 0.5f}) relief.add(shape({{x, -0.96f}, {x + 0.1f, -0.82f}, {x, -0.7f}, {x - 0.1f, -0.82f}}, &Artist::at, false, true), tone(x == 0 ? "ruby" : "sapphire"), 0.015f, 0.004f);
        } else if (who.head == "circlet" || who.head == "band") {
            const bool gold = who.head == "circlet";
            relief.add(line({{-0.8f, -0.4f}, {-0.4f, -0.56f}, {0, -0.6f}, {0.4f, -0.56f}, {0.8f, -0.4f}}, gold ? 0.1f : 0.22f, &Artist::onFace), gold ? metal : cloth, 0.012f, 0.012f);
            if (gold) relief.add(shape({{0, -0.78f}, {0.11f, -0.58f}, {0, -0.36f}}, &Artist::onFace, true), tone(dice.below(2) ? "emerald" : "sapphire"), 0.02f, 0.008f);
        } else if (who.head == "hat") {
            relief.add(shape({{-0.72f, -0.75f}, {-0.5f, -1.5f}, {-0.05f, -2.3f}, {0.5f, -2.72f}, {0.4f, -2.1f}, {0.62f, -1.3f}, {0.74f, -0.75f}}, &Artist::at), cloth, 0.06f, 0.014f);
            relief.add(shape({{-1.5f, -0.5f}, {-0.7f, -0.88f}, {0, -0.98f}, {0.7f, -0.88f}, {1.5f, -0.5f}, {0.7f, -0.5f}, {0, -0.46f}, {-0.7f, -0.5f}}, &Artist::at), tone(who.headMaterial.empty() ? who.cloth : who.headMaterial, 1.15f), 0.03f, 0.018f);
            relief.add(line({{-0.74f, -0.86f}, {0, -1.02f}, {0.74f, -0.86f}}, 0.15f, &Artist::at), metal, 0.012f, 0.006f);
        } else if (who.head == "mask") {
            relief.add(shape({{0, 0.28f}, {0.35f, 0.2f}, {0.72f, 0.1f}, {0.68f, 0.55f}, {0.46f, 0.88f}, {0.2f, 1.08f}, {0, 1.12f}}, &Artist::onFace, true), cloth, 0.03f, 0.01f);
            for (int i = 0; i < 3; i++) relief.carve(line({{-0.6f, 0.3f + 0.2f * i}, {0, 0.42f + 0.2f * i}, {0.6f, 0.3f + 0.2f * i}}, 0.03f, &Artist::onFace), 0.003f, 0.4f);
        }
    }

    // A wolf that looks at you.
    void wolf() {
        const Material fur = tone(who.skin), pale = tone(who.skin, 1.45f);
        const auto glow = hex(uint32_t(std::stoul(who.eyes.substr(who.eyes.find(' ') + 1), nullptr, 16)));
        for (float side : {-1.f, 1.f}) {
            relief.add(shape(ragged({{side * 0.2f, -0.7f}, {side * 0.5f, -1.3f}, {side * 0.78f, -1.85f}, {side * 0.98f, -1.2f}, {side * 0.96f, -0.55f}}, 0.05f, 2), &Artist::at), fur, 0.04f, 0.004f);
            soften(shape({{side * 0.5f, -0.85f}, {side * 0.64f, -1.25f}, {side * 0.76f, -1.5f}, {side * 0.84f, -1.1f}, {side * 0.8f, -0.72f}}, &Artist::at), 0.05f, hex(0x2a1814), 0.75f);
        }
        if (who.head == "horned") horns();
        const Points mane = Curve{{{0, -1.02f}, {0.5f, -0.95f}, {0.92f, -0.45f}, {1.2f, 0.2f}, {1.25f, 0.75f}, {0.9f, 1.15f}, {0.5f, 1.5f}, {0, 1.7f}}}.mirrored().points;
        const Field back = shape(ragged(mane, 0.17f, 3), &Artist::at, false, true);
        relief.add(back, tone(who.skin, 0.72f), 0.06f, 0.01f);
        const Field skull = shape(ragged(Curve{{{0, -0.95f}, {0.45f, -0.86f}, {0.8f, -0.35f}, {0.88f, 0.15f}, {0.6f, 0.5f}, {0.38f, 0.85f}, {0.2f, 1.12f}, {0, 1.16f}}}.mirrored().points, 0.06f, 3), &Artist::onFace);
        relief.add(skull, fur, 0.07f, 0.012f);
        Field hairs(w, h);
        for (int i = 0; i < 130; i++) {
            const float angle = dice.between(0, 6.283f), far = dice.between(0.35f, 1.35f);
            const Point p(std::sin(angle) * far * 0.9f, 0.1f - std::cos(angle) * far), out = glm::normalize(p - Point(0, 0.25f)) * 0.2f;
            const Field one = line({p, p + out * 0.6f, p + out * 1.2f + Point(0, 0.05f)}, 0.032f, &Artist::at);
            for (size_t k = 0; k < hairs.pixels.size(); k++) hairs.pixels[k] = std::max(hairs.pixels[k], one.pixels[k]);
        }
        relief.carve(common(hairs, back), 0.003f, 0.38f);
        for (float side : {-1.f, 1.f}) {
            soften(shape({{side * 0.12f, -0.3f}, {side * 0.5f, -0.42f}, {side * 0.66f, -0.1f}, {side * 0.36f, 0.1f}}, &Artist::onFace), 0.06f, Colour(0.03f), 0.75f);
            soften(shape({{side * 0.36f, 0.12f}, {side * 0.72f, 0.05f}, {side * 0.6f, 0.42f}, {side * 0.38f, 0.6f}}, &Artist::onFace), 0.08f, pale.colour, 0.6f);
        }
        const Field muzzle = shape({{0, -0.22f}, {0.17f, -0.05f}, {0.25f, 0.35f}, {0.36f, 0.62f}, {0.33f, 0.9f}, {0.16f, 1.1f}, {0, 1.14f}}, &Artist::onFace, true);
        relief.add(muzzle, pale, 0.06f, 0.014f);
        relief.add(shape({{0, 0.36f}, {0.16f, 0.38f}, {0.2f, 0.48f}, {0.1f, 0.62f}, {0, 0.65f}}, &Artist::onFace, true), {hex(0x141214), 1.1f, 0, 0.1f}, 0.03f, 0.008f);
        relief.carve(line({{0, 0.62f}, {0, 0.7f}, {0, 0.78f}}, 0.05f, &Artist::onFace), 0.004f, 0.8f);
        if (who.tusks)
            for (float side : {-1.f, 1.f}) relief.add(shape({{side * 0.24f, 0.86f}, {side * 0.4f, 0.84f}, {side * 0.62f, 0.62f}, {side * 0.66f, 0.3f}, {side * 0.48f, 0.55f}, {side * 0.3f, 0.7f}}, &Artist::onFace), tone("bone", 1.1f), 0.03f, 0.01f);
        // Bared teeth.
        relief.tint(shape({{0, 0.77f}, {0.2f, 0.72f}, {0.33f, 0.6f}, {0.3f, 0.8f}, {0.15f, 0.93f}, {0, 0.95f}}, &Artist::onFace, true), hex(0x2c0808), 0.96f);
        for (float side : {-1.f, 1.f}) {
            for (auto [x, top, length] : {std::tuple{0.22f, 0.71f, 0.22f}, {0.12f, 0.75f, 0.1f}, {0.05f, 0.765f, 0.09f}}) relief.add(shape({{side * (x - 0.035f), top}, {side * (x + 0.035f), top}, {side * x, top + length}}, &Artist::onFace, false, true), tone("bone", 1.1f), 0.01f, 0.002f);
            const Field eye = shape({{side * 0.24f, -0.06f}, {side * 0.36f, -0.19f}, {side * 0.54f, -0.25f}, {side * 0.47f, -0.08f}, {side * 0.33f, -0.01f}}, &Artist::onFace);
            soften(eye, 0.1f, glow, 0.55f);
            relief.add(eye, {glow, 0, 0, 0, 1}, 0.012f, 0);
            relief.tint(dot({side * 0.395f, -0.125f}, 0.032f), Colour(0.02f), 1);
            relief.add(line({{side * 0.1f, -0.06f}, {side * 0.34f, -0.28f}, {side * 0.64f, -0.36f}}, 0.14f, &Artist::onFace), tone(who.skin, 0.6f), 0.02f, 0.006f);
        }
    }

    void bull() {
        const Material fur = tone(who.skin);
        for (float side : {-1.f, 1.f}) {
            const Points horn = {{side * 0.42f, -0.98f}, {side * 0.95f, -1.12f}, {side * 1.5f, -1.02f}, {side * 1.86f, -1.5f}, {side * 1.82f, -2.1f}, {side * 2.14f, -1.5f}, {side * 1.95f, -0.86f}, {side * 1.4f, -0.56f}, {side * 0.7f, -0.5f}};
            relief.add(shape(horn, &Artist::at), tone("bone"), 0.045f, 0.004f);
            for (int i = 0; i < 5; i++) relief.carve(line({{side * (0.85f + 0.2f * i), -1.2f}, {side * (0.9f + 0.2f * i), -0.85f}, {side * (0.86f + 0.2f * i), -0.45f}}, 0.05f, &Artist::at), 0.004f, 0.42f);
            relief.add(shape({{side * 0.62f, -0.5f}, {side * 1.2f, -0.42f}, {side * 1.42f, -0.12f}, {side * 1.0f, -0.05f}, {side * 0.62f, -0.15f}}, &Artist::at), tone(who.skin, 0.8f), 0.03f, 0.004f);
        }
        const Field mane = shape(ragged(Curve{{{0, -1.2f}, {0.55f, -1.1f}, {0.9f, -0.5f}, {1.05f, 0.3f}, {1.0f, 1.1f}, {0.5f, 1.7f}, {0, 1.8f}}}.mirrored().points, 0.16f, 3), &Artist::at, false, true);
        relief.add(mane, tone(who.skin, 0.6f), 0.05f, 0.01f);
        strands(mane, {0, -1.1f}, 1.1f, 2.8f, 30, 0.05f);
        const Field skull = shape({{0, -1.0f}, {0.5f, -0.9f}, {0.72f, -0.45f}, {0.6f, 0.1f}, {0.5f, 0.5f}, {0.62f, 0.85f}, {0.52f, 1.2f}, {0.2f, 1.36f}, {0, 1.36f}}, &Artist::onFace, true);
        relief.add(skull, fur, 0.09f, 0.014f);
        strands(skull, {0, -1.0f}, 0.7f, 1.6f, 16, 0.03f);
        relief.add(shape({{0, 0.62f}, {0.38f, 0.6f}, {0.58f, 0.86f}, {0.48f, 1.14f}, {0.2f, 1.26f}, {0, 1.26f}}, &Artist::onFace, true), tone(who.skin, 1.5f), 0.05f, 0.012f);
        for (float side : {-1.f, 1.f}) {
            relief.tint(shape({{side * 0.14f, 0.84f}, {side * 0.28f, 0.76f}, {side * 0.42f, 0.86f}, {side * 0.28f, 0.96f}}, &Artist::onFace), Colour(0.03f), 0.95f);
            soften(shape({{side * 0.22f, -0.2f}, {side * 0.6f, -0.26f}, {side * 0.62f, 0.08f}, {side * 0.3f, 0.12f}}, &Artist::onFace), 0.06f, Colour(0.02f), 0.8f);
            const Field eye = shape({{side * 0.3f, -0.02f}, {side * 0.4f, -0.13f}, {side * 0.56f, -0.16f}, {side * 0.5f, -0.02f}, {side * 0.38f, 0.03f}}, &Artist::onFace);
            const Colour glow = hex(uint32_t(std::stoul(who.eyes.substr(who.eyes.find(' ') + 1), nullptr, 16)));
            soften(eye, 0.1f, glow, 0.5f);
            relief.add(eye, {glow, 0, 0, 0, 1}, 0.01f, 0);
            relief.add(line({{side * 0.14f, 0}, {side * 0.36f, -0.22f}, {side * 0.66f, -0.28f}}, 0.16f, &Artist::onFace), tone(who.skin, 0.6f), 0.025f, 0.006f);
        }
        relief.carve(line({{-0.4f, 1.12f}, {0, 1.06f}, {0.4f, 1.12f}}, 0.05f, &Artist::onFace), 0.004f, 0.8f);
        const Field ring = line({{-0.14f, 0.98f}, {-0.17f, 1.2f}, {0, 1.33f}, {0.17f, 1.2f}, {0.14f, 0.98f}}, 0.085f, &Artist::onFace);
        relief.add(ring, tone("gold"), 0.015f, 0.008f);
    }

    void otherFace() {
        if (who.face == "bull") return bull();
        if (who.face == "wolf") return wolf();

        const Place place{head + Point(0, 0.05f) * size, size * 2.5f, glm::degrees(tilt), who.turn < 0};
        const Field shape = icons.drawn(who.face, w, h, place), whole = filledHoles(shape, int(size * h * 0.1f));
        relief.add(whole, tone(who.skin, 0.16f), 0.05f, 0.012f);
        relief.add(shape, tone(who.skin), 0.05f, 0.006f);
        // Light burns in the hollows.
        if (who.eyes.rfind("glow ", 0) == 0) {
            const Colour glow = hex(uint32_t(std::stoul(who.eyes.substr(5), nullptr, 16)));
            const Field hollows = without(whole, blurred(shape, 0.03f * size * h));
            const Field band = blurred(this->shape({{0, -0.35f}, {0.6f, -0.35f}, {0.62f, 0.18f}, {0, 0.18f}}, &Artist::at, true), 0.06f * size * h);
            relief.add(common(hollows, band), {glow, 0, 0, 0, 1}, 0.004f, 0);
        }
    }
};

}  // namespace

// The look of a trade or a people; everything that is left to chance differs from one to the next.
static Person typical(const std::string& kind, bool woman, Dice& dice) {
    Person p;
    using Words = std::vector<std::string>;
    p.woman = woman;
    p.turn = dice.between(0.2f, 0.6f) * (dice.below(2) ? 1.f : -1.f);
    p.skin = dice.pick(Words{"skin", "fairskin", "fairskin", "tanskin", "darkskin"});
    p.hairColour = dice.pick(Words{"brown", "black", "copper", "yellow", "leather", "orange", "greyfur"});
    p.hair = p.woman ? dice.pick(Words{"long", "long", "bob", "braids", "wild"}) : dice.pick(Words{"short", "short", "wild", "long", "bald"});
    if (!p.woman) p.beard = dice.pick(Words{"", "short", "full", "short"});
    p.eyes = dice.pick(Words{"5a7ca0", "4c7c50", "7a5430", "6a7078"});
    p.age = p.woman ? 0 : dice.unit();
    if (kind == "warrior") {
        p.wears = "plate", p.metal = dice.pick(Words{"steel", "darksteel", "bronze", "silver"}), p.cloth = dice.pick(Words{"crimson", "red", "blue", "brown"});
        p.head = dice.pick(Words{"", "helm", "horns", "band"}), p.weapon = dice.pick(Words{"broadsword", "battle-axe", "warhammer", "sharp-halberd"});
    } else if (kind == "mage") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"blue", "violet", "azure", "teal"});
        p.head = dice.pick(Words{"hat", "hood", "circlet", ""}), p.weapon = dice.pick(Words{"crystal-wand", "wizard-staff", "orb-wand"}), p.weaponMaterial = "wood";
    } else if (kind == "hunter") {
        p.wears = dice.pick(Words{"leather", "fur"}), p.cloth = dice.pick(Words{"green", "leather", "brown"});
        p.head = dice.pick(Words{"hood", "band", ""}), p.weapon = "pocket-bow", p.weaponMaterial = "wood", p.ears = dice.below(3) == 0;
    } else if (kind == "priest") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"white", "yellow", "azure"});
        p.head = dice.pick(Words{"circlet", "hood", ""}), p.weapon = dice.pick(Words{"winged-scepter", "shepherds-crook"}), p.weaponMaterial = "gold";
    } else if (kind == "rogue") {
        p.wears = "leather", p.cloth = dice.pick(Words{"black", "darkleather", "violet", "crimson"});
        p.head = dice.pick(Words{"hood", "hood", "mask", "band"});
        if (p.head == "mask") p.beard.clear();
    } else if (kind == "vorrak") {
        p.face = "wolf", p.skin = dice.pick(Words{"greyfur", "fur", "darkfur", "whitefur"}), p.wears = dice.pick(Words{"leather", "plate"});
        p.eyes = dice.pick(Words{"glow ffc030", "glow ff6020", "glow 90e0ff"}), p.metal = "darksteel", p.cloth = "leather";
    } else if (kind == "undead") {
        p.face = dice.pick(Words{"death-skull", "crowned-skull", "daemon-skull"}), p.skin = "bone", p.wears = dice.pick(Words{"robe", "plate"}), p.metal = "darksteel", p.cloth = "black";
        p.head = p.face == "death-skull" ? "hood" : "", p.eyes = dice.pick(Words{"glow 60ffd0", "glow a060ff", "glow ff5030"});
    } else if (kind == "orc") {
        p.skin = dice.pick(Words{"greenskin", "greyskin"}), p.tusks = true, p.ears = true, p.wears = dice.pick(Words{"fur", "plate", "leather"}), p.metal = "darksteel", p.cloth = "leather";
        p.hairColour = "black", p.head = dice.pick(Words{"", "band", "horns"}), p.eyes = "glow ffb030", p.paint = dice.pick(Words{"", "stripes", "scar"}), p.weapon = dice.pick(Words{"battle-axe", "spiked-mace"});
    } else if (kind == "demon") {
        p.skin = dice.pick(Words{"redskin", "violetskin", "greyskin"}), p.head = "horned", p.ears = true, p.wears = dice.pick(Words{"plate", "leather"}), p.metal = "darksteel", p.cloth = "black";
        p.hairColour = "black", p.eyes = dice.pick(Words{"glow ffd040", "glow ff4020", "glow d060ff"});
    } else if (kind == "elemental") {
        const bool fire = dice.below(2);
        p.skin = fire ? "lava" : "ice", p.hairColour = fire ? "fire" : "spirit", p.hair = "wild", p.beard.clear(), p.wears = "plate", p.metal = "darkstone", p.cloth = "black", p.eyes = fire ? "glow fff0a0" : "glow e0ffff";
    } else {
        throw std::runtime_error("unknown kind of person " + kind);
    }
    return p;
}

Person Person::read(const nlohmann::json& e, Dice& dice) {
    const bool either = dice.below(2);
    if (e.is_string()) return typical(e, either, dice);
    Person p;
    if (e.contains("like")) p = typical(e["like"], e.value("woman", either), dice);
    p.woman = e.value("woman", p.woman);
    p.skin = e.value("skin", p.skin), p.hair = e.value("hair", p.hair), p.hairColour = e.value("hairColour", p.hairColour);
    p.beard = e.value("beard", p.beard), p.wears = e.value("wears", p.wears), p.cloth = e.value("cloth", p.cloth), p.metal = e.value("metal", p.metal);
    p.head = e.value("head", p.head), p.headMaterial = e.value("headMaterial", p.headMaterial), p.face = e.value("face", p.face), p.eyes = e.value("eyes", p.eyes);
    p.weapon = e.value("weapon", p.weapon), p.weaponMaterial = e.value("weaponMaterial", p.weaponMaterial), p.paint = e.value("paint", p.paint);
    p.ears = e.value("ears", p.ears), p.tusks = e.value("tusks", p.tusks), p.wings = e.value("wings", p.wings), p.turn = e.value("turn", p.turn), p.age = e.value("age", p.age);
    return p;
}

void addPerson(Relief& relief, const Person& person, const IconBook& icons, Point head, float size, int width, int height, Dice& dice) {
    Artist artist{relief, person, icons, head, size * 0.5f, width, height, dice};
    artist.wings();
    artist.weapon();
    artist.hairBehind();
    artist.body();
    if (person.face.empty()) {
        artist.face();
        artist.beard();
        artist.hairInFront();
    } else {
        artist.otherFace();
    }
    artist.headgear();
}

void addWorm(Relief& relief, const std::string& skin, const std::string& belly, int w, int h) {
    const auto round = [&](Point c, float radius) { return disc(w, h, {w * 0.5f + c.x * h, c.y * h}, radius * h); };
    const auto made = [](const std::string& name, float brightness) {
        Material m = material(name);
        m.colour *= brightness;
        return m;
    };
    Point c;
    for (int i = 0; i <= 15; i++) {
        const float t = float(i) / 15;
        c = {0.34f - 0.62f * t + 0.34f * t * t * t, 1.02f - 1.15f * t + 0.5f * t * t * t};
        relief.add(round(c, 0.15f + 0.09f * t), made(i % 2 ? skin : belly, 0.8f + 0.25f * t), 0.07f, 0.01f);
    }
    relief.add(round(c, 0.255f), made(skin, 1.1f), 0.06f, 0.012f);
    relief.add(round(c, 0.2f), made("redskin", 0.8f), 0.01f, 0);
    relief.add(round(c, 0.15f), made("crimson", 0.45f), 0.01f, 0);
    relief.add(round(c, 0.09f), made("black", 0.3f), 0.01f, 0);
    for (int ring = 0; ring < 2; ring++)
        for (int i = 0; i < 18; i++) {
            const float angle = (float(i) + 0.5f * float(ring)) * 0.349066f, outer = ring ? 0.155f : 0.215f, length = ring ? 0.07f : 0.1f;
            const Point out(std::sin(angle), -std::cos(angle)), side(out.y, -out.x);
            relief.add(drawn(Curve{{c + out * outer + side * 0.018f, c + out * outer - side * 0.018f, c + out * (outer - length)}, true}, w, h), made("bone", ring ? 0.8f : 1.05f), 0.012f, 0.004f);
        }
}

#include "Models.h"

#include <memory>

namespace {

// A handle wound with cord or leather.
Body wound(Vector from, Vector to, float radius) {
    return [core = rod(from, to, radius, radius), from, to, radius](const Vector& p) {
        const float along = glm::dot(p - from, glm::normalize(to - from));
        return (core(p) - radius * 0.16f * std::sin(along * 150 + std::atan2(p.z, p.x))) * 0.8f;
    };
}

Body crystal(Vector centre, float width, float height) {
    return [=](const Vector& p) {
        const Vector q = glm::abs(p - centre);
        const float girdle = std::max(std::max(q.x, q.z), (q.x + q.z) * 0.7071f);
        return std::max((girdle / width + q.y / height - 1) * width * 0.85f, girdle - width * 0.8f);
    };
}

// Tip up, grip down.
Solid sword(const Kit& kit) {
    Dice& dice = kit.dice;
    const bool small = kit.named({"dagger", "knife", "stiletto"}),
               curved = kit.named({"saber", "croc", "machete", "curvy", "crescent"});
    const float guardAt = small ? -0.14f : -0.24f,
                broad = small ? dice.between(0.045f, 0.065f) : dice.between(0.04f, 0.062f);
    Solid s;
    s.headDown = true;
    std::vector<Point> blade;
    if (curved) {
        const float bow = dice.between(0.07f, 0.12f);
        blade = {{-broad * 0.8f, guardAt}, {-broad + bow * 0.7f, 0.05f},        {-broad + bow * 0.6f, 0.25f},
                 {-0.06f, 0.5f},           {broad * 1.5f + bow * 0.55f, 0.28f}, {broad * 1.35f + bow, 0.08f},
                 {broad * 0.8f, guardAt}};
    } else {
        const int kind = dice.below(4);
        for (float y = guardAt; y < 0.395f; y += 0.05f) {
            const float t = (y - guardAt) / (0.4f - guardAt);
            float half = broad * (1 - 0.25f * t);
            if (kind == 1) half *= 1 + 0.22f * std::sin(t * 22);       // flaming
            if (kind == 2) half *= 0.7f + 0.55f * std::sin(t * 2.9f);  // leaf
            if (kind == 3 && t < 0.2f) half *= 0.55f;                  // a waist above the guard
            blade.push_back({half, y});
        }
        blade.push_back({0, 0.5f});
    }
    s.add(cutOut(outlined(blade, !curved, !curved), 0.024f, Edge::Sharp, broad * 0.9f), kit.of(0));
    const Material& hilt = kit.of(1);
    const float wide = dice.between(0.1f, 0.16f), sweep = dice.between(-0.05f, 0.06f);
    for (float side : {-1.f, 1.f}) {
        s.add(rod({0, guardAt, 0}, {side * wide, guardAt + sweep, 0}, 0.026f, 0.018f), hilt);
        s.add(ball({side * wide, guardAt + sweep, 0}, 0.028f), hilt);
    }
    s.add(ball({0, guardAt, 0}, 0.04f), hilt);
    s.add(ball({0, guardAt, 0.026f}, 0.024f), kit.of(2));
    s.add(wound({0, guardAt, 0}, {0, -0.44f, 0}, small ? 0.028f : 0.022f), material("darkleather"));
    s.add(ball({0, -0.46f, 0}, 0.04f), hilt);
    return s;
}

void shaft(Solid& s, const Material& made, float top, float radius, Dice& dice) {
    const float lean = dice.between(-0.012f, 0.012f);
    s.add(joined(rod({0, -0.5f, 0}, {lean, 0, 0}, radius * 1.1f, radius),
                 rod({lean, 0, 0}, {0, top, 0}, radius, radius), 0.02f),
          made);
    s.add(wound({lean * 0.5f, -0.34f, 0}, {lean, -0.12f, 0}, radius * 1.15f), material("darkleather"));
}

Solid axe(const Kit& kit) {
    Solid s;
    s.headDown = true;
    shaft(s, kit.style.materials.size() > 1 ? kit.of(1) : material("wood"), 0.46f, 0.02f, kit.dice);
    const float reach = kit.dice.between(0.24f, 0.32f), beard = kit.dice.between(-0.06f, 0.08f);
    const auto blade = [&](float side) {
        return cutOut(outlined({{side * 0.0f, 0.38f},
                                {side * 0.12f, 0.37f},
                                {side * reach, 0.49f},
                                {side * (reach + 0.05f), 0.26f},
                                {side * reach * 0.9f, beard},
                                {side * 0.11f, 0.17f},
                                {side * 0.0f, 0.17f}},
                               false),
                      0.04f, Edge::Sharp, 0.12f);
    };
    s.add(blade(1), kit.of(0));
    if (kit.named({"battle-axe"}))
        s.add(blade(-1), kit.of(0));
    else
        s.add(rod({0, 0.28f, 0}, {-0.17f, 0.3f, 0}, 0.045f, 0.004f), kit.of(0));
    s.add(block({0, 0.28f, 0}, {0.04f, 0.13f, 0.042f}, 0.012f), kit.of(2));
    return s;
}

Solid hammer(const Kit& kit) {
    Solid s;
    s.headDown = true;
    shaft(s, kit.style.materials.size() > 1 ? kit.of(1) : material("wood"), 0.4f, 0.022f, kit.dice);
    const float wide = kit.dice.between(0.2f, 0.25f);
    s.add(block({0, 0.31f, 0}, {wide * 0.8f, 0.1f, 0.1f}, 0.025f), kit.of(0));
    for (float side : {-1.f, 1.f})
        s.add(block({side * wide * 0.85f, 0.31f, 0}, {0.05f, 0.125f, 0.125f}, 0.03f), kit.of(0));
    for (float at : {-0.07f, 0.07f}) s.add(block({at, 0.31f, 0}, {0.014f, 0.108f, 0.108f}, 0.005f), material("gold"));
    s.add(ball({0, 0.44f, 0}, 0.03f), material("gold"));
    return s;
}

Solid mace(const Kit& kit) {
    Solid s;
    s.headDown = true;
    const bool wooden = kit.named({"club", "stick"});
    if (wooden) {
        s.add(
            [grain = joined(rod({0, -0.5f, 0}, {0.02f, 0.1f, 0}, 0.025f, 0.06f),
                            rod({0.02f, 0.1f, 0}, {0, 0.4f, 0}, 0.06f, 0.095f), 0.05f)](const Vector& p) {
                return (grain(p) + 0.008f * std::sin(p.y * 37 + p.x * 30) * std::sin(p.z * 41 + p.y * 9)) * 0.8f;
            },
            kit.of(0));
        for (int i = 0; i < 4; i++)
            s.add(rod({0, 0.12f + 0.08f * i, 0},
                      Vector(std::cos(i * 2.3f), 0.3f, std::sin(i * 2.3f)) * 0.13f + Vector(0, 0.12f + 0.08f * i, 0),
                      0.025f, 0.01f),
                  kit.of(0));
        return s;
    }
    shaft(s, kit.of(1), 0.3f, 0.021f, kit.dice);
    const Vector head(0, 0.32f, 0);
    s.add(ball(head, 0.105f), kit.of(0));
    const bool flanged = kit.named({"flanged"});
    for (int ring = -1; ring <= 1; ring++)
        for (int i = 0; i < 7 - std::abs(ring) * 2; i++) {
            const float angle = (float(i) + 0.3f) * 6.2832f / float(7 - std::abs(ring) * 2), up = 0.8f * float(ring);
            const Vector out = glm::normalize(Vector(std::cos(angle), up, std::sin(angle)));
            s.add(flanged && !ring ? rod(head + out * 0.1f - Vector(0, 0.08f, 0),
                                         head + out * 0.15f + Vector(0, 0.06f, 0), 0.02f, 0.02f)
                                   : rod(head + out * 0.08f, head + out * 0.19f, 0.032f, 0.002f),
                  kit.of(0));
        }
    return s;
}

Solid staff(const Kit& kit) {
    Solid s;
    Dice& dice = kit.dice;
    const Material& wood = kit.of(kit.named({"wizard", "skull", "bird"}) ? 0 : 1);
    const float radius = 0.019f, wild = dice.between(0, 0.02f);
    s.add(
        [=, straight = rod({0, -0.5f, 0}, {0, 0.26f, 0}, radius * 0.8f, radius * 1.2f)](const Vector& p) {
            return straight({p.x - wild * std::sin(p.y * 11), p.y, p.z}) * 0.85f;
        },
        wood);
    for (int i = 0; i < 4; i++) {
        const float angle = float(i) * 1.5708f + 0.5f;
        const Vector out(std::cos(angle), 0, std::sin(angle));
        s.add(joined(rod({0, 0.24f, 0}, out * 0.09f + Vector(0, 0.32f, 0), 0.02f, 0.016f),
                     rod(out * 0.09f + Vector(0, 0.32f, 0), out * 0.05f + Vector(0, 0.44f, 0), 0.016f, 0.004f), 0.02f),
              wood);
    }
    const Material& power = kit.of(kit.named({"wizard", "skull", "bird"}) ? 1 : 0);
    if (kit.named({"orb", "scepter"}))
        s.add(ball({0, 0.37f, 0}, 0.07f), power);
    else
        s.add(crystal({0, 0.38f, 0}, 0.062f, 0.13f), power);
    s.add(ring({0, 0.235f, 0}, 0.026f, 0.01f, {0, 1, 0}), material("gold"));
    s.add(ring({0, -0.05f, 0}, 0.021f, 0.008f, {0, 1, 0}), material("gold"));
    return s;
}

Solid spear(const Kit& kit) {
    Solid s;
    shaft(s, kit.style.materials.size() > 1 ? kit.of(1) : material("wood"), 0.28f, 0.015f, kit.dice);
    const float broad = kit.dice.between(0.045f, 0.07f);
    const auto tip = [&](float x, float size) {
        return moved(
            cutOut(outlined({{0, 0.26f}, {broad, 0.02f}, {broad * 0.5f, -0.03f}, {0.014f, -0.06f}}, true, true), 0.022f,
                   Edge::Sharp, broad),
            {x, 0.26f, 0}, {}, size);
    };
    s.add(tip(0, 0.95f), kit.of(0));
    if (kit.named({"trident"}))
        for (float side : {-1.f, 1.f}) {
            s.add(tip(side * 0.11f, 0.75f), kit.of(0));
            s.add(rod({0, 0.16f, 0}, {side * 0.11f, 0.24f, 0}, 0.02f, 0.016f), kit.of(0));
        }
    s.add(wound({0, 0.12f, 0}, {0, 0.21f, 0}, 0.022f), material("crimson"));
    return s;
}

Solid scythe(const Kit& kit) {
    Solid s;
    shaft(s, kit.of(1), 0.42f, 0.017f, kit.dice);
    s.add(cutOut(outlined({{-0.02f, 0.46f},
                           {0.16f, 0.48f},
                           {0.33f, 0.4f},
                           {0.47f, 0.2f},
                           {0.3f, 0.31f},
                           {0.14f, 0.37f},
                           {-0.02f, 0.37f}},
                          false),
                 0.02f, Edge::Sharp, 0.07f),
          kit.of(0));
    s.add(ball({0, 0.42f, 0}, 0.034f), kit.of(1));
    s.add(rod({0.015f, -0.1f, 0}, {0.1f, -0.08f, 0}, 0.015f, 0.015f), kit.of(1));
    return s;
}

Solid banner(const Kit& kit) {
    Solid s;
    const Material cloth = kit.of(kit.named({"tattered"}) ? 0 : 1), trim = material("gold");
    s.add(rod({0, -0.5f, 0}, {0, 0.46f, 0}, 0.014f, 0.012f), material("wood"));
    s.add(rod({0, 0.44f, 0}, {0, 0.5f, 0}, 0.026f, 0.002f), trim);
    s.add(rod({-0.2f, 0.4f, 0}, {0.2f, 0.4f, 0}, 0.011f, 0.011f), material("wood"));
    const auto emblem = std::make_shared<Outline>(Outline(
        kit.icons.drawn(kit.dice.pick(std::vector<std::string>{"lion", "eagle-emblem", "sun", "griffin-symbol"}), 288,
                        288, {{0, 0.5f}, 0.95f})));
    const float gust = kit.dice.between(0, 6);
    s.add(
        [=](const Vector& p) {
            const float down = 0.4f - p.y, wave = 0.07f * down * std::sin(p.x * 13 + down * 7 + gust) + 0.02f;
            const float low =
                0.6f - 0.5f * std::abs(p.x) + 0.012f * std::sin(p.x * 90);  // two tails turned round: a point
            return std::max(std::max(std::abs(p.z - wave) - 0.005f, std::abs(p.x) - 0.18f),
                            std::max(-down, down - low)) *
                   0.6f;
        },
        [=](const Vector& p) {
            const float down = 0.4f - p.y;
            const bool edge = std::abs(p.x) > 0.162f || down > 0.575f - 0.5f * std::abs(p.x);
            return edge || emblem->distance({p.x / 0.27f, (down - 0.23f) / 0.27f}) < 0 ? trim : cloth;
        });
    return s;
}

Solid bow(const Kit& kit) {
    Solid s;
    const float belly = kit.dice.between(0.2f, 0.27f), curl = kit.dice.between(0, 0.08f);
    const std::vector<Point> limb = {
        {-0.03f + curl, 0.5f}, {-0.05f, 0.42f}, {belly * 0.55f, 0.26f}, {belly * 0.8f, 0.08f}, {belly * 0.72f, 0}};
    for (float side : {-1.f, 1.f})
        for (size_t i = 0; i + 1 < limb.size(); i++) {
            const float thick = 0.01f + 0.006f * float(i);
            s.add(
                rod({limb[i].x, limb[i].y * side, 0}, {limb[i + 1].x, limb[i + 1].y * side, 0}, thick, thick + 0.006f),
                kit.of(i == 0 ? 1 : 0));
        }
    s.add(wound({belly * 0.75f, -0.08f, 0}, {belly * 0.75f, 0.08f, 0}, 0.036f), material("darkleather"));
    s.add(rod({-0.05f, -0.44f, 0}, {-0.05f, 0.44f, 0}, 0.0045f, 0.0045f),
          kit.of(2).glow > 0.2f ? kit.of(2) : material("white"));
    s.add(rod({-0.06f, 0, 0.02f}, {0.44f, 0.02f, 0.03f}, 0.008f, 0.008f), material("wood"));
    s.add(rod({0.43f, 0.02f, 0.03f}, {0.5f, 0.022f, 0.03f}, 0.024f, 0.001f), material("steel"));
    for (float side : {-1.f, 1.f})
        s.add(block({0, side * 0.02f, 0.02f}, {0.05f, 0.022f, 0.003f}, 0.002f), material("white"));
    return s;
}

Solid crossed(const Kit& kit) {
    Solid s;
    const std::string kind = kit.named({"saber"}) ? "saber" : "sword";
    for (float side : {-1.f, 1.f}) {
        Dice same = kit.dice;
        Solid one = sword({kit.icons, kind, kit.style, same});
        one.measure();
        s.add(one, {0, 0, side * 0.04f}, {0, 0, side * 38});
    }
    kit.dice.next();
    return s;
}

}  // namespace

const Catalogue& weapons() {
    static const Catalogue all = {
        {"crossed-swords", crossed},
        {"crossed-sabres", crossed},
        {"broadsword", sword},
        {"rune-sword", sword},
        {"rusty-sword", sword},
        {"shining-sword", sword},
        {"relic-blade", sword},
        {"shard-sword", sword},
        {"croc-sword", sword},
        {"cracked-saber", sword},
        {"crescent-blade", sword},
        {"dagger", sword},
        {"-knife", sword},
        {"stiletto", sword},
        {"machete", sword},
        {"battle-axe", axe},
        {"warhammer", hammer},
        {"gear-hammer", hammer},
        {"mace", mace},
        {"wood-club", mace},
        {"wood-stick", mace},
        {"staff", staff},
        {"wand", staff},
        {"scepter", staff},
        {"spear", spear},
        {"trident", spear},
        {"high-shot", bow},
        {"pocket-bow", bow},
        {"lightning-bow", bow},
        {"bow-arrow", bow},
        {"scythe", scythe},
        {"banner", banner},
    };
    return all;
}

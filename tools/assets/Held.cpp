#include "Mannequin.h"

using glm::vec3;

namespace {

// The words of a silhouette's name that say what kind of thing it is; the first that fits counts.
struct Kind {
    const char *word, *kind;
};
constexpr Kind KINDS[] = {
    {"crossbow", "crossbow"}, {"bow", "bow"},         {"high-shot", "bow"},
    {"shield", "shield"},     {"sword", "sword"},     {"katana", "sabre"},
    {"saber", "sabre"},       {"sabre", "sabre"},     {"saw", "sword"},
    {"dagger", "dagger"},     {"stiletto", "dagger"}, {"knife", "dagger"},
    {"cleaver", "axe"},       {"halberd", "halberd"}, {"axe", "axe"},
    {"hatchet", "axe"},       {"hammer", "hammer"},   {"mace", "mace"},
    {"flail", "flail"},       {"club", "club"},       {"trident", "trident"},
    {"spear", "spear"},       {"lance", "spear"},     {"scythe", "scythe"},
    {"staff", "staff"},       {"wand", "wand"},       {"scepter", "sceptre"},
    {"crook", "crook"},       {"book", "book"},       {"banner", "banner"},
    {"torch", "torch"},       {"lantern", "lantern"}, {"whip", "whip"},
    {"spyglass", "spyglass"}, {"rose", "flower"},     {"lily", "flower"},
    {"flower", "flower"},     {"lotus", "flower"},    {"telescope", "spyglass"},
};

std::string kindOf(const std::string& thing) {
    for (const Kind& known : KINDS)
        if (thing.find(known.word) != std::string::npos && thing != "bookmarklet") return known.kind;
    return "";
}

void paintWood(Spot& s) {
    const float grain = noise(Point(s.around * 20, s.along * 14), s.seed);
    s.bump = 0.012f * grain, s.made.colour *= 0.95f + 0.25f * grain;
}

}  // namespace

void Mannequin::holds(const Arm& arm, const std::string& thing, const std::string& made, vec3 axis) {
    if (thing.empty()) return;
    const std::string kind = kindOf(thing);
    const Frame frame = Frame::between(arm.grip(), arm.grip() + axis, {0, 0, 1});
    const float out = arm.side;  // edges point away from the body
    const Material metal = material(made.empty() ? "steel" : made), wood = material("wood"), gold = material("gold"),
                   leather = material("darkleather");
    const auto rod = [&](float from, float to, float thick, const Material& material, float bend = 0) {
        sculpture.seed = dice.next();
        sculpture.piece(frame, material, paintWood);
        sculpture.string(
            {{0, from, 0}, {bend, glm::mix(from, to, 0.33f), 0}, {0, glm::mix(from, to, 0.66f), 0}, {0, to, 0}}, thick,
            thick);
    };
    const auto edge = [&](const Material& m) {
        sculpture.piece(frame, m,
                        [](Spot& s) { s.made.colour *= 0.9f + 0.2f * noise(Point(s.p.x * 3, s.p.y * 8), 4); });
    };
    if (kind == "sword" || kind == "sabre" || kind == "dagger") {
        const bool great = thing.starts_with("two-") || pose.both, knife = kind == "dagger", curved = kind == "sabre";
        const float length = knife   ? 1.5f
                             : great ? 5.2f
                                     : 3.9f,
                    wide = knife   ? 0.13f
                           : great ? 0.25f
                                   : 0.2f,
                    low = great ? -1.5f : -0.36f;
        sculpture.piece(frame, metal, [](Spot& s) {
            const float ridge = std::exp(-std::pow(s.p.x / 0.045f, 2.f));
            s.bump -= 0.03f * ridge,
                s.made.colour *= (0.95f + 0.15f * noise(Point(s.p.x * 3, s.p.y * 5), 4)) * (1 - 0.3f * ridge);
        });
        const float bend = curved ? 0.5f * out : 0;
        const vec3 root(0, 0.3f, 0), middle(bend * 0.35f, length * 0.5f, 0), high(bend * -0.1f, length * 0.84f, 0),
            tip(bend * -1.1f, length * 1.06f, 0);
        sculpture.drape(root, middle, wide, wide, 0.24f, 0, 0, {0.02f});
        sculpture.drape(middle, high, wide, wide * 0.88f, 0.24f, 0, 0, {0.02f});
        sculpture.drape(high, tip, wide * 0.88f, 0.01f, 0.24f, 0, 0, {0.02f});
        sculpture.piece(frame, made == "gold" ? material("silver") : gold);
        const float guard = knife ? 0.28f : 0.58f;
        sculpture.string({{-guard, 0.42f, 0}, {0, 0.34f, 0}, {guard, 0.42f, 0}}, 0.09f, 0.09f);
        sculpture.ball({0, low - 0.12f, 0}, vec3(0.15f));
        sculpture.piece(frame, leather, [](Spot& s) { s.bump = 0.02f * std::sin(s.p.y * 40 + s.around * 20); });
        sculpture.limb({0, low, 0}, {0, 0.32f, 0}, 0.09f, 0.09f);
    } else if (kind == "axe" || kind == "halberd") {
        const bool large = kind == "halberd" || thing == "battle-axe" || pose.both;
        const float top = kind == "halberd" ? 4.4f : large ? 3.2f : 2.2f, size = large ? 1 : 0.72f;
        rod(large ? -2.4f : -1.1f, top + 0.3f, 0.1f, wood);
        edge(metal);
        for (float side : {-1.f, 1.f}) {
            if (side != out && !large) continue;
            const float s = size * (side == out ? 1.f : 0.82f);
            sculpture.ball({side * 0.2f * s, top, 0}, {0.95f * s, 0.98f * s, 0.1f}, {0.02f});
            for (float up : {-1.f, 1.f})
                sculpture.ball({side * 0.3f * s, top + up * 1.0f * s, 0}, {0.62f * s, 0.7f * s, 1}, {0.03f, CUT});
        }
        if (kind == "halberd") sculpture.limb({0, top, 0}, {0, top + 1.5f, 0}, 0.15f, 0.01f);
    } else if (kind == "hammer") {
        const bool large = pose.both || thing == "warhammer";
        const float top = large ? 3.1f : 2.2f, size = large ? 0.58f : 0.42f;
        rod(large ? -2.1f : -0.9f, top, 0.1f, wood);
        edge(metal);
        sculpture.box({0, top, 0}, {size * 1.7f, size * 0.82f, size * 0.82f}, 0.08f);
        for (float side : {-1.f, 1.f})
            sculpture.box({side * size * 1.5f, top, 0}, {size * 0.28f, size, size}, 0.06f, {0.03f});
        sculpture.piece(frame, gold);
        sculpture.box({0, top, 0}, {0.14f, size * 0.92f, size * 0.92f}, 0.03f);
    } else if (kind == "mace" || kind == "flail" || kind == "club") {
        const float top = kind == "club" ? 2.6f : 2.1f;
        rod(-0.9f, top, kind == "club" ? 0.12f : 0.09f, wood);
        if (kind == "club") sculpture.limb({0, 0.7f, 0}, {0, 2.9f, 0}, 0.13f, 0.4f, {0.1f});
        edge(kind == "club" ? material("steel") : metal);
        vec3 head(0, top + (kind == "club" ? 0.2f : 0), 0);
        if (kind == "flail") {
            const vec3 hang = vec3(0, -1, 0) * frame.axes;
            for (int i = 1; i < 7; i++)
                sculpture.ball(vec3(0, top, 0) + (hang + vec3(out * 0.25f, 0, 0)) * (0.2f * float(i)), vec3(0.1f),
                               {0.01f});
            head = vec3(0, top, 0) + (hang + vec3(out * 0.25f, 0, 0)) * 1.7f;
        }
        if (kind != "club") sculpture.ball(head, vec3(0.4f));
        for (int i = 0; i < 14; i++) {
            const float a = float(i) * 2.4f, y = 1 - (float(i) + 0.5f) / 7, r = std::sqrt(1 - y * y);
            const vec3 way(r * std::sin(a), y, r * std::cos(a));
            sculpture.limb(head + way * 0.3f, head + way * 0.64f, 0.11f, 0.01f, {0.02f});
        }
    } else if (kind == "spear" || kind == "trident" || kind == "scythe") {
        rod(-4.2f, 3.4f, 0.085f, wood, 0.03f);
        edge(metal);
        if (kind == "spear") {
            sculpture.drape({0, 3.35f, 0}, {0, 3.75f, 0}, 0.08f, 0.27f, 0.24f, 0, 0);
            sculpture.drape({0, 3.75f, 0}, {0, 5.0f, 0}, 0.27f, 0.01f, 0.24f, 0, 0);
        }
        if (kind == "trident") {
            sculpture.limb({0, 3.3f, 0}, {0, 4.7f, 0}, 0.1f, 0.01f);
            for (float side : {-1.f, 1.f})
                sculpture.string({{0, 3.3f, 0}, {side * 0.4f, 3.5f, 0}, {side * 0.45f, 4.4f, 0}}, 0.1f, 0.01f);
        }
        if (kind == "scythe")
            sculpture.curve({{0, 3.4f, 0}, {out * 0.9f, 3.6f, 0}, {out * 1.7f, 3.3f, 0}, {out * 2.3f, 2.6f, 0}}, 0.2f,
                            0.01f);
    } else if (kind == "staff" || kind == "wand" || kind == "sceptre" || kind == "crook") {
        const bool small = kind == "wand" || kind == "sceptre", skull = thing.find("skull") != std::string::npos,
                   crescent = thing.find("crescent") != std::string::npos;
        const float top = small ? 1.9f : 3.5f;
        rod(small ? -0.8f : -4.4f, top, small ? 0.075f : 0.11f, kind == "sceptre" ? gold : wood, small ? 0 : 0.06f);
        const Material gem = material(who.cloth == "red" || who.cloth == "crimson" ? "ruby"
                                      : who.cloth == "green"                       ? "emerald"
                                      : who.cloth == "violet"                      ? "amethyst"
                                                                                   : "sapphire");
        const vec3 head(0, top + 0.4f, 0);
        if (kind == "crook") {
            sculpture.curve({{0, top, 0},
                             {0, top + 0.6f, 0},
                             {out * 0.4f, top + 1.0f, 0},
                             {out * 0.85f, top + 0.7f, 0},
                             {out * 0.75f, top + 0.3f, 0},
                             {out * 0.45f, top + 0.35f, 0}},
                            0.11f, 0.06f);
        } else if (skull) {
            sculpture.piece(frame, material("bone"));
            sculpture.ball(head, {0.34f, 0.36f, 0.38f}),
                sculpture.box(head - vec3(0, 0.35f, -0.1f), {0.18f, 0.14f, 0.18f}, 0.05f);
            for (float side : {-1.f, 1.f})
                sculpture.ball(head + vec3(side * 0.14f, -0.02f, 0.32f), vec3(0.1f), {0.02f, CUT});
        } else {
            sculpture.piece(frame, kind == "sceptre" ? gold : metal.metal > 0 ? metal : wood, paintWood);
            if (crescent)
                sculpture.curve({head + vec3(-0.5f, 0.55f, 0), head + vec3(-0.6f, 0, 0), head + vec3(0, -0.4f, 0),
                                 head + vec3(0.6f, 0, 0), head + vec3(0.5f, 0.55f, 0)},
                                0.12f, 0.03f);
            else
                for (int i = 0; i < 4; i++) {
                    const float a = float(i) * 1.571f + 0.5f;
                    const vec3 way(std::sin(a), 0, std::cos(a));
                    sculpture.string({head - vec3(0, 0.5f, 0), head + way * 0.34f - vec3(0, 0.1f, 0),
                                      head + way * 0.2f + vec3(0, 0.45f, 0)},
                                     0.08f, 0.02f);
                }
            Material glowing = gem;
            glowing.glow = 0.55f;
            sculpture.piece(frame, glowing);
            sculpture.ball(head, {0.22f, 0.27f, 0.22f});
            sculpture.lamps.push_back({frame.out(head), gem.colour * 0.5f});
        }
    } else if (kind == "bow") {
        rod(-0.4f, 0.4f, 0.1f, leather);
        sculpture.piece(frame, made.empty() || made == "steel" ? wood : metal, paintWood);
        const bool drawn = who.pose == "draw";
        // The string runs to the other hand when the bow is drawn; the limbs bend towards it.
        const vec3 pull = drawn ? frame.in(left.wrist + left.fingers * 0.55f) : vec3(-out * 0.75f, 0, -0.1f);
        const vec3 back = glm::normalize(vec3(pull.x, 0, pull.z));
        const vec3 tip = back * (drawn ? 1.35f : 0.8f);
        for (float up : {-1.f, 1.f})
            sculpture.curve({{0, up * 0.3f, 0},
                             vec3(0, up * 1.3f, 0) - back * 0.12f,
                             vec3(0, up * 2.2f, 0) + tip * 0.45f,
                             vec3(0, up * 2.75f, 0) + tip,
                             vec3(0, up * 3.0f, 0) + tip * 0.85f},
                            0.11f, 0.05f, {}, 3);
        sculpture.piece(frame, material("bone"));
        const vec3 nock = drawn ? pull : tip;
        for (float up : {-1.f, 1.f}) sculpture.limb(vec3(0, up * 2.8f, 0) + tip, nock, 0.015f, 0.015f);
        if (drawn) {
            sculpture.limb(pull, -back * 0.9f + vec3(0, 0.1f, 0), 0.035f, 0.035f);
            edge(material("steel"));
            sculpture.limb(-back * 0.8f + vec3(0, 0.1f, 0), -back * 1.25f + vec3(0, 0.1f, 0), 0.11f, 0.005f);
        }
    } else if (kind == "crossbow") {
        rod(-1.0f, 1.7f, 0.16f, wood);
        edge(metal);
        for (float side : {-1.f, 1.f})
            sculpture.string({{0, 1.6f, 0.05f}, {side * 0.8f, 1.5f, 0.05f}, {side * 1.35f, 1.05f, 0.05f}}, 0.12f,
                             0.05f),
                sculpture.limb({side * 1.35f, 1.05f, 0.05f}, {0, 0.2f, 0.15f}, 0.02f, 0.02f);
        sculpture.limb({0, 0.2f, 0.2f}, {0, 2.1f, 0.2f}, 0.04f, 0.04f);
    } else if (kind == "shield") {
        const bool round = thing.find("round") != std::string::npos || thing.find("viking") != std::string::npos;
        const Material field = made.empty() || made == "steel" ? material(who.cloth) : metal, rim = material(who.metal);
        const vec3 front = glm::normalize(glm::normalize(arm.wrist - chest.at) + vec3(0, 0, 1.6f));
        const int device = dice.below(3);
        const Frame face =
            Frame::between(arm.wrist + front * 0.35f, arm.wrist + front * 0.35f + vec3(0.06f * out, 1, 0), front);
        sculpture.piece(face, field, [=](Spot& s) {
            const float far =
                round ? glm::length(Point(s.p)) / 1.75f : std::max(std::abs(s.p.x) / 1.3f, std::abs(s.p.y) / 1.9f);
            s.bump = 0.02f * noise(Point(s.p.x * 6, s.p.y), 4);
            const bool bar = device == 0   ? std::abs(s.p.x) < 0.14f || std::abs(s.p.y - 0.2f) < 0.14f
                             : device == 1 ? std::abs(std::abs(s.p.x) - s.p.y * 0.8f - 0.1f) < 0.13f
                                           : std::abs(glm::length(Point(s.p)) - 0.75f) < 0.1f;
            if (far > 0.9f || bar) s.made = rim, s.bump = 0.05f;
            s.made.colour *= 0.9f + 0.2f * noise(Point(s.p) * 2.f, 8);
        });
        if (round) {
            sculpture.ball({0, 0, 0}, {1.75f, 1.75f, 0.28f});
        } else {
            sculpture.ball({0, 0.35f, 0}, {1.45f, 2.6f, 0.3f});
            sculpture.box({0, 0, 0}, {1.3f, 1.75f, 1}, 0.1f, {0.05f, KEEP});
            for (float side : {-1.f, 1.f})
                sculpture.box({side * 1.75f, -1.75f, 0}, {0.8f, 1.6f, 1}, 0.05f, {0.1f, CUT},
                              Frame{}.turned(0, 0, side * 32));
        }
        sculpture.piece(face, rim);
        sculpture.ball({0, 0, 0.25f}, {0.36f, 0.36f, 0.2f});
    } else if (kind == "book") {
        // It lies open on the hand; we see its covers and the edge of its pages.
        const Frame open = chest.moved(chest.in(arm.grip()) + vec3(0, 0.55f, 0.15f)).turned(0, 38, 0);
        const Material cover = material(who.cloth == "brown" || who.cloth == "white" ? "crimson" : who.cloth);
        for (float side : {-1.f, 1.f}) {
            const Frame half = Frame{}.turned(side * -24, 0, 0);
            sculpture.piece(open, cover, [gold](Spot& s) {
                const Point q(std::abs(std::abs(s.p.x) - 0.62f) / 0.5f, std::abs(s.p.y) / 0.72f);
                const float far = std::max(q.x, q.y);
                if ((far > 0.8f && far < 0.92f) || std::abs(glm::length(q) - 0.35f) < 0.07f)
                    s.made = gold, s.bump = 0.02f;
            });
            sculpture.box({side * 0.6f, 0, 0.2f}, {0.62f, 0.86f, 0.04f}, 0.03f, {0.01f}, half);
            sculpture.piece(open, material("paper"),
                            [](Spot& s) { s.made.colour *= 0.85f + 0.15f * std::sin(s.p.z * 90); });
            sculpture.box({side * 0.57f, 0, 0.08f}, {0.57f, 0.8f, 0.1f}, 0.03f, {0.01f}, half);
        }
    } else if (kind == "banner") {
        rod(-3.4f, 4.2f, 0.08f, wood);
        sculpture.piece(frame, material(made.empty() || made == "steel" ? who.cloth : made), [gold](Spot& s) {
            s.bump = 0.1f * std::sin(s.p.x * 3.5f + s.p.y * 0.8f);
            if (glm::length(Point(s.p) - Point(s.p.x > 0 ? 1.2f : -1.2f, 2.6f)) < 0.45f) s.made = gold;
        });
        sculpture.box({out * 1.25f, 2.6f, 0}, {1.25f, 1.25f, 0.05f}, 0.03f);
        for (float y : {1.5f, 2.6f, 3.7f}) sculpture.ball({out * 2.6f, y, 0}, {0.5f, 0.3f, 0.4f}, {0.02f, CUT});
    } else if (kind == "torch" || kind == "lantern") {
        const bool torch = kind == "torch";
        const vec3 hang = torch ? vec3(0, 1.6f, 0) : vec3(0, -1.1f, 0) * frame.axes;
        if (torch) rod(-0.8f, 1.4f, 0.11f, wood);
        Material fire = material("fire");
        sculpture.piece(frame, fire);
        sculpture.ball(hang, vec3(torch ? 0.32f : 0.24f));
        if (torch)
            for (int i = 0; i < 5; i++)
                sculpture.string({hang, hang + vec3(dice.between(-0.25f, 0.25f), 0.5f, 0),
                                  hang + vec3(dice.between(-0.2f, 0.2f), dice.between(0.8f, 1.3f), 0)},
                                 0.22f, 0.01f, {0.1f});
        sculpture.lamps.push_back({frame.out(hang), Colour(1.1f, 0.6f, 0.25f)});
        if (!torch) {
            sculpture.piece({frame.out(hang), glm::mat3(1)}, material("bronze"));
            for (float y : {-0.42f, 0.42f}) sculpture.ball({0, y, 0}, {0.4f, 0.1f, 0.4f});
            for (int i = 0; i < 4; i++) {
                const float a = 1.571f * float(i) + 0.6f;
                sculpture.limb({0.34f * std::sin(a), -0.4f, 0.34f * std::cos(a)},
                               {0.34f * std::sin(a), 0.4f, 0.34f * std::cos(a)}, 0.04f, 0.04f);
            }
            sculpture.string({{-0.2f, 0.5f, 0}, {0, 0.95f, 0}, {0.2f, 0.5f, 0}}, 0.04f, 0.04f);
        }
    } else if (kind == "whip") {
        rod(-0.5f, 0.6f, 0.1f, leather);
        sculpture.curve({{0, 0.6f, 0},
                         {out * 0.5f, 1.8f, 0},
                         {out * 1.7f, 2.2f, 0.2f},
                         {out * 2.3f, 1.2f, 0.3f},
                         {out * 1.7f, 0.3f, 0.4f},
                         {out * 2.3f, -0.8f, 0.4f},
                         {out * 1.8f, -1.9f, 0.3f}},
                        0.09f, 0.02f);
    } else if (kind == "flower") {
        sculpture.piece(frame, material("green"));
        sculpture.curve({{0, -1.2f, 0}, {0.08f, 0, 0}, {0, 0.6f, 0}, {out * 0.12f, 0.95f, 0.15f}}, 0.05f, 0.05f);
        for (float side : {-1.f, 1.f})
            sculpture.ball({side * 0.28f, 0.55f + 0.15f * side, 0.05f}, {0.3f, 0.13f, 0.04f}, {0.02f},
                           Frame{}.turned(0, 20, side * -35));
        // Petals stand around one another, the outer ones bent open.
        const Frame bloom = frame.moved({out * 0.14f, 1.02f, 0.2f}).turned(0, -38, 0);
        sculpture.piece(bloom, metal, [](Spot& s) {
            s.made.colour *= 0.6f + 0.55f * smooth(0, 0.5f, s.p.y) + 0.08f * float(s.seed % 4);
        });
        for (int i = 0; i < 14; i++) {
            const int row = i < 3 ? 0 : i < 8 ? 1 : 2;
            const float turn = 77.f * float(i), away = 0.08f + 0.12f * float(row);
            const Frame petal = Frame{}.turned(turn, 0, 0);
            sculpture.seed = uint32_t(i);
            sculpture.ball(petal.out({0, 0.19f - 0.04f * float(row), away}),
                           {0.14f + 0.04f * float(row), 0.22f, 0.035f}, {0.015f},
                           petal.turned(0, -12.f - 20 * float(row), 0));
        }
    } else if (kind == "spyglass") {
        sculpture.piece(frame, gold);
        for (int i = 0; i < 3; i++)
            sculpture.limb({0, -0.5f + 0.65f * float(i), 0}, {0, 0.2f + 0.65f * float(i), 0}, 0.13f + 0.045f * float(i),
                           0.13f + 0.045f * float(i), {0.01f});
    } else {
        // Anything else is cut from its silhouette, thick in its middle.
        sculpture.piece(frame, metal, [](Spot& s) { s.made.colour *= 0.92f + 0.2f * noise(Point(s.p) * 3.f, 4); });
        sculpture.stamp(icons, thing, {0, 0.5f, 0.1f}, 2.2f, 0.15f);
    }
}

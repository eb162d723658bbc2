#include "Models.h"

#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

// Where the joints are: x to the figure's left as it looks at us, y up, z forwards; pairs begin on the left of
// the picture. Half the height is 0.5.
struct Joints {
    Vector head, chest, hip;
    Vector elbows[2], hands[2], knees[2], feet[2];
    Vector weapon{0};  // where the weapon in the second hand points
};

const std::map<std::string, Joints>& poses() {
    static const std::map<std::string, Joints> all = {
        {"stands",
         {{0, 0.38f, 0.02f},
          {0, 0.2f, 0},
          {0, -0.03f, 0},
          {{-0.2f, 0.1f, 0}, {0.2f, 0.1f, 0}},
          {{-0.19f, -0.05f, 0.08f}, {0.22f, -0.04f, 0.1f}},
          {{-0.09f, -0.25f, 0.03f}, {0.09f, -0.25f, 0.03f}},
          {{-0.11f, -0.46f, 0}, {0.12f, -0.46f, 0}},
          {0.1f, 1, 0.1f}}},
        {"struck",
         {{0.17f, 0.33f, -0.05f},
          {0.1f, 0.17f, 0},
          {0, -0.04f, 0},
          {{-0.07f, 0.27f, 0.08f}, {0.29f, 0.24f, 0}},
          {{-0.17f, 0.38f, 0.14f}, {0.38f, 0.37f, 0.04f}},
          {{-0.15f, -0.17f, 0.05f}, {0.12f, -0.23f, 0}},
          {{-0.27f, -0.35f, 0.05f}, {0.16f, -0.46f, -0.05f}},
          {0.5f, 1, 0}}},
        {"strikes",
         {{-0.03f, 0.35f, 0.06f},
          {0, 0.18f, 0.02f},
          {0.03f, -0.05f, 0},
          {{-0.15f, 0.33f, 0.1f}, {0.18f, 0.34f, 0}},
          {{-0.03f, 0.47f, 0.06f}, {0.07f, 0.5f, 0.03f}},
          {{-0.15f, -0.2f, 0.1f}, {0.15f, -0.24f, 0}},
          {{-0.2f, -0.45f, 0.05f}, {0.27f, -0.45f, -0.05f}},
          {0.75f, 0.62f, -0.1f}}},
        {"charges",
         {{-0.15f, 0.32f, 0.08f},
          {-0.08f, 0.17f, 0.03f},
          {0.03f, -0.04f, 0},
          {{-0.22f, 0.07f, 0.12f}, {0.1f, 0.08f, -0.06f}},
          {{-0.34f, 0.15f, 0.14f}, {0.19f, 0.18f, 0}},
          {{-0.13f, -0.13f, 0.05f}, {0.16f, -0.22f, 0}},
          {{-0.19f, -0.37f, 0.05f}, {0.34f, -0.35f, -0.05f}},
          {0.55f, 0.85f, 0}}},
        {"calls",
         {{0, 0.37f, -0.01f},
          {0, 0.19f, 0},
          {0, -0.04f, 0},
          {{-0.22f, 0.29f, 0.03f}, {0.22f, 0.29f, 0.03f}},
          {{-0.3f, 0.45f, 0.08f}, {0.3f, 0.45f, 0.08f}},
          {{-0.1f, -0.25f, 0.04f}, {0.1f, -0.25f, 0.04f}},
          {{-0.14f, -0.46f, 0}, {0.14f, -0.46f, 0}},
          {0, 1, 0}}},
        {"kneels",
         {{-0.04f, 0.2f, 0.09f},
          {0, 0.06f, 0.02f},
          {0.02f, -0.16f, 0},
          {{-0.19f, -0.03f, 0.08f}, {0.17f, -0.03f, 0.08f}},
          {{-0.11f, -0.1f, 0.19f}, {0.05f, -0.1f, 0.21f}},
          {{-0.18f, -0.2f, 0.15f}, {0.12f, -0.42f, 0.08f}},
          {{-0.2f, -0.45f, 0.1f}, {0.28f, -0.44f, -0.1f}},
          {0, -1, 0}}},
        {"shields",
         {{0.02f, 0.24f, 0.08f},
          {0.04f, 0.1f, 0.02f},
          {0.05f, -0.12f, -0.02f},
          {{-0.13f, 0.13f, 0.14f}, {0.2f, 0, -0.03f}},
          {{-0.11f, 0.29f, 0.19f}, {0.25f, 0.13f, 0.03f}},
          {{-0.13f, -0.22f, 0.12f}, {0.19f, -0.27f, 0.05f}},
          {{-0.17f, -0.46f, 0.08f}, {0.27f, -0.46f, -0.08f}},
          {0.6f, 0.8f, 0}}},
        {"falls",
         {{0.33f, -0.22f, 0.05f},
          {0.19f, -0.28f, 0},
          {0, -0.39f, 0},
          {{0.27f, -0.36f, 0.16f}, {0.28f, -0.4f, -0.12f}},
          {{0.13f, -0.12f, 0.2f}, {0.42f, -0.45f, -0.15f}},
          {{-0.16f, -0.22f, 0.08f}, {-0.18f, -0.4f, -0.06f}},
          {{-0.28f, -0.44f, 0.1f}, {-0.38f, -0.43f, -0.05f}},
          {0, -1, 0}}},
        {"casts",
         {{-0.04f, 0.36f, 0.03f},
          {0, 0.19f, 0},
          {0.02f, -0.04f, 0},
          {{-0.2f, 0.2f, 0.08f}, {0.2f, 0.13f, -0.04f}},
          {{-0.37f, 0.26f, 0.14f}, {0.26f, 0.0f, 0}},
          {{-0.13f, -0.24f, 0.06f}, {0.12f, -0.25f, 0}},
          {{-0.2f, -0.46f, 0.04f}, {0.2f, -0.46f, -0.06f}},
          {0.15f, 1, 0}}},
        {"floats",
         {{0.03f, 0.36f, -0.03f},
          {0.02f, 0.19f, 0},
          {0, -0.03f, 0.03f},
          {{-0.19f, 0.13f, 0}, {0.21f, 0.14f, 0}},
          {{-0.32f, 0.06f, 0.06f}, {0.33f, 0.09f, 0.06f}},
          {{-0.07f, -0.22f, 0.09f}, {0.08f, -0.25f, 0.06f}},
          {{-0.05f, -0.42f, 0}, {0.06f, -0.47f, -0.02f}},
          {0.3f, -1, 0}}},
    };
    return all;
}

}  // namespace

// Nobody stands exactly as another does.
static Joints lived(Joints pose, bool mirrored, Dice& dice) {
    const auto shift = [&](Vector& p, float far) {
        p += Vector(dice.between(-far, far), dice.between(-far, far), dice.between(-far, far));
    };
    shift(pose.head, 0.014f);
    for (int i = 0; i < 2; i++) shift(pose.elbows[i], 0.03f), shift(pose.hands[i], 0.045f), shift(pose.knees[i], 0.03f);
    if (!mirrored) return pose;
    for (Vector* p : {&pose.head, &pose.chest, &pose.hip, &pose.weapon}) p->x = -p->x;
    for (auto* pair : {&pose.elbows, &pose.hands, &pose.knees, &pose.feet})
        for (Vector& p : *pair) p.x = -p.x;
    return pose;
}

static Solid figure(const IconBook& icons, const std::string& poseName, bool mirrored, const std::string& weapon,
                    Dice& dice) {
    const auto found = poses().find(poseName);
    if (found == poses().end()) throw std::runtime_error("unknown pose " + poseName);
    const Joints pose = lived(found->second, mirrored, dice);
    const float left = mirrored ? 1.f : -1.f, bulk = dice.between(0.88f, 1.22f);
    Solid s;
    const Material plate = material(
                       dice.pick(std::vector<std::string>{"steel", "darksteel", "bronze", "leather", "silver"})),
                   cloth = material(dice.pick(std::vector<std::string>{"crimson", "blue", "green", "brown", "violet",
                                                                       "orange", "teal", "black", "sand"})),
                   leather = material("leather"),
                   skin = material(dice.pick(std::vector<std::string>{"skin", "tanskin", "darkskin", "paleskin"}));
    if (!weapon.empty() && pose.weapon != Vector(0)) {
        // From the hand along the weapon, whose grip is low.
        const glm::vec3 turn(0, 0, -glm::degrees(std::atan2(pose.weapon.x, pose.weapon.y)));
        constexpr float SIZE = 0.68f;
        s.add(prop(icons, weapon, {{"steel", "wood", "gold"}}, dice),
              pose.hands[1] + turned(turn) * Vector(0, 0.33f * SIZE, 0), turn, SIZE);
    }
    enum { Knight, Horned, Hooded, Bareheaded };
    // A robe falls well only on those who stand upright.
    const bool upright = pose.chest.y > 0.15f && std::abs(pose.feet[0].x - pose.feet[1].x) < 0.42f;
    const int chosen = dice.below(4), kind = chosen == Hooded && !upright ? int(Horned) : chosen;
    const bool armoured = kind == Knight || kind == Horned || dice.below(3) == 0;
    const Material under = material(dice.pick(std::vector<std::string>{"darkleather", "brown", "black", "leather"}));
    const Vector side(0.08f, 0, 0), across = glm::normalize(pose.chest - pose.hip);

    s.add(joined(joined(rod(pose.hip, pose.chest, 0.052f * bulk, 0.07f * bulk),
                        rod(pose.chest - side, pose.chest + side, 0.05f * bulk, 0.05f * bulk), 0.07f),
                 ball(pose.hip, 0.062f * bulk), 0.05f),
          [=](const Vector& p) {
              const float up = glm::dot(p - pose.hip, across),
                          aside = std::abs(p.x - glm::mix(pose.hip.x, pose.chest.x, up / 0.22f));
              if (std::abs(up - 0.03f) < 0.014f) return leather;
              return !armoured || (aside < 0.042f && up > 0.04f) ? cloth : plate;  // a tabard over the plates
          });
    s.add(ring(pose.chest + Vector(0, 0.065f, 0.004f), 0.036f, 0.017f, glm::normalize(pose.head - pose.chest)),
          armoured ? plate : under);

    // Cloth that follows both legs: a tunic, or a robe down to the feet.
    const float length = kind == Hooded ? 0.93f : 0.62f, hem = kind == Hooded ? 0.085f : 0.062f;
    const auto skirt = [&](int i) {
        const Vector &knee = pose.knees[i],
                     low = kind == Hooded ? glm::mix(knee, pose.feet[i], 0.8f) : glm::mix(pose.hip, knee, length);
        const Vector top = pose.hip + side * (i ? -left : left) * 0.35f;
        return kind == Hooded ? joined(rod(top, knee, 0.055f * bulk, 0.068f), rod(knee, low, 0.068f, hem), 0.05f)
                              : rod(top, low, 0.056f * bulk, hem);
    };
    const float gust = dice.between(0, 6);
    s.add(
        [=, both = joined(skirt(0), skirt(1), kind == Hooded ? 0.2f : 0.12f)](const Vector& p) {
            const float down = glm::clamp((pose.hip.y - p.y) * 4, 0.f, 1.f);
            return (both(p) - (kind == Hooded ? 0.006f : 0.01f) * down * std::sin(p.x * 70 + p.z * 50 + gust)) * 0.7f;
        },
        kind == Hooded || !armoured ? cloth : under);

    for (int i = 0; i < 2; i++) {
        const float way = i ? -left : left;
        const Vector shoulder = pose.chest + side * way * 1.15f + Vector(0, 0.02f, 0),
                     hip = pose.hip + side * way * 0.5f;
        const Vector &elbow = pose.elbows[i], &hand = pose.hands[i], &knee = pose.knees[i], &foot = pose.feet[i];
        const Vector reach = glm::normalize(hand - elbow), spread(reach.y, -reach.x, 0);
        if (kind == Hooded) {
            s.add(joined(rod(shoulder, elbow, 0.042f, 0.036f), rod(elbow, hand - reach * 0.02f, 0.034f, 0.052f), 0.04f),
                  cloth);
        } else {
            s.add(joined(rod(shoulder, elbow, 0.036f * bulk, 0.026f * bulk), rod(elbow, hand, 0.026f * bulk, 0.018f),
                         0.02f),
                  armoured ? under : cloth);
            s.add(rod(glm::mix(elbow, hand, 0.25f), glm::mix(elbow, hand, 0.85f), 0.033f * bulk, 0.024f),
                  armoured ? plate : leather);
        }
        s.add(joined(ball(hand, 0.019f), ball(hand + reach * 0.018f, 0.018f), 0.02f), skin);
        const bool holds = i == 1 && !weapon.empty();
        for (int k = -1; k <= 2 && !holds; k++)
            s.add(rod(hand + reach * 0.02f + spread * 0.009f * float(k),
                      hand + reach * (k == 2 ? 0.035f : 0.062f) + spread * 0.022f * float(k), 0.0075f, 0.005f),
                  skin);
        if (armoured)  // plates over the shoulder, one below the other
            for (int k = 0; k < 3; k++) {
                const Vector at = glm::mix(shoulder, elbow, 0.2f * float(k)) + Vector(0, 0.012f, 0);
                s.add(joined(ball(at, 0.05f - 0.005f * float(k)),
                             ball(at + Vector(way * 0.02f, -0.006f, 0), 0.042f - 0.004f * float(k)), 0.01f),
                      k % 2 ? under : plate);
            }
        s.add(joined(rod(hip, knee, 0.046f * bulk, 0.032f * bulk),
                     rod(knee, glm::mix(knee, foot, 0.4f), 0.03f, 0.033f * bulk), 0.02f),
              under);
        s.add(joined(rod(glm::mix(knee, foot, 0.1f), foot, 0.039f * bulk, 0.025f),
                     rod(foot, foot + Vector(way * 0.02f, -0.018f, 0.065f), 0.026f, 0.018f), 0.02f),
              armoured ? plate : leather);
    }

    const Vector head = pose.head;
    const Body skull = joined(ball(head, 0.052f), rod(head, head - Vector(0, 0.038f, -0.014f), 0.045f, 0.03f), 0.02f);
    if (kind == Hooded) {
        s.add(joined(
                  [=](const Vector& p) {
                      return glm::length((p - head - Vector(0, 0.008f, -0.012f)) * Vector(1, 0.85f, 0.9f)) - 0.066f;
                  },
                  rod(head - Vector(0, 0.07f, 0.01f), pose.chest + Vector(0, 0.05f, -0.01f), 0.055f, 0.085f), 0.05f),
              [=](const Vector& p) {
                  return glm::length((p - head - Vector(0, -0.008f, 0.05f)) * Vector(1, 0.7f, 0.8f)) < 0.038f
                             ? material("black")
                             : cloth;
              });
    } else if (kind == Bareheaded) {
        const Material hair =
            material(dice.pick(std::vector<std::string>{"brown", "black", "copper", "yellow", "whitefur", "darkfur"}));
        const bool beard = dice.below(2);
        s.add(skull, [=](const Vector& p) {
            const Vector q = p - head;
            if (beard && q.z > 0 && q.y < -0.022f) return hair;
            Material face = skin;
            if (q.z > 0.02f && std::abs(q.y + 0.002f) < 0.008f && std::abs(std::abs(q.x) - 0.018f) < 0.011f)
                face.colour *= 0.15f;
            return face;
        });
        s.add(rod(head + Vector(0, 0, 0.048f), head + Vector(0, -0.017f, 0.058f), 0.005f, 0.009f), skin);
        s.add(ball(head + Vector(0, 0.013f, -0.013f), 0.058f), hair);
        for (int i = 0; i < 9; i++) {  // locks that the wind takes along
            const float angle = 3.3f + float(i) * 0.36f;
            const Vector root = head + Vector(std::cos(angle) * 0.045f, 0.01f, std::sin(angle) * 0.045f - 0.005f);
            s.add(rod(root, root + Vector(-left * dice.between(0.02f, 0.08f), -dice.between(0.07f, 0.13f), -0.03f),
                      0.021f, 0.004f),
                  hair);
        }
    } else {
        s.add(skull, [=](const Vector& p) {
            const Vector q = p - head;
            return q.z > 0.02f && (std::abs(q.y) < 0.008f || (std::abs(q.x) < 0.006f && q.y < 0)) ? material("black")
                                                                                                  : plate;
        });
        s.add(ring(head + Vector(0, 0.012f, 0), 0.053f, 0.006f, {0, 1, 0}), material("bronze"));
        if (kind == Horned)
            for (float way : {-1.f, 1.f}) {
                const Vector bend = head + Vector(way * 0.1f, 0.035f, 0);
                s.add(joined(rod(head + Vector(way * 0.045f, 0.02f, 0), bend, 0.021f, 0.016f),
                             rod(bend, bend + Vector(way * 0.015f, 0.07f, 0.01f), 0.016f, 0.002f), 0.015f),
                      material("bone"));
            }
        else
            for (int i = 0; i < 5; i++)
                s.add(rod(head + Vector(0, 0.05f, 0.03f - 0.018f * i),
                          head + Vector(-left * 0.012f * i, 0.1f - 0.007f * i * i, 0.01f - 0.045f * i), 0.013f, 0.009f),
                      cloth);
    }
    // The cloak blows in the wind.
    if (pose.chest.y > 0 && (kind != Bareheaded || dice.below(2))) {
        const Vector top = pose.chest + Vector(0, 0.055f, -0.05f),
                     low = pose.hip + Vector(-left * 0.13f, -0.32f, -0.24f);
        s.add(
            [=](const Vector& p) {
                const float t = glm::clamp((top.y - p.y) / (top.y - low.y), 0.f, 1.f),
                            x = p.x - glm::mix(top.x, low.x, t * t);
                const float wide = 0.09f + 0.13f * t,
                            wave = 0.032f * t * (std::sin(x * 36 + t * 4 + gust) + 0.5f * std::sin(x * 67 + gust * 2));
                const float ragged = 0.03f * std::sin(x * 55 + gust) + 0.02f * std::sin(x * 21);
                const float d = std::max(std::abs(p.z - glm::mix(top.z, low.z, t) - wave) - 0.007f, std::abs(x) - wide);
                return std::max(d, std::max(p.y - top.y, low.y + ragged - p.y)) * 0.5f;
            },
            cloth);
    }
    s.measure();
    return s;
}

Solid figurines(const IconBook& icons, const std::string& poseNames, const std::string& weapon, Dice& dice) {
    std::istringstream words(poseNames);
    const std::vector<std::string> all{std::istream_iterator<std::string>(words), {}};
    const bool mirrored = dice.below(2);
    const float side = mirrored ? -1.f : 1.f;
    Solid group;
    for (size_t i = 0; i < all.size(); i++) {
        // Who does something else faces the first.
        const bool turnsBack = all[i] != all[0];
        const Vector place = all.size() < 2    ? Vector(0)
                             : all.size() == 2 ? Vector(i ? -0.26f : 0.26f, 0, i ? -0.08f : 0.08f)
                                               : Vector(0.34f * (float(i) - 1), 0, i % 2 ? 0.14f : -0.16f);
        group.add(figure(icons, all[i], mirrored != turnsBack, turnsBack ? "" : weapon, dice),
                  place * Vector(side, 1, 1), {}, all.size() < 2 ? 1 : 0.78f);
    }
    group.measure();
    return group;
}

// It howls, its head thrown back.
Solid wolf(const Kit& kit) {
    Solid s;
    const Material fur = kit.of(0), pale = kit.of(1);
    const float back = kit.dice.between(-0.02f, 0.03f);
    const Body trunk = joined(
        joined(rod({-0.2f, back, 0}, {0.1f, 0.04f, 0}, 0.085f, 0.115f),
               rod({0.11f, 0.06f, 0}, {0.2f, 0.24f, 0}, 0.105f, 0.068f), 0.1f),
        joined(ball({0.215f, 0.275f, 0}, 0.068f), rod({0.23f, 0.29f, 0}, {0.3f, 0.42f, 0}, 0.048f, 0.024f), 0.03f),
        0.05f);
    s.add(
        [=](const Vector& p) {  // tufts
            const float tuft = noise({p.x * 19 - p.y * 8, p.y * 15 + p.z * 17}, 7) * smooth(0.4f, 0.2f, p.y);
            return (trunk(p) - 0.016f * tuft) * 0.75f;
        },
        [=](const Vector& p) {
            return p.y < 0.02f + 0.9f * std::max(p.x - 0.06f, 0.f) && p.x > -0.25f && p.y < 0.3f ? pale : fur;
        });
    s.add(rod({0.262f, 0.275f, 0}, {0.335f, 0.355f, 0}, 0.027f, 0.014f), fur);  // the open jaw
    s.add(ball({0.304f, 0.43f, 0}, 0.016f), material("black"));
    for (float side : {-1.f, 1.f}) {
        s.add(rod({0.18f, 0.3f, side * 0.035f}, {0.1f, 0.35f, side * 0.055f}, 0.027f, 0.004f), fur);
        s.add(ball({0.245f, 0.32f, side * 0.044f}, 0.01f), material("yellow"));
        const float step = 0.03f * side;
        const Vector elbow(0.13f + step, -0.17f, side * 0.065f), paw(0.14f + step * 2, -0.39f, side * 0.065f);
        s.add(joined(rod({0.1f, -0.02f, side * 0.06f}, elbow, 0.06f, 0.032f), rod(elbow, paw, 0.03f, 0.023f), 0.03f),
              fur);
        s.add(rod(paw, paw + Vector(0.045f, -0.008f, 0), 0.025f, 0.02f), pale);
        const Vector knee(-0.17f - step, -0.16f, side * 0.075f), hock(-0.26f - step, -0.25f, side * 0.075f),
            foot(-0.22f - step, -0.39f, side * 0.075f);
        s.add(joined(joined(rod({-0.2f, -0.01f, side * 0.05f}, knee, 0.078f, 0.042f), rod(knee, hock, 0.038f, 0.025f),
                            0.03f),
                     rod(hock, foot, 0.024f, 0.021f), 0.02f),
              fur);
        s.add(rod(foot, foot + Vector(0.045f, -0.008f, 0), 0.025f, 0.02f), pale);
    }
    s.add(joined(rod({-0.26f, 0.02f, 0}, {-0.37f, -0.07f, 0}, 0.03f, 0.05f),
                 rod({-0.37f, -0.07f, 0}, {-0.43f, -0.21f, 0}, 0.05f, 0.008f), 0.04f),
          fur);
    return s;
}

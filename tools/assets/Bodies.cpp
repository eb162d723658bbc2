#include "Artist.h"

void Artist::weapon() {
    if (who.weapon.empty()) return;
    const float side = who.turn > 0 ? -1.f : 1.f;
    const Field shape =
        icons.drawn(who.weapon, w, h, {head + Point(side * 1.42f, 0.15f) * size, size * 3.1f, side * 10, side < 0});
    relief.add(closed(shape, size * h * 0.05f), tone("black"), 0.01f, 0.004f);
    relief.add(shape, tone(who.weaponMaterial), 0.02f, 0.004f);
}

void Artist::wings() {
    if (who.wings.empty()) return;
    const bool feathers = who.wings == "white" || who.wings == "black" || who.wings == "gold";
    for (float side : {-1.f, 1.f}) {
        // Long quills or fingers spread from the shoulder, the nearest one on top.
        for (int i = 7; i >= 0; i--) {
            const float angle = glm::radians(feathers ? 14 + 15.f * float(i) : 20 + 13.f * float(i)),
                        reach = feathers ? 3.1f - 0.13f * float(i) : 2.9f - 0.12f * float(i);
            const Point root(side * 0.9f, 1.35f), along(side * std::sin(angle), -std::cos(angle)),
                across(along.y, -along.x);
            const float wide = feathers ? 0.3f : 0.42f;
            const Points quill = {root,
                                  root + along * reach * 0.5f + across * wide,
                                  root + along * reach * 0.85f + across * wide * 0.8f,
                                  root + along * reach,
                                  root + along * reach * 0.8f - across * wide * 0.5f,
                                  root + along * reach * 0.4f - across * wide * 0.7f};
            const Field one = shape(quill, &Artist::onBody);
            relief.add(one, tone(who.wings, 0.8f + 0.05f * float(i)), 0.02f, 0.006f);
            relief.carve(
                line({root, root + along * reach * 0.6f, root + along * reach * 0.96f}, 0.05f, &Artist::onBody), 0.003f,
                0.4f);
        }
    }
}

void Artist::snakes() {
    for (int i = 0; i < 17; i++) {
        const float angle = glm::radians(-128 + 16.f * float(i)), reach = dice.between(0.75f, 1.25f),
                    bend = dice.between(-0.4f, 0.4f);
        const Point out(std::sin(angle), -std::cos(angle)), side(out.y, -out.x), root = out * 0.72f;
        const Points body = {root, root + out * reach * 0.35f + side * bend, root + out * reach * 0.7f - side * bend,
                             root + out * reach, root + out * reach + side * 0.2f + Point(0, 0.1f)};
        relief.add(line(body, 0.24f, &Artist::at), tone("scales", dice.between(0.7f, 1.3f)), 0.025f, 0.008f);
        const Point head = body[3];
        relief.add(shape({head - side * 0.11f, head + out * 0.1f - side * 0.1f, head + out * 0.28f,
                          head + out * 0.1f + side * 0.1f, head + side * 0.11f},
                         &Artist::at),
                   tone("scales", 1.3f), 0.025f, 0.008f);
        relief.add(shape({head + out * 0.08f - side * 0.06f, head + out * 0.15f - side * 0.04f,
                          head + out * 0.1f - side * 0.01f},
                         &Artist::at),
                   {hex(0xffd830), 0, 0, 0, 1}, 0.004f, 0);
    }
}

void Artist::hairBehind() {
    if (who.head == "hood" || !who.face.empty()) return;
    if (who.hair == "snakes") return snakes();
    if (who.hair == "cobra") {
        const Field sail =
            shape({{0, -1.45f}, {0.75f, -1.3f}, {1.5f, -0.6f}, {1.72f, 0.35f}, {1.3f, 1.2f}, {0.6f, 1.7f}, {0, 1.8f}},
                  &Artist::at, true);
        relief.add(sail, tone(who.skin, 0.7f), 0.06f, 0);
        for (int i = 0; i < 9; i++)
            relief.carve(common(line({{-1.7f, -0.9f + 0.3f * i}, {0, -1.2f + 0.3f * i}, {1.7f, -0.9f + 0.3f * i}},
                                     0.06f, &Artist::at),
                                sail),
                         0.005f, 0.4f);
        for (float side : {-1.f, 1.f})
            soften(shape({{side * 0.95f, -0.35f}, {side * 1.3f, -0.1f}, {side * 1.2f, 0.45f}, {side * 0.92f, 0.2f}},
                         &Artist::at),
                   0.03f, hex(0xe8c040), 0.75f);
        return;
    }
    const Material hair = tone(who.hairColour, 0.62f);
    Points mass;
    if (who.hair == "long" || who.hair == "braids")
        mass = {{0, -1.12f}, {0.62f, -0.98f}, {0.98f, -0.3f}, {1.02f, 0.5f}, {1.16f, 1.3f}, {0.9f, 2.1f}, {0.4f, 2.0f}};
    else if (who.hair == "wild")
        mass = {{0, -1.24f}, {0.72f, -1.08f}, {1.14f, -0.4f}, {1.2f, 0.4f}, {1.0f, 1.15f}, {0.5f, 1.3f}};
    else if (who.hair == "bob")
        mass = {{0, -1.14f}, {0.64f, -1.0f}, {0.98f, -0.3f}, {0.98f, 0.4f}, {0.86f, 0.92f}, {0.4f, 1.0f}};
    else
        return;
    mass = Curve{mass}.mirrored().points;
    const Field back = shape(ragged(mass, who.hair == "wild" ? 0.2f : 0.07f, who.hair == "wild" ? 3 : 2), &Artist::at);
    relief.add(back, hair, 0.05f, 0);
    strands(back, {0, -1.0f}, 1.05f, 2.9f, 20, 0.05f);
}

void Artist::body() {
    const float broad = who.woman ? 0.86f : 1.08f;
    const Material skin = tone(who.skin, 0.9f), cloth = tone(who.cloth), metal = tone(who.metal);
    if (who.wears == "cloak" || who.wears == "robe" || who.head == "hood") {
        const Field cape = shape(
            {{0, 0.9f}, {0.8f, 1.1f}, {1.75f * broad, 1.55f}, {2.25f * broad, 2.5f}, {2.5f * broad, 4.2f}, {0, 4.2f}},
            &Artist::onBody, true);
        relief.add(cape, tone(who.cloth, 0.6f), 0.06f, 0);
    }
    // Neck and shoulders.
    relief.add(shape({{0, 0.5f}, {0.36f * broad, 0.55f}, {0.38f * broad, 1.15f}, {0.8f * broad, 1.45f}, {0, 2.2f}},
                     &Artist::onBody, true),
               skin, 0.03f, 0.004f);
    soften(shape({{0, 0.85f}, {0.45f, 0.8f}, {0.4f, 1.25f}, {0, 1.3f}}, &Artist::onBody, true), 0.08f,
           Colour(0.05f, 0.02f, 0.03f), 0.6f);

    const Points torso = {
        {0, who.woman ? 1.75f : 1.5f}, {0.34f, 1.3f},         {0.62f * broad, 1.24f}, {1.3f * broad, 1.5f},
        {1.72f * broad, 2.0f},         {1.85f * broad, 3.0f}, {1.9f * broad, 4.3f},   {0, 4.3f}};
    const Field chest = shape(torso, &Artist::onBody, true);
    if (who.wears == "plate") {
        relief.add(chest, metal, 0.07f, 0.01f);
        // The ridge of the breastplate and its rim.
        relief.carve(line({{0, 1.6f}, {0, 2.6f}, {0, 4.3f}}, 0.05f, &Artist::onBody), 0.004f, 0.5f);
        for (float side : {-1.f, 1.f}) {
            relief.carve(line({{side * 0.1f, 3.0f}, {side * 0.7f, 2.9f}, {side * 1.5f, 2.5f}}, 0.06f, &Artist::onBody),
                         0.004f, 0.55f);
            const auto rim =
                line({{side * 0.02f, 1.62f}, {side * 0.36f, 1.38f}, {side * 0.66f, 1.3f}}, 0.16f, &Artist::onBody);
            relief.add(rim, tone("gold"), 0.012f, 0.006f);
        }
        relief.add(shape({{0, 2.0f}, {0.24f, 2.3f}, {0, 2.75f}}, &Artist::onBody, true, true), tone(who.cloth), 0.02f,
                   0.006f);
        // Years of use: scratches, and rivets along the rim.
        Field scratches(w, h);
        for (int i = 0; i < 46; i++) {
            const Point p(dice.between(-1.8f, 1.8f), dice.between(1.5f, 4.f)),
                along(dice.between(-0.3f, 0.3f), dice.between(-0.22f, 0.22f));
            const Field one =
                line({p, p + along * 0.5f + Point(0, 0.02f), p + along}, dice.between(0.012f, 0.03f), &Artist::onBody);
            unite(scratches, one);
        }
        relief.carve(common(scratches, chest), 0.0014f, 0.3f);
        for (float side : {-1.f, 1.f})
            for (int i = 0; i < 4; i++) {
                const Point c =
                    onBody({side * (0.2f + 0.17f * float(i)), 1.78f - 0.1f * float(i) + 0.012f * float(i * i)});
                relief.add(disc(w, h, {w * 0.5f + c.x * h, c.y * h}, 0.035f * size * h), tone("gold"), 0.006f, 0.003f);
            }
        for (float side : {-1.f, 1.f})
            for (int plate = 2; plate >= 0; plate--) {
                const float down = 0.42f * float(plate), out = 0.14f * float(plate);
                const Points pauldron = {{0.92f, 1.42f + down},       {1.35f + out * 0.4f, 1.12f + down * 0.9f},
                                         {1.95f + out, 1.32f + down}, {2.16f + out, 1.92f + down},
                                         {1.75f + out, 2.05f + down}, {1.2f, 1.86f + down}};
                Points placed;
                for (Point p : pauldron) placed.push_back({p.x * side * broad, p.y});
                relief.add(shape(placed, &Artist::onBody), metal, 0.04f, 0.012f);
                const Points edge = {placed[5], placed[4] + Point(0, 0.02f), placed[3]};
                relief.add(line(edge, 0.11f, &Artist::onBody), tone("gold"), 0.01f, 0.004f);
                const Points groove = {placed[0] + (placed[5] - placed[0]) * 0.35f,
                                       placed[1] + (placed[4] - placed[1]) * 0.42f,
                                       placed[2] + (placed[3] - placed[2]) * 0.4f};
                relief.carve(line(groove, 0.035f, &Artist::onBody), 0.002f, 0.5f);
            }
    } else if (who.wears == "robe") {
        relief.add(chest, cloth, 0.06f, 0.008f);
        folds(chest, broad);
        for (float side : {-1.f, 1.f}) {
            relief.add(shape({{side * 0.04f, 2.3f},
                              {side * 0.3f, 1.5f},
                              {side * 0.42f, 1.05f},
                              {side * 0.72f, 0.92f},
                              {side * 0.86f, 1.3f},
                              {side * 0.6f, 1.9f},
                              {side * 0.22f, 2.9f},
                              {side * 0.04f, 3.0f}},
                             &Artist::onBody),
                       tone(who.cloth, 1.35f), 0.025f, 0.012f);
            relief.add(
                line({{side * 0.05f, 2.35f}, {side * 0.31f, 1.55f}, {side * 0.44f, 1.08f}, {side * 0.72f, 0.95f}}, 0.1f,
                     &Artist::onBody),
                metal, 0.01f, 0.004f);
        }
        relief.add(disc(w, h, {w * 0.5f + onBody({0, 2.42f}).x * h, onBody({0, 2.42f}).y * h}, 0.19f * size * h), metal,
                   0.02f, 0.008f);
        relief.add(disc(w, h, {w * 0.5f + onBody({0, 2.42f}).x * h, onBody({0, 2.42f}).y * h}, 0.12f * size * h),
                   tone(dice.below(2) ? "sapphire" : "ruby"), 0.02f, 0.004f);
    } else {
        relief.add(chest, cloth, 0.06f, 0.008f);
        folds(chest, broad);
        relief.add(line({{-1.1f * broad, 1.5f}, {0, 2.5f}, {1.2f * broad, 3.5f}}, 0.3f, &Artist::onBody),
                   tone("leather"), 0.015f, 0.01f);
        for (float side : {-1.f, 1.f}) {
            relief.add(shape({{side * 0.08f, 1.78f},
                              {side * 0.36f, 1.32f},
                              {side * 0.52f, 0.98f},
                              {side * 0.76f, 1.12f},
                              {side * 0.72f, 1.6f},
                              {side * 0.3f, 2.15f}},
                             &Artist::onBody),
                       tone(who.cloth, 0.7f), 0.02f, 0.01f);
            if (who.wears != "fur")
                relief.add(shape({{side * 0.95f * broad, 1.5f},
                                  {side * 1.4f * broad, 1.2f},
                                  {side * 1.9f * broad, 1.45f},
                                  {side * 2.02f * broad, 2.1f},
                                  {side * 1.5f * broad, 2.0f}},
                                 &Artist::onBody),
                           tone("darkleather", 1.3f), 0.03f, 0.012f);
        }
    }
    if (who.wears == "fur") {
        const Points mantle = {{0, 1.95f},    {0.4f, 1.5f},          {0.62f, 1.0f},
                               {1.3f, 1.05f}, {2.0f * broad, 1.55f}, {2.2f * broad, 2.35f},
                               {1.4f, 2.5f},  {0.5f, 2.5f}};
        const Field fur = shape(ragged(Curve{mantle}.mirrored().points, 0.16f, 4), &Artist::onBody, false, true);
        relief.add(fur, tone(who.metal == "steel" ? "fur" : who.metal), 0.04f, 0.014f);
        Field hairs(w, h);
        for (int i = 0; i < 90; i++) {
            const Point p(dice.between(-2.1f, 2.1f), dice.between(1.0f, 2.5f));
            const Field one =
                line({p, p + Point(p.x * 0.03f, 0.12f), p + Point(p.x * 0.08f, 0.28f)}, 0.05f, &Artist::onBody);
            unite(hairs, one);
        }
        relief.carve(common(hairs, fur), 0.004f, 0.4f);
    }
}

void Artist::folds(const Field& cloth, float broad) {
    for (int i = 0; i < 7; i++) {
        const float x = (float(i) / 6 * 2 - 1) * 1.5f * broad, sway = dice.between(-0.15f, 0.15f);
        relief.carve(common(line({{x * 0.55f, 1.7f}, {x * 0.8f + sway, 2.6f}, {x + sway, 4.2f}},
                                 dice.between(0.05f, 0.14f), &Artist::onBody),
                            cloth),
                     0.006f, 0.45f);
    }
}

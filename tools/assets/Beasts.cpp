#include "Artist.h"

// A wolf that looks at you.
void Artist::wolf() {
    const Material fur = tone(who.skin), pale = tone(who.skin, 1.45f);
    const auto glow = hex(uint32_t(std::stoul(who.eyes.substr(who.eyes.find(' ') + 1), nullptr, 16)));
    for (float side : {-1.f, 1.f}) {
        relief.add(shape(ragged({{side * 0.2f, -0.7f},
                                 {side * 0.5f, -1.3f},
                                 {side * 0.78f, -1.85f},
                                 {side * 0.98f, -1.2f},
                                 {side * 0.96f, -0.55f}},
                                0.05f, 2),
                         &Artist::at),
                   fur, 0.04f, 0.004f);
        soften(shape({{side * 0.5f, -0.85f},
                      {side * 0.64f, -1.25f},
                      {side * 0.76f, -1.5f},
                      {side * 0.84f, -1.1f},
                      {side * 0.8f, -0.72f}},
                     &Artist::at),
               0.05f, hex(0x2a1814), 0.75f);
    }
    if (who.head == "horned") horns();
    const Points mane = Curve{{{0, -1.02f},
                               {0.5f, -0.95f},
                               {0.92f, -0.45f},
                               {1.2f, 0.2f},
                               {1.25f, 0.75f},
                               {0.9f, 1.15f},
                               {0.5f, 1.5f},
                               {0, 1.7f}}}
                            .mirrored()
                            .points;
    const Field back = shape(ragged(mane, 0.17f, 3), &Artist::at, false, true);
    relief.add(back, tone(who.skin, 0.72f), 0.06f, 0.01f);
    const Field skull = shape(ragged(Curve{{{0, -0.95f},
                                            {0.45f, -0.86f},
                                            {0.8f, -0.35f},
                                            {0.88f, 0.15f},
                                            {0.6f, 0.5f},
                                            {0.38f, 0.85f},
                                            {0.2f, 1.12f},
                                            {0, 1.16f}}}
                                         .mirrored()
                                         .points,
                                     0.06f, 3),
                              &Artist::onFace);
    relief.add(skull, fur, 0.07f, 0.012f);
    Field hairs(w, h);
    for (int i = 0; i < 130; i++) {
        const float angle = dice.between(0, 6.283f), far = dice.between(0.35f, 1.35f);
        const Point p(std::sin(angle) * far * 0.9f, 0.1f - std::cos(angle) * far),
            out = glm::normalize(p - Point(0, 0.25f)) * 0.2f;
        const Field one = line({p, p + out * 0.6f, p + out * 1.2f + Point(0, 0.05f)}, 0.032f, &Artist::at);
        unite(hairs, one);
    }
    relief.carve(common(hairs, back), 0.003f, 0.38f);
    for (float side : {-1.f, 1.f}) {
        soften(shape({{side * 0.12f, -0.3f}, {side * 0.5f, -0.42f}, {side * 0.66f, -0.1f}, {side * 0.36f, 0.1f}},
                     &Artist::onFace),
               0.06f, Colour(0.03f), 0.75f);
        soften(shape({{side * 0.36f, 0.12f}, {side * 0.72f, 0.05f}, {side * 0.6f, 0.42f}, {side * 0.38f, 0.6f}},
                     &Artist::onFace),
               0.08f, pale.colour, 0.6f);
    }
    const Field muzzle =
        shape({{0, -0.22f}, {0.17f, -0.05f}, {0.25f, 0.35f}, {0.36f, 0.62f}, {0.33f, 0.9f}, {0.16f, 1.1f}, {0, 1.14f}},
              &Artist::onFace, true);
    relief.add(muzzle, pale, 0.06f, 0.014f);
    relief.add(shape({{0, 0.36f}, {0.16f, 0.38f}, {0.2f, 0.48f}, {0.1f, 0.62f}, {0, 0.65f}}, &Artist::onFace, true),
               {hex(0x141214), 1.1f, 0, 0.1f}, 0.03f, 0.008f);
    relief.carve(line({{0, 0.62f}, {0, 0.7f}, {0, 0.78f}}, 0.05f, &Artist::onFace), 0.004f, 0.8f);
    if (who.tusks)
        for (float side : {-1.f, 1.f})
            relief.add(shape({{side * 0.24f, 0.86f},
                              {side * 0.4f, 0.84f},
                              {side * 0.62f, 0.62f},
                              {side * 0.66f, 0.3f},
                              {side * 0.48f, 0.55f},
                              {side * 0.3f, 0.7f}},
                             &Artist::onFace),
                       tone("bone", 1.1f), 0.03f, 0.01f);
    // Bared teeth.
    relief.tint(shape({{0, 0.77f}, {0.2f, 0.72f}, {0.33f, 0.6f}, {0.3f, 0.8f}, {0.15f, 0.93f}, {0, 0.95f}},
                      &Artist::onFace, true),
                hex(0x2c0808), 0.96f);
    for (float side : {-1.f, 1.f}) {
        for (auto [x, top, length] : {std::tuple{0.22f, 0.71f, 0.22f}, {0.12f, 0.75f, 0.1f}, {0.05f, 0.765f, 0.09f}})
            relief.add(shape({{side * (x - 0.035f), top}, {side * (x + 0.035f), top}, {side * x, top + length}},
                             &Artist::onFace, false, true),
                       tone("bone", 1.1f), 0.01f, 0.002f);
        const Field eye = shape({{side * 0.24f, -0.06f},
                                 {side * 0.36f, -0.19f},
                                 {side * 0.54f, -0.25f},
                                 {side * 0.47f, -0.08f},
                                 {side * 0.33f, -0.01f}},
                                &Artist::onFace);
        soften(eye, 0.1f, glow, 0.55f);
        relief.add(eye, {glow, 0, 0, 0, 1}, 0.012f, 0);
        relief.tint(dot({side * 0.395f, -0.125f}, 0.032f), Colour(0.02f), 1);
        relief.add(
            line({{side * 0.1f, -0.06f}, {side * 0.34f, -0.28f}, {side * 0.64f, -0.36f}}, 0.14f, &Artist::onFace),
            tone(who.skin, 0.6f), 0.02f, 0.006f);
    }
}

void Artist::bull() {
    const Material fur = tone(who.skin);
    for (float side : {-1.f, 1.f}) {
        const Points horn = {{side * 0.42f, -0.98f}, {side * 0.95f, -1.12f}, {side * 1.5f, -1.02f},
                             {side * 1.86f, -1.5f},  {side * 1.82f, -2.1f},  {side * 2.14f, -1.5f},
                             {side * 1.95f, -0.86f}, {side * 1.4f, -0.56f},  {side * 0.7f, -0.5f}};
        relief.add(shape(horn, &Artist::at), tone("bone"), 0.045f, 0.004f);
        for (int i = 0; i < 5; i++)
            relief.carve(line({{side * (0.85f + 0.2f * i), -1.2f},
                               {side * (0.9f + 0.2f * i), -0.85f},
                               {side * (0.86f + 0.2f * i), -0.45f}},
                              0.05f, &Artist::at),
                         0.004f, 0.42f);
        relief.add(shape({{side * 0.62f, -0.5f},
                          {side * 1.2f, -0.42f},
                          {side * 1.42f, -0.12f},
                          {side * 1.0f, -0.05f},
                          {side * 0.62f, -0.15f}},
                         &Artist::at),
                   tone(who.skin, 0.8f), 0.03f, 0.004f);
    }
    const Field mane = shape(
        ragged(Curve{{{0, -1.2f}, {0.55f, -1.1f}, {0.9f, -0.5f}, {1.05f, 0.3f}, {1.0f, 1.1f}, {0.5f, 1.7f}, {0, 1.8f}}}
                   .mirrored()
                   .points,
               0.16f, 3),
        &Artist::at, false, true);
    relief.add(mane, tone(who.skin, 0.6f), 0.05f, 0.01f);
    strands(mane, {0, -1.1f}, 1.1f, 2.8f, 30, 0.05f);
    const Field skull = shape({{0, -1.0f},
                               {0.5f, -0.9f},
                               {0.72f, -0.45f},
                               {0.6f, 0.1f},
                               {0.5f, 0.5f},
                               {0.62f, 0.85f},
                               {0.52f, 1.2f},
                               {0.2f, 1.36f},
                               {0, 1.36f}},
                              &Artist::onFace, true);
    relief.add(skull, fur, 0.09f, 0.014f);
    strands(skull, {0, -1.0f}, 0.7f, 1.6f, 16, 0.03f);
    relief.add(shape({{0, 0.62f}, {0.38f, 0.6f}, {0.58f, 0.86f}, {0.48f, 1.14f}, {0.2f, 1.26f}, {0, 1.26f}},
                     &Artist::onFace, true),
               tone(who.skin, 1.5f), 0.05f, 0.012f);
    for (float side : {-1.f, 1.f}) {
        relief.tint(shape({{side * 0.14f, 0.84f}, {side * 0.28f, 0.76f}, {side * 0.42f, 0.86f}, {side * 0.28f, 0.96f}},
                          &Artist::onFace),
                    Colour(0.03f), 0.95f);
        soften(shape({{side * 0.22f, -0.2f}, {side * 0.6f, -0.26f}, {side * 0.62f, 0.08f}, {side * 0.3f, 0.12f}},
                     &Artist::onFace),
               0.06f, Colour(0.02f), 0.8f);
        const Field eye = shape({{side * 0.3f, -0.02f},
                                 {side * 0.4f, -0.13f},
                                 {side * 0.56f, -0.16f},
                                 {side * 0.5f, -0.02f},
                                 {side * 0.38f, 0.03f}},
                                &Artist::onFace);
        const Colour glow = hex(uint32_t(std::stoul(who.eyes.substr(who.eyes.find(' ') + 1), nullptr, 16)));
        soften(eye, 0.1f, glow, 0.5f);
        relief.add(eye, {glow, 0, 0, 0, 1}, 0.01f, 0);
        relief.add(line({{side * 0.14f, 0}, {side * 0.36f, -0.22f}, {side * 0.66f, -0.28f}}, 0.16f, &Artist::onFace),
                   tone(who.skin, 0.6f), 0.025f, 0.006f);
    }
    relief.carve(line({{-0.4f, 1.12f}, {0, 1.06f}, {0.4f, 1.12f}}, 0.05f, &Artist::onFace), 0.004f, 0.8f);
    const Field ring =
        line({{-0.14f, 0.98f}, {-0.17f, 1.2f}, {0, 1.33f}, {0.17f, 1.2f}, {0.14f, 0.98f}}, 0.085f, &Artist::onFace);
    relief.add(ring, tone("gold"), 0.015f, 0.008f);
}

void Artist::otherFace() {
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
        const Field band =
            blurred(this->shape({{0, -0.35f}, {0.6f, -0.35f}, {0.62f, 0.18f}, {0, 0.18f}}, &Artist::at, true),
                    0.06f * size * h);
        relief.add(common(hollows, band), {glow, 0, 0, 0, 1}, 0.004f, 0);
    }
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
            const float angle = (float(i) + 0.5f * float(ring)) * 0.349066f, outer = ring ? 0.155f : 0.215f,
                        length = ring ? 0.07f : 0.1f;
            const Point out(std::sin(angle), -std::cos(angle)), side(out.y, -out.x);
            relief.add(drawn(Curve{{c + out * outer + side * 0.018f, c + out * outer - side * 0.018f,
                                    c + out * (outer - length)},
                                   true},
                             w, h),
                       made("bone", ring ? 0.8f : 1.05f), 0.012f, 0.004f);
        }
}

#include "Artist.h"

void Artist::horns() {
    for (float side : {-1.f, 1.f}) {
        relief.add(shape({{side * 0.3f, -0.86f},
                          {side * 0.52f, -1.25f},
                          {side * 0.95f, -1.5f},
                          {side * 1.35f, -1.42f},
                          {side * 1.7f, -1.85f},
                          {side * 1.5f, -1.2f},
                          {side * 1.0f, -1.02f},
                          {side * 0.66f, -0.62f}},
                         &Artist::at),
                   tone("darkstone", 1.2f), 0.03f, 0.004f);
        for (int i = 0; i < 5; i++)
            relief.carve(line({{side * (0.5f + 0.2f * i), -1.28f - 0.06f * i},
                               {side * (0.58f + 0.2f * i), -1.1f - 0.05f * i},
                               {side * (0.64f + 0.2f * i), -0.86f - 0.08f * i}},
                              0.045f, &Artist::at),
                         0.003f, 0.5f);
    }
}

void Artist::face() {
    const Colour dark = material(who.skin).colour * Colour(0.34f, 0.2f, 0.2f),
                 warm = glm::mix(material(who.skin).colour, hex(0xb03a30), 0.45f);
    if (who.ears && who.head != "hood")
        for (float side : {-1.f, 1.f}) {
            relief.add(shape({{side * 0.62f, -0.1f},
                              {side * 0.95f, -0.38f},
                              {side * 1.42f, -0.62f},
                              {side * 1.08f, -0.05f},
                              {side * 0.66f, 0.26f}},
                             &Artist::at),
                       tone(who.skin), 0.02f, 0.004f);
            soften(
                shape({{side * 0.72f, -0.04f}, {side * 0.98f, -0.26f}, {side * 1.2f, -0.42f}, {side * 0.95f, -0.02f}},
                      &Artist::at),
                0.02f, dark, 0.6f);
        }
    else
        for (float side : {-1.f, 1.f})
            relief.add(
                shape({{side * 0.66f, -0.16f}, {side * 0.84f, -0.2f}, {side * 0.82f, 0.12f}, {side * 0.68f, 0.28f}},
                      &Artist::at),
                tone(who.skin), 0.015f, 0.002f);
    const Points outline = who.woman ? Points{{0, -1},      {0.44f, -0.92f}, {0.68f, -0.5f}, {0.69f, -0.02f},
                                              {0.6f, 0.4f}, {0.37f, 0.78f},  {0.14f, 0.98f}, {0, 1.0f}}
                                     : Points{{0, -1},        {0.46f, -0.92f}, {0.71f, -0.5f}, {0.73f, 0},
                                              {0.68f, 0.44f}, {0.5f, 0.8f},    {0.24f, 1.0f},  {0, 1.03f}};
    if (who.head == "horned") horns();
    const Field skin = shape(outline, &Artist::at, true);
    relief.add(skin, tone(who.skin), 0.085f, 0.012f);

    // Planes of the face: sockets, cheeks, temples and the shade under nose and lip.
    for (float side : {-1.f, 1.f}) {
        soften(shape({{side * 0.1f, -0.18f},
                      {side * 0.35f, -0.24f},
                      {side * 0.58f, -0.1f},
                      {side * 0.5f, 0.1f},
                      {side * 0.2f, 0.1f}},
                     &Artist::onFace),
               0.07f, dark, 0.62f);
        soften(shape({{side * 0.62f, 0.1f}, {side * 0.42f, 0.42f}, {side * 0.36f, 0.78f}, {side * 0.66f, 0.5f}},
                     &Artist::onFace),
               0.1f, dark, who.woman ? 0.28f : 0.46f);
        soften(dot({side * 0.42f, 0.3f}, 0.13f), 0.08f, warm, 0.4f);
    }
    soften(shape({{-0.14f, 0.4f}, {0.14f, 0.4f}, {0.1f, 0.52f}, {-0.1f, 0.52f}}, &Artist::onFace), 0.035f, dark, 0.55f);
    soften(shape({{-0.2f, 0.76f}, {0.2f, 0.76f}, {0.12f, 0.84f}, {-0.12f, 0.84f}}, &Artist::onFace), 0.035f, dark,
           0.5f);

    // Nose: a raised bridge that widens to the wings.
    const float wide = who.woman ? 0.085f : 0.115f;
    relief.add(
        blurred(shape({{0, -0.16f}, {0.045f, -0.1f}, {0.05f, 0.14f}, {wide, 0.32f}, {wide * 0.8f, 0.4f}, {0, 0.42f}},
                      &Artist::onFace, true),
                0.022f * size * h),
        tone(who.skin, 1.05f), 0.016f, 0.0015f);
    for (float side : {-1.f, 1.f}) relief.tint(dot({side * wide * 0.55f, 0.395f}, 0.024f), dark, 0.85f);

    for (float side : {-1.f, 1.f}) eye(side, dark);

    // Mouth.
    const float half = who.woman ? 0.195f : 0.225f, full = who.woman ? 1.3f : 1;
    const Colour lips = who.woman ? glm::mix(material(who.skin).colour, hex(0xa02c34), 0.6f)
                                  : glm::mix(material(who.skin).colour, hex(0x7c3430), 0.42f);
    relief.tint(
        shape({{0, 0.595f}, {0.05f, 0.575f * 1.0f}, {half, 0.64f}, {0.08f, 0.655f}, {0, 0.66f}}, &Artist::onFace, true),
        lips * 0.72f, 0.9f);
    relief.tint(
        shape({{0, 0.66f}, {half * 0.92f, 0.645f}, {half * 0.5f, 0.69f + 0.025f * full}, {0, 0.7f + 0.035f * full}},
              &Artist::onFace, true),
        lips * 1.1f, 0.85f);
    relief.carve(line({{-half, 0.645f}, {0, 0.657f}, {half, 0.645f}}, 0.026f, &Artist::onFace), 0.002f, 0.72f);

    if (who.tusks)
        for (float side : {-1.f, 1.f})
            relief.add(shape({{side * 0.13f, 0.72f},
                              {side * 0.25f, 0.7f},
                              {side * 0.27f, 0.55f},
                              {side * 0.22f, 0.4f},
                              {side * 0.17f, 0.56f}},
                             &Artist::onFace),
                       tone("bone"), 0.015f, 0.004f);
    if (who.age > 0.3f)
        for (float side : {-1.f, 1.f}) {
            relief.carve(
                line({{side * 0.14f, 0.36f}, {side * 0.26f, 0.5f}, {side * 0.28f, 0.66f}}, 0.03f, &Artist::onFace),
                0.002f, 0.4f * who.age);
            relief.carve(
                line({{side * 0.08f, -0.52f}, {side * 0.28f, -0.55f}, {side * 0.46f, -0.5f}}, 0.025f, &Artist::onFace),
                0.002f, 0.4f * who.age);
            relief.carve(
                line({{side * 0.5f, 0.06f}, {side * 0.58f, 0.02f}, {side * 0.64f, 0.04f}}, 0.02f, &Artist::onFace),
                0.002f, 0.4f * who.age);
        }
    if (who.paint == "scar")
        relief.tint(line({{0.3f, -0.5f}, {0.36f, -0.1f}, {0.34f, 0.36f}}, 0.045f, &Artist::onFace), warm * 0.8f, 0.8f);
    if (who.paint == "stripes")
        for (float side : {-1.f, 1.f})
            for (int i = 0; i < 2; i++)
                relief.tint(line({{side * (0.24f + 0.14f * i), 0.14f},
                                  {side * (0.27f + 0.14f * i), 0.28f},
                                  {side * (0.25f + 0.13f * i), 0.46f}},
                                 0.075f, &Artist::onFace),
                            material(who.cloth).colour, 0.85f);
}

void Artist::eye(float side, Colour dark) {
    const float y = -0.02f, tall = who.woman ? 1.2f : 0.92f, out = 0.47f, in = 0.17f;
    const Points almond = {{side * in, y + 0.03f},
                           {side * 0.25f, y - 0.05f * tall},
                           {side * 0.34f, y - 0.068f * tall},
                           {side * 0.42f, y - 0.045f * tall},
                           {side * out, y - 0.005f},
                           {side * 0.36f, y + 0.048f * tall},
                           {side * 0.26f, y + 0.048f * tall}};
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
    const Points lash = {{side * (in - 0.01f), y + 0.02f},
                         {side * 0.25f, y - 0.062f * tall},
                         {side * 0.36f, y - 0.078f * tall},
                         {side * (out + 0.03f), y - 0.02f}};
    relief.tint(line(lash, who.woman ? 0.062f : 0.045f, &Artist::onFace), dark * 0.35f, 0.95f);
    // The brow sinks towards the nose: these people mean it.
    const Colour hair = material(who.hairColour).colour * 0.5f;
    const float heavy = who.woman ? 0.06f : 0.1f;
    relief.tint(
        line(
            {{side * 0.11f, y - 0.13f}, {side * 0.3f, y - 0.2f}, {side * 0.46f, y - 0.205f}, {side * 0.57f, y - 0.12f}},
            heavy, &Artist::onFace),
        hair, 0.9f);
}

void Artist::hairInFront() {
    if (who.hair == "bald" || who.hair == "cobra" || who.hair == "snakes" || who.head == "helm") return;
    const Material hair = tone(who.hairColour);
    const float lift = who.hair == "wild" ? 1.3f : 1.16f;
    Points cap = {{0, -lift},     {0.5f, -lift * 0.93f}, {0.84f, -0.6f}, {0.86f, -0.1f},
                  {0.76f, 0.12f}, {0.68f, -0.2f},        {0.5f, -0.56f}, {0.16f, -0.7f}};
    cap = Curve{cap}.mirrored().points;
    const bool neat = who.hair == "long" || who.hair == "bob" || who.hair == "braids";
    const Field top = shape(neat ? cap : ragged(cap, who.hair == "wild" ? 0.17f : 0.1f, 2), &Artist::at);
    relief.add(top, hair, 0.035f, 0.01f);
    strands(top, {dice.between(-0.25f, 0.25f), -1.15f}, 0.95f, 1.2f, 18, 0.045f);
    if (neat && who.head != "hood")
        for (float side : {-1.f, 1.f}) {
            const float end = who.hair == "bob" ? 0.85f : 2.0f;
            const Points lock = {{side * 0.34f, -0.8f},      {side * 0.74f, -0.55f}, {side * 0.93f, 0.1f},
                                 {side * 0.98f, end * 0.6f}, {side * 0.8f, end},     {side * 0.64f, end * 0.62f},
                                 {side * 0.67f, 0.1f},       {side * 0.58f, -0.38f}};
            const Field front = shape(lock, &Artist::at);
            relief.add(front, tone(who.hairColour, 1.08f), 0.03f, 0.012f);
            Field lines(w, h);
            for (int i = 0; i < 6; i++) {
                const float u = 0.66f + 0.055f * float(i);
                const Field one = line({{side * (u - 0.2f), -0.7f},
                                        {side * (u + 0.02f), -0.1f},
                                        {side * u, end * 0.6f},
                                        {side * (u - 0.02f), end}},
                                       0.035f, &Artist::at);
                unite(lines, one);
            }
            relief.carve(common(lines, front), 0.003f, 0.4f);
            if (who.hair == "braids")
                for (float y = 0.7f; y < 1.9f; y += 0.2f)
                    relief.carve(
                        line({{side * 0.66f, y}, {side * 0.8f, y + 0.12f}, {side * 0.98f, y}}, 0.05f, &Artist::at),
                        0.005f, 0.6f);
        }
}

void Artist::beard() {
    if (who.beard.empty()) return;
    const Material hair = tone(who.hairColour, 0.92f);
    if (who.beard != "moustache") {
        const float end = who.beard == "full" ? 1.75f : 1.14f;
        Points mass = {{0, 0.78f},     {0.25f, 0.74f},      {0.3f, 0.56f},       {0.52f, 0.5f}, {0.74f, 0.06f},
                       {0.76f, 0.55f}, {0.56f, end * 0.7f}, {0.2f, end * 0.97f}, {0, end}};
        Points whole = Curve{mass}.mirrored().points;
        const Field chin = shape(who.beard == "full" ? ragged(whole, 0.05f, 2) : whole, &Artist::onFace);
        relief.add(chin, hair, 0.035f, who.beard == "full" ? 0.012f : 0.004f);
        strands(chin, {0, 0.3f}, 0.75f, end - 0.2f, 16, 0.04f);
    }
    for (float side : {-1.f, 1.f})
        relief.add(shape({{side * 0.01f, 0.5f},
                          {side * 0.16f, 0.49f},
                          {side * 0.34f, 0.66f},
                          {side * 0.38f, 0.86f},
                          {side * 0.22f, 0.66f},
                          {side * 0.02f, 0.6f}},
                         &Artist::onFace),
                   hair, 0.015f, 0.006f);
}

void Artist::headgear() {
    const Material cloth = tone(who.headMaterial.empty() ? who.cloth : who.headMaterial), metal = tone(who.metal);
    if (who.head == "hood") {
        const Points outer = {{0, -1.5f},   {0.6f, -1.32f}, {1.08f, -0.7f}, {1.22f, 0.2f},
                              {1.3f, 1.1f}, {1.0f, 1.75f},  {0.5f, 2.0f},   {0, 2.1f}};
        const Points inner = {{0, -1.04f},   {0.42f, -0.9f}, {0.74f, -0.4f}, {0.8f, 0.3f},
                              {0.66f, 0.9f}, {0.34f, 1.3f},  {0, 1.42f}};
        const Field opening = shape(inner, &Artist::onFace, true), whole = shape(outer, &Artist::at, true);
        // The hood throws its shadow over brow and cheeks.
        relief.tint(common(without(whole, blurred(shape({{0, -0.3f}, {0.4f, -0.1f}, {0.44f, 0.6f}, {0, 1.1f}},
                                                        &Artist::onFace, true),
                                                  0.2f * size * h)),
                           whole),
                    Colour(0.02f, 0.015f, 0.04f), 0.8f);
        const Field hood = without(whole, opening);
        relief.add(hood, cloth, 0.06f, 0.02f);
        for (float side : {-1.f, 1.f})
            for (int i = 0; i < 4; i++)
                relief.carve(common(line({{side * 0.2f * float(i), -1.45f},
                                          {side * (0.86f + 0.08f * float(i)), -0.5f},
                                          {side * (0.92f + 0.08f * float(i)), 0.6f},
                                          {side * (0.5f + 0.16f * float(i)), 1.7f}},
                                         0.05f, &Artist::at),
                                    hood),
                             0.005f, 0.4f);
        const Field edge = without(blurred(opening, 0.04f * size * h), opening);
        relief.tint(edge, metal.colour, 0.9f);
    } else if (who.head == "helm" || who.head == "horns") {
        if (who.head == "horns")
            for (float side : {-1.f, 1.f}) {
                const Points horn = {{side * 0.6f, -0.95f},  {side * 1.15f, -1.0f}, {side * 1.6f, -1.4f},
                                     {side * 1.62f, -2.05f}, {side * 1.3f, -1.55f}, {side * 0.95f, -1.35f},
                                     {side * 0.58f, -1.2f}};
                relief.add(shape(horn, &Artist::at), tone("bone"), 0.03f, 0.004f);
                for (int i = 0; i < 4; i++)
                    relief.carve(line({{side * (0.85f + 0.17f * i), -0.95f - 0.1f * i},
                                       {side * (0.84f + 0.17f * i), -1.14f - 0.12f * i},
                                       {side * (0.8f + 0.17f * i), -1.3f - 0.1f * i}},
                                      0.04f, &Artist::at),
                                 0.003f, 0.45f);
            }
        const Points dome = {{0, -1.32f},    {0.5f, -1.22f}, {0.88f, -0.78f}, {0.93f, -0.3f}, {0.95f, 0.42f},
                             {0.82f, 0.84f}, {0.62f, 0.6f},  {0.62f, 0.05f},  {0.56f, -0.3f}, {0.2f, -0.36f},
                             {0.1f, 0.06f},  {0.07f, 0.3f},  {0, 0.34f}};
        relief.tint(blurred(shape({{0, -0.5f}, {0.6f, -0.4f}, {0.62f, 0}, {0, 0.02f}}, &Artist::onFace, true),
                            0.08f * size * h),
                    Colour(0.02f), 0.5f);
        relief.add(shape(dome, &Artist::onFace, true), metal, 0.05f, 0.016f);
        for (float side : {-1.f, 1.f})
            relief.add(line({{0, -0.4f}, {side * 0.3f, -0.36f}, {side * 0.58f, -0.34f}, {side * 0.94f, -0.36f}}, 0.13f,
                            &Artist::onFace),
                       tone("gold"), 0.015f, 0.008f);
        relief.add(line({{0, -1.34f}, {0, -0.8f}, {0, -0.36f}}, 0.16f, &Artist::onFace), tone("gold"), 0.015f, 0.006f);
    } else if (who.head == "crown") {
        Points band = {{-0.86f, -0.52f}, {-0.98f, -1.3f}, {-0.66f, -0.98f}, {-0.5f, -1.52f}, {-0.25f, -1.06f},
                       {0, -1.68f},      {0.25f, -1.06f}, {0.5f, -1.52f},   {0.66f, -0.98f}, {0.98f, -1.3f},
                       {0.86f, -0.52f},  {0.4f, -0.62f},  {0, -0.66f},      {-0.4f, -0.62f}};
        relief.add(shape(band, &Artist::at, false, true), tone("gold"), 0.025f, 0.016f);
        for (float x : {-0.5f, 0.f, 0.5f})
            relief.add(
                shape({{x, -0.96f}, {x + 0.1f, -0.82f}, {x, -0.7f}, {x - 0.1f, -0.82f}}, &Artist::at, false, true),
                tone(x == 0 ? "ruby" : "sapphire"), 0.015f, 0.004f);
    } else if (who.head == "circlet" || who.head == "band") {
        const bool gold = who.head == "circlet";
        relief.add(line({{-0.8f, -0.4f}, {-0.4f, -0.56f}, {0, -0.6f}, {0.4f, -0.56f}, {0.8f, -0.4f}},
                        gold ? 0.1f : 0.22f, &Artist::onFace),
                   gold ? metal : cloth, 0.012f, 0.012f);
        if (gold)
            relief.add(shape({{0, -0.78f}, {0.11f, -0.58f}, {0, -0.36f}}, &Artist::onFace, true),
                       tone(dice.below(2) ? "emerald" : "sapphire"), 0.02f, 0.008f);
    } else if (who.head == "hat") {
        relief.add(shape({{-0.72f, -0.75f},
                          {-0.5f, -1.5f},
                          {-0.05f, -2.3f},
                          {0.5f, -2.72f},
                          {0.4f, -2.1f},
                          {0.62f, -1.3f},
                          {0.74f, -0.75f}},
                         &Artist::at),
                   cloth, 0.06f, 0.014f);
        relief.add(shape({{-1.5f, -0.5f},
                          {-0.7f, -0.88f},
                          {0, -0.98f},
                          {0.7f, -0.88f},
                          {1.5f, -0.5f},
                          {0.7f, -0.5f},
                          {0, -0.46f},
                          {-0.7f, -0.5f}},
                         &Artist::at),
                   tone(who.headMaterial.empty() ? who.cloth : who.headMaterial, 1.15f), 0.03f, 0.018f);
        relief.add(line({{-0.74f, -0.86f}, {0, -1.02f}, {0.74f, -0.86f}}, 0.15f, &Artist::at), metal, 0.012f, 0.006f);
    } else if (who.head == "mask") {
        relief.add(
            shape({{0, 0.28f}, {0.35f, 0.2f}, {0.72f, 0.1f}, {0.68f, 0.55f}, {0.46f, 0.88f}, {0.2f, 1.08f}, {0, 1.12f}},
                  &Artist::onFace, true),
            cloth, 0.03f, 0.01f);
        for (int i = 0; i < 3; i++)
            relief.carve(line({{-0.6f, 0.3f + 0.2f * i}, {0, 0.42f + 0.2f * i}, {0.6f, 0.3f + 0.2f * i}}, 0.03f,
                              &Artist::onFace),
                         0.003f, 0.4f);
    }
}

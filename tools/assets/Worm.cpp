#include "People.h"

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

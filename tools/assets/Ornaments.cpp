#include "Ornaments.h"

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

Field damask(int w, int h, float tile, uint32_t seed) {
    Field pattern(w, h);
    pattern.each([&](float& f, int x, int y) {
        Point p(float(x) / tile, float(y) / tile * 0.75f);
        p = glm::abs(p - glm::floor(p) - 0.5f) * 2.f;
        const float curl =
            ridged(p * 1.35f + Point(0.3f, 0.7f), 2, seed) + 0.25f * std::sin(glm::length(p - Point(0, 1)) * 14);
        f = smooth(0.50f, 0.58f, curl);
    });
    return pattern;
}

#include "Workshop.h"

#include "Relief.h"

// Figures that are read at a glance over any picture: white, shaded a little, with a dark outline.
static void write(Sprite& sprite, const std::string& text, Point centre, float size) {
    const int w = sprite.width(), h = sprite.height();
    const Field figure = lettering(text, w, h, centre, size);
    Field outside = inverse(figure);
    const Field toFigure = depthInside(outside);
    const float rim = size * 0.085f;
    sprite.alpha.each([&](float&, int x, int y) {
        const float outline = glm::clamp(rim + 0.5f - toFigure.at(x, y), 0.f, 1.f);
        const float shadow = 0.55f * smooth(rim * 2.4f, rim * 0.8f, toFigure.clamped(x, y - int(rim * 0.5f)));
        sprite.over(x, y, Colour(0), shadow);
        sprite.over(x, y, hex(0x14100e), outline);
        const float v = (float(y) - centre.y) / size;
        sprite.over(x, y, glm::mix(Colour(1), hex(0xd8d2c4), smooth(-0.2f, 0.4f, v)), figure.at(x, y));
    });
}

void orderNumbers(Workshop& shop) {
    for (int n = 0; n <= 40; n++) {
        const std::string text = std::to_string(n);
        shop.order("cards/numbers/" + text + ".png", "Numbers.cpp", "", [text](const auto& path) {
            Sprite sprite(128, 128);
            write(sprite, text, {64, 64}, text.size() > 1 ? 92.f : 112.f);
            savePng(path, sprite);
        });
    }
    shop.order("cards/numbers/digits.png", "Numbers.cpp", "", [](const auto& path) {
        Sprite sprite(512, 512);
        const std::string signs = "0123456789/x+-";
        for (int i = 0; i < int(signs.size()); i++)
            write(sprite, signs.substr(size_t(i), 1), {64.f + 128.f * float(i % 4), 64.f + 128.f * float(i / 4)}, 108);
        savePng(path, sprite);
    });
    // The mark of a hero's shadow energy: a flame of dark fire that grows with the number it carries.
    for (int n = 0; n <= 10; n++)
        shop.order("cards/energy/energy" + std::to_string(n) + ".png", "Numbers.cpp", "",
                   [n, &icons = shop.icons](const auto& path) {
                       Relief relief(192, 192);
                       const float size = 0.76f + 0.02f * float(n);
                       const Field flame = icons.drawn("fire", 192, 192, {{0, 0.46f}, size});
                       relief.add(flame, material("arcane"), 0.06f);
                       relief.add(disc(192, 192, {96, 112}, 50), material("darksteel"), 0.06f);
                       relief.add(disc(192, 192, {96, 112}, 42), {hex(0x4a1c78), 0.8f, 0.1f, 0.2f, 0.1f}, 0.05f);
                       Sprite sprite = relief.lit({}, 3);
                       const Field halo = blurred(relief.coverage(), 9);
                       Sprite whole(192, 192, hex(0x8a3cd0));
                       whole.alpha = halo;
                       whole.alpha.each([&](float& a, int x, int y) {
                           a *= 0.7f;
                           whole.over(x, y, sprite.colour.at(x, y), sprite.alpha.at(x, y));
                       });
                       write(whole, std::to_string(n), {96, 112}, n > 9 ? 56.f : 66.f);
                       savePng(path, whole);
                   });
}

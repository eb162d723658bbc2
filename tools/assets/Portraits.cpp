#include "Illustration.h"
#include "Workshop.h"

// A card's picture is painted once; heroes lend theirs to portraits, avatars and deck boxes.
namespace {

Painting head(const Painting& art, int size) {
    const int side = int(art.width * 0.62f);
    Painting crop(side, side);
    crop.each([&](Colour& c, int x, int y) { c = art.clamped(x + (art.width - side) / 2, y + int(art.height * 0.13f)); });
    Painting small = scaled(crop, size, size);
    small.each([](Colour& c, int, int) { c = saturate(c * 1.1f, 1.12f); });
    return small;
}

Sprite round(const Painting& art, int size) {
    Sprite sprite(size, size);
    sprite.colour = head(art, size);
    sprite.alpha = disc(size, size, Point(float(size) / 2), float(size) * 0.49f);
    return sprite;
}

// A box of cards with its hero on the front.
Sprite deckBox(const Painting& art) {
    const int w = 512, h = 710;
    Relief relief(w, h);
    const Field window = box(w, h, 64, 120, 448, 620, 14);
    relief.add(without(box(w, h, 26, 40, 486, 690, 16), window), material("leather"), 0.02f, 0);
    for (int i = 0; i < 2; i++) relief.add(box(w, h, 26, i ? 634.f : 60.f, 486, i ? 668.f : 94.f, 4), material("gold"), 0.01f, 0.004f);
    relief.add(without(box(w, h, 54, 110, 458, 630, 18), window), material("gold"), 0.01f, 0.005f);
    const Sprite lid = relief.lit({}, 7);
    Sprite result(w, h);
    const Painting front = scaled(art, 500, 500);
    result.colour.each([&](Colour&, int x, int y) {
        result.over(x, y, front.clamped(x - 6, y - 120), window.at(x, y));
        result.over(x, y, lid.colour.at(x, y), lid.alpha.at(x, y));
    });
    return result;
}

}  // namespace

void orderIllustrations(Workshop& shop, const nlohmann::json& cards) {
    const IconBook& icons = shop.icons;
    const Workshop::Sources from = {"Portraits.cpp", "Illustration.cpp", "ArtPlan.cpp", "Scenery.cpp"};
    constexpr int SIZE = 768;
    for (const auto& card : cards) {
        const ArtPlan plan = planFor(card, icons);
        const auto order = [&](const std::string& file, auto save) {
            shop.order(file, from, card.dump(), [plan, save, &icons](const auto& path) { save(path, illustration(plan, icons, SIZE)); });
        };
        const std::string id = card.at("id");
        order("Cards/image_src/" + id + ".jpg", [](const auto& path, const Painting& art) { saveJpeg(path, art); });
        const auto asHead = [](const auto& path, const Painting& art) { savePng(path, head(art, 256)); };
        const auto asRound = [](const auto& path, const Painting& art) { savePng(path, round(art, 256)); };
        if (card.contains("portrait")) {
            const std::string number = card["portrait"];
            order("GUI/hero" + number + ".png", asHead);
            order("GUI/hero" + number + "r.png", asRound);
        }
        if (card.contains("hero")) {
            const int number = card["hero"];
            order("HeroArt/hero_" + std::to_string(number) + ".jpg", [](const auto& path, const Painting& art) { saveJpeg(path, art); });
            char box[40];
            std::snprintf(box, sizeof box, "cards/vadeck%02d.png", number);
            order(box, [](const auto& path, const Painting& art) { savePng(path, deckBox(art)); });
        }
        for (const std::string& name : card.value("avatars", std::vector<std::string>{})) order("campaigns/avatars/" + name + ".png", asRound);
    }
}

/*
 * Turns card entries into finished picture files. For each card it makes a plan, gathers the file
 * names that the card's fields ask for, pairs each with a save function, and gives the shop one
 * job for them all. That job paints a single square illustration and then runs the saves on it:
 * whole, cropped to the head, cut round, or set into a deck box. Painting must come first, because
 * it also fills in the face's place that the crops need.
 */
#include "Illustration.h"
#include "Workshop.h"

// A card's picture is painted once; heroes lend theirs to portraits, avatars and deck boxes.
namespace {

// The face with a little of what is around it.
Painting head(const Painting& art, const FacePlace& face, int size) {
    // A face 0.3 high in a picture of 768 pixels gives 0.51, a square of about 391 pixels. Tiny
    // faces still get 0.3 of the height, and large ones never more than all of it.
    const float side = glm::clamp(face.height * 1.7f, 0.3f, 1.f) * float(art.height);
    // Near an edge the square slides inwards and keeps its size. Both axes are measured in
    // heights, so the picture has to be square.
    const auto from = [&](float middle) { return glm::clamp(middle - side * 0.5f, 0.f, float(art.height) - side); };
    const float left = from((0.5f + face.middle.x) * float(art.height)),
                top = from((face.middle.y + 0.03f * face.height) * float(art.height));
    const int whole = int(side);
    Painting crop(whole, whole);
    crop.each([&](Colour& c, int x, int y) { c = art.clamped(x + int(left), y + int(top)); });
    Painting small = scaled(crop, size, size);
    small.each([](Colour& c, int, int) { c = saturate(c * 1.1f, 1.12f); });
    return small;
}

Sprite round(const Painting& art, const FacePlace& face, int size) {
    Sprite sprite(size, size);
    sprite.colour = head(art, face, size);
    // At size 256 the radius is about 125, which leaves the soft rim a little room inside the
    // picture.
    sprite.alpha = disc(size, size, Point(float(size) / 2), float(size) * 0.49f);
    return sprite;
}

// A box of cards with its hero on the front.
Sprite deckBox(const Painting& art) {
    const int w = 512, h = 710;
    Relief relief(w, h);
    const Field window = box(w, h, 64, 120, 448, 620, 14);
    relief.add(without(box(w, h, 26, 40, 486, 690, 16), window), material("leather"), 0.02f, 0);
    for (int i = 0; i < 2; i++)
        relief.add(box(w, h, 26, i ? 634.f : 60.f, 486, i ? 668.f : 94.f, 4), material("gold"), 0.01f, 0.004f);
    relief.add(without(box(w, h, 54, 110, 458, 630, 18), window), material("gold"), 0.01f, 0.005f);
    const Sprite lid = relief.lit({}, 7);
    Sprite result(w, h);
    // Placed at (6, 120), the 500 rows fill the window from 120 to 620, and the middle column
    // falls on 256, the middle of the box.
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
    constexpr int SIZE = 768;
    for (const auto& card : cards) {
        const ArtPlan plan = planFor(card, icons);
        // People who are no cards lend the game their face only.
        std::vector<std::string> files;
        std::vector<void (*)(const std::filesystem::path&, const Painting&, const FacePlace&)> saves;
        // Both lists grow together, so that file i is written by save i. The saves are kept as
        // plain function pointers and therefore must not capture anything.
        const auto add = [&](const std::string& file, auto save) { files.push_back(file), saves.push_back(save); };
        const auto asPicture = [](const std::filesystem::path& path, const Painting& art, const FacePlace&) {
            saveJpeg(path, art);
        };
        const auto asHead = [](const std::filesystem::path& path, const Painting& art, const FacePlace& face) {
            savePng(path, head(art, face, 256));
        };
        const auto asRound = [](const std::filesystem::path& path, const Painting& art, const FacePlace& face) {
            savePng(path, round(art, face, 256));
        };
        if (card.contains("type")) add("Cards/image_src/" + card.at("id").get<std::string>() + ".jpg", asPicture);
        if (card.contains("portrait")) {
            const std::string file = "GUI/hero" + card["portrait"].get<std::string>();
            add(file + ".png", asHead), add(file + "r.png", asRound);
        }
        if (card.contains("hero")) {
            const int number = card["hero"];
            add("HeroArt/hero_" + std::to_string(number) + ".jpg", asPicture);
            char box[40];
            // Two digits at least: hero 7 becomes vadeck07 here, but hero_7 above.
            std::snprintf(box, sizeof box, "cards/vadeck%02d.png", number);
            add(box, [](const std::filesystem::path& path, const Painting& art, const FacePlace&) {
                savePng(path, deckBox(art));
            });
        }
        for (const auto& name : card.value("avatars", std::vector<std::string>{}))
            add("campaigns/avatars/" + name + ".png", asRound);
        // The plan and the saves end with this turn of the loop, so the job holds copies; the
        // icons are only referred to and must outlive it.
        shop.order(files, "Portraits.cpp", card.dump(), [plan, saves, &icons](const auto& paths) {
            FacePlace face;
            const Painting art = illustration(plan, icons, SIZE, &face);
            for (size_t i = 0; i < paths.size(); i++) saves[i](paths[i], art, face);
        });
    }
}

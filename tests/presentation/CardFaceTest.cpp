#include "presentation/CardFace.h"

#include <nlohmann/json.hpp>

#include "Cards.h"
#include "cardsets/CardSets.h"
#include "engine/base/Strings.h"
#include "presentation/CardComposite2.h"
#include "presentation/CardPictures.h"
#include "presentation/FaceLayout.h"

using cards::CardText;
using engine::Rect;

namespace {

// A zoomed card stands over nine tenths of the screen's height; its texts need a 45th of that height.
constexpr float SMALLEST = FaceLayout::LONG / 0.9f / 45;

std::string FigureText(const std::optional<CardFace::Figure>& figure) {
    return figure ? figure->icon + " " + std::to_string(*figure->number) : "";
}

// Where each line of a text has letters.
std::vector<Rect> InkOf(const FaceLayout::Label& label) {
    std::vector<Rect> lines;
    for (const auto& line : label.layout->Lines()) {
        float left = 1e9f, right = 0, top = 1e9f, bottom = 0;
        for (int i = line.first; i <= line.last; ++i) {
            const auto& character = label.layout->Characters()[size_t(i)];
            if (!character.visible) continue;
            left = std::min(left, character.left);
            right = std::max(right, character.right);
            top = std::min(top, character.top);
            bottom = std::max(bottom, character.bottom);
        }
        const float scale = label.scale;
        if (left < right)
            lines.push_back({label.box.x + left * scale, label.box.y + top * scale, (right - left) * scale,
                             (bottom - top) * scale});
    }
    return lines;
}

bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;
}

// What a player would see as a fault; empty when the face is fine.
std::string FaultOf(const CardFace& face) {
    const FaceLayout layout(face);
    std::vector<Rect> taken;
    if (!face.cost && !face.isLocation && !face.isInPlay) taken.push_back({20, 614, 76, 76});  // a hero's shadow energy
    for (const auto& picture : layout.pictures) {
        if (picture.path.find("cards/face/") == picture.path.npos) continue;
        const Rect& a = picture.area;  // plates are round
        taken.push_back({a.x + a.w * 0.12f, a.y + a.h * 0.12f, a.w * 0.76f, a.h * 0.76f});
    }
    for (const auto& label : layout.labels) {
        if (!label.layout->Fits()) return "does not fit: " + label.text;
        const auto lines = InkOf(label);
        for (const Rect& ink : lines) {
            if (ink.x < 0 || ink.y < 0 || ink.x + ink.w > layout.size.x || ink.y + ink.h > layout.size.y)
                return "leaves the card: " + label.text;
            for (const Rect& other : taken)
                if (Overlap(ink, other)) return "covers something: " + label.text;
        }
        taken.insert(taken.end(), lines.begin(), lines.end());
        if (label.FontSize() < SMALLEST) return "is too small to read: " + label.text;
    }
    return "";
}

}  // namespace

TEST_CASE("A face prints what the card's texts and rules say") {
    LoadCardSets();
    struct Row {
        int id;
        const char *name, *typeLine, *mark, *footer, *attack, *health;
        int cost;  // -1: no gem
    };
    const Row rows[] = {
        {1, "Boris Skullcrusher", "Human Hero – Warrior", "", "Vessarite 1/200 <color=#3FC83F>H</color>", "",
         "Health 30", -1},
        {41, "Deathbone", "Shadow Ally – Undead", "", "Vessarite 41/200", "Blade 2", "Health 2", 2},
        {60, "Ogloth the Glutton", "Shadow Ally", "Unique", "Vessarite 60/200 <color=#B45AFF>E</color>", "Claw 4",
         "Health 6", 6},
        {119, "Lone Wolf", "Vorrak Ability – Attachment", "Unique", "Vessarite 119/200", "", "", 4},
        {115, "What Big Teeth", "Hero Item – Weapon", "", "Vessarite 115/200", "Claw 1", "", 3},
        {190, "Voice of Winter", "Hero Item – Weapon", "", "Vessarite 190/200 <color=#3F8CFF>R</color>", "Ice 1",
         "Durability 4", 5},
        {170, "Cobraskin Wraps", "Hero Item – Armor", "", "Vessarite 170/200 <color=#3F8CFF>R</color>",
         "Durability Armor 3", "Defense 1", 4},
        {10205, "Nishaven", "Human Hero – Mage", "", "Omenreach 5/20 <color=#3FC83F>H</color>", "", "Health 26", -1},
    };
    for (const Row& row : rows) {
        CAPTURE(row.id);
        const auto face = CardFace::Of(TemporaryCard(row.id));
        REQUIRE(face);
        CHECK(face->name == row.name);
        CHECK(face->typeLine == row.typeLine);
        CHECK(face->mark == row.mark);
        CHECK(face->footer == row.footer);
        CHECK(FigureText(face->attack) == row.attack);
        CHECK(FigureText(face->health) == row.health);
        CHECK(face->cost.value_or(-1) == row.cost);
    }
    for (int without : {0, 700, 510003}) CHECK_FALSE(CardFace::CanCompose(TemporaryCard(without)));

    CardText::Load(nlohmann::json::array());  // a card whose texts are yet to be written
    const auto face = CardFace::Of(TemporaryCard(41));
    CardText::Reload();
    REQUIRE(face);
    CHECK(face->name == "Deathbone");
    CHECK(FigureText(face->health) == "Health 2");
}

TEST_CASE("A card asks for the art of its print first") {
    LoadCardSets();
    using Names = std::vector<std::string>;
    const std::pair<int, Names> rows[] = {
        {7, {"va007"}}, {2007, {"va007b", "va007"}}, {10205, {"omalt005", "va005"}}, {610012, {"ah0012", "va012"}}};
    for (const auto& [id, names] : rows) CHECK(CardFace::ArtNames(TemporaryCard(id)) == names);
}

TEST_CASE("Translations and locations have their own rules") {
    LoadCardSets();
    const TemporaryCard made(21);
    const Card card = made;
    CardText::Entry entry;
    entry.name = "Old Bridge";
    entry.typeline = "場所";
    entry.ability = "2: Haste. // 3VA: Stealth. // Ambush.";
    entry.localized = true;
    const CardFace portrait = CardFace::From(card, entry, "ja", false);
    CHECK(portrait.typeLine == "場所");
    CHECK(portrait.isLeftAligned);
    CHECK(portrait.rules[0].text.find("<b>") == std::string::npos);

    card->CardType = CardTypeEnum::Location;
    entry.localized = false;
    entry.typeline.clear();
    entry.subtype = "Ruin";
    const CardFace location = CardFace::From(card, entry, "en", false);
    CHECK(location.typeLine == "Human Location - Ruin");
    REQUIRE(location.rules.size() == 2);
    CHECK(location.rules[0].costs == std::vector<std::string>{"2"});
    CHECK(location.rules[1].costs == std::vector<std::string>{"3VA"});
    CHECK(location.rules[1].text.find("Ambush") != std::string::npos);
    CHECK(FaultOf(location) == "");
}

TEST_CASE("On every card all texts fit, are readable and cover nothing") {
    LoadCardSets();
    int checked = 0;
    for (int id = 1; id < 50000; id = id % 10000 < 350 ? id + 1 : (id / 10000 + 1) * 10000 + 1) {
        auto face = CardFace::Of(TemporaryCard(id));
        if (!face) continue;
        ++checked;
        CHECK_MESSAGE(FaultOf(*face) == "", face->name);
        face->isInPlay = true;
        CHECK_MESSAGE(FaultOf(*face) == "", face->name);
    }
    CHECK(checked > 200);
}

TEST_CASE("Art is cut to its window a little above the middle") {
    struct Row {
        glm::vec2 picture;
        float window;
        Rect shown;
    };
    const Row rows[] = {{{100, 100}, 0.8f, {0.1f, 0, 0.8f, 1}},
                        {{100, 400}, 1, {0, 0.425f, 1, 0.25f}},
                        {{100, 100}, 1.02f, {0, 0.0196f, 1, 0.9804f}}};
    for (const Row& row : rows) {
        const Rect shown = CardPictures::Crop(row.picture, row.window);
        for (float Rect::*part : {&Rect::x, &Rect::y, &Rect::w, &Rect::h})
            CHECK(shown.*part == doctest::Approx(row.shown.*part).epsilon(0.01));
    }
    const engine::Bitmap art{4, 1, {10, 10, 10, 255, 20, 20, 20, 255, 30, 30, 30, 255, 40, 40, 40, 255}};
    const engine::Bitmap mask = CardPictures::ShineMask(art);
    CHECK((mask.pixels[0] == 0 && mask.pixels[4] == 0 && mask.pixels[8] == 255 && mask.pixels[12] == 255));
}

TEST_CASE("The designers' wording sets reminders in italics and costs on lines of their own") {
    CHECK(CardComposite2::FormatRules("Haste (Haste lets it attack at once). 3VA: Stealth Fox gains stealth. 2: Draw.",
                                      "Stealth Fox") ==
          "<b>Haste</b> <i>(Haste lets it attack at once)</i>.\n<b>3VA:</b> Stealth Fox gains "
          "<b>stealth</b>.\n<b>2:</b> Draw.");
    CHECK(CardComposite2::FormatRules("1: Hasten.", "") == "<b>1:</b> Hasten.");
    LoadCardSets();
    CHECK(CardComposite2::TypeLine(TemporaryCard(190)) == "HERO ITEM - WEAPON");
    const TemporaryCard ally(60);
    ally->Unique = true;
    CHECK(CardComposite2::TypeLine(ally) == "SHADOW ALLY  ·  UNIQUE");
}

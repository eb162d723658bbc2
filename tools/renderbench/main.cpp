/*
 * Measures how long a full table takes to draw. Paint computes textures pixel by pixel,
 * ComposeFace draws them with texts into card faces, and Table sets up the scene and moves its
 * cards. Run draws some frames to warm up, times the others and prints the figures. The exit code
 * is 0 only if the timed frames composed no face and neither laid out nor drew a text.
 */
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <glm/gtc/matrix_transform.hpp>

#include "../Options.h"
#include "engine/App.h"
#include "engine/render/ImageFile.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/text/TextMesh.h"

using namespace engine;

namespace {

constexpr const char* USAGE =
    "renderbench [--size WIDTHxHEIGHT] [--frames N] [--picture FILE.png]\n"
    "Measures the drawing of a full table: 150 cards in perspective with texts, 2,000 particles and a text over them.\n"
    "Prints the median time of a frame, and what an unchanged frame composed and laid out. Fails when that is not 0.\n"
    "Run it alone: the software renderer takes all cores.\n";

constexpr glm::vec2 FACE{512, 716};                 // pixels of a composed card face
constexpr glm::vec2 CARD{3.44f, 4.77f};             // its size on the table
constexpr int CARDS = 150, FLYING = 12, HELD = 12;  // the rest lies on the table

struct Text {
    const char *language, *name, *rules;
};
// The scripts put different demands on the layout: Thai, Japanese and Chinese have no spaces
// between words, Vietnamese stacks its marks, and the tags change style within a line.
constexpr Text TEXTS[] = {
    {"en", "Ashen Warden", "<b>Protector</b>. When this ally is <b>frozen</b>, gain <color=#b01010>+2</color> attack."},
    {"ru", "Хранитель льда", "<b>Защитник</b>. Когда союзник заморожен, возьмите карту."},
    {"ja", "霜の見張り番", "<b>守護</b>。この味方が凍結したとき、カードを一枚引く。"},
    {"ko", "불꽃의 수호자", "<b>수호자</b>. 이 아군이 얼면 카드를 한 장 뽑습니다."},
    {"zh", "守护者之光", "<b>守护</b>。当此盟友被冻结时，抽一张牌。"},
    {"vi", "Người gác đêm", "<b>Bảo vệ</b>. Khi đồng minh này bị đóng băng, rút một lá bài."},
    {"th", "ผู้พิทักษ์ราตรี", "<b>ผู้พิทักษ์</b> เมื่อพันธมิตรนี้ถูกแช่แข็งให้จั่วการ์ดหนึ่งใบ"},
    {"pl", "Łąka Źrebiąt", "<b>Obrońca</b>. Gdy ten sojusznik zostanie zamrożony, dobierz kartę."}};

// How far a point lies outside a box with round corners.
float OutsideBox(glm::vec2 point, glm::vec2 half, float radius) {
    // The box is shrunk by the radius, and the radius is taken off the distance at the end; that
    // rounds the corners. The result is negative inside. With half {252, 354} and radius 26, the
    // middle gives -226 - 26 = -252, and the point (262, 0) gives 36 - 26 = 10.
    const glm::vec2 d = glm::abs(point) - half + radius;
    return glm::length(glm::max(d, glm::vec2(0))) + std::min(std::max(d.x, d.y), 0.f) - radius;
}

// Paints each pixel from its place, in pixels from the middle.
template <class F>
TexturePtr Paint(glm::ivec2 size, F&& colorAt) {
    Bitmap bitmap{size.x, size.y, {}};
    for (int y = 0; y < size.y; ++y)
        for (int x = 0; x < size.x; ++x) {
            // The half moves to the centre of the pixel: in a width of 96, x runs from -47.5 to
            // 47.5.
            const Color c = colorAt(glm::vec2(x, y) + 0.5f - glm::vec2(size) / 2.f);
            // Clamping lets a painter return a distance as alpha. With 0.5 - outside, a pixel half
            // a unit inside the edge is opaque, one on the edge half transparent and one half a
            // unit outside clear, which smooths the edge.
            const float alpha = std::clamp(c.a, 0.f, 1.f);
            // Colours are stored multiplied by alpha: a channel of 1 at alpha 0.5 becomes 127.
            for (float channel : {c.r * alpha, c.g * alpha, c.b * alpha, alpha})
                bitmap.pixels.push_back(uint8_t(std::clamp(channel, 0.f, 1.f) * 255));
        }
    return Texture::Create(bitmap);
}

// Draws a text at the size of its picture, without scaling. The origin is taken off the corner of
// the area, so a picture with a margin around its text still puts the text in place.
void Write(std::string_view text, TextStyle style, const Rect& area, const Color& color) {
    const auto picture = TextPicture::Make(text, style, {area.w, area.h}, 1);
    Graphics::Get().Box(*picture->texture,
                        {area.x - picture->origin.x, area.y - picture->origin.y, float(picture->texture->Width()),
                         float(picture->texture->Height())},
                        {0, 0, 1, 1}, color);
}

// Builds one face from back to front: art, frame, name, rules. The index picks the text, starting
// over after the last one, and also varies the art.
TexturePtr ComposeFace(int index) {
    const Text& text = TEXTS[size_t(index) % std::size(TEXTS)];
    // Painted at the first call and shared by all faces, so it must not depend on the index.
    static const TexturePtr frame = Paint(FACE, [](glm::vec2 p) {
        const float outside = OutsideBox(p, {252, 354}, 26);
        // The window stays clear, so that the art drawn before shows through. It spans 40 to 472
        // across and 74 to 418 down; the art at {36, 70, 440, 352} reaches 4 pixels under the
        // frame on each side.
        if (OutsideBox(p - glm::vec2(0, -112), {216, 172}, 8) < 0) return Color{0, 0, 0, 0};
        if (OutsideBox(p - glm::vec2(0, 208), {216, 118}, 8) < 0) return Color{0.93f, 0.88f, 0.76f, 1};
        // The rim is bright up to 2 pixels from the edge and fades to the dark frame colour at 10.
        const float rim = glm::smoothstep(2.f, 10.f, -outside);
        return Color{glm::mix(0.9f, 0.24f, rim), glm::mix(0.72f, 0.18f, rim), glm::mix(0.36f, 0.26f, rim),
                     0.5f - outside};
    });
    const TexturePtr art = Paint({220, 176}, [&](glm::vec2 p) {
        const float k = float(index) * 0.9f, wave = std::sin(p.x * 0.03f + k + 2 * std::sin(p.y * 0.03f + k));
        // Darkens towards the corners, where the distance is about 141 and the light about 0.26,
        // so it stays above 0.
        const float light = 1 - glm::length(p) / 190;
        return Color{light * (0.6f + 0.3f * std::sin(k + wave)), light * (0.5f + 0.3f * std::sin(k * 2 + wave)),
                     light * (0.6f + 0.3f * std::cos(k + wave)), 1};
    });
    TexturePtr face = Texture::CreateTarget(int(FACE.x), int(FACE.y), "face");
    auto& graphics = Graphics::Get();
    // Until End, everything goes into the face, including what Write draws, as it uses the same
    // Graphics.
    graphics.Begin(face.get(), {0, 0, 0, 0});
    graphics.Box(*art, {36, 70, 440, 352}, {0, 0, 1, 1}, {});
    graphics.Box(*frame, {0, 0, FACE.x, FACE.y}, {0, 0, 1, 1}, {});
    TextStyle style;
    style.language = text.language;
    style.font = "title";
    style.bold = true;
    style.size = 40;
    style.minSize = 24;
    style.align = TextAlign::Center;
    style.vertical = VerticalAlign::Middle;
    style.outline = 3;
    Write(text.name, style, {80, 8, 352, 60}, {});
    // The same style goes on, so the language, the centring and the smallest size hold for the
    // rules as well.
    style.font = "body";
    style.bold = false;
    style.size = 32;
    style.outline = 0;
    // The light panel spans 40 to 472 and 448 to 684. This area leaves 16 pixels at the sides and
    // 12 above and below.
    Write(text.rules, style, {56, 460, 400, 212}, {0.12f, 0.09f, 0.06f, 1});
    graphics.End();
    return face;
}

// The place is relative to the parent; the mat is made without one. The renderer is returned so
// that the caller can go on to turn it.
template <class T>
T* AddQuad(SceneObject* parent, const char* name, TexturePtr texture, glm::vec2 size, glm::vec3 place,
           Color color = {}) {
    T* renderer = SceneObject::Create(name, parent)->template Add<T>();
    renderer->GetTransform().SetLocalPosition(place);
    renderer->size = size;
    renderer->OwnMaterial().texture = std::move(texture);
    renderer->OwnMaterial().color = color;
    return renderer;
}

// Holds plain pointers to the cards and deletes nothing. They serve until Run resets the World, so
// Move must not be called after that.
struct Table {
    std::vector<SceneObject*> cards;

    Table() {
        auto* camera = SceneObject::Create("World Camera")->Add<Camera>();
        camera->Owner().tag = "MainCamera";
        camera->GetTransform().SetPosition({0.3f, 33, 16.7f});
        camera->GetTransform().SetEuler({70, 180, 0});
        camera->background = Hex(0x0a0a14);
        camera->sortAxis = {0, -1, 0};

        const TexturePtr wood = Paint({1024, 1024}, [](glm::vec2 p) {
            const float grain = std::sin(p.x * 0.37f + 3 * std::sin(p.y * 0.055f)) * 0.12f + 0.9f;
            // Every 128 pixels a dark seam of 4, which makes eight planks. Adding 512 keeps the
            // value positive, since fmod would keep a minus sign.
            const float gap = std::fmod(p.y + 512, 128.f) < 4 ? 0.5f : 1.f;
            return Color{0.25f * grain * gap, 0.17f * grain * gap, 0.115f * grain * gap, 1};
        });
        // Lies a little below 0, the height of the lowest cards.
        AddQuad<PlaneRenderer>(nullptr, "mat", wood, {60, 42}, {0, -0.1f, 0});

        // The box is 16 pixels smaller than the picture on each side, which leaves room for the
        // fade of 14 pixels.
        const TexturePtr shadow = Paint({128, 160}, [](glm::vec2 p) {
            return Color{0, 0, 0, 0.6f * glm::smoothstep(14.f, -14.f, OutsideBox(p, {48, 64}, 10))};
        });
        // Painted in grey so that the colour of the quad can tint it. The alpha falls from 1 to 0
        // between 45 and 46 pixels from the middle, within the 48 that the picture has.
        const TexturePtr gem = Paint({96, 96}, [](glm::vec2 p) {
            const float away = glm::length(p), light = 1 - glm::length(p + 16.f) / 90;
            return Color{light, light, light, 46 - away};
        });
        const TexturePtr back = Paint(FACE, [](glm::vec2 p) {
            // Eight is a whole number, so the rays meet without a seam where the angle jumps from
            // pi to -pi. The added distance bends them into a spiral.
            const float star = std::sin(std::atan2(p.y, p.x) * 8 + glm::length(p) * 0.05f);
            const float gold = OutsideBox(p, {252, 354}, 26) > -16 ? 1 : glm::smoothstep(0.2f, 0.5f, star) * 0.6f;
            return Color{0.12f + 0.58f * gold, 0.16f + 0.44f * gold, 0.4f - 0.15f * gold,
                         0.5f - OutsideBox(p, {252, 354}, 26)};
        });
        // All faces are composed here, before the first frame, and shared by the cards. A timed
        // frame therefore has no reason to compose one.
        std::vector<TexturePtr> faces;
        for (int i = 0; i < int(std::size(TEXTS)); ++i) faces.push_back(ComposeFace(i));

        for (int i = 0; i < CARDS; ++i) {
            auto* card = SceneObject::Create("card");
            card->Add<SortingGroup>();
            AddQuad<PlaneRenderer>(card, "shadow", shadow, CARD * 1.2f, {0.1f, 0, -0.15f});
            AddQuad<PlaneRenderer>(card, "face", faces[size_t(i) % faces.size()], CARD, {0, 0, 0},
                                   i % 11 == 3 ? Hex(0x7aaeff) : Color{});
            // Turned over to point away from the face. It shows when a flying card spins.
            AddQuad<PlaneRenderer>(card, "back", back, CARD, {0, 0, 0})->GetTransform().SetLocalEuler({0, 0, 180});
            AddQuad<PlaneRenderer>(card, "attack", gem, glm::vec2(1.05f), {1.2f, 0, 1.85f}, Hex(0xdc3c32));
            auto* number = SceneObject::Create("number", card)->Add<TextMesh>();
            number->GetTransform().SetLocalPosition({1.2f, 0, 1.85f});
            number->GetTransform().SetLocalEuler({90, 180, 0});
            // Only the twelve texts "0" to "11" occur, however many cards there are.
            number->text = std::to_string(i % 12);
            number->style.font = "digits";
            number->style.bold = true;
            number->style.size = 9;
            number->style.outline = 0.5f;
            cards.push_back(card);
        }

        auto* sparks = SceneObject::Create("sparks")->Add<ParticleSystem>();
        sparks->GetTransform().SetPosition({0, 1, 0});
        sparks->maxParticles = 2000;
        // Each particle lives at least 1 second, so 2,000 new ones a second are enough to keep the
        // system at its maximum.
        sparks->rate = 2000;
        sparks->startLifetime = {1, 3};
        sparks->startSpeed = {1, 5};
        sparks->startSize = {0.2f, 0.7f};
        sparks->startColor = Hex(0xff9c3c);
        sparks->shape = EmitterShape::Cone;
        sparks->extent = {9, 0, 0};
        sparks->prewarm = true;
    }

    // Places each card by its index and the time alone, so a frame looks the same in every run.
    // The cards on the table are set anew each time, but to the same place.
    void Move(float time) const {
        for (int i = 0; i < CARDS; ++i) {
            Transform& at = cards[size_t(i)]->transform;
            // Of 150 cards, 0 to 125 lie on the table, 126 to 137 fly and 138 to 149 are held. A
            // negative value means that the card belongs to an earlier group.
            const int flying = i - (CARDS - FLYING - HELD), held = i - (CARDS - HELD);
            if (flying < 0) {
                // 18 columns and 7 rows. The columns are 2.55 apart and a card is 3.44 wide, so
                // neighbours overlap; the three heights in turn keep them from lying in one plane.
                at.SetPosition({(float(i % 18) - 8.5f) * -2.55f, 0.05f * float(i % 3), float(i / 18) * 4.9f - 17});
            } else if (held < 0) {
                at.SetPosition({(float(flying) - 5.5f) * -3.4f, 6 + std::sin(time * 2 + float(flying)), -4});
                // 57.3 turns radians into degrees. Steps of 0.52 are about a twelfth of a full
                // turn, which spreads the twelve cards evenly over the spin.
                at.SetEuler({20, 0, (time * 1.5f + float(flying) * 0.52f) * 57.3f});
            } else {
                // Runs from -5.5 to 5.5. The square bends the row into a fan: the outer cards are
                // shifted by about 1.8 and turned by 16.5 degrees.
                const float side = float(held) - 5.5f;
                at.SetPosition({side * -2.2f, 9 + 0.05f * float(held), 11 + 0.06f * side * side});
                at.SetEuler({-12, side * 3, 0});
            }
        }
    }
};

int Run(const Options& options) {
    int width = 1920, height = 1080;
    // Both numbers must be read: "1920" alone gives 1 and is refused.
    if (options.Has("size") && std::sscanf(options.Get("size").c_str(), "%dx%d", &width, &height) != 2)
        throw std::invalid_argument("--size takes a size such as 1920x1080");
    // At least one timed frame, or there would be no median to pick.
    const int frames = std::max(1, options.GetInt("frames", 100));
    App& app = App::Get();
    // Comes before the Table, whose constructor already creates textures and draws the faces.
    app.Open({"renderbench", width, height, false, true});
    const Table table;
    TextStyle title;
    title.font = "title";
    // Follows the height of the picture: 1080 gives a size of about 49 and an outline of about 4.
    title.size = float(height) / 22;
    title.outline = title.size / 12;
    title.shadow = title.size / 9;
    title.language = "en";
    // Drawn in the call without a camera. The title is captured by reference, so no frame may be
    // drawn after Run has returned. The text is written anew each frame, which keeps the counts at
    // 0 only if its picture is reused.
    app.drawInterface = [&](Camera* camera) {
        if (!camera)
            Write("Your turn · Ваш ход · あなたのターン · 你的回合 · ตาของคุณ", title,
                  {title.size, title.size / 2, 0, 0}, Hex(0xffe9a0));
    };

    std::vector<double> times;
    TextPicture::Counts before;
    int faces = 0;
    constexpr int WARM = 10;  // first frames make the pictures
    for (int frame = 0; frame < frames + WARM; ++frame) {
        // Taken once the warm-up is over, so that the pictures made until then don't count.
        if (frame == WARM) before = TextPicture::Total();
        const auto start = std::chrono::steady_clock::now();
        table.Move(float(frame) / 60);
        app.Frame(1 / 60.0);
        if (frame < WARM) continue;
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        // These counts belong to a single frame and are added up, whereas the totals of
        // TextPicture are compared before and after.
        faces += Graphics::Get().FrameCounts().targetsDrawn;
    }
    std::ranges::sort(times);
    const auto after = TextPicture::Total();
    const auto counts = Graphics::Get().FrameCounts();
    // With 100 sorted times these are the entries 50 and 95, counted from 0. The quads and batches
    // are those of the last frame.
    fmt::print("{} x {}: {:.1f} ms a frame (median), {:.1f} ms at the 95th percentile; {} quads in {} batches\n", width,
               height, times[times.size() / 2], times[times.size() * 95 / 100], counts.quads, counts.batches);
    fmt::print("faces composed {}, texts laid out {}, texts drawn {}\n", faces, after.laidOut - before.laidOut,
               after.drawn - before.drawn);
    if (options.Has("picture")) SavePng(options.Get("picture"), app.Picture());
    // The scene goes while the app is still open, and the picture above has to be taken before
    // both.
    World::Get().Reset();
    app.Close();
    // A single face or text made in a timed frame is enough for exit code 1.
    return faces + after.laidOut - before.laidOut + after.drawn - before.drawn == 0 ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        return Run(Options(count, arguments, USAGE));
    } catch (const std::exception& error) {
        // Code 2 tells a run that broke off from one that finished with counts above 0, which
        // gives 1.
        fmt::print(stderr, "{}\n", error.what());
        return 2;
    }
}

/*
 * Renders small scenes at 640 by 360 and compares chosen pixels with exact colors. Stage empties
 * the world and opens the app before a test, then undoes both, because the two singletons outlive
 * it. A drawing test places colored shapes, takes a picture through App or Graphics and reads it
 * with At, often at a spot given by the camera's own WorldToScreen, so projection and drawing
 * check each other. The particle, texture and display tests rest more on counts, shared pointers
 * and messages.
 */
#include <doctest/doctest.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <thread>

#include "engine/App.h"
#include "engine/Collider.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/render/ImageFile.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Textures.h"
#include "engine/scene/World.h"
#include "engine/text/TextMesh.h"

using namespace engine;

namespace {

constexpr int WIDTH = 640, HEIGHT = 360;

// The fixture is built anew for each run of a test case, and doctest runs the case again for each
// SUBCASE, so subcases never see each other's shapes.
struct Stage {
    Stage() {
        World::Get().Reset();
        App::Get().Open({"test", WIDTH, HEIGHT, false, true});
        camera = SceneObject::Create("camera")->Add<Camera>();
    }
    ~Stage() {
        // The world is emptied first, so that components end while the app is still open.
        World::Get().Reset();
        App::Get().Close();
    }
    Camera* camera;
};

// A pixel as 0xRRGGBB.
unsigned At(const Bitmap& picture, glm::vec2 place) {
    REQUIRE(place.x >= 0);
    REQUIRE(place.y >= 0);
    REQUIRE(place.x < picture.width);
    REQUIRE(place.y < picture.height);
    // Casting drops the fraction, and rows run from the top with 4 bytes a pixel: {10.7, 2} at a
    // width of 640 starts at byte (2 * 640 + 10) * 4 = 5160.
    const uint8_t* p = &picture.pixels[(size_t(place.y) * size_t(picture.width) + size_t(place.x)) * 4];
    return unsigned(p[0]) << 16 | unsigned(p[1]) << 8 | p[2];
}

template <class T>
T* Shape(glm::vec3 place, glm::vec2 size, Color color, SceneObject* parent = nullptr) {
    T* shape = SceneObject::Create("shape", parent)->template Add<T>();
    shape->GetTransform().SetLocalPosition(place);
    shape->size = size;
    shape->OwnMaterial().color = color;
    return shape;
}

// Red, green, blue and white, from the top left in reading order.
TexturePtr Corners() {
    Bitmap bitmap{32, 32, {}};
    for (int y = 0; y < 32; ++y)
        for (int x = 0; x < 32; ++x) {
            const bool right = x >= 16, low = y >= 16;
            // Pushes red where right equals low, green on the right, blue below, and alpha
            // everywhere. In the upper left both flags are false, which gives 255, 0, 0; in the
            // lower right both are true, which gives white.
            for (int channel : {right == low, right, low, true}) bitmap.pixels.push_back(channel ? 255 : 0);
        }
    return Texture::Create(bitmap);
}

}  // namespace

// One point takes four routes that must agree: projected to the screen, drawn there, hit by the
// ray through that pixel, and turned back from viewport to world. Both projections take the same
// steps.
TEST_CASE_FIXTURE(Stage, "What the camera says of a point is where the point is drawn and where rays go") {
    for (bool orthographic : {false, true}) {
        CAPTURE(orthographic);
        camera->orthographic = orthographic;
        camera->orthographicSize = 12;
        camera->GetTransform().SetPosition({0.3f, 33, 16.7f});
        camera->GetTransform().SetEuler({70, 180, 0});
        auto* mark = Shape<PlaneRenderer>({6, 0, -3}, {0.6f, 0.6f}, Hex(0xff0000));
        mark->Owner().Add<Collider>()->size = {0.6f, 0, 0.6f};

        const glm::vec3 place = mark->GetTransform().Position();
        const glm::vec3 seen = camera->WorldToScreen(place);
        CHECK(seen.x < WIDTH / 2);  // this camera looks back: +x lies on the left
        CHECK(At(App::Get().Picture(), seen) == 0xff0000);
        const auto hit = Raycast(camera->RayThrough(seen));
        REQUIRE(hit);
        CHECK(glm::distance(hit->point, place) < 0.01f);
        CHECK(glm::distance(hit->normal, {0, 1, 0}) < 0.001f);
        // The viewport counts y upward from 0 to 1 while the screen counts it down from the top,
        // hence the flip: y = 90 becomes 1 - 90 / 360 = 0.75.
        const glm::vec3 back = camera->ViewportToWorld({seen.x / WIDTH, 1 - seen.y / HEIGHT, seen.z});
        CHECK(glm::distance(back, place) < 0.01f);
        // Left in place, this plane and its collider could satisfy the second round's checks in
        // place of the new ones.
        World::Get().DestroyNow(&mark->Owner());
    }
}

// Each subcase shows the same four colors another way and only sets where two opposite quarters
// should land. The shared checks get the other two by mixing from and to, so the picture's sides
// must run roughly along the screen's.
TEST_CASE_FIXTURE(Stage, "A picture stands upright wherever it is shown") {
    const TexturePtr corners = Corners();
    const TexturePtr target = Texture::CreateTarget(64, 64);
    auto& graphics = Graphics::Get();
    glm::vec2 from, to;  // the places of its upper left and its lower right quarter
    bool interface = false;
    App::Get().drawInterface = [&](Camera* after) {
        if (!after && interface) graphics.Box(*target, {100, 50, 80, 80}, {0, 0, 1, 1}, {});
    };

    SUBCASE("on a quad in the world") {
        Shape<QuadRenderer>({0, 0, 5}, {2, 2}, {})->OwnMaterial().texture = corners;
        from = camera->WorldToScreen({-0.5f, 0.5f, 5});
        to = camera->WorldToScreen({0.5f, -0.5f, 5});
    }
    SUBCASE("on the table, seen from the player's side") {
        camera->GetTransform().SetPosition({0, 10, 3});
        camera->GetTransform().SetEuler({70, 180, 0});
        Shape<PlaneRenderer>({0, 0, 0}, {2, 2}, {})->OwnMaterial().texture = corners;
        // Turned by 180 degrees, the camera has +x on its left and -z farther away, so the upper
        // left quarter lies at +x and -z.
        from = camera->WorldToScreen({0.5f, 0, -0.5f});
        to = camera->WorldToScreen({-0.5f, 0, 0.5f});
    }
    SUBCASE("drawn into a target, and that in pixels") {
        graphics.Begin(target.get(), {0, 0, 0, 0});
        graphics.Box(*corners, {0, 0, 64, 64}, {0, 0, 1, 1}, {});
        graphics.End();
        interface = true;
        // The box starts at 100, 50 and is 80 wide, so the middles of its quarters lie 20 and 60
        // further in.
        from = {120, 70};
        to = {160, 110};
        CHECK(At(target->Read(), {16, 16}) == 0xff0000);
    }
    const Bitmap picture = App::Get().Picture();
    // The callback refers to locals of this test, and App outlives them, so it is taken out before
    // they go.
    App::Get().drawInterface = nullptr;
    CHECK(At(picture, from) == 0xff0000);
    CHECK(At(picture, {to.x, from.y}) == 0x00ff00);
    CHECK(At(picture, {from.x, to.y}) == 0x0000ff);
    CHECK(At(picture, to) == 0xffffff);
}

TEST_CASE_FIXTURE(Stage, "Materials mix with what lies behind them, within the clip") {
    const TexturePtr white = Texture::White(), corners = Corners();
    auto& graphics = Graphics::Get();
    graphics.Begin(nullptr, Hex(0x204060));
    // Half white over the ground: (0x20 + 0xff) / 2 = 143.5, expected as 0x90, and likewise 0xa0
    // and 0xb0.
    graphics.Box(*white, {0, 0, 20, 20}, {0, 0, 1, 1}, Hex(0xffffff, 0.5f));
    graphics.Box(*white, {20, 0, 20, 20}, {0, 0, 1, 1}, Hex(0x101010), Blend::Add);
    // The gradient's lower left quarter is blue: only the mask's blue and white quarters let it through.
    const glm::mat4 place(glm::vec4(32, 0, 0, 0), glm::vec4(0, 32, 0, 0), glm::vec4(0), glm::vec4(16, 56, 0, 1));
    // The matrix spreads the foil 32 pixels each way about 16, 56, so it covers x 0 to 32 and y 40
    // to 72. Where blue passes, it fills that channel to 0xff and leaves 0x20 and 0x40 alone.
    graphics.Foil(*corners, *corners, place, {0, 0, 1, 1}, {0.1f, 0.1f, 0.2f, 0.2f}, {});
    // Forty pixels span two texture widths: x = 65 reads 0.5 + 5 / 20 = 0.75, which is green, and
    // x = 75 reads 1.25, which wraps to 0.25, red.
    graphics.Box(*corners, {60, 0, 40, 20}, {0.5f, 0, 2, 1}, {});  // repeats, beginning in its right half
    graphics.SetClip(Rect{100, 0, 10, 10});
    graphics.Box(*white, {90, 0, 100, 100}, {0, 0, 1, 1}, {});
    graphics.SetClip({});
    const Bitmap picture = graphics.Screenshot();
    graphics.End();
    CHECK(At(picture, {10, 10}) == 0x90a0b0);
    CHECK(At(picture, {30, 10}) == 0x305070);
    CHECK(At(picture, {8, 48}) == 0x204060);
    CHECK(At(picture, {8, 64}) == 0x2040ff);
    CHECK(At(picture, {24, 64}) == 0x2040ff);
    CHECK(At(picture, {65, 5}) == 0x00ff00);
    CHECK(At(picture, {75, 5}) == 0xff0000);
    CHECK(At(picture, {105, 5}) == 0xffffff);
    CHECK(At(picture, {111, 5}) == 0x204060);
    CHECK(At(picture, {105, 11}) == 0x204060);
}

TEST_CASE_FIXTURE(Stage, "Cards on a table cover each other by height, with all that lies on them") {
    camera->GetTransform().SetPosition({0, 20, 10});
    camera->GetTransform().SetEuler({60, 180, 0});
    // Sorting follows this axis and not the distance, so the higher card covers the lower one
    // although its middle is farther from the camera.
    camera->sortAxis = {0, -1, 0};
    const auto addCard = [](glm::vec3 place, Color color, Color mark) {
        auto* card = SceneObject::Create("card");
        card->Add<SortingGroup>();
        card->transform.SetPosition(place);
        Shape<PlaneRenderer>({0, 0, 0}, {3, 4}, color, card);
        Shape<PlaneRenderer>({0, 0, -1.5f}, {0.5f, 0.5f}, mark, card);  // farther from the camera than the card
        // The card's back, rolled by 180 degrees to face down, so it stays unseen until the whole
        // card is turned.
        Shape<PlaneRenderer>({0, 0, 0}, {3, 4}, Hex(0x0000ff), card)->GetTransform().SetLocalEuler({0, 0, 180});
        return card;
    };
    auto* high = addCard({0, 0.2f, -2}, Hex(0xff0000), Hex(0xffff00));  // made first, and farther away
    auto* low = addCard({0, 0, 0}, Hex(0x00ff00), Hex(0x00ffff));

    Bitmap picture = App::Get().Picture();
    CHECK(At(picture, camera->WorldToScreen({0, 0.2f, -0.5f})) == 0xff0000);
    CHECK(At(picture, camera->WorldToScreen({0, 0.2f, -3.5f})) == 0xffff00);
    CHECK(At(picture, camera->WorldToScreen({0, 0, 1.5f})) == 0x00ff00);
    CHECK(At(picture, camera->WorldToScreen({0, 0, -1.5f})) == 0xff0000);

    auto* line = SceneObject::Create("line", low);
    // The nested group's order lifts it even above the high card, though its parent lies below
    // that card.
    line->Add<SortingGroup>()->sortingOrder = 1;
    Shape<PlaneRenderer>({0, 0, -2}, {0.5f, 0.5f}, Hex(0x123456), line);
    picture = App::Get().Picture();
    CHECK(At(picture, camera->WorldToScreen({0, 0, -2})) == 0x123456);

    high->transform.SetLocalEuler({0, 0, 180});  // turned over, only its back shows
    picture = App::Get().Picture();
    CHECK(At(picture, camera->WorldToScreen({0, 0.2f, -3.5f})) == 0x0000ff);
}

// Each run builds its own Stage instead of sharing a fixture, so both start from an empty world,
// the same seed and fixed steps of 1 / 30 s. Leftover state or real time would show up as
// differing bytes.
TEST_CASE("The same run gives the same picture") {
    const auto run = [] {
        Stage stage;
        Random::Seed(7);
        auto* sparks = SceneObject::Create("sparks")->Add<ParticleSystem>();
        sparks->GetTransform().SetPosition({0, 0, 8});
        sparks->rate = 200;
        sparks->shape = EmitterShape::Sphere;
        auto* text = SceneObject::Create("text")->Add<TextMesh>();
        text->GetTransform().SetPosition({0, 0, 9});
        text->text = "42 <b>霜</b>";
        text->style.outline = 1;
        for (int i = 0; i < 20; ++i) App::Get().Frame(1 / 30.0);
        return App::Get().Picture().pixels;
    };
    const auto first = run();
    // An opaque black pixel has three zero bytes out of four, so fewer zeros than three quarters
    // means something was drawn; two blank pictures would also be equal.
    CHECK(std::ranges::count(first, 0) < long(first.size()) * 3 / 4);  // more than the black background
    CHECK(first == run());
}

TEST_CASE_FIXTURE(Stage, "A system of particles plays, stops and is cleared") {
    auto* outer = SceneObject::Create("outer")->Add<ParticleSystem>();
    auto* inner = SceneObject::Create("inner", &outer->Owner())->Add<ParticleSystem>();
    for (auto* system : {outer, inner}) {
        system->playOnStart = false;
        system->rate = 10;
        system->startLifetime = {2, 2};
    }
    inner->emission = false;
    const auto run = [](float seconds) {
        for (int i = 0; i < int(seconds * 10 + 0.5f); ++i) World::Get().Frame(0.1f);
    };
    run(1);
    CHECK(outer->Particles().empty());
    outer->Play();
    CHECK(outer->IsEmitting());
    CHECK_FALSE(inner->IsEmitting());
    run(1);
    CHECK(outer->Particles().size() == 10);
    CHECK(inner->Particles().empty());
    outer->Stop();
    run(1);
    CHECK_FALSE(outer->IsEmitting());
    CHECK(outer->Particles().size() == 10);  // those in flight live on
    // With 1 + 1.2 s gone since emission stopped, even the youngest particle is past its 2 s.
    run(1.2f);
    CHECK(outer->Particles().empty());
    outer->burst = 5;
    outer->Play(false);
    CHECK(outer->Particles().size() == 5);
    outer->StopAndClear();
    CHECK(outer->Particles().empty());
    inner->emission = inner->prewarm = true;
    inner->Play();
    // Prewarming fills the system before a frame has run: 10 a second living 2 s make about 20,
    // and one may just be expiring.
    CHECK(inner->Particles().size() >= 19);
}

TEST_CASE_FIXTURE(Stage, "A missing picture is told once, and who shows its stand-in gets it when it is painted") {
    const auto folder = std::filesystem::temp_directory_path() / "orvanta-painted";
    std::filesystem::create_directories(folder / "backgrounds");
    SavePng(folder / "Other.png", Bitmap{1, 1, std::vector<uint8_t>(4, 255)});
    Files::SetDataFolder(folder);
    LogCapture log;
    const TexturePtr background = Textures::Load("backgrounds/Late"), sign = Textures::Load("Late");
    CHECK(Textures::Load("backgrounds/late") == background);
    // Three loads but two lines, because both spellings of the background count as one picture.
    CHECK(log.lines.size() == 2);
    CHECK(log.Contains("backgrounds/late"));
    // Neither white nor black, and a sign has no edges.
    const auto pixels = background->Read().pixels;
    CHECK(std::ranges::all_of(pixels.begin(), pixels.begin() + 3, [](uint8_t c) { return c > 40 && c < 120; }));
    CHECK(sign->Read().pixels[3] == 0);

    const Bitmap painted{2, 1, {10, 20, 30, 255, 10, 20, 30, 255}};
    SavePng(folder / "backgrounds/Late.png", painted);
    SavePng(folder / "Late.png", painted);
    Files::Refresh();
    CHECK(Textures::Load("Late") == sign);  // at once for who asks again
    CHECK(sign->Width() == 2);
    // The background is not asked for again, so ShowArrived has to bring it in. The loop calls
    // that until the width becomes 2, or gives up after 20 s.
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (background->Width() != 2 && std::chrono::steady_clock::now() < deadline) Textures::ShowArrived();
    CHECK(background->Read().pixels == painted.pixels);
    Files::SetDataFolder({});
    std::filesystem::remove_all(folder);
}

TEST_CASE_FIXTURE(Stage, "A picture read aside is the one that others get, until it is unloaded") {
    const auto folder = std::filesystem::temp_directory_path() / "orvanta-pictures";
    std::filesystem::create_directories(folder);
    SavePng(folder / "Tiny.png", Bitmap{2, 1, std::vector<uint8_t>(8, 255)});
    Files::SetDataFolder(folder);
    {
        const auto first = Textures::LoadAsync("tiny"), second = Textures::LoadAsync("Tiny.PNG");
        while (!first->IsDone()) std::this_thread::yield();
        const TexturePtr picture = first->Texture();
        CHECK(picture->Width() == 2);
        CHECK(Textures::Load("Tiny") == picture);
        CHECK(Textures::LoadAsync("Tiny")->IsDone());
        CHECK(second->Texture()->Width() == 2);
        Textures::Unload("Tiny");
        // Both requests are still alive here, so a count of 1 shows that neither they nor Textures
        // hold the picture after Unload.
        CHECK(picture.use_count() == 1);
    }
    CHECK(Textures::LoadAsync("none")->Texture()->Name() == "none");
    Files::SetDataFolder({});
    std::filesystem::remove_all(folder);
}

TEST_CASE("Without a display the game says so, unless it was asked to run without one") {
    const char* const names[] = {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY"};
    std::vector<std::pair<const char*, std::string>> kept;
    // Each value is copied before its variable is unset, since the pointer from getenv may not
    // survive that. Variables that were not set stay unset at the end.
    for (const char* name : names)
        if (const char* value = std::getenv(name)) kept.emplace_back(name, value), unsetenv(name);
    std::string message;
    try {
        App::Get().Open({});
    } catch (const std::exception& error) {
        message = error.what();
    }
    CHECK(message.starts_with("No display was found"));
    CHECK_NOTHROW(App::Get().Open({"test", 64, 64, false, true}));
    App::Get().Close();
    for (auto& [name, value] : kept) setenv(name, value.c_str(), 1);
}

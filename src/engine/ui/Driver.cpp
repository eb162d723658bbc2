/*
 * Plays the game from code: it feeds Input, steps App by frames of fixed length, and looks up
 * objects in World to read or to aim at. Each action runs the frames in which the game can notice
 * it, so a caller sees the outcome when the call returns. Failed lookups and checks throw through
 * Fail with the object's name. World, Input, Clock and the app are shared by the process, so a
 * second driver would reset them under the first.
 */
#include "engine/ui/Driver.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/base/Localization.h"
#include "engine/base/Random.h"
#include "engine/render/Graphics.h"
#include "engine/render/ImageFile.h"
#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Gui.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextFaults.h"

namespace engine {

constexpr double FRAME = 1.0 / 60;

Driver::Driver(int width, int height) {
    World::Get().Reset();
    Pointer::Get().Reset();
    Gui::Reset();
    // The app outlives the driver: the first one opens it and installs the interface, later ones
    // find it open. That is why the size is set again below.
    if (!Graphics::Get().IsOpen()) {
        App::Get().Open({.width = width, .height = height, .headless = true});
        Interface::Install();
    }
    App::Get().SetScreen(width, height, false);
    App::Get().isWatched = false;
    Input::Get().Reset();
    Clock::Hold();
    // A fixed seed repeats the same random numbers in each run.
    Random::Seed(1);
}

Driver::~Driver() {
    World::Get().Reset();
    App::Get().isWatched = true;
    Clock::Release();
}

void Driver::Fail(std::string_view name, std::string_view why) {
    throw std::runtime_error("\"" + std::string(name) + "\" " + std::string(why));
}

void Driver::Load(const std::string& scene) {
    if (!Scenes::Load(scene)) Fail(scene, "does not load");
    Frame(3);
}

void Driver::Frame(int count) {
    for (int i = 0; i < count; i++) App::Get().Frame(FRAME);
}

// A part of a frame counts as a whole one: 0.02 s is 1.2 frames and runs 2.
void Driver::Wait(double seconds) { Frame(int(std::ceil(seconds / FRAME))); }

// Asks before each frame and once more at the end, so what is true already costs no frame, and 0
// seconds just asks. `isTrue` may be called again after it said yes, so it must bear repetition.
bool Driver::Within(double seconds, const std::function<bool()>& isTrue) {
    for (int left = int(std::ceil(seconds / FRAME)); left > 0 && !isTrue(); --left) Frame();
    return isTrue();
}

bool Driver::Until(const std::function<bool()>& isTrue) {
    using namespace std::chrono;
    const auto end = steady_clock::now() + 1min;
    for (int frame = 0; !isTrue(); ++frame) {
        const auto begin = steady_clock::now();
        // Gives up when both a minute of real time and 7200 frames, 120 s of the game, have
        // passed. A fast machine thus still waits the full minute, and a slow one still gets its
        // frames.
        if (begin > end && frame * FRAME > 120) return false;
        Frame();
        std::this_thread::sleep_until(begin + 4ms);  // the game's clock must not run away from the others
    }
    return true;
}

void Driver::Resize(int width, int height) {
    App::Get().SetScreen(width, height, false);
    Frame(2);
}

SceneObject& Driver::Find(std::string_view name) {
    const size_t slash = name.find('/');
    SceneObject* found = nullptr;
    bool hidden = false;
    // The first part of the name finds an object, the rest is a path that its Child resolves. An
    // inactive match doesn't end the search, since an active one of the same name may follow; it
    // is remembered to word the error.
    World::Get().Visit([&](SceneObject& o) {
        if (found || o.name != name.substr(0, slash)) return !found;
        SceneObject* match = slash == name.npos ? &o : o.Child(name.substr(slash + 1));
        if (match && match->ActiveInHierarchy())
            found = match;
        else
            hidden |= match != nullptr;
        return !found;
    });
    if (!found) Fail(name, hidden ? "is hidden" : "does not exist");
    return *found;
}

// False for a missing object and for a hidden one alike, as Find throws for both.
bool Driver::IsShown(std::string_view name) {
    try {
        Find(name);
        return true;
    } catch (const std::runtime_error&) {
        return false;
    }
}

std::string Driver::TextOf(std::string_view name) {
    const auto texts = Find(name).GetInChildren<Text>();
    if (texts.empty()) Fail(name, "shows no text");
    return texts[0]->text;
}

glm::vec2 Driver::CenterOf(std::string_view name) {
    const SceneObject& object = Find(name);
    // Widgets know their place on the screen; other objects are projected by the main camera.
    if (object.rect) return object.rect->ScreenCenter();
    const Camera* camera = Camera::Main();
    if (!camera) Fail(name, "stands in the world, which no camera shows");
    return glm::vec2(camera->WorldToScreen(object.transform.Position()));
}

void Driver::Move(glm::vec2 pixel) {
    Input::Get().MoveMouse(pixel);
    Frame();
}

// The move gets a frame of its own, so the pointer has arrived before the button goes down.
void Driver::Press(glm::vec2 pixel, MouseButton button) {
    Move(pixel);
    Input::Get().PressMouse(button, true);
    Frame();
}

void Driver::Release(MouseButton button) {
    Input::Get().PressMouse(button, false);
    Frame(2);
}

void Driver::Click(glm::vec2 pixel, MouseButton button) {
    Press(pixel, button);
    Release(button);
}

void Driver::Click(std::string_view name, MouseButton button) {
    const SceneObject& object = Find(name);
    const glm::vec2 center = CenterOf(name);
    // Asks what the pointer would hit before any input is sent, so a covered target throws without
    // a click landing elsewhere. A hit below the object counts, such as the label in a button, and
    // so does one above it, when the label was named and the button catches.
    const SceneObject* hit = Pointer::Get().Find(center).object;
    if (!hit) Fail(name, "lies where nothing catches the pointer");
    if (hit != &object && !hit->IsDescendantOf(object) && !object.IsDescendantOf(*hit))
        Fail(name, "is covered by \"" + hit->name + "\"");
    Click(center, button);
}

void Driver::Drag(glm::vec2 from, glm::vec2 to, int steps) {
    Press(from);
    // The last step has the fraction 1 and ends at `to`. With 8 steps a drag takes 12 frames: 2 to
    // press, 8 to move, 2 to release.
    for (int i = 1; i <= steps; i++) Move(from + (to - from) * (float(i) / float(steps)));
    Release();
}

void Driver::Scroll(std::string_view name, float notches) {
    Move(CenterOf(name));
    Input::Get().Scroll({0, notches});
    Frame(2);
}

void Driver::Type(const std::string& text) {
    Input::Get().Type(text);
    Frame(2);
}

// Down and up fall into separate frames, so the game sees the key held for one.
void Driver::Key(engine::Key key, bool shift, bool control) {
    Input::Get().PressKey(key, true, shift, control);
    Frame();
    Input::Get().PressKey(key, false, shift, control);
    Frame();
}

Bitmap Driver::Picture() { return App::Get().Picture(); }
void Driver::SavePicture(const std::filesystem::path& file) { SavePng(file, Picture()); }

// Leaves the window at 640 x 360, the size at which the languages are read; Show puts the former
// size back. The language is restored here.
std::string Driver::FindTextFaults() {
    std::string all;
    const auto read = [&](std::string_view where) {
        for (const std::string& fault : engine::FindTextFaults()) all += fmt::format("\n{}: {}", where, fault);
    };
    Resize(480, 360);
    read("narrow");
    Resize(840, 360);
    read("wide");
    Resize(640, 360);
    const std::string language = Localization::Language();
    for (const std::string& name : Localization::Names()) {
        Localization::SetLanguageByName(name);
        // A frame of no length lets the new language reach the screen without moving the game on.
        App::Get().Frame(0);
        read(name);
    }
    Localization::SetLanguage(language);
    return all;
}

void Driver::Show(const std::string& name) {
    const glm::vec2 before = App::Get().ScreenSize();
    if (const char* folder = std::getenv("ORVANTA_PICTURES")) {
        const char* wanted = std::getenv("ORVANTA_WINDOW");
        const int width = wanted ? std::atoi(wanted) : 1280;
        Resize(width, width * 9 / 16);
        SavePicture(std::filesystem::path(folder) / (name + ".png"));
    }
    const std::string faults = FindTextFaults();
    // Comes before the throw, so a failure leaves the window at its former size too.
    Resize(int(before.x), int(before.y));
    if (!faults.empty()) Fail(name, "can't be read everywhere:" + faults);
}

}  // namespace engine

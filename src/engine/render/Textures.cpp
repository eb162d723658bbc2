#include "engine/render/Textures.h"

#include <map>
#include <utility>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/render/Graphics.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {
namespace {

std::optional<std::filesystem::path> FindFile(std::string_view path) { return Files::Find(path, {"", ".png", ".jpg"}); }

// The strong reference keeps a texture alive after its last user lets go, until Unload or
// UnloadUnused drops the entry.
std::map<std::string, TexturePtr, std::less<>> loaded;
std::map<std::string, std::weak_ptr<ImageReading>, std::less<>> readings;

// A picture that was missing or damaged when it was asked for. It may be painted while the game runs.
struct Awaited {
    std::weak_ptr<Texture> standIn;
    std::shared_ptr<ImageReading> reading;
    int looked = Files::Refreshes();
};
std::map<std::string, Awaited, std::less<>> awaited;

// Expects the lower-case key: "backgrounds/sky" matches, "ui/backgrounds/sky" does not.
bool FillsItsPlace(std::string_view path) { return path.starts_with("backgrounds/"); }

// Backgrounds are shown at about their own size. Without smaller copies they cost a software renderer a third less.
TexturePtr Made(const std::string& path, const Bitmap& bitmap) {
    return Texture::Create(bitmap, path, !FillsItsPlace(path));
}

TexturePtr Read(const std::string& path) {
    std::optional<Bitmap> bitmap;
    if (const auto file = FindFile(path)) {
        std::shared_ptr<ImageReading> reading;
        // extract removes the entry, so one load uses up the reading; lock gives null when no
        // Loading holds it any more, and the file is then read afresh.
        if (const auto begun = readings.extract(path)) reading = begun.mapped().lock();
        if (!reading) reading = ImageReading::OfFile(*file);
        bitmap = reading->Take();  // says itself what is wrong
    } else {
        Log::Warning("Picture {}: there is no such file", path);
    }
    if (bitmap) return Made(path, *bitmap);
    TexturePtr standIn = Texture::StandIn(path, FillsItsPlace(path));
    awaited[path] = {standIn, nullptr};
    return standIn;
}

// True when there is nothing more to wait for.
bool HasArrived(const std::string& path, Awaited& one, bool atOnce) {
    const TexturePtr shown = one.standIn.lock();
    if (!shown || !shown->IsCurrent()) return true;
    // Searches only when the refresh count has moved since the last look, say from 3 to 4. The
    // exchange stores the 4, so later frames skip the search until it moves again.
    if (!one.reading && std::exchange(one.looked, Files::Refreshes()) != Files::Refreshes())
        if (const auto file = FindFile(path)) one.reading = ImageReading::OfFile(*file);
    if (!one.reading || (!atOnce && !one.reading->IsDone())) return false;
    // Emptying the reading lets a picture that is still damaged wait for the next refresh.
    const auto bitmap = std::exchange(one.reading, nullptr)->Take();
    if (bitmap) shown->Become(*Made(path, *bitmap));
    return bitmap.has_value();
}

}  // namespace

void Textures::ShowArrived() {
    for (auto one = awaited.begin(); one != awaited.end();)
        one = HasArrived(one->first, one->second, false) ? awaited.erase(one) : std::next(one);
}

TexturePtr Textures::Load(std::string_view path) {
    std::string key = ToLower(path);
    if (const auto one = awaited.find(key); one != awaited.end() && HasArrived(key, one->second, true))
        awaited.erase(one);
    TexturePtr& held = loaded[key];
    if (!held || !held->IsCurrent()) held = Read(key);
    return held;
}

std::shared_ptr<Textures::Loading> Textures::LoadAsync(std::string_view path) {
    auto loading = std::make_shared<Loading>();
    loading->path = ToLower(path);
    const auto held = loaded.find(loading->path);
    if (held != loaded.end() && held->second && held->second->IsCurrent()) return loading;
    // Calls for the same path share one reading as long as an earlier Loading keeps it alive.
    std::weak_ptr<ImageReading>& known = readings[loading->path];
    loading->reading = known.lock();
    if (const auto file = FindFile(path); file && !loading->reading)
        known = loading->reading = ImageReading::OfFile(*file);
    return loading;
}

void Textures::Unload(std::string_view path) { loaded.erase(ToLower(path)); }

bool Textures::Exists(std::string_view path) { return FindFile(path).has_value(); }

void Textures::UnloadUnused() {
    std::erase_if(loaded, [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Read(const SceneValue& value, TexturePtr& target) {
    if (value.IsNull()) return void(target = nullptr);
    const std::string path = value.String();
    if (!Textures::Exists(path)) value.Complain("there is no picture \"" + path + "\"");
    target = Textures::Load(path);
}

}  // namespace engine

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

std::map<std::string, TexturePtr, std::less<>> loaded;
std::map<std::string, std::weak_ptr<ImageReading>, std::less<>> readings;

TexturePtr Read(const std::string& path) {
    const auto file = FindFile(path);
    if (!file) {
        Log::Warning("Picture {}: there is no such file", path);
        return Texture::Missing();
    }
    std::shared_ptr<ImageReading> reading;
    if (const auto begun = readings.extract(path)) reading = begun.mapped().lock();
    if (!reading) reading = ImageReading::OfFile(*file);
    const auto bitmap = reading->Take();  // says itself what is wrong
    // Backgrounds are shown at about their own size. Without smaller copies they cost a software renderer a third less.
    return bitmap ? Texture::Create(*bitmap, path, !path.starts_with("backgrounds/")) : Texture::Missing();
}

// What was missing may have been painted meanwhile.
void ForgetMissing() {
    static int seen = 0;
    if (std::exchange(seen, Files::Refreshes()) == Files::Refreshes()) return;
    std::erase_if(loaded, [](const auto& entry) { return entry.second == Texture::Missing(); });
}

}  // namespace

TexturePtr Textures::Load(std::string_view path) {
    ForgetMissing();
    std::string key = ToLower(path);
    TexturePtr& held = loaded[key];
    if (!held || !held->IsCurrent()) held = Read(key);
    return held;
}

std::shared_ptr<Textures::Loading> Textures::LoadAsync(std::string_view path) {
    auto loading = std::make_shared<Loading>();
    loading->path = ToLower(path);
    const auto held = loaded.find(loading->path);
    if (held != loaded.end() && held->second && held->second->IsCurrent()) return loading;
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

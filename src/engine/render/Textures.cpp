#include "engine/render/Textures.h"

#include <map>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/render/Graphics.h"
#include "engine/render/ImageFile.h"

namespace engine {
namespace {

std::optional<std::filesystem::path> FindFile(std::string_view path) { return Files::Find(path, {"", ".png", ".jpg"}); }

std::map<std::string, TexturePtr, std::less<>> loaded;

TexturePtr Read(const std::string& path) {
    const auto file = FindFile(path);
    if (!file) {
        Log::Warning("Picture {}: there is no such file", path);
        return Texture::Missing();
    }
    const auto bitmap = DecodeImage(Files::Read(*file).value_or(""), path);  // says itself what is wrong
    return bitmap ? Texture::Create(*bitmap, path) : Texture::Missing();
}

}  // namespace

TexturePtr Textures::Load(std::string_view path) {
    std::string key = ToLower(path);
    TexturePtr& held = loaded[key];
    if (!held || !held->IsCurrent()) held = Read(key);
    return held;
}

bool Textures::Exists(std::string_view path) { return FindFile(path).has_value(); }

void Textures::UnloadUnused() {
    std::erase_if(loaded, [](const auto& entry) { return entry.second.use_count() == 1; });
}

}  // namespace engine

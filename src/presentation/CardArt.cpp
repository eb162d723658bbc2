#include "presentation/CardArt.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <future>
#include <optional>
#include <unordered_map>

#include "engine/base/Files.h"
#include "engine/render/Graphics.h"
#include "engine/render/ImageFile.h"
#include "presentation/DelayedLoadTexture.h"

using namespace engine;

namespace {

struct Picture {
    std::weak_ptr<Texture> texture;
    std::future<std::optional<Bitmap>> decoding;
};
std::unordered_map<std::string, Picture> pictures;
std::deque<TexturePtr> latest;  // are held

std::optional<std::filesystem::path> FileOf(const std::string& name) {
    return Files::Find("Cards/image_src/" + name, {".jpg", ".png"});
}

TexturePtr Loaded(const Picture& picture) {
    TexturePtr texture = picture.texture.lock();
    return texture && texture->IsCurrent() ? texture : nullptr;
}

void StartDecoding(Picture& picture, const std::filesystem::path& file) {
    picture.decoding = std::async(std::launch::async,
                                  [file] { return DecodeImage(Files::Read(file).value_or(""), file.filename().string()); });
}

TexturePtr Shipped(const std::string& name) {
    const auto file = FileOf(name);
    if (!file) return nullptr;
    Picture& picture = pictures[name];
    TexturePtr texture = Loaded(picture);
    if (!texture) {
        if (!picture.decoding.valid()) StartDecoding(picture, *file);
        const auto bitmap = picture.decoding.get();
        if (!bitmap) return nullptr;
        picture.texture = texture = Texture::Create(*bitmap, name);
    }
    std::erase(latest, texture);
    latest.push_back(texture);
    if (latest.size() > CardArt::KeepUnusedArt) latest.pop_front();
    return texture;
}

std::string KeyOf(const std::string& name) { return DelayedLoadTexture::CacheKey(name, CardArt::FOLDER); }

}  // namespace

bool CardArt::IsHere(const std::string& name) {
    return FileOf(name) || DelayedLoadTexture::cachedTextures.contains(KeyOf(name));
}

bool CardArt::Prepare(const std::string& name) {
    constexpr auto atOnce = std::chrono::seconds(0);
    constexpr int most = 4;
    const auto file = FileOf(name);
    if (!file) return true;
    Picture& picture = pictures[name];
    if (Loaded(picture)) return true;
    if (picture.decoding.valid()) return picture.decoding.wait_for(atOnce) == std::future_status::ready;
    const auto running = std::ranges::count_if(pictures, [&](const auto& other) {
        return other.second.decoding.valid() && other.second.decoding.wait_for(atOnce) != std::future_status::ready;
    });
    if (running < most) StartDecoding(picture, *file);
    return false;
}

TexturePtr CardArt::Local(const std::string& name) {
    const TexturePtr shipped = Shipped(name);
    return shipped ? shipped : DelayedLoadTexture::Cached(KeyOf(name));
}

Rect CardArt::Crop(glm::vec2 picture, float windowAspect) {
    const float aspect = picture.x / picture.y;
    if (windowAspect < aspect) return {(1 - windowAspect / aspect) / 2, 0, windowAspect / aspect, 1};
    const float height = aspect / windowAspect;
    return {0, std::clamp(1 - FOCUS - height / 2, 0.f, 1 - height), 1, height};
}

Bitmap CardArt::ShineMask(const Bitmap& art) {
    const size_t count = art.pixels.size() / 4;
    std::vector<uint8_t> brightness(count);
    size_t histogram[256] = {};
    for (size_t i = 0; i < count; ++i) {
        const uint8_t* pixel = &art.pixels[i * 4];
        brightness[i] = uint8_t((299 * pixel[0] + 587 * pixel[1] + 114 * pixel[2]) / 1000);
        ++histogram[brightness[i]];
    }
    int median = 0;
    for (size_t sum = histogram[0]; sum * 2 < count; sum += histogram[++median]) {}
    Bitmap mask{art.width, art.height, std::vector<uint8_t>(art.pixels.size(), 0)};
    for (size_t i = 0; i < count; ++i) {
        std::fill_n(&mask.pixels[i * 4], 3, brightness[i] > median ? 255 : 0);
        mask.pixels[i * 4 + 3] = 255;
    }
    return mask;
}

TexturePtr CardArt::LocalMask(const std::string& artName) { return Local(artName + "fm"); }

TexturePtr CardArt::MakeMask(const std::string& artName) {
    const TexturePtr art = Local(artName);
    if (!art || !Graphics::Get().IsOpen()) return nullptr;
    constexpr int largest = 1024;
    const int width = std::min(art->Width(), largest), height = std::min(art->Height(), largest);
    const TexturePtr copy = Texture::CreateTarget(width, height);
    Graphics& graphics = Graphics::Get();
    graphics.Begin(copy.get(), {0, 0, 0, 1});
    graphics.Box(*art, {0, 0, float(width), float(height)}, {0, 0, 1, 1}, {});
    graphics.End();
    return DelayedLoadTexture::cachedTextures[KeyOf(artName + "fm")] =
               Texture::Create(ShineMask(copy->Read()), artName + "fm");
}

#include "presentation/CardPictures.h"

#include <algorithm>
#include <deque>
#include <list>
#include <unordered_map>

#include "engine/base/Files.h"
#include "engine/render/Graphics.h"
#include "engine/render/ImageFile.h"
#include "engine/render/ImageReading.h"
#include "presentation/DelayedLoadTexture.h"

using namespace engine;

namespace {

std::optional<std::filesystem::path> FileOf(const std::string& name) {
    return Files::Find("Cards/image_src/" + name, {".jpg", ".png"});
}

TexturePtr Shipped(const std::string& name) {
    static std::unordered_map<std::string, std::weak_ptr<Texture>> known;
    static std::deque<TexturePtr> latest;  // are held
    const auto file = FileOf(name);
    if (!file) return nullptr;
    TexturePtr texture = known[name].lock();
    if (!texture || !texture->IsCurrent()) {
        const auto bitmap = DecodeImage(Files::Read(*file).value_or(""), file->filename().string());
        if (!bitmap) return nullptr;
        known[name] = texture = Texture::Create(*bitmap, name);
    }
    std::erase(latest, texture);
    latest.push_back(texture);
    if (latest.size() > CardPictures::KeepUnusedArt) latest.pop_front();
    return texture;
}

// What is being read aside, oldest first.
struct Reading {
    std::string name;
    float width;
    std::shared_ptr<ImageReading> picture;
};
std::list<Reading> readings;

std::list<Reading>::iterator FindReading(const std::string& name, float width) {
    return std::ranges::find_if(readings, [&](const Reading& one) { return one.name == name && one.width == width; });
}

void Start(const std::string& name, float width, const std::filesystem::path& file) {
    constexpr size_t most = 12;  // nobody came for the oldest
    if (readings.size() >= most && readings.front().picture->IsDone()) readings.pop_front();
    readings.push_back({name, width, ImageReading::OfFile(file, width)});
}

std::string KeyOf(const std::string& name) { return DelayedLoadTexture::CacheKey(name, CardPictures::FOLDER); }

}  // namespace

bool CardPictures::IsHere(const std::string& name) { return DelayedLoadTexture::IsHere(name, FOLDER); }

TexturePtr CardPictures::Local(const std::string& name) {
    const TexturePtr shipped = Shipped(name);
    return shipped ? shipped : DelayedLoadTexture::Cached(KeyOf(name));
}

bool CardPictures::Prepare(const std::string& name, float width) {
    constexpr int atOnce = 4;
    const auto file = FileOf(name);
    if (!file) return true;
    if (const auto reading = FindReading(name, width); reading != readings.end()) return reading->picture->IsDone();
    if (std::ranges::count_if(readings, [](const Reading& one) { return !one.picture->IsDone(); }) < atOnce)
        Start(name, width, *file);
    return false;
}

std::optional<Bitmap> CardPictures::Pixels(const std::string& name, float width) {
    if (const auto file = FileOf(name)) {
        if (FindReading(name, width) == readings.end()) Start(name, width, *file);
        const auto reading = FindReading(name, width);
        auto bitmap = reading->picture->Take();
        readings.erase(reading);
        return bitmap;
    }
    const TexturePtr texture = Local(name);
    if (!texture) return {};
    const float height = width * float(texture->Height()) / float(texture->Width());
    const TexturePtr copy = Texture::CreateTarget(int(width), int(height));
    Graphics& graphics = Graphics::Get();
    graphics.Begin(copy.get(), {0, 0, 0, 1});
    graphics.Box(*texture, {0, 0, width, height}, {0, 0, 1, 1}, {});
    graphics.End();
    return copy->Read();
}

TexturePtr CardPictures::Small(const std::string& name, float width) {
    if (!FileOf(name)) return Local(name);
    const auto bitmap = Pixels(name, width);
    return bitmap ? Texture::Create(*bitmap, name, false) : nullptr;
}

Rect CardPictures::Crop(glm::vec2 picture, float windowAspect) {
    const float aspect = picture.x / picture.y;
    if (windowAspect < aspect) return {(1 - windowAspect / aspect) / 2, 0, windowAspect / aspect, 1};
    const float height = aspect / windowAspect;
    return {0, std::clamp(1 - FOCUS - height / 2, 0.f, 1 - height), 1, height};
}

Bitmap CardPictures::ShineMask(const Bitmap& art) {
    const size_t count = art.pixels.size() / 4;
    std::vector<uint8_t> brightness(count);
    size_t histogram[256] = {};
    for (size_t i = 0; i < count; ++i) {
        const uint8_t* pixel = &art.pixels[i * 4];
        brightness[i] = uint8_t((299 * pixel[0] + 587 * pixel[1] + 114 * pixel[2]) / 1000);
        ++histogram[brightness[i]];
    }
    int median = 0;
    for (size_t sum = histogram[0]; sum * 2 < count; sum += histogram[++median]) {
    }
    Bitmap mask{art.width, art.height, std::vector<uint8_t>(art.pixels.size(), 0)};
    for (size_t i = 0; i < count; ++i) {
        std::fill_n(&mask.pixels[i * 4], 3, brightness[i] > median ? 255 : 0);
        mask.pixels[i * 4 + 3] = 255;
    }
    return mask;
}

TexturePtr CardPictures::MakeMask(const std::string& artName) {
    const auto art = Pixels(artName, MASK_WIDTH);
    if (!art) return nullptr;
    const std::string name = artName + "fm";
    return DelayedLoadTexture::cachedTextures[KeyOf(name)] = Texture::Create(ShineMask(*art), name);
}

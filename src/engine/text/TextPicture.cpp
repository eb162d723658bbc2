/*
 * Makes text pictures and shares them through one cache for the whole program. Make gets the
 * layout, limits the scale, and looks for a picture with the same layout, scale and mipmaps before
 * it renders one and uploads it as a texture.
 */
#include "engine/text/TextPicture.h"

#include <algorithm>

#include "engine/text/RecentCache.h"

namespace engine {

namespace {

long drawn = 0;

// Layouts are compared by address, not by content, so a hit needs TextLayout::Make to return the
// same object again.
struct PictureKey {
    std::shared_ptr<const TextLayout> layout;  // held, so that its address stays its own
    float scale;
    bool mipmaps;
    bool operator==(const PictureKey&) const = default;
};
struct PictureKeyHash {
    size_t operator()(const PictureKey& key) const {
        return std::hash<const void*>()(key.layout.get()) * 31 + std::hash<float>()(key.scale) + key.mipmaps;
    }
};

}  // namespace

std::shared_ptr<const TextPicture> TextPicture::Make(std::string_view text, const TextStyle& style, glm::vec2 box,
                                                     float scale, bool mipmaps) {
    static RecentCache<PictureKey, std::shared_ptr<const TextPicture>, PictureKeyHash> recent(64 << 20);  // bytes
    auto layout = TextLayout::Make(text, style, box);
    constexpr float largest = 4000;  // what every device can hold; longer texts lose sharpness
    const glm::vec2 size = layout->Size();
    // Limited before the key is built, so that requests beyond the limit share one entry. A side
    // of 5000 units gives at most 0.8; callers must therefore go by the picture's scale, not the
    // one they asked for. The 1 avoids a division by zero for a text without size.
    scale = std::min(scale, largest / std::max({size.x, size.y, 1.f}));
    const PictureKey key{layout, scale, mipmaps};
    // A picture whose texture is no longer current counts as a miss and is drawn again.
    if (auto* found = recent.Find(key); found && (*found)->texture->IsCurrent()) return *found;
    ++drawn;
    const auto picture = layout->Render(scale);
    const size_t bytes = picture.bitmap.pixels.size();
    return recent.Add(key,
                      std::make_shared<const TextPicture>(
                          TextPicture{layout, Texture::Create(picture.bitmap, "text", mipmaps), picture.origin, scale}),
                      bytes);
}

TextPicture::Counts TextPicture::Total() { return {TextLayout::Made(), drawn}; }

}  // namespace engine

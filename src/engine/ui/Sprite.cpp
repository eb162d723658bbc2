/*
 * Turns a path into a sprite that callers share. A path starting with "shape:" is split into words
 * and drawn pixel by pixel into a bitmap, which gets a clear margin and becomes a texture; other
 * paths load a picture and look up its borders in the sprites.json of its folder. Sprite::Load
 * remembers results weakly under the lower-cased path, so a sprite is made once and reused for as
 * long as somebody holds it. Drawn bitmaps carry colour already multiplied by alpha.
 */
#include "engine/ui/Sprite.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/render/Textures.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {
namespace {

// Shapes are drawn at twice their size, so that they stay sharp on large screens.
constexpr int DETAIL = 2;

// `distance` gives each point's distance from the shape's edge in units, below 0 inside.
Bitmap Drawn(int size, const std::function<float(glm::vec2)>& cover) {
    // `cover` gets a point in units and returns how opaque it is, from 0 to 1; values outside that
    // range are clamped.
    Bitmap bitmap{size * DETAIL, size * DETAIL, {}};
    bitmap.pixels.reserve(size_t(bitmap.width * bitmap.height) * 4);
    for (int y = 0; y < bitmap.height; y++)
        for (int x = 0; x < bitmap.width; x++) {
            // Half a pixel is added to sample at pixel centres: with DETAIL 2, pixel 0 is sampled
            // at 0.25 units.
            const float c = std::clamp(cover((glm::vec2(x, y) + 0.5f) / float(DETAIL)), 0.f, 1.f);
            // Four equal bytes are white multiplied by its alpha: a cover of 0.5 gives 128 in all
            // channels.
            bitmap.pixels.insert(bitmap.pixels.end(), 4, uint8_t(std::lround(c * 255)));
        }
    return bitmap;
}

// Turns a distance in units into a cover that changes over one bitmap pixel: 0.5 on the edge, 1
// from 0.25 units inside, 0 from 0.25 units outside.
float Edge(float distance) { return 0.5f - distance * DETAIL; }

// Signed distance to a rounded box centred on the origin, so callers subtract the centre first.
// With half 10 and radius 4, the point (10, 0) gives 4 + 0 - 4 = 0, and the centre gives 0 - 6 - 4
// = -10.
float RoundBox(glm::vec2 p, glm::vec2 half, float radius) {
    const glm::vec2 q = glm::abs(p) - half + radius;
    return glm::length(glm::max(q, glm::vec2(0))) + std::min(std::max(q.x, q.y), 0.f) - radius;
}

// Distance to the nearest point of the stroke from a to b; clamping t rounds its ends. The two
// ends must differ, as their squared distance is the divisor.
float Segment(glm::vec2 p, glm::vec2 a, glm::vec2 b) {
    const glm::vec2 along = b - a;
    const float t = std::clamp(glm::dot(p - a, along) / glm::dot(along, along), 0.f, 1.f);
    return glm::length(p - a - along * t);
}

// Dark glass in a thin metal edge, lit from above.
Bitmap Glass(float radius, glm::vec3 top, glm::vec3 bottom, glm::vec3 edge, float height) {
    // More than two radii, so that opposite corners never meet and a strip between them is left to
    // stretch.
    const int size = int(std::ceil(std::max({height, radius * 2 + 1, 6.f})));
    constexpr float width = 1.5f;
    Bitmap bitmap{size * DETAIL, size * DETAIL, {}};
    bitmap.pixels.reserve(size_t(bitmap.width * bitmap.height) * 4);
    for (int y = 0; y < bitmap.height; y++)
        for (int x = 0; x < bitmap.width; x++) {
            const glm::vec2 p = (glm::vec2(x, y) + 0.5f) / float(DETAIL);
            // `deep` grows inwards from the edge; `down` runs from 0 at the top to 1 at the
            // bottom.
            const float deep = -RoundBox(p - size / 2.f, glm::vec2(size / 2.f), radius), down = p.y / float(size);
            glm::vec3 color = glm::mix(top, bottom, down);
            // A sheen just inside the rim adds up to 26 levels, weakens with depth and has gone at
            // 0.4 of the height.
            color += 26 * std::exp(-std::max(deep - width, 0.f) * 0.9f) * std::clamp(1 - 2.5f * down, 0.f, 1.f);
            // The rim covers the outer 1.5 units and darkens from 1.1 of the edge colour at the
            // top to 0.45 at the bottom.
            color = glm::mix(color, edge * (1.1f - 0.65f * down), std::clamp((width - deep) * DETAIL + 0.5f, 0.f, 1.f));
            const float cover = std::clamp(Edge(-deep), 0.f, 1.f);
            for (int i = 0; i < 3; i++)
                bitmap.pixels.push_back(uint8_t(std::lround(std::clamp(color[i], 0.f, 255.f) * cover)));
            bitmap.pixels.push_back(uint8_t(std::lround(255 * cover)));
        }
    return bitmap;
}

// The resize fills the new bitmap with zeros; the rows are then copied one pixel in and one down,
// which leaves a clear frame.
Bitmap WithMargin(const Bitmap& inner) {
    Bitmap whole{inner.width + 2, inner.height + 2, {}};
    whole.pixels.resize(size_t(whole.width * whole.height) * 4);
    for (int y = 0; y < inner.height; y++)
        std::copy_n(&inner.pixels[size_t(y * inner.width) * 4], inner.width * 4,
                    &whole.pixels[size_t((y + 1) * whole.width + 1) * 4]);
    return whole;
}

// Null for a kind it does not know, which Load and Exists both rely on.
SpritePtr Shape(std::string_view description) {
    const auto words = Split(description, " ");
    const std::string& kind = words[0];
    // A word that is absent or no number falls back, so "shape:round" alone has a radius of 8.
    const auto number = [&](size_t i, float otherwise) {
        return i < words.size() ? ParseFloat(words[i]).value_or(otherwise) : otherwise;
    };
    auto sprite = std::make_shared<Sprite>();
    sprite->scale = DETAIL;
    // `border` comes in units and is stored in pixels. The uv leaves out the margin: a 128 pixel
    // drawing sits in a 130 pixel texture, and uv.w is 128/130, so Size() still gives 64 units.
    const auto finish = [&](const Bitmap& bitmap, float border = 0) {
        const float w = float(bitmap.width + 2), h = float(bitmap.height + 2);
        sprite->texture = Texture::Create(WithMargin(bitmap), "shape:" + std::string(description));
        sprite->uv = {1 / w, 1 / h, 1 - 2 / w, 1 - 2 / h};
        sprite->margin = 1;
        sprite->left = sprite->top = sprite->right = sprite->bottom = border * DETAIL;
        return sprite;
    };
    // Left and right swap the axes. For "-left" the point (0, 16) becomes (16, 0), the middle of
    // the top.
    const auto turned = [&](glm::vec2 p, float size) {  // as if the shape pointed up
        if (kind.ends_with("-down")) return glm::vec2(p.x, size - p.y);
        if (kind.ends_with("-left")) return glm::vec2(p.y, p.x);
        if (kind.ends_with("-right")) return glm::vec2(p.y, size - p.x);
        return p;
    };
    if (kind == "round" || kind == "frame") {
        const float radius = std::clamp(number(1, 8), 0.f, 128.f), line = number(2, 2);
        const int size = int(std::ceil(std::max(radius, line))) * 2 + 4;
        return finish(Drawn(size,
                            [&](glm::vec2 p) {
                                const float d = RoundBox(p - size / 2.f, glm::vec2(size / 2.f), radius);
                                // For a frame the distance is taken from the middle of the line,
                                // so that both of its sides get a smooth edge.
                                return kind == "round" ? Edge(d) : Edge(std::abs(d + line / 2) - line / 2);
                            }),
                      float(size) / 2 - 1);
    }
    if (kind == "glow") {  // a soft edge outside a sharp box
        // With a reach of 24 the picture is 76 wide around a box of 28. Halfway out the cover is
        // 0.5 squared, 0.25.
        const float reach = std::clamp(number(1, 24), 1.f, 128.f);
        const int size = int(reach) * 3 + 4;
        return finish(Drawn(size,
                            [&](glm::vec2 p) {
                                const float d = RoundBox(p - size / 2.f, glm::vec2(size / 2.f - reach), reach / 3);
                                const float fall = std::clamp(1 - d / reach, 0.f, 1.f);
                                return fall * fall;
                            }),
                      float(size) / 2 - 1);
    }
    if (kind == "glass") {
        const float radius = std::clamp(number(1, 10), 0.f, 64.f);
        // Hexadecimal RGB: "8fa6b8" is 143, 166, 184, which also serves for a colour that is left
        // out.
        const auto color = [&](size_t i) {
            const unsigned value = i < words.size() ? unsigned(std::strtoul(words[i].c_str(), nullptr, 16)) : 0x8fa6b8;
            return glm::vec3(value >> 16 & 255, value >> 8 & 255, value & 255);
        };
        return finish(Glass(radius, color(2), color(3), color(4), std::clamp(number(5, 48), 4.f, 256.f)),
                      std::max(radius, 2.f));
    }
    // Half a unit short of the bitmap's side, to leave room for the smooth edge.
    if (kind == "circle") return finish(Drawn(64, [](glm::vec2 p) { return Edge(glm::length(p - 32.f) - 31.5f); }));
    if (kind == "spot")
        return finish(Drawn(64, [](glm::vec2 p) {
            const float fall = std::clamp(1 - glm::length(p - 32.f) / 32, 0.f, 1.f);
            return fall * fall * (3 - 2 * fall);
        }));
    if (kind.starts_with("shade-"))
        return finish(Drawn(32, [&](glm::vec2 p) {
            const float t = 1 - turned(p, 32).y / 32;
            return t * t * (3 - 2 * t);
        }));
    if (kind.starts_with("arrow-"))
        return finish(Drawn(32, [&](glm::vec2 p) {
            const glm::vec2 q = turned(p, 32);
            // The smaller of two distances joins the strokes at the tip; 2.2 is half their
            // thickness.
            return Edge(std::min(Segment(q, {6, 21}, {16, 11}), Segment(q, {16, 11}, {26, 21})) - 2.2f);
        }));
    if (kind == "check")
        return finish(Drawn(32, [](glm::vec2 p) {
            return Edge(std::min(Segment(p, {6, 17}, {13, 24}), Segment(p, {13, 24}, {26, 8})) - 2.4f);
        }));
    return nullptr;
}

// The borders and scales of a folder's pictures.
const nlohmann::json& Borders(const std::string& folder) {
    // Each folder is read once. One whose file is absent or damaged keeps an empty object, so the
    // error is not logged again.
    static std::map<std::string, nlohmann::json> read;
    auto [it, isNew] = read.try_emplace(folder, nlohmann::json::object());
    if (!isNew) return it->second;
    const std::string file = folder + "sprites.json";
    if (const auto bytes = Files::ReadShipped(file)) {
        // Parses without exceptions and allows comments; a failure yields a value that is no
        // object.
        auto parsed = nlohmann::json::parse(*bytes, nullptr, false, true);
        if (parsed.is_object())
            it->second = std::move(parsed);
        else
            Log::Error("{}: damaged", file);
    }
    return it->second;
}

SpritePtr FromFile(std::string_view path) {
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = Textures::Load(path);
    // Without a slash rfind gives npos, and adding 1 wraps to 0: the folder is empty and the whole
    // path is the name.
    const size_t slash = path.rfind('/') + 1;
    const auto& entries = Borders(ToLower(path.substr(0, slash)));
    // The name is looked up in lower case, so keys in sprites.json must be written that way.
    const auto entry = entries.find(ToLower(path.substr(slash)));
    if (entry == entries.end() || !entry->is_object()) return sprite;
    const auto border = entry->value("border", std::vector<float>{0, 0, 0, 0});
    if (border.size() == 4)
        sprite->left = border[0], sprite->top = border[1], sprite->right = border[2], sprite->bottom = border[3];
    // Size() divides by the scale, so it must stay above 0.
    sprite->scale = std::max(entry->value("scale", 1.f), 0.01f);
    return sprite;
}

std::map<std::string, std::weak_ptr<const Sprite>>& Known() {
    static std::map<std::string, std::weak_ptr<const Sprite>> known;
    return known;
}

}  // namespace

SpritePtr Sprite::Load(std::string_view path) {
    // A reference into the map, so that the assignment below fills this same entry.
    std::weak_ptr<const Sprite>& known = Known()[ToLower(path)];
    if (auto sprite = known.lock()) return sprite;
    SpritePtr sprite = path.starts_with("shape:") ? Shape(path.substr(6)) : FromFile(path);
    if (!sprite) {
        Log::Warning("There is no {}", path);
        // The placeholder is remembered too, so the warning is not repeated while somebody holds
        // it.
        sprite = Of(Texture::Missing());
    }
    known = sprite;
    return sprite;
}

SpritePtr Sprite::Of(TexturePtr texture) {
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = std::move(texture);
    return sprite;
}

bool Sprite::Exists(std::string_view path) {
    return path.starts_with("shape:") ? Shape(path.substr(6)) != nullptr : Textures::Exists(path);
}

// Null clears the target. An unknown path is complained about and still handed to Load.
void Read(const SceneValue& value, SpritePtr& target) {
    if (value.IsNull()) return void(target = nullptr);
    const std::string path = value.String();
    if (!Sprite::Exists(path)) value.Complain("there is no picture \"" + path + "\"");
    target = Sprite::Load(path);
}

}  // namespace engine

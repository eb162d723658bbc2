#pragma once
#include <string_view>

#include "engine/render/Texture.h"

namespace engine {

// A picture of the interface, or a part of one. Borders stay undistorted when it is drawn sliced; they come from
// sprites.json in the picture's folder.
struct Sprite {
    TexturePtr texture;
    Rect uv{0, 0, 1, 1};                             // fractions, origin bottom left
    float left = 0, top = 0, right = 0, bottom = 0;  // borders, pixels
    float scale = 1;                                 // pixels a canvas unit
    float margin = 0;  // clear pixels around uv: they smooth the edges of what is seen in perspective
    glm::vec2 Size() const { return {texture->Width() * uv.w / scale, texture->Height() * uv.h / scale}; }
    bool HasBorder() const { return left + top + right + bottom > 0; }

    // By resource path, or a shape made in code. White ones, to be tinted: "shape:round 12" (corner radius),
    // "shape:frame 12 2" (and line width), "shape:circle", "shape:spot" (soft), "shape:glow 24" (around a box; its
    // reach), "shape:shade-up" (opaque there, fading out; also -down, -left, -right), "shape:arrow-down" (and the
    // others), "shape:check". With colours of its own: "shape:glass 10 33475a 1b2733 8fa6b8" (radius, fill above and
    // below, metal edge, and perhaps the least height it is drawn at, 48 else).
    static std::shared_ptr<const Sprite> Load(std::string_view path);
    static std::shared_ptr<const Sprite> Of(TexturePtr texture);  // a whole texture, such as a download
    static bool Exists(std::string_view path);
};
using SpritePtr = std::shared_ptr<const Sprite>;
void Read(const SceneValue& value, SpritePtr& target);  // by path or shape

}  // namespace engine

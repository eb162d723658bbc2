#pragma once
#include <optional>
#include <vector>

#include "engine/render/Texture.h"

namespace engine {

struct Sprite;
struct TextPicture;
class Canvas;

// Everything that the interface shows goes through here, from widgets and immediate calls alike: quads in the
// present widget's space, tinted, faded and clipped by what stands above it.
class DrawList {
public:
    struct Quad {
        const Texture* texture;
        glm::vec3 corners[4];  // canvas space; top left, top right, bottom right, bottom left
        Rect uv;
        Color tint;
        Blend blend;
        int clip;  // index, or -1
    };

    void Box(const TexturePtr& texture, const Rect& area, const Rect& uv, const Color& tint, Blend = Blend::Alpha);
    void Fill(const Rect& area, const Color& tint);
    // Borders keep their size, and shrink only when the area is too small for them.
    void Sliced(const Sprite& sprite, const Rect& area, const Color& tint, float borderScale = 1, bool center = true);
    // `topLeft` is the corner of the text's box. Upright texts land on whole pixels.
    void Text(const TextPicture& text, glm::vec2 topLeft, const Color& tint);

    // The widget's place in its canvas, set by whoever walks the tree.
    glm::mat4 place{1};
    float alpha = 1;
    int clip = -1;
    float pixelsPerUnit = 1;     // of the canvas
    bool inPerspective = false;  // a canvas of the world: its units and pixels don't align
    glm::vec2 gridOrigin{0};     // a corner of a pixel, in canvas space

    int PushClip(const Rect& area);  // canvas units, within the present clip; returns what `clip` shall be
    const std::vector<Quad>& Quads() const { return quads; }
    const std::vector<Rect>& Clips() const { return clips; }
    void Clear();

private:
    void Add(const Texture* texture, const Rect& area, const Rect& uv, const Color& tint, Blend blend);
    std::vector<Quad> quads;
    std::vector<Rect> clips;
    std::vector<TexturePtr> held;  // lives until Clear, whatever becomes of the widget
};

}  // namespace engine

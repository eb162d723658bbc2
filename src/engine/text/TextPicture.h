#pragma once
#include "engine/render/Texture.h"
#include "engine/text/TextLayout.h"

namespace engine {

// A text that is laid out and drawn into a texture, shared by all who show the same. Recent ones are kept, within a
// bound, so that a frame in which nothing changed draws no text. Draw it with a tint for its colour: style.color is
// best left white.
struct TextPicture {
    std::shared_ptr<const TextLayout> layout;
    TexturePtr texture;
    glm::vec2 origin{0};  // of the text's box in the texture, pixels
    float scale = 1;      // pixels a unit

    static std::shared_ptr<const TextPicture> Make(std::string_view text, const TextStyle& style, glm::vec2 box,
                                                   float scale, bool mipmaps = false);

    // Since the program's start.
    struct Counts {
        long laidOut = 0, drawn = 0;
    };
    static Counts Total();
};

}  // namespace engine

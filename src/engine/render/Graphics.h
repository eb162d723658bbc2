#pragma once
#include <optional>
#include <string>

#include "engine/render/Texture.h"

namespace engine {

// The batch renderer: everything is a textured quad drawn back to front, without a depth buffer. Alpha and
// additive drawing share a batch; changing the texture or the clip starts a new one.
class Graphics {
public:
    static Graphics& Get();

    // Opens the window and its GL context. Without a display, and without being asked to run headless, it
    // throws with a message for the player. Headless, the window is a picture in memory of any size.
    void Open(int width, int height, const std::string& title, bool headless = false);
    void Close();
    bool IsOpen() const { return state != nullptr; }
    bool IsHeadless() const;
    int Width() const;  // drawable pixels of the window
    int Height() const;
    void Resize(int width, int height);  // what is drawn into; the window itself is resized through App

    // null: the window; starts in pixels, y down. A target may be drawn while another one is open: its End
    // goes back to that one as it was.
    void Begin(Texture* target, const Color& clear);
    void End();  // a target gets its mipmaps; the window is shown

    void SetView(const glm::mat4& viewProjection);  // world space from here on
    void SetPixels();                               // back to pixels

    // The unit quad (x and y from -0.5 to 0.5) under a model matrix; the picture stands upright in pixels as in
    // the world. uv: fractions, origin bottom left; beyond 0 to 1 the texture repeats.
    void Quad(const Texture& texture, const glm::mat4& model, const Rect& uv, const Color& tint,
              Blend blend = Blend::Alpha);
    // An axis-aligned rectangle in the current space: pixels, or the units of the view.
    void Box(const Texture& texture, const Rect& area, const Rect& uv, const Color& tint, Blend blend = Blend::Alpha);
    struct Vertex {
        glm::vec3 position;
        glm::vec2 uv;
        Color tint;
    };
    void Quad(const Texture& texture, const Vertex (&corners)[4], Blend blend = Blend::Alpha);  // in a circle
    // Adds mask times gradient: the shine of foil cards, which moves with the gradient's rectangle.
    void Foil(const Texture& mask, const Texture& gradient, const glm::mat4& model, const Rect& maskUv,
              const Rect& gradientUv, const Color& tint);

    void SetClip(const std::optional<Rect>& pixels);

    Bitmap Screenshot();  // call before End of the window
    struct Counts {
        int batches = 0, quads = 0, texturesMade = 0, targetsDrawn = 0;
    };
    Counts FrameCounts() const;  // of the frame before

private:
    friend class Texture;
    Graphics() = default;
    ~Graphics() = default;
    struct State;
    State* state = nullptr;
};

}  // namespace engine

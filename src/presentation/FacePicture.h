#pragma once
#include <memory>
#include <string>

#include "engine/base/Clock.h"
#include "engine/render/Renderer.h"
#include "presentation/CardFace.h"

// A composed face as a texture, shared by all cards that show the same. It is drawn when a card on the screen first
// needs it, in the sharpness that its size there asks for.
class FacePicture {
public:
    // art: the name of the picture that is shown; empty for none.
    static std::shared_ptr<FacePicture> Of(const CardFace& face, const std::string& art);

    // For a card that is that many pixels high; locations stand upright here. Null while there is none: only a few are
    // composed in a frame. A sharper or coarser one stands in meanwhile.
    engine::TexturePtr For(float pixelsHigh);
    // At once. scale: pixels of the texture for one of the face.
    engine::TexturePtr Compose(float scale) const;

    const CardFace& Face() const { return face; }
    const std::string& Art() const { return art; }

    static constexpr int COMPOSED_PER_FRAME = 2;

    FacePicture(CardFace face, std::string art);

    float ArtWidth(float scale) const;  // pixels that the art takes on a face of that scale

private:
    engine::TexturePtr Composed(size_t sharpness) const;  // before; null when there is none

    CardFace face;
    std::string art;
    long id;
};

// Draws a composed face, lying like all of a card.
class FaceRenderer : public engine::PlaneRenderer {
public:
    std::shared_ptr<FacePicture> picture;
    // Drawn a moment ago without what is on it. Nobody waits for a face that isn't drawn.
    bool IsComing() const { return lastFrameWithout >= engine::Clock::FrameCount() - 1; }
    void Draw(const engine::Camera& camera) override;
    static void Describe(engine::Type<FaceRenderer>&) {}

private:
    std::shared_ptr<FacePicture> drawn;  // last; stands in for another picture of the same card
    long lastFrameWithout = -2;
};

#pragma once
#include <memory>
#include <string>

#include "engine/render/Bitmap.h"
#include "engine/render/Types.h"

namespace engine {

// Pixels on the graphics device, or a target that can be drawn into. Shared by all who show it; freed with the
// last of them.
class Texture {
public:
    // Premultiplied pixels, top row first.
    static std::shared_ptr<Texture> Create(const Bitmap& bitmap, std::string name = {}, bool mipmaps = true);
    static std::shared_ptr<Texture> CreateTarget(int width, int height, std::string name = {});
    static const std::shared_ptr<Texture>& White();
    // What stands in for a picture that is missing or damaged: visible to a tester, not ugly to a player.
    static const std::shared_ptr<Texture>& Missing();
    ~Texture();

    int Width() const { return width; }
    int Height() const { return height; }
    const std::string& Name() const { return name; }
    Bitmap Read() const;  // waits for the device: for tools, tests and targets only

private:
    friend class Graphics;
    Texture() = default;
    std::string name;
    unsigned id = 0, framebuffer = 0;
    int width = 0, height = 0;
    bool mipmaps = false;
};
using TexturePtr = std::shared_ptr<Texture>;

}  // namespace engine

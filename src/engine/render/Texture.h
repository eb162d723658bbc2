#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Types.h"
#include "engine/render/Bitmap.h"

namespace engine {

class SceneValue;

// How pixels mix with what lies behind them.
enum class Blend { Alpha, Add };
inline std::vector<std::string_view> NamesOf(Blend) { return {"alpha", "add"}; }

// Pixels on the graphics device, or a target that can be drawn into. Shared by all who show it; freed with the
// last of them. Without an open window a texture only knows its size, so that scenes can be loaded and checked.
class Texture {
public:
    // Premultiplied pixels, top row first.
    static std::shared_ptr<Texture> Create(const Bitmap& bitmap, std::string name = {}, bool mipmaps = true);
    static std::shared_ptr<Texture> CreateTarget(int width, int height, std::string name = {});
    static const std::shared_ptr<Texture>& White();
    // A soft round spot: particles and glows that have no picture of their own.
    static const std::shared_ptr<Texture>& Glow();
    static const std::shared_ptr<Texture>& Missing();  // for what has no picture at all
    // What players see in place of a picture that isn't there yet; one without edges fits any form.
    static std::shared_ptr<Texture> StandIn(std::string name, bool isWhole);
    // Whoever shows this one shows the other's pixels from now on.
    void Become(Texture& other);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    const std::string& Name() const { return name; }
    // False once the window that it was made for is closed; whoever keeps textures for later makes it anew.
    bool IsCurrent() const;
    Bitmap Read() const;  // waits for the device: for tools, tests and targets only

private:
    friend class Graphics;
    Texture(int width, int height, std::string name, bool mipmaps);
    void Allocate(const void* pixels);
    static const std::shared_ptr<Texture>& Standing(std::shared_ptr<Texture>& held, const char* name,
                                                    Bitmap (*paint)());

    std::string name;
    unsigned id = 0, framebuffer = 0;
    int window = 0;  // the opening of the window that the device's part belongs to
    int width = 0, height = 0;
    bool mipmaps = false;
    mutable bool repeats = false;
};
using TexturePtr = std::shared_ptr<Texture>;
void Read(const SceneValue& value, TexturePtr& target);  // by resource path

}  // namespace engine

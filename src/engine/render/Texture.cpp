/*
 * Creates OpenGL textures from bitmaps or as targets, reads them back and frees them. Without a
 * graphics state Allocate leaves the id at 0, and the other functions take that as a texture with
 * a size but no pixels on the device. Each texture notes the window opening it was made in; the
 * destructor uses this to leave ids of earlier windows alone, and Standing uses it to repaint the
 * shared pictures.
 */
#include "engine/render/Texture.h"

#include <GLES3/gl3.h>
#include <bit>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/render/GraphicsState.h"

namespace engine {
namespace {

// Fills the rows from y = 0 with four bytes a pixel, the layout that Allocate uploads.
template <class F>
Bitmap Paint(int side, F&& pixel) {
    Bitmap bitmap{side, side, {}};
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x)
            for (uint8_t channel : std::array<uint8_t, 4>(pixel(x, y))) bitmap.pixels.push_back(channel);
    return bitmap;
}

Bitmap PaintGlow() {
    return Paint(64, [](int x, int y) {
        // 31.5 is the middle of pixels 0 to 63. `left` falls from about 1 there to 0 at the rim,
        // and max keeps the corners at 0.
        const float left = std::max(0.f, 1 - std::hypot(float(x) - 31.5f, float(y) - 31.5f) / 31.5f);
        // Squaring softens the spot: halfway out, 0.5 gives 64 of 255. The same value in all
        // channels is premultiplied white.
        const auto v = uint8_t(255 * left * left + 0.5f);
        return std::array{v, v, v, v};
    });
}

// Dusk over the whole picture, or a cloud of it that ends before the edges.
Bitmap PaintDusk(bool isWhole) {
    return Paint(64, [isWhole](int x, int y) {
        // The cloud's cover stays high for longer than a straight slope, 0.75 where `left` is 0.5,
        // and still ends at 0.
        const float down = float(y) / 63,
                    left = std::max(0.f, 1 - std::hypot(float(x) - 31.5f, float(y) - 31.5f) / 31.5f),
                    cover = isWhole ? 1 : left * (2 - left);
        // The colour is multiplied by the cover, as textures hold premultiplied pixels.
        const auto shade = [&](float above, float below) { return uint8_t(cover * std::lerp(above, below, down)); };
        return std::array{shade(58, 92), shade(60, 76), shade(92, 96), uint8_t(cover * 255)};
    });
}

}  // namespace

Texture::Texture(int width, int height, std::string name, bool mipmaps)
    : name(std::move(name)), window(Graphics::State::opening), width(width), height(height), mipmaps(mipmaps) {}

bool Texture::IsCurrent() const { return window == Graphics::State::opening; }

void Texture::Allocate(const void* pixels) {
    auto* state = Graphics::Get().state;
    if (!state) return;
    state->Flush();
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    // All levels at once: a software renderer allocates and clears the whole again for those that come later.
    const int levels = mipmaps ? int(std::bit_width(unsigned(std::max({width, height, 1})))) : 1;
    // A level for each halving down to 1: 64 x 32 needs 7. The storage cannot be resized later,
    // and sides of 0 become 1 because GL refuses empty storage.
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, std::max(width, 1), std::max(height, 1));
    if (pixels && width > 0 && height > 0)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmaps ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (mipmaps && pixels) glGenerateMipmap(GL_TEXTURE_2D);  // a target gets them when it is drawn
    ++state->counts.texturesMade;
}

TexturePtr Texture::Create(const Bitmap& bitmap, std::string name, bool mipmaps) {
    TexturePtr made(new Texture(bitmap.width, bitmap.height, std::move(name), mipmaps));
    // The bitmap must hold width x height x 4 bytes, since GL reads that many from the bare
    // pointer.
    made->Allocate(bitmap.pixels.data());
    return made;
}

TexturePtr Texture::CreateTarget(int width, int height, std::string name) {
    TexturePtr made(new Texture(width, height, std::move(name), true));
    made->Allocate(nullptr);
    if (!made->id) return made;
    GLint open = 0;
    // The framebuffer bound before is put back at the end, so a target can be made while another
    // is being drawn into.
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &open);
    glGenFramebuffers(1, &made->framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, made->framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, made->id, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(open));
    return made;
}

Texture::~Texture() {
    auto* state = Graphics::Get().state;
    // A new window may have given the same id to another texture, which deleting here would
    // destroy.
    if (!id || !state || !IsCurrent()) return;  // it went with its window
    // Quads still waiting may need this texture, so they go out before it is deleted.
    if (state->texture == id) state->Flush();
    if (framebuffer) glDeleteFramebuffers(1, &framebuffer);
    glDeleteTextures(1, &id);
}

Bitmap Texture::Read() const {
    // Starts as zeros, which is what the caller gets when there is no device.
    Bitmap bitmap{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
    auto* state = Graphics::Get().state;
    if (!id || !state) return bitmap;
    state->Flush();
    GLint open = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &open);
    GLuint reader = framebuffer;
    // OpenGL ES reads pixels only through a framebuffer, so a texture that is no target borrows
    // one for the call.
    if (!framebuffer) glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_FRAMEBUFFER, reader);
    if (!framebuffer) glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, id, 0);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(open));
    if (!framebuffer) glDeleteFramebuffers(1, &reader);
    return bitmap;
}

// One of each per opened window.
const TexturePtr& Texture::Standing(TexturePtr& held, const char* name, Bitmap (*paint)()) {
    // Repaints after a new window has opened. The holder is replaced, not changed, so pointers
    // copied earlier keep the old texture.
    if (!held || !held->IsCurrent()) held = Create(paint(), name);
    return held;
}

const TexturePtr& Texture::White() {
    static TexturePtr white;
    return Standing(white, "white", [] { return Bitmap{1, 1, {255, 255, 255, 255}}; });
}

const TexturePtr& Texture::Glow() {
    static TexturePtr glow;
    return Standing(glow, "glow", PaintGlow);
}

const TexturePtr& Texture::Missing() {
    static TexturePtr missing;
    return Standing(missing, "missing", [] { return PaintDusk(true); });
}

TexturePtr Texture::StandIn(std::string name, bool isWhole) { return Create(PaintDusk(isWhole), std::move(name)); }

// The other texture takes over the old id and frees it when it dies. Name, window and framebuffer
// stay behind, so both must come from the same window opening and neither may be a target.
void Texture::Become(Texture& other) {
    std::swap(id, other.id);
    std::swap(width, other.width);
    std::swap(height, other.height);
    std::swap(mipmaps, other.mipmaps);
    std::swap(repeats, other.repeats);
}

}  // namespace engine

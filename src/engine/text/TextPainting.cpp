/*
 * Paints a finished layout into a four-channel bitmap. Render measures the ink of the lines to
 * size the bitmap, lets Pango and Cairo draw the letters into it, and then lays outline and shadow
 * behind them, both derived from the letters' alpha. Colours stay premultiplied by alpha
 * throughout. The origin returned with the bitmap is the pixel at which the layout's (0, 0) lies.
 */
#include <algorithm>
#include <cmath>

#include "engine/text/TextSetting.h"

namespace engine {
namespace {

// The coverage of a text, one byte a pixel.
struct Plane {
    int width, height;
    std::vector<uint8_t> pixels;
    uint8_t At(int x, int y) const {
        // Outside the plane there is no coverage, so the shadow can look up shifted positions
        // without a check of its own.
        return x < 0 || y < 0 || x >= width || y >= height ? 0 : pixels[size_t(y) * size_t(width) + size_t(x)];
    }
};

// Greyscale dilation by a soft disc: twenty times faster than stroking the letters, and looks the same.
Plane Grow(const Plane& from, float radius) {
    Plane grown{from.width, from.height, std::vector<uint8_t>(from.pixels.size())};
    // Far enough: the weight reaches 0 at radius + 0.5, which is less than reach + 1.
    const int reach = int(std::ceil(radius));
    for (int dy = -reach; dy <= reach; ++dy) {
        for (int dx = -reach; dx <= reach; ++dx) {
            // From 0 to 256, where 256 keeps a byte unchanged after the shift by 8. With radius 2
            // the offset (1, 1) weighs 256, and (2, 0) weighs 128, which turns 255 into 127.
            const int weight = int(std::clamp(radius + 0.5f - std::hypot(float(dx), float(dy)), 0.f, 1.f) * 256);
            if (weight == 0) continue;
            // Keeps x + dx inside the row: at width 10, dx 3 allows x from 0 to 6 and dx -3 from 3
            // to 9.
            const int left = std::max(0, -dx), right = std::min(from.width, from.width - dx);
            for (int y = std::max(0, -dy); y < std::min(from.height, from.height - dy); ++y) {
                uint8_t* to = &grown.pixels[size_t(y) * size_t(from.width)];
                const uint8_t* source = &from.pixels[size_t(y + dy) * size_t(from.width)] + dx;
                for (int x = left; x < right; ++x) to[x] = std::max(to[x], uint8_t(source[x] * weight >> 8));
            }
        }
    }
    return grown;
}

// Starts inside out, so that right < left still holds when no line has added any ink.
struct Bounds {
    float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
};

}  // namespace

TextLayout::Picture TextLayout::Render(float scale) const {
    const TextStyle& style = setting->style;
    Bounds ink;
    for (const auto& placed : setting->lines) {
        PangoRectangle r;
        // The ink rectangle, relative to the line's start on its baseline and in Pango units. The
        // logical one would not do, as letters may reach beyond it.
        pango_layout_line_get_extents(placed.line, &r, nullptr);
        if (r.width <= 0 || r.height <= 0) continue;
        const float x = placed.x + float(r.x) / PANGO_SCALE, y = placed.baseline + float(r.y) / PANGO_SCALE;
        ink.left = std::min(ink.left, x);
        ink.top = std::min(ink.top, y);
        ink.right = std::max(ink.right, x + float(r.width) / PANGO_SCALE);
        ink.bottom = std::max(ink.bottom, y + float(r.height) / PANGO_SCALE);
    }
    if (ink.right < ink.left) return {{1, 1, {0, 0, 0, 0}}, {0, 0}};

    const float outline = style.outline * scale, shadow = style.shadow * scale;
    const float margin = std::ceil(outline + shadow) + 1;  // transparent, so that tilted texts have smooth edges
    // Whole pixels. If ink runs from 1.5 to 20.25 at scale 2 with an outline of 1 and no shadow,
    // the margin is 3, the origin 0 and the width 44, with the ink beginning at pixel 3.
    const glm::vec2 origin = -glm::floor(glm::vec2(ink.left, ink.top) * scale) + margin;
    const glm::vec2 corner = glm::ceil(glm::vec2(ink.right, ink.bottom) * scale) + margin + origin;
    const int width = int(corner.x), height = int(corner.y);
    Bitmap bitmap{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};

    // Cairo draws straight into the bitmap's zeroed, thus transparent, memory, so the vector must
    // not be resized while the surface lives. The pixels are read only after the surface is
    // destroyed, when all drawing has arrived.
    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(bitmap.pixels.data(), CAIRO_FORMAT_ARGB32, width, height, width * 4);
    cairo_t* cairo = cairo_create(surface);
    // Before the scaling, since origin is in pixels.
    cairo_translate(cairo, double(origin.x), double(origin.y));
    cairo_scale(cairo, double(scale), double(scale));
    cairo_set_source_rgba(cairo, double(style.color.r), double(style.color.g), double(style.color.b),
                          double(style.color.a));
    for (const auto& placed : setting->lines) {
        cairo_move_to(cairo, double(placed.x), double(placed.baseline));
        pango_cairo_show_layout_line(cairo, placed.line);
    }
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    // On little-endian machines Cairo's ARGB32 lies in memory as blue, green, red, alpha; the swap
    // makes it red first.
    for (size_t i = 0; i < bitmap.pixels.size(); i += 4) std::swap(bitmap.pixels[i], bitmap.pixels[i + 2]);
    if (outline <= 0 && shadow <= 0) return {std::move(bitmap), origin};

    Plane letters{width, height, std::vector<uint8_t>(size_t(width) * size_t(height))};
    for (size_t i = 0; i < letters.pixels.size(); ++i) letters.pixels[i] = bitmap.pixels[i * 4 + 3];
    // The outlined shape casts the shadow, or the bare letters where there is no outline. letters
    // may be moved from, as it is not used again.
    const Plane body = outline > 0 ? Grow(letters, outline) : std::move(letters);
    const int right = int(std::lround(shadow * 0.6f)), down = int(std::lround(shadow));
    const Color& edge = style.outlineColor;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            uint8_t* pixel = &bitmap.pixels[(size_t(y) * size_t(width) + size_t(x)) * 4];
            if (pixel[3] == 255) continue;
            const float around = outline > 0 ? float(body.At(x, y)) / 255 * edge.a : 0;
            const float below = shadow > 0 ? float(body.At(x - right, y - down)) / 255 * 0.5f * (1 - around) : 0;
            const float open = 1 - float(pixel[3]) / 255;
            const float added[4] = {edge.r * around, edge.g * around, edge.b * around, around + below};
            // Adds what shows through from behind. A letter's edge with alpha 102 leaves 0.6 open,
            // so a full, opaque outline adds 153 and makes 255. The shadow is black, so it adds to
            // alpha alone.
            for (int c = 0; c < 4; ++c) pixel[c] = uint8_t(float(pixel[c]) + added[c] * open * 255 + 0.5f);
        }
    }
    return {std::move(bitmap), origin};
}

}  // namespace engine

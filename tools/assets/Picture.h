#pragma once

#include <cstdint>
#include <filesystem>
#include <glm/glm.hpp>
#include <string>
#include <vector>

// Pictures in memory while they are painted. Colours are sRGB values from 0 to 1 and are mixed as they
// are: shades chosen by eye stay what they were chosen as.
using Colour = glm::vec3;
using Point = glm::vec2;

template <class T>
struct Raster {
    int width = 0, height = 0;
    std::vector<T> pixels;

    Raster() = default;
    Raster(int w, int h, T fill = T(0)) : width(w), height(h), pixels(size_t(w) * h, fill) {}

    T& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    const T& at(int x, int y) const { return pixels[size_t(y) * width + x]; }
    const T& clamped(int x, int y) const { return at(glm::clamp(x, 0, width - 1), glm::clamp(y, 0, height - 1)); }
    T sample(float x, float y) const {
        const float fx = std::floor(x), fy = std::floor(y);
        const int ix = int(fx), iy = int(fy);
        return glm::mix(glm::mix(clamped(ix, iy), clamped(ix + 1, iy), x - fx),
                        glm::mix(clamped(ix, iy + 1), clamped(ix + 1, iy + 1), x - fx), y - fy);
    }

    // Calls paint(pixel, x, y) for every pixel, row by row.
    template <class Paint>
    void each(Paint paint) {
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) paint(at(x, y), x, y);
    }
};

using Field = Raster<float>;
using Painting = Raster<Colour>;

// A picture with transparency; the colour is not multiplied by alpha.
struct Sprite {
    Painting colour;
    Field alpha;

    Sprite(int w, int h, Colour fill = Colour(0)) : colour(w, h, fill), alpha(w, h) {}
    int width() const { return colour.width; }
    int height() const { return colour.height; }
    // Lays one more layer over this pixel.
    void over(int x, int y, Colour c, float a);
};

Colour hex(uint32_t rgb);
Colour saturate(Colour c, float amount);
float luma(Colour c);
// Adds light so that it never breaks off at white.
Colour screen(Colour below, Colour light);
float smooth(float from, float to, float value);

// Repeatable chance: the same seed gives the same picture.
class Dice {
public:
    explicit Dice(uint64_t seed) : state(seed * 0x9E3779B97F4A7C15ull + 0x1234567) { next(); }
    explicit Dice(const std::string& seed);
    uint32_t next();
    float unit() { return float(next() >> 8) / float(1 << 24); }
    float between(float low, float high) { return low + (high - low) * unit(); }
    int below(int count) { return int(next() % uint32_t(count)); }
    template <class List>
    const auto& pick(const List& list) {
        return list[size_t(below(int(std::size(list))))];
    }

private:
    uint64_t state;
};

uint32_t hashOf(const std::string& text);

// Gradient noise, about -1 to 1; fbm adds octaves, ridged folds them into sharp crests from 0 to 1.
float noise(Point p, uint32_t seed);
float fbm(Point p, int octaves, uint32_t seed);
float ridged(Point p, int octaves, uint32_t seed);

Field blurred(const Field& field, float sigma);
Painting blurred(const Painting& painting, float sigma);
// Distance in pixels from every pixel inside the mask (above one half) to its edge, 0 outside.
Field depthInside(const Field& mask);
// Fills the holes that the mask's outline encloses, also where gaps up to `gap` pixels leave it open.
Field filledHoles(const Field& mask, int gap);
// Closes gaps of the mask that are narrower than twice the radius, in pixels.
Field closed(const Field& mask, float radius);
// Numbers the connected parts of the mask by size from 0; -1 outside.
Raster<int> partsOf(const Field& mask, int* count);

// Repaints with brush strokes that follow the forms (an anisotropic Kuwahara filter).
Painting brushed(const Painting& painting, float radius, float sharpness = 8);
Painting scaled(const Painting& painting, int width, int height);

void savePng(const std::filesystem::path& path, const Sprite& sprite);
void savePng(const std::filesystem::path& path, const Painting& painting);
void saveJpeg(const std::filesystem::path& path, const Painting& painting, int quality = 90);

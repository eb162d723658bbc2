#include "Picture.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <memory>
#include <numeric>
#include <png.h>
#include <stdexcept>
// jpeglib needs FILE, which cstdio declares.
#include <jpeglib.h>

void Sprite::over(int x, int y, Colour c, float a) {
    float& below = alpha.at(x, y);
    const float sum = a + below * (1 - a);
    if (sum <= 0) return;
    colour.at(x, y) = glm::mix(colour.at(x, y), c, a / sum);
    below = sum;
}

Colour hex(uint32_t rgb) { return Colour(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255.f; }
float luma(Colour c) { return glm::dot(c, Colour(0.299f, 0.587f, 0.114f)); }
Colour saturate(Colour c, float amount) { return glm::max(glm::mix(Colour(luma(c)), c, amount), Colour(0)); }
Colour screen(Colour below, Colour light) {
    return Colour(1) - (Colour(1) - glm::min(below, Colour(1))) * (Colour(1) - glm::clamp(light, Colour(0), Colour(1)));
}
float smooth(float from, float to, float value) {
    const float t = glm::clamp((value - from) / (to - from), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

uint32_t hashOf(const std::string& text) {
    uint32_t hash = 2166136261u;
    for (unsigned char c : text) hash = (hash ^ c) * 16777619u;
    return hash;
}
Dice::Dice(const std::string& seed) : Dice(uint64_t(hashOf(seed))) {}
uint32_t Dice::next() {
    state = state * 6364136223846793005ull + 1442695040888963407ull;
    const uint32_t mixed = uint32_t(((state >> 18) ^ state) >> 27), turn = uint32_t(state >> 59);
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

// ---- Noise

static Point slopeAt(int x, int y, uint32_t seed) {
    uint32_t h = uint32_t(x) * 0x8da6b343u ^ uint32_t(y) * 0xd8163841u ^ seed * 0xcb1ab31fu;
    h = (h ^ (h >> 15)) * 0x2c1b3c6du;
    h = (h ^ (h >> 12)) * 0x297a2d39u;
    static const auto circle = [] {
        std::array<Point, 64> points;
        for (int i = 0; i < 64; i++) points[i] = {std::cos(i * 0.0981748f), std::sin(i * 0.0981748f)};
        return points;
    }();
    return circle[(h >> 16) & 63];
}

float noise(Point p, uint32_t seed) {
    const float fx = std::floor(p.x), fy = std::floor(p.y);
    const int x = int(fx), y = int(fy);
    const Point f(p.x - fx, p.y - fy);
    const Point s = f * f * f * (f * (f * 6.f - 15.f) + 10.f);
    const float a = glm::dot(slopeAt(x, y, seed), f), b = glm::dot(slopeAt(x + 1, y, seed), f - Point(1, 0));
    const float c = glm::dot(slopeAt(x, y + 1, seed), f - Point(0, 1)),
                d = glm::dot(slopeAt(x + 1, y + 1, seed), f - Point(1, 1));
    return 1.4f * glm::mix(glm::mix(a, b, s.x), glm::mix(c, d, s.x), s.y);
}

float fbm(Point p, int octaves, uint32_t seed) {
    float sum = 0, strength = 0.5f;
    for (int i = 0; i < octaves; i++, strength *= 0.5f) {
        sum += strength * noise(p, seed + uint32_t(i) * 101);
        p = Point(1.6f * p.x + 1.2f * p.y, 1.6f * p.y - 1.2f * p.x) + Point(17.3f, 9.1f);
    }
    return sum;
}

float ridged(Point p, int octaves, uint32_t seed) {
    float sum = 0, strength = 0.5f, before = 1;
    for (int i = 0; i < octaves; i++, strength *= 0.5f) {
        float crest = 1 - std::abs(noise(p, seed + uint32_t(i) * 101));
        crest *= crest * before;
        before = crest;
        sum += crest * strength;
        p = Point(1.6f * p.x + 1.2f * p.y, 1.6f * p.y - 1.2f * p.x) + Point(17.3f, 9.1f);
    }
    return sum;
}

// ---- Filters

// Three box blurs come close to a Gaussian and cost the same for every radius.
template <class T>
static Raster<T> boxBlurred(const Raster<T>& source, float sigma) {
    Raster<T> result = source;
    const int radius = int(std::round(std::sqrt(sigma * sigma * 4 + 1) - 1) / 2 + 0.5f);
    if (radius < 1 || source.pixels.empty()) return result;
    const int w = source.width, h = source.height;
    const float scale = 1.f / float(2 * radius + 1);
    std::vector<T> line(size_t(std::max(w, h)));
    for (int pass = 0; pass < 3; pass++) {
        for (int y = 0; y < h; y++) {
            T* row = &result.at(0, y);
            std::copy(row, row + w, line.begin());
            T sum(0);
            for (int i = -radius; i <= radius; i++) sum += line[size_t(std::clamp(i, 0, w - 1))];
            for (int x = 0; x < w; x++) {
                row[x] = sum * scale;
                sum += line[size_t(std::min(x + radius + 1, w - 1))] - line[size_t(std::max(x - radius, 0))];
            }
        }
        // Columns, all at once: running sums per column keep the memory access in rows.
        const Raster<T> before = result;
        std::vector<T> sums(size_t(w), T(0));
        for (int i = -radius; i <= radius; i++)
            for (int x = 0; x < w; x++) sums[size_t(x)] += before.at(x, std::clamp(i, 0, h - 1));
        for (int y = 0; y < h; y++) {
            const T *enter = &before.at(0, std::min(y + radius + 1, h - 1)),
                    *leave = &before.at(0, std::max(y - radius, 0));
            T* row = &result.at(0, y);
            for (int x = 0; x < w; x++) {
                row[x] = sums[size_t(x)] * scale;
                sums[size_t(x)] += enter[x] - leave[x];
            }
        }
    }
    return result;
}

Field blurred(const Field& field, float sigma) { return boxBlurred(field, sigma); }
Painting blurred(const Painting& painting, float sigma) { return boxBlurred(painting, sigma); }

// One line of the exact squared distance transform: the lower envelope of parabolas.
static void distanceLine(std::vector<float>& f, int n, std::vector<int>& spots, std::vector<float>& borders) {
    static thread_local std::vector<float> source;
    source.assign(f.begin(), f.begin() + n);
    int k = 0;
    spots[0] = 0;
    borders[0] = -1e20f;
    borders[1] = 1e20f;
    const auto cross = [&](int q, int p) {
        return ((source[size_t(q)] + float(q) * q) - (source[size_t(p)] + float(p) * p)) / float(2 * (q - p));
    };
    for (int q = 1; q < n; q++) {
        float s = cross(q, spots[size_t(k)]);
        while (s <= borders[size_t(k)]) s = cross(q, spots[size_t(--k)]);
        spots[size_t(++k)] = q;
        borders[size_t(k)] = s;
        borders[size_t(k) + 1] = 1e20f;
    }
    k = 0;
    for (int q = 0; q < n; q++) {
        while (borders[size_t(k) + 1] < float(q)) k++;
        const int p = spots[size_t(k)];
        f[size_t(q)] = float((q - p) * (q - p)) + source[size_t(p)];
    }
}

Field depthInside(const Field& mask) {
    const int w = mask.width, h = mask.height, longest = std::max(w, h);
    Field squared(w, h);
    for (size_t i = 0; i < mask.pixels.size(); i++) squared.pixels[i] = mask.pixels[i] > 0.5f ? 1e9f : 0.f;
    std::vector<float> line(static_cast<size_t>(longest)), borders(size_t(longest) + 1);
    std::vector<int> spots(static_cast<size_t>(longest));
    for (int x = 0; x < w; x++) {
        for (int y = 0; y < h; y++) line[size_t(y)] = squared.at(x, y);
        distanceLine(line, h, spots, borders);
        for (int y = 0; y < h; y++) squared.at(x, y) = line[size_t(y)];
    }
    for (int y = 0; y < h; y++) {
        std::copy(&squared.at(0, y), &squared.at(0, y) + w, line.begin());
        distanceLine(line, w, spots, borders);
        for (int x = 0; x < w; x++) squared.at(x, y) = std::min(std::sqrt(line[size_t(x)]), 1e4f);
    }
    return squared;
}

Field filledHoles(const Field& mask, int gap) {
    const int w = mask.width, h = mask.height;
    // Close the gaps: everything within half a gap of the mask counts as wall.
    Field outside(w, h);
    for (size_t i = 0; i < mask.pixels.size(); i++) outside.pixels[i] = mask.pixels[i] > 0.5f ? 0.f : 1.f;
    const Field toMask = depthInside(outside);
    const float wall = float(gap) * 0.5f;
    std::vector<uint8_t> reached(mask.pixels.size());
    std::vector<int> open;
    const auto visit = [&](int x, int y) {
        if (x < 0 || y < 0 || x >= w || y >= h) return;
        const size_t i = size_t(y) * w + x;
        if (reached[i] || toMask.pixels[i] <= wall) return;
        reached[i] = 1;
        open.push_back(int(i));
    };
    for (int x = 0; x < w; x++) visit(x, 0), visit(x, h - 1);
    for (int y = 0; y < h; y++) visit(0, y), visit(w - 1, y);
    while (!open.empty()) {
        const int i = open.back(), x = i % w, y = i / w;
        open.pop_back();
        visit(x - 1, y), visit(x + 1, y), visit(x, y - 1), visit(x, y + 1);
    }
    // Grow the reached outside back by the wall that kept it away.
    Field kept(w, h);
    for (size_t i = 0; i < kept.pixels.size(); i++) kept.pixels[i] = reached[i] ? 0.f : 1.f;
    const Field inner = depthInside(kept);
    for (size_t i = 0; i < kept.pixels.size(); i++)
        kept.pixels[i] = std::max(mask.pixels[i], glm::clamp(inner.pixels[i] - wall + 0.5f, 0.f, 1.f));
    return kept;
}

Field closed(const Field& mask, float radius) {
    Field outside(mask.width, mask.height);
    for (size_t i = 0; i < mask.pixels.size(); i++) outside.pixels[i] = 1 - mask.pixels[i];
    Field grown = depthInside(outside);
    for (float& f : grown.pixels) f = f <= radius ? 1.f : 0.f;
    Field result = depthInside(grown);
    for (size_t i = 0; i < result.pixels.size(); i++)
        result.pixels[i] = std::max(mask.pixels[i], glm::clamp(result.pixels[i] - radius + 0.5f, 0.f, 1.f));
    return result;
}

Raster<int> partsOf(const Field& mask, int* count) {
    const int w = mask.width, h = mask.height;
    Raster<int> parts(w, h, -1);
    std::vector<int> sizes, open;
    for (int start = 0; start < w * h; start++) {
        if (parts.pixels[size_t(start)] >= 0 || mask.pixels[size_t(start)] <= 0.5f) continue;
        const int id = int(sizes.size());
        sizes.push_back(0);
        open.assign(1, start);
        parts.pixels[size_t(start)] = id;
        while (!open.empty()) {
            const int i = open.back(), x = i % w, y = i / w;
            open.pop_back();
            sizes[size_t(id)]++;
            for (auto [nx, ny] : {std::pair{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}}) {
                if (nx < 0 || ny < 0 || nx >= w || ny >= h) continue;
                int& part = parts.at(nx, ny);
                if (part >= 0 || mask.at(nx, ny) <= 0.5f) continue;
                part = id;
                open.push_back(ny * w + nx);
            }
        }
    }
    std::vector<int> order(sizes.size()), rank(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return sizes[size_t(a)] > sizes[size_t(b)]; });
    for (size_t i = 0; i < order.size(); i++) rank[size_t(order[i])] = int(i);
    for (int& part : parts.pixels)
        if (part >= 0) part = rank[size_t(part)];
    if (count) *count = int(sizes.size());
    return parts;
}

Painting brushed(const Painting& source, float radius, float sharpness) {
    const int w = source.width, h = source.height;
    // The structure tensor, smoothed, gives each stroke its direction.
    Raster<glm::vec3> tensor(w, h);
    tensor.each([&](glm::vec3& t, int x, int y) {
        const auto p = [&](int dx, int dy) { return source.clamped(x + dx, y + dy); };
        const Colour u = (p(1, -1) + 2.f * p(1, 0) + p(1, 1) - p(-1, -1) - 2.f * p(-1, 0) - p(-1, 1)) * 0.25f;
        const Colour v = (p(-1, 1) + 2.f * p(0, 1) + p(1, 1) - p(-1, -1) - 2.f * p(0, -1) - p(1, -1)) * 0.25f;
        t = {glm::dot(u, u), glm::dot(u, v), glm::dot(v, v)};
    });
    tensor = boxBlurred(tensor, radius * 0.6f);

    // Eight overlapping sectors around the pixel; the calmest of them wins, so edges stay sharp.
    const float zeta = 2 / radius, crossing = 0.58f;
    const float eta = (zeta + std::cos(crossing)) / (std::sin(crossing) * std::sin(crossing));
    Painting result(w, h);
    result.each([&](Colour& out, int x, int y) {
        const glm::vec3 t = tensor.at(x, y);
        const float root = std::sqrt((t.z - t.x) * (t.z - t.x) + 4 * t.y * t.y);
        const float big = 0.5f * (t.x + t.z + root), small = 0.5f * (t.x + t.z - root);
        Point along(big - t.x, -t.y);
        along = glm::dot(along, along) > 1e-12f ? glm::normalize(along) : Point(0, 1);
        const float stretch = big + small > 1e-7f ? (big - small) / (big + small) : 0;
        const float a = radius * glm::clamp(1 + stretch, 0.5f, 2.f),
                    b = radius * glm::clamp(1 / (1 + stretch), 0.5f, 2.f);
        const float c = along.x, s = along.y;
        const int reachX = int(std::sqrt(a * a * c * c + b * b * s * s));
        const int reachY = int(std::sqrt(a * a * s * s + b * b * c * c));
        float weight[8] = {}, red[8] = {}, green[8] = {}, blue[8] = {}, power[8] = {};
        for (int j = -reachY; j <= reachY; j++)
            for (int i = -reachX; i <= reachX; i++) {
                const float vx = 0.5f / a * (c * i + s * j), vy = 0.5f / b * (c * j - s * i);
                const float far = vx * vx + vy * vy;
                if (far > 0.25f) continue;
                const Colour pixel = source.clamped(x + i, y + j);
                const float dx = 0.70710678f * (vx - vy), dy = 0.70710678f * (vx + vy);
                const float xx = zeta - eta * vx * vx, yy = zeta - eta * vy * vy;
                const float dxx = zeta - eta * dx * dx, dyy = zeta - eta * dy * dy;
                float k[8] = {vy + xx, dy + dxx, -vx + yy, -dx + dyy, -vy + xx, -dy + dxx, vx + yy, dx + dyy};
                float sum = 0;
                for (float& z : k) z = std::max(z, 0.f), z *= z, sum += z;
                // A parabola stands in for the Gaussian fall-off: the eye can't tell, the clock can.
                const float share = (1 - 3 * far) / sum, square = glm::dot(pixel, pixel);
                for (int q = 0; q < 8; q++) {
                    const float g = k[q] * share;
                    weight[q] += g;
                    red[q] += g * pixel.x;
                    green[q] += g * pixel.y;
                    blue[q] += g * pixel.z;
                    power[q] += g * square;
                }
            }
        Colour total(0);
        float totalWeight = 0;
        for (int q = 0; q < 8; q++) {
            if (weight[q] <= 0) continue;
            const Colour mean = Colour(red[q], green[q], blue[q]) / weight[q];
            const float unrest = std::abs(power[q] / weight[q] - glm::dot(mean, mean));
            const float calm = 255 * unrest * sharpness, calm2 = calm * calm;
            const float share = 1 / (1 + calm2 * calm2);
            total += mean * share;
            totalWeight += share;
        }
        out = total / totalWeight;
    });
    return result;
}

Painting scaled(const Painting& source, int width, int height) {
    const float sx = float(source.width) / width, sy = float(source.height) / height;
    const Painting soft = std::max(sx, sy) > 1.3f ? boxBlurred(source, std::max(sx, sy) * 0.45f) : source;
    Painting result(width, height);
    result.each([&](Colour& c, int x, int y) { c = soft.sample((x + 0.5f) * sx - 0.5f, (y + 0.5f) * sy - 0.5f); });
    return result;
}

// ---- Files

using File = std::unique_ptr<FILE, int (*)(FILE*)>;

static File created(const std::filesystem::path& path) {
    std::filesystem::create_directories(path.parent_path());
    File file(std::fopen(path.c_str(), "wb"), std::fclose);
    if (!file) throw std::runtime_error("cannot write " + path.string());
    return file;
}

static uint8_t byteOf(float value) { return uint8_t(glm::clamp(value, 0.f, 1.f) * 255 + 0.5f); }

static void writePng(const std::filesystem::path& path, int w, int h, int channels, const std::vector<uint8_t>& bytes) {
    const File file = created(path);
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        throw std::runtime_error("cannot write " + path.string());
    }
    png_init_io(png, file.get());
    png_set_compression_level(png, 6);
    png_set_IHDR(png, info, png_uint_32(w), png_uint_32(h), 8, channels == 4 ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB,
                 PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    for (int y = 0; y < h; y++) png_write_row(png, &bytes[size_t(y) * w * channels]);
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
}

void savePng(const std::filesystem::path& path, const Sprite& sprite) {
    std::vector<uint8_t> bytes;
    bytes.reserve(sprite.alpha.pixels.size() * 4);
    for (size_t i = 0; i < sprite.alpha.pixels.size(); i++) {
        const Colour c = sprite.colour.pixels[i];
        bytes.insert(bytes.end(), {byteOf(c.x), byteOf(c.y), byteOf(c.z), byteOf(sprite.alpha.pixels[i])});
    }
    writePng(path, sprite.width(), sprite.height(), 4, bytes);
}

static std::vector<uint8_t> bytesOf(const Painting& painting) {
    std::vector<uint8_t> bytes;
    bytes.reserve(painting.pixels.size() * 3);
    for (Colour c : painting.pixels) bytes.insert(bytes.end(), {byteOf(c.x), byteOf(c.y), byteOf(c.z)});
    return bytes;
}

void savePng(const std::filesystem::path& path, const Painting& painting) {
    writePng(path, painting.width, painting.height, 3, bytesOf(painting));
}

void saveJpeg(const std::filesystem::path& path, const Painting& painting, int quality) {
    const File file = created(path);
    std::vector<uint8_t> bytes = bytesOf(painting);
    jpeg_compress_struct jpeg;
    jpeg_error_mgr errors;
    jpeg.err = jpeg_std_error(&errors);
    errors.error_exit = [](j_common_ptr) { throw std::runtime_error("cannot write a JPEG picture"); };
    jpeg_create_compress(&jpeg);
    jpeg_stdio_dest(&jpeg, file.get());
    jpeg.image_width = JDIMENSION(painting.width);
    jpeg.image_height = JDIMENSION(painting.height);
    jpeg.input_components = 3;
    jpeg.in_color_space = JCS_RGB;
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, quality, TRUE);
    jpeg.comp_info[0].h_samp_factor = jpeg.comp_info[0].v_samp_factor = 1;
    jpeg_start_compress(&jpeg, TRUE);
    while (jpeg.next_scanline < jpeg.image_height) {
        JSAMPROW row = &bytes[size_t(jpeg.next_scanline) * painting.width * 3];
        jpeg_write_scanlines(&jpeg, &row, 1);
    }
    jpeg_finish_compress(&jpeg);
    jpeg_destroy_compress(&jpeg);
}

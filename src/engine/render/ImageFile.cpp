/*
 * Turns PNG and JPEG bytes into bitmaps whose colours are multiplied by their alpha, halves such
 * bitmaps, and writes them as PNG. Decoding reads the size from the header before any decoder
 * runs, so an oversized picture is refused before its pixels take up memory. The helpers report
 * trouble by throwing; DecodeImage turns that into a log line and an empty result.
 */
#include "engine/render/ImageFile.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr int MAX_SIDE = 8192;

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct Header {
    bool isPng = false;
    unsigned width = 0, height = 0;
};

// Checks the range before reading, so the header readers can ask for any place without knowing the
// length. The bytes 01 00 give 256.
unsigned BigEndian(std::string_view bytes, std::size_t at, int count) {
    if (at + std::size_t(count) > bytes.size()) throw std::runtime_error("it is cut short");
    unsigned value = 0;
    for (int i = 0; i < count; ++i) value = value << 8 | static_cast<unsigned char>(bytes[at + std::size_t(i)]);
    return value;
}

// The size stands in the frame segment, which follows any number of others.
Header ReadJpegHeader(std::string_view bytes) {
    // Starts behind the two bytes that open a JPEG. Each round moves forward, so damaged data ends
    // in an exception from BigEndian at the latest.
    for (std::size_t at = 2;;) {
        if (BigEndian(bytes, at, 1) != 0xFF) throw std::runtime_error("its segments are damaged");
        const unsigned marker = BigEndian(bytes, at + 1, 1);
        if (marker == 0xFF) {  // filling
            ++at;
            continue;
        }
        // C4, C8 and CC lie in the range of the frame markers but do not describe a frame.
        const bool isFrame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        // The height comes before the width, behind the marker, the length and one byte of
        // precision.
        if (isFrame) return {false, BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2)};
        // The length counts its own two bytes but not the marker's: a length of 16 moves on by 18.
        at += 2 + BigEndian(bytes, at + 2, 2);
    }
}

Header ReadHeader(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG\r\n\x1a\n")) return {true, BigEndian(bytes, 16, 4), BigEndian(bytes, 20, 4)};
    if (!bytes.starts_with("\xFF\xD8")) throw std::runtime_error("it is neither PNG nor JPEG");
    // The decoder would fill the missing part of a JPEG with grey.
    if (bytes.rfind("\xFF\xD9") == bytes.npos) throw std::runtime_error("it is cut short");
    return ReadJpegHeader(bytes);
}

Bitmap Decode(std::string_view bytes, size_t mostPixels) {
    const Header header = ReadHeader(bytes);
    if (header.width == 0 || header.height == 0 || header.width > MAX_SIDE || header.height > MAX_SIDE ||
        size_t(header.width) * header.height > mostPixels)
        throw std::runtime_error(fmt::format("{} x {} pixels are refused", header.width, header.height));

    static const int decoders = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);  // once, whatever thread comes first
    if (decoders != (IMG_INIT_PNG | IMG_INIT_JPG)) throw std::runtime_error("the decoders are missing");
    // Reads the caller's bytes in place, so they have to stay until decoding is done. The loaders
    // leave the stream open; its owner closes it.
    const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> in(SDL_RWFromConstMem(bytes.data(), int(bytes.size())),
                                                             SDL_RWclose);
    const Surface decoded(header.isPng ? IMG_LoadPNG_RW(in.get()) : IMG_LoadJPG_RW(in.get()), SDL_FreeSurface);
    if (!decoded) throw std::runtime_error(IMG_GetError());
    const Surface rgba(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!rgba) throw std::runtime_error(SDL_GetError());

    Bitmap bitmap{rgba->w, rgba->h, std::vector<uint8_t>(std::size_t(rgba->w) * std::size_t(rgba->h) * 4)};
    // Copied row by row, since a surface may pad its rows: pitch can exceed four bytes per pixel.
    for (int y = 0; y < rgba->h; ++y)
        std::copy_n(static_cast<const uint8_t*>(rgba->pixels) + y * rgba->pitch, rgba->w * 4,
                    &bitmap.pixels[std::size_t(y) * std::size_t(rgba->w) * 4]);
    for (std::size_t i = 0; i < bitmap.pixels.size(); i += 4) {
        const unsigned alpha = bitmap.pixels[i + 3];
        if (alpha == 255) continue;
        // Rounded to the nearest: 200 at alpha 128 becomes (25600 + 127) / 255 = 100.
        for (std::size_t c = i; c < i + 3; ++c) bitmap.pixels[c] = uint8_t((bitmap.pixels[c] * alpha + 127) / 255);
    }
    return bitmap;
}

}  // namespace

std::optional<Bitmap> DecodeImage(std::string_view bytes, std::string_view name, size_t mostPixels) {
    try {
        return Decode(bytes, mostPixels);
    } catch (const std::exception& error) {
        Log::Warning("Picture {}: {}", name, error.what());
        return std::nullopt;
    }
}

// An odd last column or row is dropped: 5 x 3 becomes 2 x 1, and a side of 1 becomes 0. Because
// colours are multiplied by alpha, transparent pixels do not tint the mean. The added 2 rounds it.
Bitmap Halved(const Bitmap& bitmap) {
    Bitmap half{bitmap.width / 2, bitmap.height / 2, {}};
    half.pixels.reserve(size_t(half.width) * size_t(half.height) * 4);
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            const uint8_t* upper = &bitmap.pixels[size_t(2 * y * bitmap.width + 2 * x) * 4];
            const uint8_t* lower = upper + size_t(bitmap.width) * 4;
            for (int i = 0; i < 4; ++i)
                half.pixels.push_back(uint8_t((upper[i] + upper[i + 4] + lower[i] + lower[i + 4] + 2) / 4));
        }
    return half;
}

// PNG stores colours without the alpha multiplied in, so this divides it out: 100 at alpha 128
// becomes 199. Pixels with alpha 0 are skipped, as they would divide by zero. A colour brighter
// than its alpha would pass 255 and is capped.
void SavePng(const std::filesystem::path& file, const Bitmap& bitmap) {
    std::vector<uint8_t> straight = bitmap.pixels;
    for (std::size_t i = 0; i < straight.size(); i += 4) {
        const unsigned alpha = straight[i + 3];
        if (alpha == 255 || alpha == 0) continue;
        for (std::size_t c = i; c < i + 3; ++c)
            straight[c] = uint8_t(std::min(255u, (straight[c] * 255u + alpha / 2) / alpha));
    }
    // The surface borrows the memory of straight, which has to outlive it.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(straight.data(), bitmap.width, bitmap.height, 32,
                                                             bitmap.width * 4, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw std::runtime_error("The picture " + file.string() + " cannot be written: " + SDL_GetError());
}

}  // namespace engine

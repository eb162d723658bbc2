#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

#include "engine/render/Bitmap.h"

namespace engine {

// Decodes a PNG or JPEG picture. Its kind and size are checked first, since pictures also come from the
// network. None, with a log line that names the picture, when it is of another kind, too large or damaged.
// Any thread.
std::optional<Bitmap> DecodeImage(std::string_view bytes, std::string_view name, size_t mostPixels = 8192 * 8192);

// Half as wide and high, each pixel the mean of four.
Bitmap Halved(const Bitmap& bitmap);

// Throws std::runtime_error when the file cannot be written.
void SavePng(const std::filesystem::path& file, const Bitmap& bitmap);

}  // namespace engine

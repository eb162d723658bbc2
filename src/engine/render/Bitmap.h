#pragma once

#include <cstdint>
#include <vector>

namespace engine {

// A picture in main memory: premultiplied RGBA, four bytes a pixel, top row first.
struct Bitmap {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
};

}  // namespace engine

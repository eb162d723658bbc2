#pragma once
#include <string_view>

#include "engine/render/Texture.h"

namespace engine {

// Shipped pictures by their resource path: any case, with or without ".png" or ".jpg". A picture is decoded
// once and shared while someone shows it.
class Textures {
public:
    // A missing or damaged picture is logged once and read as Texture::Missing.
    static TexturePtr Load(std::string_view path);
    static bool Exists(std::string_view path);
    static void UnloadUnused();  // loaded pictures are kept until this is called
};

}  // namespace engine

#pragma once
#include <string_view>

#include "engine/render/ImageReading.h"
#include "engine/render/Texture.h"

namespace engine {

// Shipped pictures by their resource path: any case, with or without ".png" or ".jpg". A picture is decoded
// once and shared while someone shows it.
class Textures {
public:
    // A missing or damaged picture is logged once and has a stand-in, which turns into it once it is there.
    static TexturePtr Load(std::string_view path);
    static void ShowArrived();  // once a frame
    static bool Exists(std::string_view path);
    // The same, read aside. Routines wait for it; it is done at once when there is nothing to read.
    class Loading : public Pending {
    public:
        bool IsDone() const override { return !reading || reading->IsDone(); }
        std::string_view Kind() const override { return "picture"; }
        TexturePtr Texture() const { return Load(path); }

    private:
        friend class Textures;
        std::string path;
        std::shared_ptr<ImageReading> reading;
    };
    static std::shared_ptr<Loading> LoadAsync(std::string_view path);
    // Forgets one picture: its memory is free when nobody shows it any more.
    static void Unload(std::string_view path);
    static void UnloadUnused();  // loaded pictures are kept until this is called
};

}  // namespace engine

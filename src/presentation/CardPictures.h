#pragma once
#include <optional>
#include <string>

#include "engine/render/Texture.h"

// The pictures on cards: shipped ones, and those that came from the content host.
class CardPictures {
public:
    static constexpr const char* FOLDER = "img_src";  // on the content host
    static constexpr size_t KeepUnusedArt = 40;       // shipped pictures that stay loaded though nobody shows them
    static constexpr float FOCUS = 0.45f;             // of a picture's height: what stays when it is cut

    static bool IsHere(const std::string& name);
    static engine::TexturePtr Local(const std::string& name);  // null when it is not here

    // A picture that is needed once, at about that width, is read and made smaller aside. Prepare is true when Pixels
    // or Small need not wait for it.
    static bool Prepare(const std::string& name, float width);
    static std::optional<engine::Bitmap> Pixels(const std::string& name, float width);
    static engine::TexturePtr Small(const std::string& name, float width);

    // The part of a picture that fills a window of that width by height, as fractions with y up.
    static engine::Rect Crop(glm::vec2 picture, float windowAspect);

    // Where a foil card shines: the brighter half of its art.
    static engine::Bitmap ShineMask(const engine::Bitmap& art);
    // The shipped mask, the downloaded one, or the one that was made before. Null when there is none yet.
    static engine::TexturePtr LocalMask(const std::string& artName) { return Local(artName + "fm"); }
    static constexpr float MASK_WIDTH = 256;
    static engine::TexturePtr MakeMask(const std::string& artName);
};

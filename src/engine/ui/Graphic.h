#pragma once
#include "engine/ui/Sprite.h"
#include "engine/ui/Widget.h"

namespace engine {

// A widget that shows something.
class Graphic : public Widget {
public:
    Color color;
    bool catchesPointer = true;
    bool CatchesPointer() const override { return catchesPointer; }

    // Fades the colour that is multiplied with `color`, over real seconds.
    void CrossFade(const Color& target, float seconds);
    Color Tint() const { return color * Fade(); }

protected:
    Color Fade() const;

private:
    Color fadeFrom, fadeTo;
    double fadeStart = 0;
    float fadeSeconds = 0;
};

class Image : public Graphic {
public:
    enum class Mode { Simple, Sliced, Filled };
    enum class FillFrom { Left, Right, Bottom, Top };
    SpritePtr sprite;          // none: a plain area
    SpritePtr stateSprite;     // a control's look for its state, shown instead
    Mode mode = Mode::Simple;  // a sprite with borders is sliced all the same
    FillFrom fillFrom = FillFrom::Left;
    float fillAmount = 1;
    bool keepAspect = false;
    float borderScale = 1;  // above 1: thinner borders
    Blend blend = Blend::Alpha;

    void Draw(DrawList& list) override;
    Lengths LayoutLengths(Axis axis) override;
    size_t LayoutState() override { return StateOf(sprite.get()); }
    static void Describe(Type<Image>& type);
};

inline std::vector<std::string_view> NamesOf(Image::Mode) { return {"simple", "sliced", "filled"}; }
inline std::vector<std::string_view> NamesOf(Image::FillFrom) { return {"left", "right", "bottom", "top"}; }

// Shows a texture, or the part of it that `uv` names (fractions, origin bottom left).
class RawImage : public Graphic {
public:
    TexturePtr texture;
    Rect uv{0, 0, 1, 1};
    void Draw(DrawList& list) override;
    static void Describe(Type<RawImage>& type);
};

}  // namespace engine

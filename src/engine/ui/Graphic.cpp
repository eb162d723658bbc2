/*
 * Draws the widgets that show a picture. Draw picks the sprite, fits the area to it, and chooses
 * between a plain, a sliced and a partly filled picture in the DrawList. The tint is worked out
 * from the clock whenever it is asked for, so a fade needs no update per frame.
 */
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/DrawList.h"

namespace engine {

Color Graphic::Fade() const {
    // Without a duration the fade counts as done and gives `fadeTo`. A quarter of the way from
    // alpha 1 to 0 gives 0.75.
    const float t = fadeSeconds > 0 ? std::clamp(float(Clock::RealTime() - fadeStart) / fadeSeconds, 0.f, 1.f) : 1;
    if (t >= 1) return fadeTo;
    const auto mix = [t](float a, float b) { return a + (b - a) * t; };
    return {mix(fadeFrom.r, fadeTo.r), mix(fadeFrom.g, fadeTo.g), mix(fadeFrom.b, fadeTo.b), mix(fadeFrom.a, fadeTo.a)};
}

void Graphic::CrossFade(const Color& target, float seconds) {
    // Must come first: Fade still reads the old fade here, so a new one that interrupts it starts
    // from the colour now shown.
    fadeFrom = Fade();
    fadeTo = target;
    fadeStart = Clock::RealTime();
    fadeSeconds = seconds;
}

template <class T>
static void DescribeGraphic(Type<T>& type) {
    FIELD(color);
    FIELD(catchesPointer);
}

// Serves areas and uvs alike; cutting both by the same amount reveals the picture without
// squeezing it. From the right, 0.3 of a width of 100 starts at 70 and is 30 wide.
static Rect Part(const Rect& r, Image::FillFrom from, float amount) {
    switch (from) {
        case Image::FillFrom::Left:
            return {r.x, r.y, r.w * amount, r.h};
        case Image::FillFrom::Right:
            return {r.x + r.w * (1 - amount), r.y, r.w * amount, r.h};
        case Image::FillFrom::Bottom:
            return {r.x, r.y, r.w, r.h * amount};
        case Image::FillFrom::Top:
            return {r.x, r.y + r.h * (1 - amount), r.w, r.h * amount};
    }
    return r;
}

static Rect WithAspect(const Rect& r, glm::vec2 picture) {
    if (picture.x <= 0 || picture.y <= 0) return r;
    // The tighter side decides: a picture of 50 x 50 in 200 x 100 grows by 2 to 100 x 100 and
    // stands 50 from the left.
    const float fit = std::min(r.w / picture.x, r.h / picture.y);
    const glm::vec2 size = picture * fit;
    return {r.x + (r.w - size.x) / 2, r.y + (r.h - size.y) / 2, size.x, size.y};
}

void Image::Draw(DrawList& list) {
    SpritePtr shown = stateSprite ? stateSprite : sprite;
    if (!shown && list.inPerspective) shown = Sprite::Load("shape:round 0");
    Rect area = Area().LocalRect();
    const Color tint = Tint();
    const float amount = std::clamp(fillAmount, 0.f, 1.f);
    if (!shown) {
        list.Box(Texture::White(), mode == Mode::Filled ? Part(area, fillFrom, amount) : area, {0, 0, 1, 1}, tint,
                 blend);
        return;
    }
    // Before the filling, so that the amount is a share of the fitted picture.
    if (keepAspect) area = WithAspect(area, shown->Size());
    if (mode == Mode::Filled) {
        const Rect cut = Part(area, fillFrom, amount);
        if (shown->HasBorder()) {  // a bar with round ends is cut, not squeezed
            const int kept = list.clip;
            list.clip = list.PushClip(cut);
            list.Sliced(*shown, area, tint, borderScale);
            list.clip = kept;
        } else {
            list.Box(shown->texture, cut, Part(shown->uv, fillFrom, amount), tint, blend);
        }
    } else if (shown->HasBorder()) {
        list.Sliced(*shown, area, tint, borderScale);
    } else {
        list.Box(shown->texture, area, shown->uv, tint, blend);
    }
}

// Goes by `sprite` and not by `stateSprite`, so a control's change of state asks for no other
// size. Without a sprite, or with borders, any size will do.
Widget::Lengths Image::LayoutLengths(Axis axis) {
    if (!sprite || sprite->HasBorder()) return {};
    return {0, sprite->Size()[int(axis)], -1};
}

void Image::Describe(Type<Image>& type) {
    DescribeGraphic(type);
    FIELD(sprite);
    FIELD(mode);
    FIELD(fillFrom);
    FIELD(fillAmount);
    FIELD(keepAspect);
    FIELD(borderScale);
    FIELD(blend);
}

void RawImage::Draw(DrawList& list) {
    // Without a texture nothing is drawn, whereas an Image then fills its area.
    if (texture) list.Box(texture, Area().LocalRect(), uv, Tint());
}

void RawImage::Describe(Type<RawImage>& type) {
    DescribeGraphic(type);
    FIELD(texture);
    FIELD(uv);
}

}  // namespace engine

/*
 * Shows a text as a textured quad in the world. Refresh lays the text out anew only when text,
 * style, language or room has changed, and drops the picture along with the old layout. Draw then
 * makes a picture when it has none or when its sharpness no longer suits the view. Layout,
 * LocalPoint and Draw all begin with Refresh, so the public fields may be changed freely between
 * calls.
 */
#include "engine/text/TextMesh.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Localization.h"
#include "engine/text/DescribeStyle.h"

namespace engine {

glm::vec2 TextMesh::Room() const {
    // A side of 0 stays 0, for unlimited, so margins that use up a whole box leave 0.01 rather
    // than 0. A side of 2 with margins of 0.25 gives 15 text units.
    const auto inside = [](float side, float margin) { return side > 0 ? std::max(0.01f, side - margin) * UNITS : 0; };
    return {inside(box.x, margins.x + margins.z), inside(box.y, margins.y + margins.w)};
}

void TextMesh::Refresh() {
    const glm::vec2 room = Room();
    const std::string& language = style.language.empty() ? Localization::Language() : style.language;
    if (layout && shown.text == text && shown.room == room && shown.style.language == language) {
        // The kept style holds the language in force, so that a switch of language counts as a
        // change. It borrows the field's own value for the comparison and must get the resolved
        // one back before the return.
        shown.style.language = style.language;
        const bool same = shown.style == style;
        shown.style.language = language;
        if (same) return;
    }
    shown = {text, style, room};
    shown.style.language = language;
    layout = TextLayout::Make(text, shown.style, room);
    picture.reset();
}

const TextLayout& TextMesh::Layout() {
    Refresh();
    return *layout;
}

glm::vec3 TextMesh::LocalPoint(glm::vec2 inLayout) {
    Refresh();
    // Without a side the box is as large as the text.
    const glm::vec2 own = layout->Size() / UNITS;
    const glm::vec2 whole(box.x > 0 ? box.x : own.x + margins.x + margins.z,
                          box.y > 0 ? box.y : own.y + margins.y + margins.w);
    // Turns y from down to up: in a box of 4 by 2 with a centred pivot and no margins, layout
    // point (0, 0) becomes (-2, 1).
    return {margins.x + inLayout.x / UNITS - pivot.x * whole.x,
            (1 - pivot.y) * whole.y - margins.y - inLayout.y / UNITS, 0};
}

void TextMesh::Draw(const Camera& camera) {
    Refresh();
    if (text.empty() || color.a <= 0) return;
    const glm::mat4& at = GetTransform().LocalToWorld();
    // Sharp enough for its place on the screen, in steps, so that a moving text is not drawn anew all the time.
    const float needed = camera.PixelsPerUnit(glm::vec3(at[3])) * glm::length(glm::vec3(at[1])) / UNITS;
    if (!picture || !picture->texture->IsCurrent() || needed > sharpness * 1.1f || needed < sharpness / 5) {
        constexpr float least = 12, most = 400;  // pixels an em
        const float em =
            std::clamp(layout->ChosenSize() * std::exp2(std::ceil(std::log2(std::max(needed, 1e-6f)))), least, most);
        // With a chosen size of 10 and 3 pixels needed a unit, em is 40 and sharpness 4, which
        // lasts until more than 4.4 or less than 0.8 is needed. Where the upper limit cuts em,
        // needed itself is kept, or the first condition would hold again in the next frame.
        sharpness = std::max(needed, em / layout->ChosenSize());
        picture = TextPicture::Make(text, shown.style, shown.room, em / layout->ChosenSize(), true);
    }
    const glm::vec2 pixels(picture->texture->Width(), picture->texture->Height());
    const glm::vec2 from = -picture->origin / picture->scale, middle = from + pixels / picture->scale / 2.f;
    const glm::vec3 centre = LocalPoint(middle);
    glm::mat4 model = at;
    model[3] = at * glm::vec4(centre, 1);
    model[0] *= pixels.x / picture->scale / UNITS;
    model[1] *= pixels.y / picture->scale / UNITS;
    Graphics::Get().Quad(*picture->texture, model, {0, 0, 1, 1}, color);
}

void TextMesh::Describe(Type<TextMesh>& type) {
    DescribeStyle(type);
    FIELD(text);
    FIELD(color);
    FIELD(box);
    FIELD(pivot);
    FIELD(margins);
    FIELD(sortingOrder);
    FIELD(visible);
    FIELD(bothSides);
}

}  // namespace engine

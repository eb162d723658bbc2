/*
 * Turns pictures, fills, bordered sprites and texts into tinted quads in canvas space and gathers
 * them in call order until Clear. Fill, Sliced and Text end in Box, which lets Add build the quad
 * and then holds its texture. Add reads `place`, `alpha` and `clip` at the moment of the call, so
 * callers set them before drawing and put them back afterwards. Quads name their clip by index,
 * which is why clips pile up and stay until Clear.
 */
#include "engine/ui/DrawList.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Text.h"

namespace engine {

void DrawList::Clear() {
    quads.clear();
    clips.clear();
    held.clear();
    place = glm::mat4(1);
    alpha = 1;
    clip = -1;
}

// The clip is the upright box around the four placed corners, so a rotated area clips by its
// bounds. `clip` itself stays as it is; the caller assigns the returned index.
int DrawList::PushClip(const Rect& area) {
    glm::vec2 low(INFINITY), high(-INFINITY);
    for (int i = 0; i < 4; i++) {
        const glm::vec2 corner(place *
                               glm::vec4(area.x + area.w * float(i & 1), area.y + area.h * float(i >> 1), 0, 1));
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    // Stored clips are already cut by their own outer ones, so the present one stands for the
    // whole chain.
    if (clip >= 0) {
        const Rect& outer = clips[clip];
        low = glm::max(low, glm::vec2(outer.x, outer.y));
        high = glm::min(high, glm::vec2(outer.x + outer.w, outer.y + outer.h));
    }
    clips.push_back({low.x, low.y, std::max(0.f, high.x - low.x), std::max(0.f, high.y - low.y)});
    return int(clips.size()) - 1;
}

void DrawList::Add(const Texture* texture, const Rect& area, const Rect& uv, const Color& tint, Blend blend) {
    const Color faded = tint.WithAlpha(tint.a * alpha);
    // An exact zero drops out; a negative width or height goes on and gives a mirrored quad.
    if (faded.a <= 0 || area.w == 0 || area.h == 0) return;
    Quad quad{texture, {}, uv, faded, blend, clip};
    // Top left first and then clockwise, as Quad::corners wants it; y grows upwards, so the top is
    // area.y + area.h.
    const float xs[] = {area.x, area.x + area.w, area.x + area.w, area.x};
    const float ys[] = {area.y + area.h, area.y + area.h, area.y, area.y};
    glm::vec2 low(INFINITY), high(-INFINITY);
    for (int i = 0; i < 4; i++) {
        quad.corners[i] = glm::vec3(place * glm::vec4(xs[i], ys[i], 0, 1));
        low = glm::min(low, glm::vec2(quad.corners[i]));
        high = glm::max(high, glm::vec2(quad.corners[i]));
    }
    if (clip >= 0) {  // what scrolled out of view costs nothing
        const Rect& c = clips[clip];
        if (high.x <= c.x || low.x >= c.x + c.w || high.y <= c.y || low.y >= c.y + c.h) return;
    }
    quads.push_back(quad);
}

void DrawList::Box(const TexturePtr& texture, const Rect& area, const Rect& uv, const Color& tint, Blend blend) {
    if (!texture) return;
    const size_t before = quads.size();
    Add(texture.get(), area, uv, tint, blend);
    // Quads carry bare pointers, so the texture's owner is kept beside them, unless Add dropped
    // the quad. Comparing with the last entry folds a run of one texture, such as the parts of a
    // sliced sprite, into one entry.
    if (quads.size() > before && (held.empty() || held.back() != texture)) held.push_back(texture);
}

void DrawList::Fill(const Rect& area, const Color& tint) { Box(Texture::White(), area, {0, 0, 1, 1}, tint); }

void DrawList::Sliced(const Sprite& sprite, const Rect& area, const Color& tint, float borderScale, bool center) {
    // Takes in the margin around the sprite's uv: picture, borders and area grow by the same
    // amount, so the sprite's own edge stays where it was. With margin 2, scale 1 and borderScale
    // 1, a border of 10 becomes 12 and the area gains 2 units on each side. The copy's margin is
    // 0, which ends the recursion.
    if (inPerspective && sprite.margin > 0) {
        Sprite whole = sprite;
        const float m = sprite.margin, u = m / float(sprite.texture->Width()), v = m / float(sprite.texture->Height());
        whole.uv = {sprite.uv.x - u, sprite.uv.y - v, sprite.uv.w + 2 * u, sprite.uv.h + 2 * v};
        whole.left += m, whole.right += m, whole.top += m, whole.bottom += m;
        whole.margin = 0;
        const float grow = m / (sprite.scale * std::max(borderScale, 0.001f));
        return Sliced(whole, {area.x - grow, area.y - grow, area.w + 2 * grow, area.h + 2 * grow}, tint, borderScale,
                      center);
    }
    const float units = 1 / (sprite.scale * std::max(borderScale, 0.001f));
    float left = sprite.left * units, right = sprite.right * units, top = sprite.top * units,
          bottom = sprite.bottom * units;
    // Both borders shrink in proportion until they just fill the area: 30 and 10 in a width of 20
    // become 15 and 5, and nothing is left for the middle.
    if (left + right > area.w) left *= area.w / (left + right), right = area.w - left;
    if (top + bottom > area.h) top *= area.h / (top + bottom), bottom = area.h - top;
    const float w = float(sprite.texture->Width()), h = float(sprite.texture->Height());
    const float xs[] = {area.x, area.x + left, area.x + area.w - right, area.x + area.w};
    const float ys[] = {area.y, area.y + bottom, area.y + area.h - top, area.y + area.h};
    const Rect& uv = sprite.uv;
    // The cuts in the texture stay at the full borders even when those on screen shrank, so
    // corners are scaled and not cropped.
    const float us[] = {uv.x, uv.x + sprite.left / w, uv.x + uv.w - sprite.right / w, uv.x + uv.w};
    const float vs[] = {uv.y, uv.y + sprite.bottom / h, uv.y + uv.h - sprite.top / h, uv.y + uv.h};
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++)
            if (center || x != 1 || y != 1)
                Box(sprite.texture, {xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]},
                    {us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]}, tint);
}

void DrawList::Text(const TextPicture& text, glm::vec2 topLeft, const Color& tint) {
    if (!text.texture) return;
    const glm::vec2 size = glm::vec2(text.texture->Width(), text.texture->Height()) / text.scale;
    topLeft += glm::vec2(-text.origin.x, text.origin.y) / text.scale;
    const glm::mat4 kept = place;
    const bool upright = place[0][1] == 0 && place[0][2] == 0 && place[1][0] == 0 && place[1][2] == 0;
    const float scale = place[0][0] * pixelsPerUnit;
    // Snapping helps when one pixel of the text covers one of the screen, so a turned, skewed or
    // scaled text stays where it is.
    if (upright && !inPerspective && std::abs(scale - text.scale) < 0.002f * text.scale) {
        const glm::vec2 corner(place * glm::vec4(topLeft, 0, 1));
        // With 2 pixels per unit and the grid at 0, a corner at 10.3 is pixel 20.6; it rounds to
        // 21, and the shift of 0.2 units puts it at 10.5.
        const glm::vec2 pixel = (corner - gridOrigin) * pixelsPerUnit;
        const glm::vec2 shift = (glm::round(pixel) - pixel) / pixelsPerUnit;
        place[3] += glm::vec4(shift, 0, 0);
    }
    Box(text.texture, {topLeft.x, topLeft.y - size.y, size.x, size.y}, {0, 0, 1, 1}, tint);
    place = kept;
}

}  // namespace engine

/*
 * Scrolls, colours and fades the textures of renderers. The scrollers change shared materials, so
 * ScrollOnce makes sure that several users of one material don't speed it up. The ping-pong fade
 * works on the renderer's own material and gives its alpha back at the end.
 */
#include "presentation/effects/TextureEffects.h"

#include <algorithm>
#include <set>

#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"
#include "match/GameModel.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

// Remembers the materials moved in the present frame and forgets them when the frame count
// changes. Ten cards with one material thus move it once, by the first caller's amount. The record
// is per material, not per texture, and serves both scrollers.
void ScrollOnce(Material& material, const std::string& texture, glm::vec2 by) {
    static long frame = -1;
    static std::set<const Material*> done;
    if (frame != Clock::FrameCount()) done.clear();
    frame = Clock::FrameCount();
    glm::vec2* offset = material.FindOffset(texture);
    if (!offset || !done.insert(&material).second) return;
    *offset += by;
    for (float* part : {&offset->x, &offset->y})
        if (*part >= 100) *part -= 100;  // a texture repeats; small numbers stay exact
}

}  // namespace

void CardHighlight::OnFrame(float) {
    // The shared material is coloured, so the red of the sacrifice phase shows on all its users.
    if (auto* renderer = Get<Renderer>())
        renderer->SharedMaterial()->color =
            GameModel::CurGameState() == GameState::sacrifice ? Color{1, 0, 0, 1} : Color{1, 1, 1, 1};
}

void CardHighlight::OnLateFrame(float seconds) {
    if (auto* renderer = Get<Renderer>(); renderer && renderer->visible)
        ScrollOnce(*renderer->SharedMaterial(), textureName, uvAnimationRate * seconds);
}

void CardHighlight::Describe(Type<CardHighlight>& type) {
    FIELD(uvAnimationRate);
    FIELD(textureName);
}

void MultipleMatUvScroller::OnLateFrame(float seconds) {
    if (auto* renderer = Get<Renderer>(); renderer && renderer->visible)
        ScrollOnce(*renderer->SharedMaterial(size_t(MaterialIndex)), ShaderTextureName, UvAnimationRate * seconds);
}

void MultipleMatUvScroller::Describe(Type<MultipleMatUvScroller>& type) {
    FIELD(MaterialIndex);
    FIELD(UvAnimationRate);
    FIELD(ShaderTextureName);
}

void FadeOutTexture::OnCreated() { sTween::fadeTo(&Owner(), timeToFade, delayTime, 0, EasingType::linear); }

void FadeOutTexture::Describe(Type<FadeOutTexture>& type) {
    FIELD(delayTime);
    FIELD(timeToFade);
}

void FadeTexturePingPong::OnCreated() {
    // Read before the first fade step, as the way back needs the full value.
    if (auto* renderer = Get<Renderer>()) startingAlpha = renderer->OwnMaterial().color.a;
}

void FadeTexturePingPong::OnFrame(float seconds) {
    auto* renderer = Get<Renderer>();
    if (!renderer || animationRate <= 0) return;
    elapsed += seconds;
    // Takes off one round only; after a very long frame the rest can still exceed the rate, and
    // the minimum below then holds the alpha at its start.
    if (elapsed > animationRate) elapsed -= animationRate;
    constexpr float faint = 0.1f;
    // Falls from 1 to 0 and climbs back within one round. With rate 2 and a starting alpha of 1, 0
    // seconds give 1, 0.5 give 0.55 and 1 gives 0.1.
    const float half = animationRate / 2, way = std::min(std::abs(elapsed - half) / half, 1.f);
    renderer->OwnMaterial().color.a = faint + way * (startingAlpha - faint);
}

void FadeTexturePingPong::OnDestroyed() {
    if (auto* renderer = Get<Renderer>()) renderer->OwnMaterial().color.a = startingAlpha;
}

void FadeTexturePingPong::Describe(Type<FadeTexturePingPong>& type) { FIELD(animationRate); }

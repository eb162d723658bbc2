/*
 * Drifts the texture of a foil layer and tilts the card part that carries it. OnLateFrame runs the
 * steps in a fixed order: Drift needs just a visible renderer, then the sway sets the rotation of
 * hoverObject, FollowHost may replace it, and RotateOthers copies the result, so it has to come
 * last. HoverEffect works apart from this and moves its parent up and down instead. Both hold
 * still while a tween moves the card.
 */
#include "presentation/effects/FoilEffect.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/render/Renderer.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "presentation/BoardCard.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

// Soft bands of light that run on without a seam in all directions.
const TexturePtr& Shimmer() {
    static TexturePtr texture;
    // Built on first use and shared by the layers that lack a texture; it is built again only when
    // the kept one no longer counts as current.
    if (texture && texture->IsCurrent()) return texture;
    constexpr int side = 128;
    constexpr float turn = 2 * 3.14159265f;
    Bitmap bitmap{side, side, std::vector<uint8_t>(side * side * 4, 255)};
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            // Both run from 0 to just under 1 and enter the waves in whole turns, so opposite
            // edges meet. The fourth power narrows the bands: u + v = 0 gives 1, 0.25 gives 0.0625
            // and 0.5 gives 0.
            const float u = float(x) / side, v = float(y) / side;
            const float band = std::pow(0.5f + 0.5f * std::cos(turn * (u + v)), 4.f);
            const float hue = turn * (u * 2 - v) + 0.8f * std::sin(turn * v);
            for (int channel = 0; channel < 3; ++channel) {
                // The channels lie a third of a turn apart. The tone stays between 0.24 and 1, so
                // the product below fits a byte; alpha keeps the 255 it was filled with.
                const float tone = 0.62f + 0.38f * std::cos(hue - turn * float(channel) / 3);
                bitmap.pixels[size_t(y * side + x) * 4 + size_t(channel)] = uint8_t(255 * band * tone);
            }
        }
    return texture = Texture::Create(bitmap, "shimmer");
}

// No rotation: glm takes w first.
const glm::quat LEVEL(1, 0, 0, 0);

// Textures repeat, so whole steps don't show, and small numbers stay exact.
float Wrapped(float offset) { return offset >= 100 ? offset - 100 : offset <= -100 ? offset + 100 : offset; }

// A quaternion and its negative are the same rotation, hence the absolute value. Rounding can lift
// the product above 1, where acos gives no number, hence the minimum.
float DegreesBetween(const glm::quat& a, const glm::quat& b) {
    return glm::degrees(2 * std::acos(std::min(1.f, std::abs(glm::dot(a, b)))));
}

bool IsAbout(float a, float b) { return std::abs(a - b) < 0.001f; }

void Turn(SceneObject& object, const glm::quat& rotation) { object.transform.SetLocalRotation(rotation); }

// Counts direct children of the camera only, not deeper descendants.
bool HangsUnder(const SceneObject& object, const Camera* camera) {
    return camera && object.Parent() == &camera->Owner();
}

}  // namespace

void FoilEffect::OnCreated() {
    // Without colours of its own the layer would be plain white.
    if (auto* renderer = Get<Renderer>(); renderer && !renderer->OwnMaterial().texture)
        renderer->OwnMaterial().texture = Shimmer();
    // Random starting values keep several foil cards from shimmering in step.
    totalTime = Random::Value();
    offsetX = Random::Range(-0.5f, 0.5f);
    offsetY = Random::Range(-0.5f, 0.5f);
}

void FoilEffect::OnLateFrame(float) {
    const auto* renderer = Get<Renderer>();
    if (!renderer || !renderer->visible) return;
    const float seconds = Clock::UnscaledDeltaTime();
    Drift(seconds);
    if (!mainObject || !hoverObject) return;

    // During a tween the part takes the host's rotation, or lies level without a host, and the
    // others copy it wherever they are. hoverTime stands still meanwhile.
    if (sTween::IsMoving(mainObject)) {
        Turn(*hoverObject, matchRotationOfObject ? matchRotationOfObject->transform.LocalRotation() : LEVEL);
        for (auto& other : alsoRotateObjects)
            if (other) Turn(*other, hoverObject->transform.LocalRotation());
        return;
    }
    hoverTime += seconds * speed;
    if (MaySway()) {
        // The minimum lets the sway grow from nothing until hoverTime reaches 1, which takes 2.5
        // seconds at speed 0.4. Each angle stays within 7.5 degrees, as 5 * (0.5 + 1).
        const glm::vec2 tilt = 5 * std::min(hoverTime, 1.f) *
                               glm::vec2(offsetX + std::sin(2 * hoverTime), offsetX + std::cos(2 * hoverTime));
        const glm::vec3 angles = mainObject->transform.LocalEuler();
        // A card turned this way has its local axes elsewhere, so the tilt goes to x and z instead
        // of y and z.
        const bool facesCamera = IsAbout(angles.x, 90) && IsAbout(angles.y, 180);
        hoverObject->transform.SetLocalEuler(facesCamera ? glm::vec3(tilt.x, 0, tilt.y) : glm::vec3(0, tilt.x, tilt.y));
    } else {
        // Starting again from 0 makes the next sway grow in gently instead of jumping to full
        // strength.
        hoverTime = 0;
        Turn(*hoverObject, LEVEL);
    }
    FollowHost();
    RotateOthers();
}

// Relies on the caller having checked the renderer. The waves cancel out over time, so the lasting
// drift comes from the random offsets: 0.5 at speed 0.4 makes 0.2 textures a second. A material
// without the named texture is left alone.
void FoilEffect::Drift(float seconds) {
    totalTime += seconds * speed;
    glm::vec2* offset = Get<Renderer>()->OwnMaterial().FindOffset(textureName);
    if (!offset) return;
    *offset += glm::vec2(offsetX + std::sin(totalTime), offsetY + std::cos(totalTime)) * (seconds * speed);
    *offset = {Wrapped(offset->x), Wrapped(offset->y)};
}

// Two scenes ask only for a parent. Elsewhere the card must hang directly under the main camera,
// nearer than z 60; in gameplay scenes it must also be at most at z 6 and at least 10 degrees away
// from the {90, 0, 0} pose. Turned to {95, 0, 0}, it stays level there.
bool FoilEffect::MaySway() const {
    const std::string scene = ToLower(Scenes::ActiveName());
    if (scene == "embermarks" || scene == "merchant") return mainObject->Parent();
    const Transform& at = mainObject->transform;
    if (!HangsUnder(*mainObject, Camera::Main()) || at.LocalPosition().z >= 60) return false;
    return !scene.starts_with("gameplay") ||
           (DegreesBetween(at.LocalRotation(), FromEuler({90, 0, 0})) >= 10 && at.LocalPosition().z <= 6);
}

// An attached card lies under its host, and sways only where it is shown beside it.
void FoilEffect::FollowHost() {
    if (!matchRotationOfObject) return;
    // Without a parent the place counts as zero, so the host's rotation is taken.
    const glm::vec3 place = hoverObject->Parent() ? hoverObject->Parent()->transform.LocalPosition() : glm::vec3(0);
    Turn(*hoverObject, place.x == 0 || place.y == -1 ? matchRotationOfObject->transform.LocalRotation() : LEVEL);
}

// The parent's place decides: {3, -1, 0} follows, {3, 6, 0} stays level, and {0, 6, 0} follows
// only if the parent is a card that shows its foil.
void FoilEffect::RotateOthers() {
    for (auto& other : alsoRotateObjects) {
        if (!other) continue;
        const SceneObject* parent = other->Parent();
        const glm::vec3 place = parent ? parent->transform.LocalPosition() : glm::vec3(0);
        bool follows = place.x == 0 || place.y == -1;
        if (follows && place.y == 6) {
            const auto* card = parent->Get<BoardCard>();
            follows = card && card->ShowsFoil();
        }
        Turn(*other, follows ? hoverObject->transform.LocalRotation() : LEVEL);
    }
}

void FoilEffect::Describe(Type<FoilEffect>& type) {
    FIELD(textureName);
    FIELD(speed);
    FIELD(mainObject);
    FIELD(hoverObject);
    FIELD(alsoRotateObjects);
}

// The parent floats and the grandparent is watched for movement. If either is missing, OnLateFrame
// does nothing.
void HoverEffect::OnCreated() {
    hoverObject = Owner().Parent();
    mainObject = hoverObject ? hoverObject->Parent() : nullptr;
}

void HoverEffect::OnLateFrame(float) {
    if (!mainObject || !hoverObject) return;
    Transform& at = hoverObject->transform;
    if (sTween::IsMoving(mainObject) || HangsUnder(*mainObject, Camera::Main())) return at.SetLocalPosition({0, 0, 0});
    hoverTime += Clock::UnscaledDeltaTime() * speed;
    Turn(*hoverObject, LEVEL);
    // The sine plus 1 never goes below zero, so the card rises from its resting place and never
    // sinks under it: with bobAmount 2 it moves between 0 and 4.
    at.SetLocalPosition({0, bobAmount * (std::sin(2 * hoverTime) + 1) * std::min(hoverTime, 1.f), 0});
}

// Puts the parent back at rest, or it would stay at the height it had when the effect ended.
void HoverEffect::OnDestroyed() {
    if (hoverObject) hoverObject->transform.SetLocalPosition({0, 0, 0});
}

void HoverEffect::Describe(Type<HoverEffect>& type) {
    FIELD(speed);
    FIELD(bobAmount);
}

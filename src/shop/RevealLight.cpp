/*
 * Drives rays, a glow, a wave, a flash and particles from a handful of numbers. Gather, Shine and
 * Fade set the goal and the starting values; OnFrame then moves them on and writes them into the
 * materials. ShowOutline stands apart: it hangs a new outline on a card and uses none of this
 * state.
 */
#include "shop/RevealLight.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "shop/Rarity.h"

using namespace engine;

void RevealLight::Gather(const Color& light, float power) {
    color = light;
    wanted = power;
}

void RevealLight::Shine(const Color& light, float power) {
    color = light;
    wanted = power;
    if (power < 0.5f) return;
    // Starts at twice the goal and sinks back to it: a power of 1.4 begins at 2.8.
    brightness = 2 * power;
    flashing = std::min(1.f, power);
    waveTime = 0;
    sparks->startColor = light;
    sparks->burst = int(70 * power);
    sparks->Play();
    motes->startColor = light;
    motes->Play();
}

void RevealLight::Shine(std::string_view rarity) { Shine(Rarity::ColorOf(rarity), Rarity::PowerOf(rarity)); }

void RevealLight::OnFrame(float seconds) {
    constexpr float SETTLING = 4, TURN = 9, WAVE = 0.6f, FLASH = 0.35f;  // a second, degrees a second, seconds
    // Covers a share of what is left: a fifth in a frame of 0.05 seconds. The cap at 1 keeps a
    // long frame from overshooting the goal.
    brightness += (wanted - brightness) * std::min(1.f, SETTLING * seconds);
    waveTime = std::min(1.f, waveTime + seconds / WAVE);
    flashing = std::max(0.f, flashing - seconds / FLASH);
    if (wanted == 0 && motes->IsEmitting()) motes->Stop();
    rays->Owner().transform.Rotate({0, 0, TURN * seconds});
    farRays->Owner().transform.Rotate({0, 0, -0.6f * TURN * seconds});
    // Alpha is capped, so the rays look no stronger once brightness passes about 1.43.
    rays->OwnMaterial().color = color.WithAlpha(std::min(1.f, 0.7f * brightness));
    farRays->OwnMaterial().color = color.WithAlpha(std::min(1.f, 0.4f * brightness));
    glow->OwnMaterial().color = color.WithAlpha(std::min(1.f, 0.6f * brightness));
    // At waveTime 1 the wave is fully transparent, which is also its state before the first Shine.
    wave->OwnMaterial().color = color.WithAlpha(1 - waveTime);
    wave->Owner().transform.SetLocalScale(glm::vec3(0.3f + 1.7f * waveTime));
    flash->OwnMaterial().color = Color{1, 1, 1, flashing * flashing};
}

void RevealLight::ShowOutline(SceneObject& card, const Color& light, bool withSparks) {
    SceneObject* outline = Instantiate("RarityOutline", &card);
    outline->Get<Renderer>()->OwnMaterial().color = light;
    auto* burst = outline->Child("Sparks")->Get<ParticleSystem>();
    burst->startColor = light;
    if (withSparks) burst->Play();
}

void RevealLight::Describe(Type<RevealLight>& type) {
    FIELD(rays).Required();
    FIELD(farRays).Required();
    FIELD(glow).Required();
    FIELD(wave).Required();
    FIELD(flash).Required();
    FIELD(sparks).Required();
    FIELD(motes).Required();
}

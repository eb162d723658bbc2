#include "shop/RevealLight.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

void RevealLight::Shine(const Color& light, bool isPrecious) {
    color = light;
    wanted = isPrecious ? 1.f : 0.25f;
    if (!isPrecious) return;
    brightness = 1.8f;  // a flash, from which it settles
    waveTime = 0;
    sparks->startColor = light;
    sparks->Play();
}

void RevealLight::OnFrame(float seconds) {
    constexpr float SETTLING = 4, TURN = 9, WAVE = 0.6f;  // a second, degrees a second, seconds
    brightness += (wanted - brightness) * std::min(1.f, SETTLING * seconds);
    waveTime = std::min(1.f, waveTime + seconds / WAVE);
    rays->Owner().transform.Rotate({0, 0, TURN * seconds});
    rays->OwnMaterial().color = color.WithAlpha(0.55f * brightness);
    glow->OwnMaterial().color = color.WithAlpha(0.6f * brightness);
    wave->OwnMaterial().color = color.WithAlpha(1 - waveTime);
    wave->Owner().transform.SetLocalScale(glm::vec3(0.3f + 1.7f * waveTime));
}

void RevealLight::ShowOutline(SceneObject& card, const Color& light, bool withSparks) {
    SceneObject* outline = Instantiate("RarityOutline", &card);
    outline->Get<Renderer>()->OwnMaterial().color = light;
    auto* burst = outline->Child("Sparks")->Get<ParticleSystem>();
    burst->startColor = light;
    if (withSparks) burst->Play();
}

void RevealLight::Describe(Type<RevealLight>& type) {
    type.Field("rays", &RevealLight::rays).Required();
    type.Field("glow", &RevealLight::glow).Required();
    type.Field("wave", &RevealLight::wave).Required();
    type.Field("sparks", &RevealLight::sparks).Required();
}

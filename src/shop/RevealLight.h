#pragma once
#include <string_view>

#include "engine/render/ParticleSystem.h"

// The light behind a card that is revealed, in the colour of its rarity. Hangs before the camera.
class RevealLight : public engine::Component {
public:
    engine::Ref<engine::Renderer> rays, farRays, glow, wave, flash;
    engine::Ref<engine::ParticleSystem> sparks, motes;

    // A glimmer, while nobody knows yet what it will be.
    void Gather(const engine::Color& light, float power = 0.5f);
    // The moment itself: a flash, a wave and sparks, from which the light settles. Below half a power it only glows.
    void Shine(const engine::Color& light, float power);
    void Shine(std::string_view rarity);
    void Fade() { wanted = 0; }

    void OnFrame(float seconds) override;
    static void Describe(engine::Type<RevealLight>& type);

    // The edge of a card that lies on the table, and a burst of sparks around it.
    static void ShowOutline(engine::SceneObject& card, const engine::Color& light, bool withSparks);

private:
    engine::Color color;
    float brightness = 0, wanted = 0;
    float waveTime = 1;  // 0 to 1
    float flashing = 0;  // what is left of it
};

#pragma once
#include "engine/render/ParticleSystem.h"

// The light behind a card that is revealed, in the colour of its rarity. Hangs before the camera.
class RevealLight : public engine::Component {
public:
    engine::Ref<engine::Renderer> rays, glow, wave;
    engine::Ref<engine::ParticleSystem> sparks;

    // Precious cards burst into sparks; a common one only glows.
    void Shine(const engine::Color& light, bool isPrecious);
    void Fade() { wanted = 0; }

    void OnFrame(float seconds) override;
    static void Describe(engine::Type<RevealLight>& type);

    // The edge of a card that lies on the table, and a burst of sparks around it.
    static void ShowOutline(engine::SceneObject& card, const engine::Color& light, bool withSparks);

private:
    engine::Color color;
    float brightness = 0, wanted = 0;
    float waveTime = 1;  // 0 to 1
};

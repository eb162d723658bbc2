#pragma once
#include <array>

#include "engine/render/Renderer.h"
#include "matchscreen/EffectLook.h"

// Plays an effect once and is gone. All is computed from its age, so it costs no more than the quads that it draws.
class VisualEffect final : public engine::Renderer {
public:
    // On an object, which it follows, or else where the look says.
    static void Play(const EffectLook& look, engine::SceneObject* on);

    explicit VisualEffect(const EffectLook& look);
    void OnFrame(float) override;
    void Draw(const engine::Camera& camera) override;

private:
    void DrawLayer(const EffectLayer& layer, const engine::Texture& picture, float time, const engine::Camera& camera);

    const EffectLook& look;
    std::array<engine::TexturePtr, 4> pictures;
    glm::vec2 spread{0};  // how far from its middle it happens at several places
    float age = 0;
};

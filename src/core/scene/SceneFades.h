#pragma once
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

// Times are seconds. Without a texture the screen turns black.

class FadeInScene : public engine::Component {
public:
    float secondsToFade = 3;
    engine::TexturePtr fadeTexture;
    void OnFrame(float seconds) override { timeElapsed += seconds; }
    void OnInterface() override;
    static void Describe(engine::Type<FadeInScene>& type);

private:
    float timeElapsed = 0;
};

// Then asks for the next scene.
class FadeOutScene : public engine::Component {
public:
    float secondsToFade = 3, delay = 1;
    std::string nextSceneName;
    engine::TexturePtr fadeTexture;
    void OnFrame(float seconds) override;
    void OnInterface() override;
    static void Describe(engine::Type<FadeOutScene>& type);

private:
    float timeElapsed = 0;
};

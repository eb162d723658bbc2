#pragma once
#include <string>

#include "engine/render/Renderer.h"

// Move the textures of materials, which several objects may share: each material is moved once a frame.

// Also colours the material for the present phase of the match.
class CardHighlight : public engine::Component {
public:
    glm::vec2 uvAnimationRate{0, 1};  // textures a second
    std::string textureName = "_MainTex";
    void OnFrame(float) override;
    void OnLateFrame(float seconds) override;
    static void Describe(engine::Type<CardHighlight>& type);
};

class MultipleMatUvScroller : public engine::Component {
public:
    int MaterialIndex = 0;
    glm::vec2 UvAnimationRate{1, 0};
    std::string ShaderTextureName = "_MainTex";
    void OnLateFrame(float seconds) override;
    static void Describe(engine::Type<MultipleMatUvScroller>& type);
};

class FadeOutTexture : public engine::Component {
public:
    float delayTime = 2, timeToFade = 1;
    void OnCreated() override;
    static void Describe(engine::Type<FadeOutTexture>& type);
};

// Fades to a tenth and back, over and over.
class FadeTexturePingPong : public engine::Component {
public:
    float animationRate = 2;  // seconds for both ways
    void OnCreated() override;
    void OnFrame(float seconds) override;
    void OnDestroyed() override;
    static void Describe(engine::Type<FadeTexturePingPong>& type);

private:
    float elapsed = 0, startingAlpha = 1;
};

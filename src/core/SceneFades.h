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

class DelayedLoadScene : public engine::Component {
public:
    float delay = 0;
    std::string sceneToLoad;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DelayedLoadScene>& type);

private:
    float totalTime = 0;
};

// A progress bar of the immediate interface: call DrawBar from OnInterface. Sizes are pixels, those of the two
// pictures' design by default.
class GUIProgressBar : public engine::Component {
public:
    engine::TexturePtr frameImage, fillImage;
    float baseFrameImageWidth = 1014, baseFrameImageHeight = 58, baseFillImageWidth = 984, baseFillImageHeight = 27,
          baseFillMarginLeft = 15, baseFillMarginTop = 16;
    float percent = 0.75f;  // 0 to 1
    void SetBarSize(const engine::Rect& desiredSize);
    void DrawBar();
    static void Describe(engine::Type<GUIProgressBar>& type);

private:
    engine::Rect frame, fill;  // the fill within the frame
};

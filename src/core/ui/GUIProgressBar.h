#pragma once
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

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

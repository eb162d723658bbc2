/*
 * Draws a framed bar whose fill is scaled along with the frame. SetBarSize works out both
 * rectangles and has to come before DrawBar, which only reads them.
 */
#include "core/ui/GUIProgressBar.h"

#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Gui.h"

using namespace engine;

void GUIProgressBar::SetBarSize(const Rect& desiredSize) {
    frame = desiredSize;
    // Scales the design to the wanted size: a frame 507 wide, half of 1014, gives a left margin of
    // 7.5 and a full fill of 492.
    const float x = frame.w / baseFrameImageWidth, y = frame.h / baseFrameImageHeight;
    fill = {baseFillMarginLeft * x, baseFillMarginTop * y, baseFillImageWidth * x, baseFillImageHeight * y};
}

void GUIProgressBar::DrawBar() {
    Gui::BeginGroup(frame);
    if (frameImage) Gui::DrawTexture({0, 0, frame.w, frame.h}, frameImage);
    const float width = percent * fill.w;
    // The picture is cut at the same share as the width, so it is uncovered and not squeezed: at
    // 0.75, a fill of 492 shows the left 369.
    if (fillImage) Gui::DrawTexture({fill.x, fill.y, width, fill.h}, fillImage, {0, 0, percent, 1});
    Gui::EndGroup();
}

void GUIProgressBar::Describe(Type<GUIProgressBar>& type) {
    FIELD(frameImage);
    FIELD(fillImage);
    FIELD(baseFrameImageWidth);
    FIELD(baseFrameImageHeight);
    FIELD(baseFillImageWidth);
    FIELD(baseFillImageHeight);
    FIELD(baseFillMarginLeft);
    FIELD(baseFillMarginTop);
    FIELD(percent);
}

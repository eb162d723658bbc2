#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/DrawList.h"

namespace engine {

class Canvas;
class Widget;

// Joins the interface to the frame: App calls these.
class Interface {
public:
    // Registers the engine's component classes, and hooks layout, drawing and input into App.
    static void Install();

    static void Update();              // layout, as far as something changed
    static void Draw(Camera* camera);  // the canvases of a camera, or all overlays for null

    static void FlushPixels(const DrawList& list);  // y up from the window's bottom left

    // The frontmost thing that catches the pointer; null when there is none.
    struct Target {
        SceneObject* object = nullptr;
        Camera* camera = nullptr;
    };
    static Target Find(glm::vec2 pixel);

    // What the last frame had to compute anew; all 0 when nothing changed.
    struct Counts {
        int layouts = 0, textsLaidOut = 0, textsDrawn = 0;
    };
    static Counts FrameCounts();
    static void CountLayout();

    static void Poll(Widget& widget);  // marks its layout when its state changed

private:
    static void RegisterTypes();
};

}  // namespace engine

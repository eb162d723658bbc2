#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/Widget.h"

namespace engine {

// The root of interface objects. Its rectangle has the size of the window divided by the scale factor.
class Canvas : public Widget {
public:
    enum class Mode {
        Overlay,  // over everything, in pixels
        Camera,   // fills a camera's view at planeDistance in front of it; Overlay while it has no camera
        World     // an object of the scene, one world unit a canvas unit: scale it
    };
    Mode mode = Mode::Overlay;
    Ref<engine::Camera> camera;
    float planeDistance = 100;
    int sortingOrder = 0;  // higher: nearer; of overlays, and of canvases of one camera
    bool catchesPointer = true;

    float ScaleFactor() const { return scaleFactor; }  // pixels a canvas unit
    void SetScaleFactor(float value);                  // kept until a scaler sets another
    engine::Camera* ViewCamera() const;                // null for an overlay
    void Place();                                      // now, rather than in the next layout

    void OnCreated() override { Place(); }
    void Shape(Branch& branch) const override { branch.catchesPointer &= catchesPointer; }
    static void Describe(Type<Canvas>& type);

private:
    float scaleFactor = 1;
};

inline std::vector<std::string_view> NamesOf(Canvas::Mode) { return {"overlay", "camera", "world"}; }

// Chooses its canvas's scale factor by the size of the window.
class CanvasScaler : public Component {
public:
    enum class Mode { ConstantPixels, ScaleWithScreen };
    enum class Match {
        WidthOrHeight,  // `match` 0: the reference width fills the window, 1: its height, between: a mixture
        Expand          // the whole reference area stays visible
    };
    Mode mode = Mode::ScaleWithScreen;
    Match screenMatch = Match::WidthOrHeight;
    glm::vec2 reference{1920, 1080};
    float match = 1;
    float scale = 1;  // of ConstantPixels

    float Factor(glm::vec2 screen) const;
    static void Describe(Type<CanvasScaler>& type);
};

inline std::vector<std::string_view> NamesOf(CanvasScaler::Mode) { return {"constant", "screen"}; }
inline std::vector<std::string_view> NamesOf(CanvasScaler::Match) { return {"match", "expand"}; }

// Fades, or shuts, everything on its object and below.
class CanvasGroup : public Widget {
public:
    float alpha = 1;
    bool interactable = true;    // false: controls look and act disabled
    bool catchesPointer = true;  // false: the pointer reaches what lies behind
    void Shape(Branch& branch) const override;
    static void Describe(Type<CanvasGroup>& type);
};

// Children show only inside its rectangle less the insets; negative insets reach beyond it.
class RectMask : public Widget {
public:
    float left = 0, top = 0, right = 0, bottom = 0;
    void Shape(Branch& branch) const override;
    static void Describe(Type<RectMask>& type);
};

}  // namespace engine

/*
 * Fits root canvases to the window or to a camera's view, and holds the components that shape what
 * lies below them. Place takes the scale factor from an enabled scaler, sizes the root rectangle
 * by it, and then moves and scales the transform to cover the screen or the camera's plane. Groups
 * and masks instead change the Branch handed to their Shape.
 */
#include "engine/ui/Canvas.h"

#include <cmath>

#include "engine/App.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {

Camera* Canvas::ViewCamera() const {
    if (mode == Mode::Overlay) return nullptr;
    if (camera && camera->IsActiveAndEnabled()) return camera.Get();
    // A world canvas without a usable camera of its own falls back to the main one; in camera mode
    // null makes Place treat it as an overlay.
    return mode == Mode::World ? engine::Camera::Main() : nullptr;
}

void Canvas::SetScaleFactor(float value) {
    // Place divides by this, so it must stay above 0. An enabled scaler replaces the value in the
    // same call.
    scaleFactor = std::max(value, 0.01f);
    Place();
}

void Canvas::Place() {
    // World canvases keep the transform they were given, and a canvas inside another rectangle is
    // not a root.
    if (mode == Mode::World || Area().ParentRect()) return;
    const glm::vec2 screen = App::Get().ScreenSize();
    if (auto* scaler = Get<CanvasScaler>(); scaler && scaler->IsEnabled()) scaleFactor = scaler->Factor(screen);
    const glm::vec2 size = screen / scaleFactor;
    Area().SetRootSize(size);

    Transform& transform = GetTransform();
    float scale = scaleFactor;
    glm::quat rotation(1, 0, 0, 0);
    glm::vec3 center(screen * 0.5f, 0);
    if (const auto* view = ViewCamera()) {
        // The height of the view at planeDistance: a field of view of 60 degrees at 100 gives
        // about 115.5, so a canvas 1080 units high gets a scale of about 0.107.
        const float height = view->orthographic ? 2 * view->orthographicSize
                                                : 2 * planeDistance * std::tan(glm::radians(view->fieldOfView) / 2);
        scale = height / size.y;
        rotation = view->GetTransform().Rotation();
        center = view->GetTransform().Position() + rotation * glm::vec3(0, 0, planeDistance);
    }
    // The transform sits at the pivot, not the centre. On a 1920 by 1080 overlay a pivot of (0, 0)
    // shifts it by (-960, -540), to the screen's corner.
    const glm::vec2 pivot = (Area().Pivot() - 0.5f) * size * scale;
    transform.SetRotation(rotation);
    transform.SetPosition(center + rotation * glm::vec3(pivot, 0));
    transform.SetLocalScale(glm::vec3(scale));
}

void Canvas::Describe(Type<Canvas>& type) {
    FIELD(mode);
    FIELD(camera);
    FIELD(planeDistance);
    type.Field("order", &Canvas::sortingOrder);
    FIELD(catchesPointer);
    type.Field("scaleFactor", &Canvas::SetScaleFactor);
}

float CanvasScaler::Factor(glm::vec2 screen) const {
    if (mode == Mode::ConstantPixels) return std::max(scale, 0.01f);
    const glm::vec2 fit = screen / glm::max(reference, glm::vec2(1));
    float factor = std::min(fit.x, fit.y);
    if (screenMatch == Match::WidthOrHeight)
        factor = std::exp2(std::log2(fit.x) * (1 - match) + std::log2(fit.y) * match);
    // A window without width or height makes the logarithm infinite or the mixture NaN; both end
    // as 0.01.
    return std::isfinite(factor) && factor > 0.01f ? factor : 0.01f;
}

void CanvasScaler::Describe(Type<CanvasScaler>& type) {
    FIELD(mode);
    FIELD(screenMatch);
    FIELD(reference);
    FIELD(match);
    FIELD(scale);
}

void CanvasGroup::Shape(Branch& branch) const {
    branch.alpha *= alpha;
    branch.interactable &= interactable;
    branch.catchesPointer &= catchesPointer;
}

void CanvasGroup::Describe(Type<CanvasGroup>& type) {
    FIELD(alpha);
    FIELD(interactable);
    FIELD(catchesPointer);
}

void RectMask::Shape(Branch& branch) const {
    const Rect r = Area().LocalRect();
    // In the object's own space with y up, hence bottom moves the start. Insets larger than the
    // rectangle leave a size of 0, never a negative one.
    branch.mask = Rect{r.x + left, r.y + bottom, std::max(0.f, r.w - left - right), std::max(0.f, r.h - top - bottom)};
}

void RectMask::Describe(Type<RectMask>& type) {
    FIELD(left);
    FIELD(top);
    FIELD(right);
    FIELD(bottom);
}

}  // namespace engine

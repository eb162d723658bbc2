#pragma once
#include <array>
#include <optional>

#include "engine/base/Types.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class Canvas;
enum class Axis { Horizontal = 0, Vertical = 1 };

// The rectangle of an interface object, y up, in canvas units. Its corners hang on two anchors, which are
// fractions of the parent's rectangle (0, 0 is the bottom left). It keeps the object's Transform in place, and
// follows when somebody moves that; scale and rotation are the Transform's own.
class RectTransform : public Component {
public:
    glm::vec2 AnchorMin() const { return anchorMin; }
    glm::vec2 AnchorMax() const { return anchorMax; }
    glm::vec2 Pivot() const { return pivot; }
    glm::vec2 SizeDelta() const { return sizeDelta; }  // the size beyond what the anchors span
    glm::vec2 AnchoredPosition() const;                // of the pivot, from its place between the anchors
    glm::vec2 OffsetMin() const;                       // bottom left corner from the lower anchor
    glm::vec2 OffsetMax() const;                       // top right corner from the upper anchor
    void SetAnchorMin(glm::vec2 value) { SetAnchors(value, anchorMax); }
    void SetAnchorMax(glm::vec2 value) { SetAnchors(anchorMin, value); }
    void SetAnchors(glm::vec2 min, glm::vec2 max);  // keeps size delta and anchored position
    void SetPivot(glm::vec2 value);
    void SetSizeDelta(glm::vec2 value);
    void SetAnchoredPosition(glm::vec2 value);
    void SetOffsetMin(glm::vec2 value);
    void SetOffsetMax(glm::vec2 value);

    glm::vec2 Size() const { return size; }
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    void SetSize(Axis axis, float length);  // whatever the anchors are; they stay
    void SetSize(glm::vec2 value) { SetSize(Axis::Horizontal, value.x), SetSize(Axis::Vertical, value.y); }
    Rect LocalRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    // Places it in its parent's rectangle, measured from the top left, as layout groups do.
    void Put(Axis axis, float start, float length);
    void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0);  // the parent, less these margins

    RectTransform* ParentRect() const;
    Canvas* GetCanvas() const;  // the root canvas above, or null

    // Bottom left, top left, top right, bottom right.
    std::array<glm::vec3, 4> WorldCorners() const;
    // A window pixel (y down) in this rectangle's own space; none when the view's ray misses its plane.
    std::optional<glm::vec2> FromScreen(glm::vec2 pixel) const;
    bool ContainsScreenPoint(glm::vec2 pixel) const;
    glm::vec2 ToScreen(glm::vec2 local) const;
    glm::vec2 ScreenCenter() const { return ToScreen((glm::vec2(0.5f) - pivot) * size); }

    void OnAttached() override;
    void OnEnabled() override;
    void OnParentChanged() override;
    void OnChildrenChanged() override;
    static void Describe(Type<RectTransform>& type);

private:
    friend class Canvas;
    friend class Layout;
    glm::vec2 ParentSize() const;
    void FollowTransform() const;  // takes over what somebody wrote into the Transform
    void Apply();
    void SetRootSize(glm::vec2 value);

    glm::vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, sizeDelta{100};
    mutable glm::vec2 anchored{0}, applied{0};
    glm::vec2 size{100};
    bool isRoot = false;
    bool marked = false;   // its layout is to be rebuilt
    bool resized = false;  // its components have yet to hear of it
};

}  // namespace engine

#pragma once
#include "engine/ui/Controls.h"

namespace engine {

class Scrollbar;

// Moves its content by drag, wheel and scrollbar. The viewport usually carries a RectMask.
class ScrollRect : public Widget {
public:
    Ref<RectTransform> content, viewport;  // none set: the child "Viewport" and its child "Content"
    Ref<Scrollbar> horizontalBar, verticalBar;
    bool horizontal = false, vertical = true;
    float sensitivity = 90;  // canvas units a notch of the wheel
    bool inertia = true;
    bool elastic = true;      // may be dragged beyond its ends, and springs back
    Signal<glm::vec2> moved;  // the normalised position

    // 0, 0: bottom left; 1, 1: top right, where lists begin.
    glm::vec2 NormalizedPosition();
    void SetNormalizedPosition(glm::vec2 value);
    float VerticalPosition() { return NormalizedPosition().y; }
    void SetVerticalPosition(float value) { SetNormalizedPosition({NormalizedPosition().x, value}); }
    // Canvas units from the content's top left.
    glm::vec2 Offset();
    void SetOffset(glm::vec2 value);
    void StopMovement() { velocity = {0, 0}; }
    void Show(const RectTransform& child);  // scrolls as little as brings it into view

    void OnCreated() override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;
    void OnLateFrame(float seconds) override;
    static void Describe(Type<ScrollRect>& type);

private:
    glm::vec2 Room() const;  // how far the content can move
    void Announce();
    glm::vec2 velocity{0}, dragStart{0}, offsetAtStart{0}, lastOffset{-1}, lastRoom{-1};
    bool dragged = false;
};

class Scrollbar : public Selectable {
public:
    Signal<float> changed;
    Ref<RectTransform> handle;  // none set: the child "Handle"
    bool horizontal = false;
    bool hidesWhenFull = true;

    float Value() const { return value; }  // 0: bottom or left
    void Set(float value, bool notify = true);
    void SetPortion(float value);  // how much of the content is seen: the handle's length
    void OnCreated() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    static void Describe(Type<Scrollbar>& type);

private:
    float Along(const PointerEvent& event) const;
    void ShowHandle();
    float value = 1, portion = 1, grip = 0;
};

}  // namespace engine

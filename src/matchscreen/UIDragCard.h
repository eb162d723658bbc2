#pragma once
#include "engine/Collider.h"
#include "engine/ui/Pointer.h"

// Lets the pointer move its object in the plane that faces the camera. Whoever wants that enables it.
class UIDragCard : public engine::Component {
public:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent&) override { isPressed = false; }
    void OnDrag(engine::PointerEvent& event) override;
    static void Describe(engine::Type<UIDragCard>&) {}

private:
    static bool MayDrag();
    bool isPressed = false;
    glm::vec3 last{0}, normal{0};
};

// The table. A click on it puts away the card that is looked at.
class BGPlane : public engine::Component {
public:
    void OnPointerClick(engine::PointerEvent& event) override;
    static void Describe(engine::Type<BGPlane>&) {}
};

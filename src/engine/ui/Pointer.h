#pragma once
#include <vector>

#include "engine/Collider.h"
#include "engine/Input.h"

namespace engine {

class Selectable;

// One step of a press, drag, scroll or move. Positions are window pixels, y down.
struct PointerEvent {
    glm::vec2 position{0}, pressPosition{0};
    glm::vec2 delta{0};   // since the event before
    glm::vec2 scroll{0};  // notches; y above 0: away from the player
    MouseButton button = MouseButton::Left;
    int finger = -1;     // -1: the mouse
    int clickCount = 1;  // 2: a double click
    bool dragging = false;
    bool clickCancelled = false;  // set it, and the release is no click
    Ref<Camera> pressCamera;      // that showed what was pressed; none over an overlay
    Ref<SceneObject> under;       // the frontmost object, which may differ from the one that is told
    Ref<SceneObject> pressed, dragged;
    glm::vec3 worldPoint{0}, worldNormal{0};  // where a collider was hit
};

// Tells scene objects what the pointer does: the interface first, then the nearest collider of the main camera.
// The pressed object keeps the drag and the release. Immediate controls come before both.
class Pointer {
public:
    static Pointer& Get();

    void Route();  // once a frame, before the World's
    void Reset();

    struct Target {
        SceneObject* object = nullptr;
        Camera* camera = nullptr;
        bool interface = false;
        glm::vec3 point{0}, normal{0};
    };
    Target Find(glm::vec2 pixel) const;

    SceneObject* Under() const { return under.Get(); }
    bool IsOverInterface() const { return overInterface; }
    bool PressedInterface() const { return pressedInterface; }  // the press now held, or just released, began there

    // The control that has the keyboard. None is a fine answer.
    Selectable* Focused() const;
    void Focus(Selectable* control);
    // This frame's keys went to a text or pressed a control: they are no commands to the game, even when one of them
    // ended the writing.
    bool WroteText() const { return wroteText; }

private:
    struct Press {
        PointerEvent event;
        Ref<SceneObject> clickable;
        bool held = false;
    };
    PointerEvent EventAt(const Target& target) const;
    void Begin(Press& press, const Target& target, MouseButton button);
    void Hold(Press& press);
    void End(Press& press, const Target& target);
    void Hover(const Target& target);
    void Refocus(SceneObject* pressed);
    void RouteKeys();
    void FocusNext(bool backward);
    void FocusTowards(glm::vec2 direction);

    Press presses[size_t(MouseButton::Count)];
    std::vector<Ref<SceneObject>> hovered;
    Ref<SceneObject> under, lastClicked;
    Ref<Selectable> focused;
    glm::vec2 mouse{0}, moved{0};
    double lastClickTime = -1;
    int clickCount = 0;
    bool overInterface = false, pressedInterface = false, wroteText = false;
};

// Calls one pointer function of every enabled component of the object.
void Tell(SceneObject* object, void (Component::*function)(PointerEvent&), PointerEvent& event);

}  // namespace engine

#pragma once
#include <array>
#include <deque>
#include <glm/glm.hpp>
#include <string>
#include <vector>

namespace engine {

enum class Key {
    None,
    Enter,
    Escape,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    Keypad0,
    Keypad1,
    Keypad2,
    Keypad3,
    Keypad4,
    Keypad5,
    Keypad6,
    Keypad7,
    Keypad8,
    Keypad9,
    KeypadEnter,
    A,
    C,
    V,
    X,  // with Control: select all, copy, paste, cut
    Count
};
enum class MouseButton { Left, Right, Middle, Count };
enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

// The state of mouse, touches and keys in the current frame. Events come from the window or from a test, wait
// in one queue, and count from the next frame on. A button or key changes at most once in a frame, so a click
// that is shorter than a slow frame still reads as pressed, then released.
// Positions are window pixels, y down. The first touch also moves and presses the mouse.
class Input {
public:
    static Input& Get();

    glm::vec2 MousePosition() const { return mouse; }
    double MouseUpdated() const { return mouseUpdated; }  // Clock::RealTime of the last change
    bool IsHeld(MouseButton b) const { return buttons[size_t(b)].held; }
    bool WasPressed(MouseButton b) const { return buttons[size_t(b)].pressed; }
    bool WasReleased(MouseButton b) const { return buttons[size_t(b)].released; }
    glm::vec2 Wheel() const { return wheel; }  // notches in this frame; y above 0: away from the player

    bool IsHeld(Key k) const { return keys[size_t(k)].held; }
    bool WasPressed(Key k) const { return keys[size_t(k)].pressed; }
    bool WasReleased(Key k) const { return keys[size_t(k)].released; }
    void Use(Key k) { keys[size_t(k)].pressed = false; }  // its press had its effect; nobody else sees it

    struct Touch {
        int finger;
        TouchPhase phase;
        glm::vec2 start, position, delta;  // delta: since the last frame
        double updated;                    // Clock::RealTime of the last change
    };
    const std::vector<Touch>& Touches() const { return touches; }  // at most 10

    // What was typed in this frame, in order: a text, or a key with its modifiers. A held key repeats.
    struct Stroke {
        std::string text;
        Key key = Key::None;
        bool shift = false, control = false;
    };
    const std::vector<Stroke>& Strokes() const { return strokes; }

    // What an input method is putting together, for languages with more characters than keys. Chosen, it comes as a
    // stroke; until then the keys are the method's own.
    struct Composition {
        std::string text;
        int caret = 0;  // characters
    };
    const Composition& Composed() const { return composed; }

    void MoveMouse(glm::vec2 position);
    void PressMouse(MouseButton button, bool down);
    void Scroll(glm::vec2 notches);
    void PressKey(Key key, bool down, bool shift = false, bool control = false);  // down again: a repeat
    void Type(std::string text);
    void Compose(std::string text, int caret);  // empty: it is over
    void MoveTouch(int finger, TouchPhase phase, glm::vec2 position);

    void BeginFrame();  // called by App
    void Reset();       // everything released, nothing waiting

private:
    struct Switch {
        bool held = false, pressed = false, released = false;
        bool Set(bool down);
        void EndFrame() { pressed = released = false; }
    };
    enum class Kind { Move, Button, Wheel, Key, Text, Composition, Touch };
    struct Event {
        Kind kind;
        int code = 0;
        bool down = false;
        glm::vec2 position{0};
        Stroke stroke;
        TouchPhase phase = TouchPhase::Moved;
    };
    bool Apply(const Event& event);
    bool ApplyTouch(const Event& event);

    std::deque<Event> waiting;
    double mouseUpdated = 0;
    glm::vec2 mouse{0}, wheel{0};
    std::array<Switch, size_t(MouseButton::Count)> buttons;
    std::array<Switch, size_t(Key::Count)> keys;
    std::vector<Touch> touches;
    std::vector<Stroke> strokes;
    Composition composed;
};

}  // namespace engine

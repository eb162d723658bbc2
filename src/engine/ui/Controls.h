#pragma once
#include "engine/base/Signal.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Text.h"

namespace engine {

// A control: shows its state on its target graphic, and can have the keyboard.
class Selectable : public Widget {
public:
    bool interactable = true;
    Ref<Graphic> targetGraphic;  // none set: the first graphic of its object
    struct Look {                // the graphic's colour times this, and its sprite where one is given
        Color normal, hovered{1.12f, 1.12f, 1.12f, 1}, pressed{0.85f, 0.85f, 0.85f, 1}, disabled{1, 1, 1, 0.4f};
        SpritePtr hoveredSprite, pressedSprite, disabledSprite;
        float fadeSeconds = 0.08f;
    } look;
    bool takesFocus = true;  // by Tab and arrows

    bool IsInteractable() const;  // with the groups above it
    bool IsPressed() const { return pressed; }
    bool HasFocus() const;
    void Focus();

    // A key or a text while it has the keyboard; true when it used it.
    virtual bool OnStroke(const Input::Stroke&) { return false; }
    virtual void OnFocusChanged(bool) {}
    virtual bool TakesText() const { return false; }  // a press gives it the keyboard

    void OnPointerEnter(PointerEvent&) override { hovered = true; }
    void OnPointerExit(PointerEvent&) override { hovered = false; }
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent&) override { pressed = false; }
    void OnLateFrame(float seconds) override;
    void OnDisabled() override;

    template <class T>
    static void DescribeControl(Type<T>& type);  // for the classes derived from it

private:
    void ShowState(bool atOnce);
    enum class State { None, Normal, Hovered, Pressed, Disabled } shown = State::None;
    Ref<Graphic> shownOn;
    bool hovered = false, pressed = false;
};

template <class T>
void Selectable::DescribeControl(Type<T>& type) {
    FIELD(interactable);
    FIELD(takesFocus);
    type.Field("graphic", &Selectable::targetGraphic);
    const auto look = [&type](const char* name, auto member) {
        type.Field(name, [member](T& t, const SceneValue& value) { Read(value, t.look.*member); });
    };
    look("normal", &Look::normal);
    look("hovered", &Look::hovered);
    look("pressed", &Look::pressed);
    look("disabled", &Look::disabled);
    look("hoveredSprite", &Look::hoveredSprite);
    look("pressedSprite", &Look::pressedSprite);
    look("disabledSprite", &Look::disabledSprite);
    look("fadeSeconds", &Look::fadeSeconds);
}

class Button : public Selectable {
public:
    Signal<> clicked;
    // What a scene file bound to the click.
    struct Binding {
        Ref<Component> target;
        std::string handler;
    };
    std::vector<Binding> bindings;

    void Click();  // as the player does
    void OnPointerClick(PointerEvent& event) override;
    bool OnStroke(const Input::Stroke& stroke) override;
    static void Describe(Type<Button>& type);
};

class ToggleGroup;

class Toggle : public Selectable {
public:
    Signal<bool> changed;
    Ref<Graphic> checkmark;  // shown while on
    Ref<ToggleGroup> group;  // at most one of a group is on; none set: the nearest above
    ToggleGroup* Group();

    bool IsOn() const { return on; }
    void Set(bool value, bool notify = true);
    void OnPointerClick(PointerEvent& event) override;
    bool OnStroke(const Input::Stroke& stroke) override;
    void OnEnabled() override;
    static void Describe(Type<Toggle>& type);

private:
    void Press();
    void ShowMark();
    bool on = false;
};

class ToggleGroup : public Component {
public:
    bool allowNone = false;
    std::vector<Toggle*> Toggles() const;
    Toggle* Active() const;
    static void Describe(Type<ToggleGroup>& type);
};

class Slider : public Selectable {
public:
    Signal<float> changed;
    Ref<RectTransform> fill, handle;  // moved by their anchors within their parents
    float min = 0, max = 1;
    bool wholeNumbers = false;
    bool vertical = false;

    float Value() const { return value; }
    void Set(float value, bool notify = true);
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    bool OnStroke(const Input::Stroke& stroke) override;
    void OnLateFrame(float seconds) override;
    static void Describe(Type<Slider>& type);

private:
    void Follow(const PointerEvent& event);
    float value = 0;
};

}  // namespace engine

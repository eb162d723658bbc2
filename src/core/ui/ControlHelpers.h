#pragma once
#include "engine/Clipboard.h"
#include "engine/ui/InputField.h"

// The name by which the game's screens know the text field.
using InputFieldVA = engine::InputField;

struct ClipboardExtension {
    static bool CopyToClipboard(const std::string& text) { return engine::Clipboard::Set(text); }
};

// Only letters, digits and spaces stay in the field on its object.
class InputFieldAlphanumericAndSpace : public engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override { listening = {}; }
    static void Describe(engine::Type<InputFieldAlphanumericAndSpace>&) {}

private:
    std::string validValue;
    engine::Subscription listening;
};

// Pales the graphics of its object while a control cannot be used: the toggle or button that is set, else the parent's.
class InteractableImage : public engine::Component {
public:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Toggle> toggle;
    void OnStart() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<InteractableImage>& type);
};

// A label that lights up under the pointer.
class AnimatedButton : public engine::Component {
public:
    engine::Ref<engine::Text> buttonText;
    engine::Color normalColor = engine::Hex(0xD1BDA7), hoverColor = engine::Hex(0xFFFCF0);
    void OnPointerEnter(engine::PointerEvent&) override { buttonText->color = hoverColor; }
    void OnPointerExit(engine::PointerEvent&) override { buttonText->color = normalColor; }
    static void Describe(engine::Type<AnimatedButton>& type);
};

// Its object, with everything below, is as transparent as an image elsewhere.
class CanvasGroupCopyAlpha : public engine::Component {
public:
    engine::Ref<engine::Image> imageToCopy;
    void OnEnabled() override { OnLateFrame(0); }
    void OnLateFrame(float) override;
    static void Describe(engine::Type<CanvasGroupCopyAlpha>& type);
};

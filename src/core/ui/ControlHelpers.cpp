/*
 * Keeps controls in line with a rule or with another object's state. Text is checked whenever the
 * field reports a change, whereas transparency is copied anew on each frame and so overrides what
 * other code sets.
 */
#include "core/ui/ControlHelpers.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"

using namespace engine;

void InputFieldAlphanumericAndSpace::OnEnabled() {
    auto* field = Get<InputField>();
    if (!field) return;
    listening = field->changed.Add([this, field](const std::string& text) {
        // Admits only ASCII, so accented letters are refused; empty text passes.
        const bool valid = std::ranges::all_of(text, [](char c) {
            return c == ' ' || (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
        });
        if (valid)
            validValue = text;
        else
            field->Set(validValue);
    });
}

void InteractableImage::OnStart() {
    const SceneObject* parent = Owner().Parent();
    // The parent's toggle is sought only if there is no button, neither set nor found.
    if (!button && parent) button = parent->Get<Button>();
    if (!button && !toggle && parent) toggle = parent->Get<Toggle>();
}

void InteractableImage::OnFrame(float) {
    if (!button && !toggle) return;
    // A toggle takes precedence when both are there. The paled alpha is about 0.39.
    const float alpha = (toggle ? toggle->interactable : button->interactable) ? 1 : 100 / 255.f;
    if (auto* image = Get<Image>()) image->color.a = alpha;
    if (auto* text = Get<Text>()) text->color.a = alpha;
    if (auto* group = Get<CanvasGroup>()) group->alpha = alpha;
}

void InteractableImage::Describe(Type<InteractableImage>& type) {
    FIELD(button);
    FIELD(toggle);
}

void AnimatedButton::Describe(Type<AnimatedButton>& type) {
    FIELD(buttonText).Required();
    FIELD(normalColor);
    FIELD(hoverColor);
}

void CanvasGroupCopyAlpha::OnLateFrame(float) {
    auto* group = Get<CanvasGroup>();
    if (group && imageToCopy) group->alpha = imageToCopy->color.a;
}

void CanvasGroupCopyAlpha::Describe(Type<CanvasGroupCopyAlpha>& type) { FIELD(imageToCopy); }

/*
 * Dresses a row of buttons as tabs with pictures that follow the buttons' rectangles. Build finds
 * or makes the pictures and sets their anchors; OnLateFrame then sizes, places and shows them from
 * the current state of the buttons. The lists of indicators and dividers run parallel to the
 * buttons, and fittedStrip is set only while the strip is to hug the visible tabs.
 */
#include "core/ui/TabStrip.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Layout.h"

using namespace engine;

constexpr const char *STRIP_NAME = "Tab Strip", *INDICATOR_NAME = "Tab Indicator", *DIVIDER_NAME = "Tab Divider";

// A picture that neither the layout nor the pointer sees.
static Image& Decoration(SceneObject& parent, const char* name, const SpritePtr& sprite) {
    SceneObject* child = parent.Child(name);
    if (!child) child = SceneObject::Create(name, &parent);
    child->GetOrAdd<LayoutElement>()->ignoresLayout = true;
    Image* image = child->GetOrAdd<Image>();
    image->sprite = sprite;
    image->catchesPointer = false;
    return *image;
}

void TabStrip::Build() {
    choices = Get<ChoiceButtons>();
    indicators.clear();
    dividers.clear();
    fittedStrip = nullptr;
    if (!choices) return;

    Image* strip = Owner().GetOrAdd<Image>();
    strip->catchesPointer = false;
    // The bar's own image serves as the strip when it spans the whole bar; otherwise a child takes
    // its place, as it can have a size of its own.
    strip->SetEnabled(!FitStripToTabs);
    if (FitStripToTabs) {
        strip = &Decoration(Owner(), STRIP_NAME, Strip);
        strip->Owner().SetAsFirstSibling();
        fittedStrip = &strip->Area();
        fittedStrip->SetPivot({0.5f, 0.5f});
        fittedStrip->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    } else if (SceneObject* left = Owner().Child(STRIP_NAME)) {
        // Hides the child of an earlier Build with FitStripToTabs on, or two strips would show.
        left->SetActive(false);
    }
    strip->sprite = Strip;
    strip->mode = Image::Mode::Sliced;
    strip->borderScale = StripPixelsPerUnit;

    for (auto& button : choices->Buttons) {
        // Added before the null check, so that index i means the same button in all three lists.
        indicators.emplace_back();
        dividers.emplace_back();
        if (!button) continue;
        RectTransform& indicator = Decoration(button->Owner(), INDICATOR_NAME, Indicator).Area();
        indicator.Owner().SetAsFirstSibling();
        indicator.SetPivot({0.5f, 0.5f});
        indicator.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
        indicator.GetTransform().SetLocalEuler({0, 0, -90});
        indicators.back() = &indicator;
        RectTransform& divider = Decoration(button->Owner(), DIVIDER_NAME, Divider).Area();
        divider.SetPivot({0.5f, 0.5f});
        divider.SetAnchors({0, 0.5f}, {0, 0.5f});
        dividers.back() = &divider;
    }
}

void TabStrip::FitStrip() {
    // Starts inside out: if no tab is visible, low stays above high, and the strip is hidden
    // before the infinities reach a position or size.
    glm::vec2 low(INFINITY), high(-INFINITY);
    for (auto& button : choices->Buttons) {
        if (!button || !button->Owner().ActiveSelf()) continue;
        for (const glm::vec3& corner : button->Area().WorldCorners()) {
            const glm::vec2 local(GetTransform().InverseTransformPoint(corner));
            low = glm::min(low, local);
            high = glm::max(high, local);
        }
    }
    fittedStrip->Owner().SetActive(low.x <= high.x);
    if (low.x > high.x) return;
    const Rect bar = Owner().rect->LocalRect();
    // The strip is anchored to the bar's centre, while local points count from its pivot. With the
    // bar's centre at 0, tabs from -300 to 100 give position -100 and width 400.
    fittedStrip->SetAnchoredPosition((low + high) / 2.f - glm::vec2(bar.x + bar.w / 2, bar.y + bar.h / 2));
    fittedStrip->SetSizeDelta(high - low);
}

void TabStrip::OnLateFrame(float) {
    // Notices a changed number of buttons, not a swapped one; that waits for the next OnEnabled.
    // Without ChoiceButtons it looks again each frame.
    if (!choices || indicators.size() != choices->Buttons.size()) Build();
    if (!choices) return;
    if (fittedStrip) FitStrip();
    bool first = true;
    for (size_t i = 0; i < indicators.size(); i++) {
        const Button* button = choices->Buttons[i].Get();
        if (!button || !indicators[i] || !dividers[i]) continue;
        const glm::vec2 tab = button->Area().Size();
        indicators[i]->Owner().SetActive(choices->IsSelected(int(i)));
        // Width and height are swapped because Build turned the indicator a quarter: a tab of 200
        // by 80 with inset 2 gives 76 by 196, seen as 196 by 76.
        indicators[i]->SetSizeDelta(glm::max(glm::vec2(tab.y, tab.x) - 2 * IndicatorInset, glm::vec2(0)));
        indicators[i]->SetAnchoredPosition({0, -IndicatorDrop});
        dividers[i]->Owner().SetActive(!first && Divider);
        dividers[i]->SetSizeDelta({DividerWidth, tab.y * DividerHeight});
        dividers[i]->SetAnchoredPosition({0, 0});
        // Stays true until a visible tab has passed. If the first of three is hidden, the second
        // gets no divider at its left and the third does.
        first &= !button->Owner().ActiveSelf();
    }
}

void TabStrip::Describe(Type<TabStrip>& type) {
    FIELD(Strip);
    FIELD(Divider);
    FIELD(Indicator);
    FIELD(StripPixelsPerUnit);
    FIELD(DividerHeight);
    FIELD(DividerWidth);
    FIELD(IndicatorInset);
    FIELD(IndicatorDrop);
    FIELD(FitStripToTabs);
}

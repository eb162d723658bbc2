/*
 * Switches layouts between a regular and a compact set of values. The base class calls Apply when
 * it is enabled, when the density signals a change, and from OnFrame while the remembered mode
 * differs from the current one. An Apply that relies on that OnFrame has to call TakeMode, or it
 * would run again on every frame. DensitySplit also watches the width of its parent.
 */
#include "core/ui/DensityComponents.h"

#include <algorithm>

#include "core/ui/UITheme.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Canvas.h"

using namespace engine;

void DensityComponent::OnEnabled() {
    listening = UIDensity::Changed().Add([this] { Apply(); });
    // Catches up with changes made while this was disabled and had no subscription.
    Apply();
}

bool DensityComponent::TakeMode() {
    applied = UIDensity::Current();
    return applied == UIDensityMode::Compact;
}

void DensityCanvasScaler::Apply() {
    auto* scaler = Get<CanvasScaler>();
    if (!scaler) return;
    TakeMode();
    // TakeMode has just filled the optional, which makes it valid to read here.
    const float height = UITheme::Current().CanvasHeight(*applied);
    scaler->mode = CanvasScaler::Mode::ScaleWithScreen;
    scaler->screenMatch = CanvasScaler::Match::Expand;
    // The width follows from the height at 16:9, so a height of 1080 gives 1920.
    scaler->reference = {height * 16 / 9, height};
}

void DensityAnchors::Apply() {
    // Leaves before TakeMode, so that a target set later is still shaped on the next frame.
    if (!Target) return;
    const bool compact = TakeMode();
    Target->SetAnchorMin(compact ? CompactMin : RegularMin);
    Target->SetAnchorMax(compact ? CompactMax : RegularMax);
    // Offsets are measured from the anchors, so they are set after them.
    Target->SetOffsetMin(compact ? CompactOffsetMin : RegularOffsetMin);
    Target->SetOffsetMax(compact ? CompactOffsetMax : RegularOffsetMax);
}

void DensityAnchors::Describe(Type<DensityAnchors>& type) {
    FIELD(Target);
    FIELD(RegularMin);
    FIELD(RegularMax);
    FIELD(RegularOffsetMin);
    FIELD(RegularOffsetMax);
    FIELD(CompactMin);
    FIELD(CompactMax);
    FIELD(CompactOffsetMin);
    FIELD(CompactOffsetMax);
}

void DensityLayoutElement::Apply() {
    const bool compact = TakeMode();
    if (auto* element = Get<LayoutElement>()) {
        // The widths are written even when negative, which withdraws the wish, but a negative
        // height leaves the element's own in place.
        element->preferredWidth = compact ? CompactPreferredWidth : RegularPreferredWidth;
        element->flexibleWidth = compact ? CompactFlexibleWidth : RegularFlexibleWidth;
        if (const float height = compact ? CompactHeight : RegularHeight; height >= 0)
            element->preferredHeight = element->minHeight = height;
    }
    const int columns = compact ? CompactGridColumns : RegularGridColumns;
    if (auto* grid = Get<GridLayout>(); grid && columns > 0) grid->columns = columns;
}

void DensityLayoutElement::Describe(Type<DensityLayoutElement>& type) {
    FIELD(RegularPreferredWidth);
    FIELD(RegularFlexibleWidth);
    FIELD(RegularHeight);
    FIELD(RegularGridColumns);
    FIELD(CompactPreferredWidth);
    FIELD(CompactFlexibleWidth);
    FIELD(CompactHeight);
    FIELD(CompactGridColumns);
}

float DensitySplit::ParentWidth() const {
    const RectTransform* parent = Owner().rect ? Owner().rect->ParentRect() : nullptr;
    return parent ? parent->Width() : 0;
}

void DensitySplit::Apply() {
    if (!Owner().rect) return;
    const bool compact = TakeMode();
    appliedParentWidth = ParentWidth();
    const UITheme& theme = UITheme::Current();
    float panel = theme.DeckPanelWidthFor(*applied);
    // Turns the least width into a share of the parent. With a least width of 400 and a theme
    // share of 0.3, a parent of 1000 gives 0.4, while one of 600 would give 0.67 and is held at
    // 0.5. A parent without width is left out, as it can't be divided by; the compact mode uses
    // the theme's share as it is.
    if (!compact && appliedParentWidth > 0)
        panel = std::clamp(std::max(panel, theme.DeckPanelMinWidth / appliedParentWidth), 0.f, 0.5f);
    const bool left = PanelSide == Side::Left;
    RectTransform& area = *Owner().rect;
    // Both neighbours meet at 1 - panel: with 0.3 the left one spans 0 to 0.7 and the right one
    // 0.7 to 1. This holds only while both work out the same share. The vertical anchors are kept.
    area.SetAnchors({left ? 0 : 1 - panel, area.AnchorMin().y}, {left ? 1 - panel : 1, area.AnchorMax().y});
}

void DensitySplit::OnFrame(float seconds) {
    // Apply stores the width that it used, so this runs once per change; it also takes the mode,
    // which leaves the base class nothing to do in the same frame.
    if (ParentWidth() != appliedParentWidth) Apply();
    DensityComponent::OnFrame(seconds);
}

void DensitySplit::Describe(Type<DensitySplit>& type) { FIELD(PanelSide); }

void DensityVisibility::Describe(Type<DensityVisibility>& type) {
    FIELD(Target);
    FIELD(ShowIn);
}

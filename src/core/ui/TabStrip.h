#pragma once
#include "core/ui/ChoiceButtons.h"

// Makes a bar of tabs of the ChoiceButtons on its object: a strip behind them, lines between them, and an indicator on
// the selected one. The pictures are children that it makes and finds again by their names.
class TabStrip : public engine::Component {
public:
    engine::SpritePtr Strip, Divider;
    engine::SpritePtr Indicator;  // drawn for a tab that stands on its end: turned a quarter clockwise
    float StripPixelsPerUnit = 0.75f;
    float DividerHeight = 0.6f;  // of the tab's
    float DividerWidth = 6, IndicatorInset = 2, IndicatorDrop = 8;
    bool FitStripToTabs = false;  // the strip ends with the visible tabs, not with the bar

    void OnEnabled() override { Build(); }
    void OnLateFrame(float) override;
    static void Describe(engine::Type<TabStrip>& type);

private:
    void Build();
    void FitStrip();
    engine::Ref<ChoiceButtons> choices;
    std::vector<engine::Ref<engine::RectTransform>> indicators, dividers;  // one for each button, or none
    engine::Ref<engine::RectTransform> fittedStrip;
};

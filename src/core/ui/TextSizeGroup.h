#pragma once
#include "engine/ui/Text.h"

// Shows several texts in one size: the largest at which every visible one fits its rectangle.
class TextSizeGroup : public engine::Component {
public:
    std::vector<engine::Ref<engine::Text>> Texts;
    float MaxSize = 34, MinSize = 14;

    void Fit();
    void OnEnabled() override { lastState = 0; }
    void OnLateFrame(float) override;  // fits when a text, its room or its font changed
    static void Describe(engine::Type<TextSizeGroup>& type);

private:
    size_t lastState = 0;
};

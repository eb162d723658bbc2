#pragma once
#include <vector>

#include "core/base/Routine.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"

// Sells all copies that no deck can hold, in one go. The merchant decides what he really takes.
class SellExtras : public engine::Component {
public:
    engine::Ref<engine::Toggle> sellFoils, sellNormals;
    engine::Ref<engine::Text> cardCountText, goldText;
    engine::Ref<engine::Button> okButton;

    struct Estimate {
        int cards = 0, gold = 0;
    };
    // Also extra foils; also normal cards of which foils make up a full set.
    static Estimate Calculate(const std::vector<int>& library, const std::vector<int>& deck, bool withFoils,
                              bool withNormals);

    static void Describe(engine::Type<SellExtras>& type);

private:
    void OnButtonSellExtras();
    void OnToggle();
    void OnButtonCancel();
    void OnButtonOK();
    void Refresh();
    static Routine Sell(bool withFoils, bool withNormals);
};

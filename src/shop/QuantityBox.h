#pragma once
#include <functional>
#include <string>

#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"

// Asks how many, and shows what that comes to.
class QuantityBox : public engine::Component {
public:
    struct Offer {
        std::string title;
        int max = 1;
        std::function<std::string(int)> total, confirm;  // texts for an amount
        std::function<bool(int)> isAllowed;              // none: every amount is
        std::function<void(int)> accept;
    };
    engine::Ref<engine::Text> title, amountText, total, confirmText;
    engine::Ref<engine::Button> minus, plus, confirm;

    void Ask(Offer newOffer);
    void Close();
    static void Describe(engine::Type<QuantityBox>& type);

private:
    void OnButtonStep(int by);
    void OnButtonCancel();
    void OnButtonConfirm();
    void Refresh();

    Offer offer;
    int amount = 1;
};

#pragma once
#include "engine/ui/Text.h"

// A row of an order book: how much is offered at which price. Every other row is darker.
class DepthItem : public engine::Component {
public:
    engine::Ref<engine::Image> bgImage;
    engine::Color bgColor1, bgColor2;  // of even and odd rows
    engine::Ref<engine::Text> amountText, priceText, sumText;

    void SetData(int i, double amount, double price, double sum);
    static void Describe(engine::Type<DepthItem>& type);
};

#pragma once
#include "engine/ui/Text.h"
#include "presentation/BasicCard.h"

// For who makes cards: a card, large, and its foil print.
class CardTest : public engine::Component {
public:
    engine::Ref<BasicCard> basicCardObject, foilObject;
    engine::Ref<engine::Text> message;
    int cardNumberAndSet = 4035;

    void OnStart() override { Show(); }
    void OnChanged(const std::string& name);  // or class
    static void Describe(engine::Type<CardTest>& type);

private:
    void Show();
};

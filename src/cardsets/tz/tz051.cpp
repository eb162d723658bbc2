#include "cardmodel/SpecificCard.h"

// When an item or support that was the last card targeted this turn is destroyed during your turn, your hero gains 1
// shadow energy and you draw a card.
struct tz051 final : SpecificCard {
    Card lastTargeted, lastTargeter;
    Card lastTriggeredOn;  // a trap falls twice: when it is hit, and when it is sprung

    void Init() override { Artifact("Chaos Engine", {.cost = 2, .rarity = Uncommon, .use = Warrior}); }
    void OnTargeted(Card targeter, Card target) override {
        if (!IsMyTurn() || !PassivesOn()) return;
        if (target->IsItem() || target->IsSupport()) {
            lastTargeted = target;
            lastTargeter = targeter;
        } else if (targeter != lastTargeter) {  // a card with several targets keeps the first record
            lastTargeted = lastTargeter = {};
        }
    }
    void OnTurnEnd() override { lastTargeted = lastTargeter = {}; }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != lastTargeted || (!card->IsItem() && !card->IsSupport()) || !PassivesOn()) return;
        if (card->IsA(CardSubTypeEnum::Trap) && card == lastTriggeredOn) return;
        lastTriggeredOn = card;
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1);
        Draw();
    }
};

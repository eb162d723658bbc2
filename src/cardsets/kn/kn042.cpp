#include "cardmodel/SpecificCard.h"

// When an item, support or attachment is targeted and destroyed, Cleric of the Asyn gains +2 attack.
struct kn042 final : SpecificCard {
    Card lastTargeted, lastTargeter;
    Card lastTriggeredOn;

    void Init() override {
        Ally("Cleric of the Asyn",
             {.cost = 3, .attack = 2, .health = 5, .sub = Ravager, .rarity = Common, .use = Shadow});
    }
    void OnTargeted(Card targeter, Card target) override {
        if (target->IsAbility() || target->IsItem())
            lastTargeted = target, lastTargeter = targeter;
        else if (targeter != lastTargeter)
            Forget();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != lastTargeted || (!card->IsAbility() && !card->IsItem()) || !PassivesOn()) return;
        if (card == lastTriggeredOn && card->IsA(CardSubTypeEnum::Trap)) return;
        lastTriggeredOn = card;
        parent->GainBaseAttack(2);
    }
    void OnTurnEnd() override { Forget(); }

private:
    void Forget() { lastTargeted = lastTargeter = {}; }
};

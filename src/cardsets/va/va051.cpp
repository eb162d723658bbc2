#include "cardmodel/SpecificCard.h"

// During your turn, the first other friendly ally to deal combat damage deals 1 more.
struct va051 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Hellsteed", {.cost = 1, .attack = 1, .health = 1, .rarity = Common, .use = Shadow, .attackType = Claw});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return !usedAbility && IsFellowOnMyTurn(check) && PassivesOn() ? 1 : 0;
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (IsFellowOnMyTurn(attacker)) usedAbility = true;
    }
    void OnTurnEnd() override { usedAbility = false; }

private:
    bool IsFellowOnMyTurn(Card card) const { return card != parent && IsMyAlly(card) && IsMyTurn(); }
};

#include "cardmodel/SpecificCard.h"

// Duration 4. When your hero deals combat damage on your turn, draw a card.
struct tz052 final : SpecificCard {
    int turnCountdown = 4;

    void Init() override { Support("War Cry", {.cost = 2, .rarity = Common, .use = Warrior}); }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker == MyHero() && IsMyTurn()) Draw();
    }
};

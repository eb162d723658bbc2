#include "cardmodel/LastingSupport.h"

// Duration 4. When your hero deals combat damage on your turn, draw a card.
struct tz052 final : LastingSupport<4> {
    void Init() override { Support("War Cry", {.cost = 2, .rarity = Common, .use = Warrior}); }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker == MyHero() && IsMyTurn()) Draw();
    }
};

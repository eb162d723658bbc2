#include "cardmodel/SpecificCard.h"

// When Fire Snake is destroyed, it deals 1 Fire damage to the enemy hero.
struct va047 final : SpecificCard {
    void Init() override {
        Ally("Fire Snake", {.cost = 1, .attack = 1, .health = 2, .rarity = Common, .use = Shadow, .attackType = Fire});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        if (Card enemy = GameModel::GetHero(OppositeOf(beforeDestroyedOwnerSide))) DealDamage(enemy, 1, Fire);
    }
};

#include "cardmodel/SpecificCard.h"

// When your hero takes damage, your hero deals 2 damage to the enemy hero. Destroy Curse of Fury when that happens
// during your turn, or at the end of your next turn.
struct ki080 final : SpecificCard {
    int turnEnds = 0;

    void Init() override { Support("Curse of Fury", {.cost = 2, .rarity = Uncommon, .use = Mage}); }
    void OnTurnEnd() override {
        if (++turnEnds == 2) Destroy(parent);
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        if (card != MyHero() || di.Damage <= 0) return;
        const Card hero = MyHero(), enemyHero = TheirHero();
        if (IsMyTurn()) Destroy(parent);  // first: the enemy hero may bear the same curse
        enemyHero->Damage(2, hero);
    }
};

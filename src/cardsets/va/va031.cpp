#include "cardmodel/SpecificCard.h"

// When Raven Wildheart deals combat damage to a card, that card's base attack becomes 0.
struct va031 final : SpecificCard {
    void Init() override {
        Ally("Raven Wildheart", {.cost = 5, .attack = 3, .health = 6, .rarity = Uncommon, .use = Human});
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker != parent || !PassivesOn()) return;
        target->BaseAttack = 0;
        target->UpdateAttack();
    }
};

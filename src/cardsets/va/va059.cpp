/*
 * Draws a card for each report of combat damage that names this ally as the attacker.
 */
#include "cardmodel/SpecificCard.h"

// When Vorrak Tracker deals combat damage, draw a card.
struct va059 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Tracker", {.cost = 4,
                                .attack = 2,
                                .health = 5,
                                .sub = CardSubTypeEnum::Vorrak,
                                .rarity = Rare,
                                .use = Shadow,
                                .attackType = Claw});
    }
    void OnAttackDamage(Card attacker, Card) override {
        // The damaged card is ignored, so hitting a hero counts as much as hitting an ally.
        if (attacker == parent && PassivesOn()) Draw();
    }
};

#include "cardmodel/SpecificCard.h"

// When another ally is destroyed, Nobi, the Sun Master gains +2 attack. When he is destroyed, draw a card, or 2 cards
// if he had 5 or more attack.
struct ki130 final : SpecificCard {
    void Init() override {
        Ally("Nobi, the Sun Master",
             {.cost = 3, .attack = 0, .health = 7, .rarity = Epic, .use = Elemental, .unique = true});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (!PassivesOn()) return;
        if (card == parent)
            Draw(parent->Attack > 4 ? 2 : 1);
        else if (card->IsAlly())
            parent->GainBaseAttack(2);
    }
};

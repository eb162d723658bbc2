#include "cardmodel/SpecificCard.h"

// Your hero ignores stealth. At the end of your turn, if you have exactly one ally, draw a card.
struct om145 final : SpecificCard {
    void Init() override {
        Weapon("Grundler's Double",
               {.cost = 6, .attack = 2, .durability = 5, .rarity = Epic, .use = Hunter, .attackType = Bow});
    }
    bool IgnoresStealth(Card target, Card attacker) override {
        return attacker == parent && !IsMine(target) && PassivesOn();
    }
    void OnTurnEnd() override {
        if (MyAllies().Count() == 1 && PassivesOn()) Draw();
    }
};

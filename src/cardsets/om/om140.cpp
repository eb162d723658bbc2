#include "cardmodel/SpecificCard.h"

// At the start of your turn, your hero takes 1 damage. When shadow energy is used during your opponent's turn, draw 2
// cards. 0VA: Your hero takes 2 damage. Draw 2 cards.
struct om140 final : SpecificCard {
    void Init() override {
        Armor("Loest's Burden",
              {.cost = 6, .defense = 2, .durability = 4, .rarity = Epic, .use = Mage, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        BlockInput(1);
        MyHero()->Damage(1, MyHero());
    }
    void OnUseAbility() override {
        MyHero()->Damage(2);
        Draw(2);
    }
    void OnUsedShadowEnergy(Card) override {
        if (!IsMyTurn() && PassivesOn()) Draw(2);
    }
};

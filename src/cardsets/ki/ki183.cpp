#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Once each turn, when your hero or a friendly ally is healed or gains health, Ring of Divine Balance gains +1
// durability.
struct ki183 final : SpecificCard {
    ThisTurn<bool> hasTriggeredThisTurn;

    void Init() override {
        Weapon("Ring of Divine Balance",
               {.cost = 3, .attack = 3, .durability = 1, .rarity = Rare, .use = Priest, .attackType = Arcane});
    }
    void OnHealed(Card card, Card, int) override {
        if (hasTriggeredThisTurn || !IsMine(card) || !(card->IsHero() || card->IsAlly()) || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        GainDurability(parent, 1);
    }
};

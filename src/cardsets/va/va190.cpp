#include "cardmodel/SpecificCard.h"

// Allies are frozen for 2 turns when they are summoned.
struct va190 final : SpecificCard {
    void Init() override {
        Weapon("Voice of Winter",
               {.cost = 5, .attack = 1, .durability = 4, .rarity = Rare, .use = Mage | Priest, .attackType = Ice});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card->IsAlly() && !card->SummonedAlready && PassivesOn()) card->Freeze(2);
    }
};

#include "cardsets/ki/Families.h"

// Your opponent can't play locations. When Deepwood Huntsman kills an ally or one of your traps is destroyed, he gains
// +1 attack and +1 health.
//
// The model asks for this card by its number before a location is played.
struct ki083 final : Killer {
    void Init() override {
        Ally("Deepwood Huntsman", {.cost = 3, .attack = 1, .health = 6, .sub = Wild, .rarity = Rare, .use = Hunter});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        const bool isTrap = card->IsItem() && card->IsA(CardSubTypeEnum::Trap) && beforeDestroyedOwnerSide == MySide();
        if (((card->IsAlly() && killed.Contains(card)) || isTrap) && PassivesOn()) Gain(parent, 1, 1);
        killed.Remove(card);
    }
};

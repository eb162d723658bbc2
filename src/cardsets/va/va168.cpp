#include "cardmodel/SpecificCard.h"

// When an enemy ally is destroyed, heal your hero for 2.
struct va168 final : SpecificCard {
    void Init() override {
        Armor("Crimson Vest", {.cost = 6, .defense = 2, .durability = 4, .rarity = Rare, .use = Hunter | Rogue});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && beforeDestroyedOwnerSide != MySide() && PassivesOn()) MyHero()->Heal(2, MyHero());
    }
};

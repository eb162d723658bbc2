#include "cardmodel/SpecificCard.h"

// When a Twilight Tribe ally of yours is destroyed, Scriptures of the Departed gains 1 durability. 2D: Draw a card.
struct tz122 final : SpecificCard {
    void Init() override {
        Artifact("Scriptures of the Departed",
                 {.cost = 2, .durability = 2, .rarity = Common, .use = Human, .abilityCost = 2});
        parent->UsesDurability = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && card->IsA(TwilightTribe) && beforeDestroyedOwnerSide == MySide() && PassivesOn())
            GainDurability(parent, 1);
    }
    bool CanUseAbility() override { return parent->Durability > 1; }
    void OnUseAbility() override {
        Draw();
        LoseDurability();
        LoseDurability();
    }
};

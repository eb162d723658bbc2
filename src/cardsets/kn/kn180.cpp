#include "cardmodel/SpecificCard.h"

// When a friendly Undead ally is destroyed while it isn't ablaze, put it back into play ablaze. It is ready at the
// start of your next turn.
//
// The rules set ablaze whom this card revives.
struct kn180 final : SpecificCard {
    CardList alliesToRevive, alliesToReady;

    void Init() override {
        Armor("Charred Cowl of the Damned",
              {.cost = 6, .defense = 1, .durability = 6, .rarity = Epic, .use = Warrior | Mage});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (beforeDestroyedOwnerSide == MySide() && card->IsAlly() && card->IsA(Undead) && !card->IsOnFire &&
            PassivesOn())
            alliesToRevive.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (!alliesToRevive.Remove(card) || !GameModel::GraveyardContains(card) || !PassivesOn()) return;
        Revive(card);
        alliesToReady.Add(card);
    }
    void OnTurnStart() override {
        for (Card ally : alliesToReady) ally->MakeReadied();
        alliesToReady.Clear();
    }
};

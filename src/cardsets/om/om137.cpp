#include "cardmodel/SpecificCard.h"

// When an enemy ally is destroyed, draw a card.
struct om137 final : SpecificCard {
    CardList fallen;  // on their way out of play

    void Init() override {
        Armor("Pride of the Mountain", {.cost = 3, .defense = 1, .durability = 3, .rarity = Rare, .use = Hunter});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && beforeDestroyedOwnerSide != MySide() && PassivesOn()) fallen.Add(card);
    }
    void OnEnterGraveyard(Card card) override { DrawFor(card); }
    void OnCardExiled(Card card) override { DrawFor(card); }
    void OnResourcesChanged() override {
        for (Card card : CardList(fallen))
            if (card->CardType == CardTypeEnum::Resource) DrawFor(card);
    }

private:
    void DrawFor(Card card) {
        if (!fallen.Contains(card) || !PassivesOn()) return;
        fallen.Remove(card);
        Draw();
    }
};

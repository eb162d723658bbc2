#include "cardmodel/SpecificCard.h"

// When an enemy ally or item is destroyed, draw a card.
//
// It draws when the fallen card has come to rest: in the graveyard, in exile or among the resources.
struct va107 final : SpecificCard {
    CardList triggersToDrawFor;  // fallen, but not yet at rest

    void Init() override { Artifact("Ill-Gotten Gains", {.cost = 4, .rarity = Uncommon, .use = Rogue}); }
    void OnDestroyed(Card card, OwnerSideEnum sideBefore) override {
        if (sideBefore == MySide() || !IsAllyOrItem(card) || !PassivesOn()) return;
        if (GameModel::RemovedContains(card))
            Draw();
        else
            triggersToDrawFor.Add(card);
    }
    void OnEnterGraveyard(Card card) override { DrawFor(card); }
    void OnCardExiled(Card card) override {
        if (!DrawFor(card) && !IsMine(card) && IsAllyOrItem(card) && card->IsDead() && PassivesOn()) Draw();
    }
    void OnResourcesChanged() override {
        for (Card card : CardList(triggersToDrawFor))
            if (GameModel::Resources().Contains(card)) DrawFor(card);
    }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }

private:
    static bool IsAllyOrItem(Card card) { return card->IsAlly() || card->IsItem(); }
    bool DrawFor(Card card) {
        if (!triggersToDrawFor.Contains(card) || !PassivesOn()) return false;
        triggersToDrawFor.Remove(card);
        Draw();
        return true;
    }
};

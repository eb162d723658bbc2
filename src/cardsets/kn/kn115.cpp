#include "cardmodel/SpecificCard.h"

// When a friendly Vorrak ally is destroyed, Dreadclaw Totem becomes a Vorrak ally with ambush, 3 attack and 3 health.
struct kn115 final : SpecificCard {
    Card allyThatDied;

    void Init() override { Artifact("Dreadclaw Totem", {.cost = 2, .rarity = Common, .use = Vorrak}); }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (allyThatDied || parent->IsAlly() || beforeDestroyedOwnerSide != MySide()) return;
        if (card->IsAlly() && card->IsA(CardSubTypeEnum::Vorrak) && PassivesOn()) allyThatDied = card;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != allyThatDied || !PassivesOn()) return;
        allyThatDied = {};
        if (GameModel::ItemsContains(parent)) BecomeAlly(CardSubTypeEnum::Vorrak, Claw, 3, 3);
    }
    bool CheckHasAmbush(Card check) override { return check == parent; }
};

/*
 * Resolves in two passes through OnCast. The first moves an ally to the deck, sets partOneDone and
 * queues the card again; the second returns an ally, or is declined through OnCanceled.
 */
#include "cardmodel/SpecificCard.h"

// Put a Vorrak ally from your graveyard on top of your deck. You may return another one to your hand.
struct kn114 final : SpecificCard {
    bool partOneDone = false;

    void Init() override { Ability("Vorrak Rally", {.cost = 1, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return !GetTargets().IsEmpty(); }
    // In the second pass an empty graveyard list means no target is asked for, so the card can
    // still finish.
    int NumberOfTargets() override { return partOneDone && GetTargets().IsEmpty() ? 0 : 1; }
    CardList GetTargets() override {
        return Where(GameModel::Graveyard(),
                     [](Card card) { return card->IsAlly() && card->IsA(CardSubTypeEnum::Vorrak); });
    }
    bool ShowDoneInsteadOfCancel() override { return partOneDone; }
    bool OnCanceled() override {
        // Before part one a cancel goes ahead as usual. Afterwards the ally is already in the
        // deck, so declining just finishes the card.
        if (!partOneDone) return true;
        MoveCastCardToGraveyard();
        return false;
    }
    void OnCast() override {
        CloseGraveyard();
        Card ally = FirstTarget();
        if (partOneDone || !ally) {
            if (ally && GameModel::CheckCanReturnToHandFromGraveyard(ally)) ReturnToHand(ally);
            MoveCastCardToGraveyard();
            return;
        }
        GameModel::RemoveGraveyard(ally, true);
        GameModel::AddDeck(ally);
        partOneDone = true;
        GameModel::QueuePart2(parent);
    }
};

/*
 * Runs one ability in two passes through OnUseAbility. The first draws two cards and queues the
 * second, which returns the chosen one. Whether drawnCards is empty tells the passes apart, and
 * also decides the number of targets.
 */
#include "cardmodel/SpecificCard.h"

// 2VA: Draw the 2 bottom cards of your deck. Shuffle one of them back into it.
struct kn093 final : SpecificCard {
    CardList drawnCards;  // between the two parts of the ability

    void Init() override {
        Artifact("Glass Chalice of Knowing", {.cost = 2, .rarity = Common, .use = Priest, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CanBeCanceled() override { return false; }
    int NumberOfAbilityTargets() override { return drawnCards.IsEmpty() ? 0 : 1; }
    bool CanUseAbility() override {
        const bool hasRoom = GameModel::Hand().Count() <= GameModel::MaxHandSize() - 2;
        // The second pass must skip the room check, because the two new cards may have filled the
        // hand.
        return !drawnCards.IsEmpty() || (hasRoom && GameModel::Deck().Count() >= 2);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return drawnCards.Contains(card); });
    }
    void OnUseAbility() override {
        if (drawnCards.IsEmpty()) {
            for (int i = 0; i < 2; ++i) {
                // Noted before the draw takes it out of the deck.
                drawnCards.Add(GameModel::Deck(MySide()).First());
                GameModel::DrawFromBottom(MySide());
            }
            GameModel::QueuePart2(parent);
            return;
        }
        // Cleared even if no card was chosen, or the next use would start in the second pass.
        drawnCards.Clear();
        Card card = FirstTarget();
        if (!card) return;
        GameModel::RemoveHand(card);
        GameModel::AddDeck(card);
        GameModel::ShuffleDeck(card->OwnerSide);
    }
    bool CleanUpWhenNoSecondsLeft() override {
        // When time runs out, the first drawn card still in hand is returned.
        targets = {GetAbilityTargets().FirstOrNone()};
        OnUseAbility();
        return true;
    }
    Card AI_PickBestTarget() override {
        return drawnCards.IsEmpty() ? SpecificCard::AI_PickBestTarget() : AI_PickMostExpensive(GetAbilityTargets());
    }
};

#include "cardmodel/SpecificCard.h"

// Draw 3 cards. Discard 2 of them.
struct kn140 final : SpecificCard {
    CardList drawnCards;
    int discards = 0;

    void Init() override { Ability("Glimmer of Hope", {.cost = 2, .rarity = Rare, .use = Human}); }
    bool CanBeCanceled() override { return false; }
    bool IsSummonedAbilityTargeted() override { return false; }
    bool CanCast() override {
        return GameModel::Hand().Count() <= GameModel::MaxHandSize() - 2 && GameModel::Deck().Count() >= 3;
    }
    int NumberOfTargets() override { return GetTargets().IsEmpty() ? 0 : 1; }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return drawnCards.Contains(card); });
    }
    void OnCast() override {
        if (drawnCards.IsEmpty()) {
            MoveToCastPosition();
            for (int i = 0; i < 3; ++i) {
                drawnCards.Add(GameModel::Deck(MySide()).Last());
                Draw();
            }
            GameModel::QueuePart2(parent);
            return;
        }
        if (FirstTarget()) Discard(FirstTarget());
        if (++discards < 2)
            GameModel::QueuePart2(parent);
        else
            MoveCastCardToGraveyard();
    }
    bool CleanUpWhenNoSecondsLeft() override {
        if (discards > 0) return false;
        const CardList drawn = GetTargets();
        for (int i = 0; i < std::min(drawn.Count(), 2); ++i) Discard(drawn[i]);
        MoveCastCardToGraveyard();
        return true;
    }
    Card AI_PickBestTarget() override { return AI_PickMostExpensive(GetTargets()); }
};

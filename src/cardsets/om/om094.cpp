#include "cardmodel/SpecificCard.h"

// 3: Draw 2 cards, then discard one of them. Use only with 2 or more cards in your deck and room for 2 in your hand.
struct om094 final : SpecificCard {
    bool partOneDone = false;
    CardList handCards;  // before it drew

    void Init() override { Artifact("Antimatter", {.cost = 1, .rarity = Common, .use = Elemental, .abilityCost = 3}); }
    void OnTurnStart() override { partOneDone = false; }
    bool CanUseAbility() override {
        return partOneDone ||
               (GameModel::Hand().Count() <= GameModel::MaxHandSize() - 2 && GameModel::Deck().Count() >= 2);
    }
    int NumberOfAbilityTargets() override { return partOneDone; }
    CardList GetAbilityTargets() override {
        if (!partOneDone) return {};
        return Where(GameModel::Hand(), [this](Card card) { return !handCards.Contains(card); });
    }
    bool CanBeCanceled() override { return false; }
    void OnUseAbility() override {
        MoveToCastPosition();
        if (std::exchange(partOneDone, !partOneDone)) {
            if (FirstTarget()) Discard(FirstTarget());
            return;
        }
        handCards = GameModel::Hand();
        Draw(2);
        GameModel::QueuePart2(parent);
    }
    Card AI_PickBestTarget() override {
        return partOneDone ? AI_PickMostExpensive(GetAbilityTargets()) : SpecificCard::AI_PickBestTarget();
    }
};

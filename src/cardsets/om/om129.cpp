#include "cardmodel/SpecificCard.h"

// Play only with cards in your deck. When Thoughtful Investment is played, draw a card, then put a card from your hand
// among your resources.
struct om129 final : SpecificCard {
    bool isPartTwo = false;

    void Init() override { Artifact("Thoughtful Investment", {.cost = 3, .rarity = Rare, .use = Neutral}); }
    bool CanCast() override { return isPartTwo || (CanCastOnlyOneItem() && !GameModel::Deck().IsEmpty()); }
    void OnCast() override {
        if (!PassivesOn()) return GameModel::AddItem(parent);
        MoveToCastPosition();
        Draw();
        isPartTwo = true;
        GameModel::QueuePart2(parent);
    }
    bool CanUseAbility() override { return isPartTwo; }
    int NumberOfAbilityTargets() override { return isPartTwo; }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    bool CanBeCanceled() override { return !isPartTwo; }
    void OnUseAbility() override {
        if (Card investment = FirstTarget()) GameModel::AddResource(investment);
        GameModel::AddItem(parent);
        isPartTwo = false;
    }
    Card AI_PickBestTarget() override {
        return isPartTwo ? AI_PickMostExpensive(GetAbilityTargets()) : SpecificCard::AI_PickBestTarget();
    }
};

#include "cardmodel/SpecificCard.h"

// Destroy an attachment or support.
struct kn145 final : SpecificCard {
    void Init() override { Ability("Shriek of Revulsion", {.cost = 3, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override {
        CardList items = GameModel::EnemyItems();
        items.Add(GameModel::Items());
        CardList found = GetTargets_AllAttachments();
        found.Add(Where(items, [](Card item) { return item->IsSupport(); }));
        return found;
    }
    void OnCast() override {
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [this](Card card) { return IsMine(card) ? -card->CastCost : 1 + card->CastCost; });
    }
    float AI_ActionScore() override { return CanCast() && !IsMine(AI_PickBestTarget()) ? 0 : -100; }
};

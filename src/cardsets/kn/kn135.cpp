#include "cardmodel/SpecificCard.h"

// Destroy an artifact or support.
struct kn135 final : SpecificCard {
    void Init() override {
        Ability("Saymeht's Retribution", {.cost = 3, .rarity = Common, .use = Human, .targets = 1});
    }
    CardList GetTargets() override {
        CardList items = GameModel::EnemyItems();
        items.Add(GameModel::Items());
        return Where(items, [](Card item) { return item->IsSupport() || item->IsArtifact(); });
    }
    void OnCast() override {
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return CanCast() && !IsMine(AI_PickBestTarget()) ? 0 : -100; }
};

#include "cardmodel/SpecificCard.h"

// Destroy up to 2 items that cost 4 or less.
struct kn156 final : SpecificCard {
    Card firstItemPicked;

    void Init() override { Ability("Dawn Raid", {.cost = 5, .rarity = Common, .use = Neutral}); }
    int NumberOfTargets() override { return firstItemPicked && GetTargets().IsEmpty() ? 0 : 1; }
    CardList GetTargets() override {
        CardList items = GameModel::Items();
        items.Add(GetTargets_AllEnemyItemsOnly());
        return Where(items,
                     [this](Card item) { return item->IsItem() && item->CastCost <= 4 && item != firstItemPicked; });
    }
    bool ShowDoneInsteadOfCancel() override { return static_cast<bool>(firstItemPicked); }
    bool OnCanceled() override {
        if (!firstItemPicked) return true;
        MoveCastCardToGraveyard();
        return false;
    }
    void OnCast() override {
        const bool isFirst = !firstItemPicked;
        firstItemPicked = FirstTarget();
        if (firstItemPicked && GameModel::CheckCanItemBeDestroyed(firstItemPicked)) Destroy(firstItemPicked);
        if (firstItemPicked && isFirst)
            GameModel::QueuePart2(parent);
        else
            MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        if (Card item = AI_PickMostExpensive(EnemyTargets())) return item;
        return firstItemPicked ? Card() : SpecificCard::AI_PickBestTarget();
    }
    bool AI_MayPickNoTarget() override { return static_cast<bool>(firstItemPicked); }
    float AI_ActionScore() override { return EnemyTargets().IsEmpty() ? -100 : 0; }

private:
    CardList EnemyTargets() {
        return Where(GetTargets(), [this](Card item) { return !IsMine(item); });
    }
};

#include "cardmodel/SpecificCard.h"

// Return an item or support that costs 4 or less from play to its controller's hand.
struct va138 final : SpecificCard {
    void Init() override { Ability("Shrine of Negatia", {.cost = 1, .rarity = Uncommon, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        CardList items;
        if (!GameModel::IsHandFull(TheirSide())) items.Add(TheirItems());
        items.Add(MyItems());  // this card leaves room in the hand
        return Where(items, [](Card item) { return item->CastCost <= 4; });
    }
    void OnCast() override {
        Card item = FirstTarget();
        GameModel::RemoveItem(item);
        GameModel::AddHand(item);
        item->ResetCard(true, item->OwnerSide);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        Card best = Best(
            GetTargets(), [this](Card item) { return IsMine(item) ? 0 : int(item->CastCost); }, 0);
        return best ? best : SpecificCard::AI_PickBestTarget();
    }
    float AI_ActionScore() override {
        for (Card item : GetTargets())
            if (!IsMine(item)) return 100;
        return -9999;
    }
};

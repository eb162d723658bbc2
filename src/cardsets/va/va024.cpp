#include "cardmodel/SpecificCard.h"

// When Lily Rosecult is summoned, return the topmost item of your graveyard to your hand.
struct va024 final : SpecificCard {
    void Init() override {
        Ally("Lily Rosecult", {.cost = 4, .attack = 3, .health = 4, .rarity = Uncommon, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        const CardList items =
            Where(GameModel::Graveyard(), [this](Card item) { return item->IsItem() && CanTarget(item); });
        if (items.IsEmpty()) return;
        GameModel::RemoveGraveyard(items.Last(), true);
        GameModel::AddHand(items.Last());
    }
};

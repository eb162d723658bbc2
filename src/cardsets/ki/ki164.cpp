#include "cardmodel/SpecificCard.h"

// When Seaworthy Saboteur is summoned, if you have a ship, destroy an item and Seaworthy Saboteur joins the crew of
// your ship.
struct ki164 final : SpecificCard {
    void Init() override {
        Ally("Seaworthy Saboteur",
             {.cost = 4, .attack = 4, .health = 4, .sub = Pirate, .rarity = Rare, .use = Neutral});
    }
    int NumberOfTargets() override { return MyShip() ? TargetsIfAny() : 0; }
    CardList GetTargets() override {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        return Where(items, [this](Card item) { return item->IsItem() && CanTarget(item); });
    }
    void OnCast() override {
        Card item = FirstTarget();
        const bool isBreakable = item && GameModel::CheckCanItemBeDestroyed(item);
        GameModel::AddAlly(parent, true);
        if (!isBreakable) return;
        Destroy(item);
        JoinCrew(parent);
    }
};

#include "cardmodel/SpecificCard.h"

// When you summon Artful Squire, you may destroy an enemy item that costs 4 or less. If you do, put Artful Squire into
// its owner's graveyard.
struct om004 final : SpecificCard {
    void Init() override {
        Ally("Artful Squire", {.cost = 4, .attack = 2, .health = 6, .rarity = Common, .use = Human});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsItem() && item->CastCost <= 4; });
    }
    void OnCast() override {
        if (!FirstTarget()) return GameModel::AddAlly(parent, true);
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
};

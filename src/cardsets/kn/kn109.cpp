#include "cardmodel/SpecificCard.h"

// Destroy all items. Draw a card for each of them, up to 3.
struct kn109 final : SpecificCard {
    void Init() override { Ability("Anarchic Looting", {.cost = 5, .rarity = Uncommon, .use = Rogue}); }
    void OnCast() override {
        MoveToCastPosition();
        BlockInput(1.1f);
        CardList loot = GameModel::Items();
        loot.Add(GameModel::EnemyItems());
        // The item lists can also hold cards that aren't items, and those must be neither hit nor
        // counted.
        loot = Where(loot, [](Card card) { return card->IsItem(); });
        // Counted before the damage, while the items are still there. With 5 items, one of them
        // indestructible, 4 count and 3 cards are drawn.
        const int destroyed = Where(loot, [](Card item) { return GameModel::CheckCanItemBeDestroyed(item); }).Count();
        for (Card item : loot) SpellDamage(item, 99);
        Draw(std::min(destroyed, 3));
        MoveCastCardToGraveyard();
    }
};

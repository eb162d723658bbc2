#include "cardmodel/SpecificCard.h"

// All items lose 2 durability. Destroy those that have none.
struct kn158 final : SpecificCard {
    void Init() override { Ability("Widespread Decay", {.cost = 5, .rarity = Uncommon, .use = Neutral}); }
    void OnCast() override {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        for (Card item : items)
            if (!item->IsSupport() && GameModel::ItemsContains(item)) Decay(item);
        MoveCastCardToGraveyard();
    }

private:
    void Decay(Card item) const {
        BlockInput(1.1f);
        const bool wears = item->IsWeapon() || item->IsArmor() || (item->IsArtifact() && item->HasActualDurability());
        if (!wears || item->Durability > 500) {
            SpellDamage(item, 99);
            return;
        }
        for (int i = 0; i < 2; ++i) item->DecreaseDurability(false, false);
    }
};

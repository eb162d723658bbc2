#include "cardmodel/SpecificCard.h"

// Destroy a support.
struct om122 final : SpecificCard {
    void Init() override { Ability("Change of Fortune", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        CardList supports = Where(GameModel::Items(), [](Card item) { return item->IsSupport(); });
        supports.Add(Where(GameModel::EnemyItems(), [](Card item) { return item->IsSupport(); }));
        return supports;
    }
    void OnCast() override {
        SpellDamage(FirstTarget(), 99);
        MoveCastCardToGraveyard();
    }
};

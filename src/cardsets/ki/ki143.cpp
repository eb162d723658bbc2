#include "cardsets/ki/Families.h"

// Duration 3. When a player skips their sacrifice, deal 2 Fire damage to all allies of their opponent.
struct ki143 final : LastingSupport<3> {
    void Init() override { Support("Sandwing Flames", {.cost = 3, .rarity = Common, .use = Shadow}); }
    void OnSkippedSacrifice() override {
        if (!PassivesOn()) return;
        for (Card ally : CardList(GameModel::EnemyAllies())) ally->Damage(2, GameModel::GetHero(), false, false, Fire);
    }
};

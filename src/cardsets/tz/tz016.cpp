#include "cardmodel/SpecificCard.h"

// When Flame Spitter fights an enemy, deal 2 Fire damage to it first.
struct tz016 final : SpecificCard {
    void Init() override {
        Ally("Flame Spitter", {.cost = 3,
                               .attack = 1,
                               .health = 4,
                               .sub = Homunculus,
                               .rarity = Uncommon,
                               .use = Shadow,
                               .attackType = Fire});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(parent, attacker, target);
        if (foe && !IsMine(foe) && PassivesOn()) DealDamage(foe, 2, Fire);
    }
};

#include "cardmodel/SpecificCard.h"

// When Flame Spitter fights an enemy, deal 2 Fire damage to it first.
struct tz016 final : SpecificCard {
    void Init() override {
        Ally("Flame Spitter", {.cost = 3, .attack = 1, .health = 4, .sub = Homunculus, .rarity = Uncommon,
                               .use = Shadow, .attackType = Fire});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        if (attacker != parent && target != parent) return;
        if (attacker->OwnerSide != target->OwnerSide && PassivesOn())
            DealDamage(attacker == parent ? target : attacker, 2, Fire);
    }
};

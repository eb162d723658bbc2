#include "cardsets/ki/Families.h"

// 1D: Until your next turn, the enemy hero and enemy allies that cost 4 or more can't attack, except allies from the
// third place on.
struct ki135 final : Barricade {
    void Init() override {
        Artifact("Stalwart Barricade", {.cost = 3, .durability = 3, .rarity = Common, .use = Human, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool HoldsBack(Card enemy) const override { return enemy->CastCost >= 4 && TheirAllies().IndexOf(enemy) < 2; }
};

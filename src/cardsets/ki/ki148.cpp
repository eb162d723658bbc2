#include "cardsets/ki/Families.h"

// 1D: Until your next turn, enemy allies that cost 3 or less can't attack, except the first one in the row.
struct ki148 final : Barricade {
    void Init() override {
        Artifact("Rothem's Barricade", {.cost = 3, .durability = 3, .rarity = Common, .use = Shadow, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    bool HoldsBack(Card enemy) const override { return enemy->CastCost <= 3 && TheirAllies().FirstOrNone() != enemy; }
};

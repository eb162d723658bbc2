#include "cardmodel/LastingSupport.h"

// Duration 3. Your weapon deals 1 more damage to allies. When Ripping Fury is played, if you have no weapon, draw a
// card.
struct om083 final : LastingSupport<3> {
    void Init() override { Support("Ripping Fury", {.cost = 2, .rarity = Common, .use = Vorrak}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (!Any(MyItems(), [](Card item) { return item->IsWeapon(); })) Draw();
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == MyWeapon() && IsAllyAttacked() && PassivesOn() ? 1 : 0;
    }
    int GetDefendDamageIncrease(Card check, int) override {
        return check == MyWeapon() && IsAllyAttacking() && PassivesOn() ? 1 : 0;
    }
};

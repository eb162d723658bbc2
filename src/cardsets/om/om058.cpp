#include "cardmodel/SpecificCard.h"

// Ambush. Your weapon deals 1 more damage to allies.
struct om058 final : SpecificCard {
    void Init() override {
        Ally("Wendith Eagle-eye", {.cost = 5,
                                   .attack = 3,
                                   .health = 6,
                                   .rarity = Rare,
                                   .use = Hunter,
                                   .attackType = Bow,
                                   .keywords = Ambush,
                                   .unique = true});
    }
    int GetAttackDamageIncrease(Card check, int) override {
        return check == MyWeapon() && IsAllyAttacked() && PassivesOn() ? 1 : 0;
    }
    int GetDefendDamageIncrease(Card check, int) override {
        return check == MyWeapon() && IsAllyAttacking() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == MyWeapon() && PassivesOn() ? Popup("Deals +1 damage to allies.") : "";
    }
};

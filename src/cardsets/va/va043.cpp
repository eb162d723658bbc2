#include "cardmodel/SpecificCard.h"

// All damage to Infernal Gargoyle is reduced by 1.
struct va043 final : SpecificCard {
    void Init() override {
        Ally("Infernal Gargoyle",
             {.cost = 3, .attack = 2, .health = 4, .rarity = Common, .use = Shadow, .attackType = Claw});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && PassivesOn() ? 1 : 0;
    }
};

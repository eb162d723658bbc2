#include "cardmodel/SpecificCard.h"

// All damage to Armored Sandworm is reduced by 2.
struct va036 final : SpecificCard {
    void Init() override {
        Ally("Armored Sandworm", {.cost = 5,
                                  .attack = 2,
                                  .health = 5,
                                  .sub = Homunculus,
                                  .rarity = Uncommon,
                                  .use = Human,
                                  .attackType = Claw});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && PassivesOn() ? 2 : 0;
    }
};

#include "cardmodel/SpecificCard.h"

// What Big Teeth lasts for 900 strikes.
struct va115 final : SpecificCard {
    void Init() override {
        Weapon("What Big Teeth",
               {.cost = 3, .attack = 1, .durability = 900, .rarity = Common, .use = Vorrak, .attackType = Claw});
    }
};

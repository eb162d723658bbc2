#include "cardmodel/SpecificCard.h"

// At the start of your turn, heal Bad Wolf for 1.
struct va049 final : SpecificCard {
    void Init() override {
        Ally("Bad Wolf", {.cost = 3,
                          .attack = 3,
                          .health = 4,
                          .sub = CardSubTypeEnum::Vorrak,
                          .rarity = Uncommon,
                          .use = Shadow,
                          .attackType = Claw});
    }
    void OnTurnStart() override {
        if (parent->CurHealth <= 0 || !parent->IsDamaged() || !PassivesOn()) return;
        Heal(parent, 1);
        BlockInput(1);
    }
};

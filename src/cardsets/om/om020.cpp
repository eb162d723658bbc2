#include "cardmodel/SpecificCard.h"

// Vorrak Predator ignores stealth and protector.
struct om020 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Predator", {.cost = 3,
                                 .attack = 3,
                                 .health = 4,
                                 .sub = CardSubTypeEnum::Vorrak,
                                 .rarity = Common,
                                 .use = Shadow,
                                 .attackType = Claw});
    }
    bool IgnoresStealth(Card target, Card attacker) override {
        return attacker == parent && !IsMine(target) && PassivesOn();
    }
    bool IgnoresProtector(Card card) override { return card == parent && PassivesOn(); }
};

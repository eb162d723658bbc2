#include "cardmodel/SpecificCard.h"

// Vorrak Savage takes no combat damage.
struct om027 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Savage", {.cost = 4,
                               .attack = 2,
                               .health = 2,
                               .sub = CardSubTypeEnum::Vorrak,
                               .rarity = Rare,
                               .use = Shadow,
                               .attackType = Claw});
    }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return check == parent && isCombatDamage && PassivesOn() ? damage + 99 : 0;
    }
};

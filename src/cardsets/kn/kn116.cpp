/*
 * Grows through its own combat hits, one point at a time.
 */
#include "cardmodel/SpecificCard.h"

// Haste. When Dread Wolf deals combat damage, it gains +1 attack.
struct kn116 final : SpecificCard {
    void Init() override {
        Ally("Dread Wolf", {.cost = 3,
                            .attack = 1,
                            .health = 4,
                            .sub = CardSubTypeEnum::Vorrak,
                            .rarity = Common,
                            .use = Vorrak,
                            .attackType = Claw,
                            .keywords = Haste});
    }
    void OnAttackDamage(Card attacker, Card) override {
        // The gain goes to the base attack, so hits add up: 1 becomes 2, then 3. Passives matter
        // only at the moment of the hit.
        if (attacker == parent && PassivesOn()) parent->GainBaseAttack(1);
    }
};

/*
 * Doubles combat damage by answering the damage reduction query with a negative amount.
 */
#include "cardmodel/SpecificCard.h"

// Haste. Stampeding Rhino deals double damage to allies that it attacks.
struct cp029 final : SpecificCard {
    void Init() override {
        Ally("Stampeding Rhino", {.cost = 7,
                                  .attack = 2,
                                  .health = 7,
                                  .sub = Wild,
                                  .rarity = Common,
                                  .use = Neutral,
                                  .attackType = Claw,
                                  .keywords = Haste});
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        // Matching the attack's target leaves out fights in which the rhino is the one attacked.
        const bool isTrampled = isCombatDamage && attacker == parent && check == GameModel::Data().Target;
        // A reduction of -damage adds the damage once more: a hit of 2 becomes 2 - (-2) = 4.
        return isTrampled && check->IsAlly() && PassivesOn() ? -damage : 0;
    }
};

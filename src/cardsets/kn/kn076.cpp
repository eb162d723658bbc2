/*
 * Reacts to damage in two separate hooks: one cancels Electric hits on itself, the other watches
 * Electric hits on any card and grows from them.
 */
#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Thunderstone Goliath takes no Electric damage. Once each turn, when a hero deals Electric damage, Thunderstone
// Goliath gains +1 attack and +1 health.
struct kn076 final : SpecificCard {
    // Nothing in this struct resets it; the once-a-turn limit rests on the ThisTurn wrapper.
    ThisTurn<bool> hasTriggeredThisTurn;

    void Init() override {
        Ally("Thunderstone Goliath", {.cost = 4,
                                      .attack = 3,
                                      .health = 5,
                                      .sub = Homunculus,
                                      .rarity = Common,
                                      .use = Mage,
                                      .attackType = Electric});
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum type, bool) override {
        // The reduction exceeds the incoming damage, so a hit of 4 is met by 103.
        return check == parent && type == Electric && PassivesOn() ? damage + 99 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        // A hit without a source passes too; just a source that isn't a hero is turned away.
        if (di.DamageType != Electric || di.Damage <= 0 || (di.Source && !di.Source->IsHero())) return;
        const bool isDying = parent->CurHealth <= 0 || (damagedCard == parent && di.Damage >= parent->CurHealth);
        if (hasTriggeredThisTurn || isDying || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        Gain(parent, 1, 1);
    }
};

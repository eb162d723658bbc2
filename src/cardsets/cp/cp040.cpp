#include "cardmodel/SpecificCard.h"

// When Killer Bee is summoned, it attacks the enemy ally with the lowest health. When it deals combat damage to an
// ally, that ally is poisoned and Killer Bee is destroyed.
struct cp040 final : SpecificCard {
    void Init() override {
        Ally("Killer Bee",
             {.cost = 2, .attack = 2, .health = 2, .sub = Wild, .rarity = Common, .use = Neutral, .attackType = Claw});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card)) GameModel::StartDelayedEffect(Sting(parent));
    }
    void OnAfterDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != parent || !di.IsCombatDamage || di.Damage <= 0 || !damagedCard->IsAlly()) return;
        damagedCard->Poison(parent);
        DealDamage(parent, 99);
    }

private:
    // Other cards hear of it first, and may change its attack.
    static Routine Sting(Card bee) {
        co_yield NextFrame;
        ForceAttack(bee, Weakest(GameModel::Allies(bee->EnemySide())));
    }
};

#include "cardsets/ki/Families.h"

// Duration 2. Damage to heroes and allies is reduced by the number of your allies, except in combat. 1: Heal your hero
// for the number of your allies. Exile Serenity Now.
struct ki133 final : LastingSupport<2> {
    void Init() override { Support("Serenity Now", {.cost = 2, .rarity = Rare, .use = Human, .abilityCost = 1}); }
    bool CanUseAbility() override { return GameModel::GetHero()->IsDamaged(); }
    void OnUseAbility() override {
        Card hero = GameModel::GetHero();
        hero->Heal(MyAllies().Count(), hero);
        GameModel::Exile(parent, true, false);
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum type, bool) override {
        const bool isCalmed =
            !isCombatDamage && type != AttackTypeEnum::EmptyDeck && (check->IsAlly() || check->IsHero());
        return isCalmed && PassivesOn() ? MyAllies().Count() : 0;
    }
};

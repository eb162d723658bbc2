#include "cardmodel/SpecificCard.h"

// When Zailen Orator is summoned, an enemy of your choice attacks your hero. Your hero takes no combat damage during
// your turn.
struct ki092 final : SpecificCard {
    void Init() override {
        Ally("Zailen Orator", {.cost = 4,
                               .attack = 2,
                               .health = 6,
                               .sub = Templar,
                               .rarity = Uncommon,
                               .use = Priest,
                               .attackType = Arcane});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && PassivesOn()) ForceAttack(FirstTarget(), GameModel::GetHero());
    }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return isCombatDamage && check == MyHero() && IsMyTurn() ? damage : 0;
    }
};

#include "cardmodel/SpecificCard.h"

// When Krugal Braggart is summoned, deal 1 damage to an enemy ally. When it kills an ally, it gains 2 attack.
struct tz079 final : SpecificCard {
    CardList victims;  // of deadly blows that have not died yet

    void Init() override {
        Ally("Krugal Braggart",
             {.cost = 2, .attack = 1, .health = 3, .sub = Krugal, .rarity = Rare, .use = Hunter, .attackType = Bow});
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 1);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsFatal(di, parent, damagedCard) && PassivesOn()) victims.Add(damagedCard);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (!victims.Contains(card) || !PassivesOn()) return;
        victims.Remove(card);
        parent->GainBaseAttack(2);
    }
    void OnTurnStart() override { victims.Clear(); }
    void OnTurnEnd() override { victims.Clear(); }
};

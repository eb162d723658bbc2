/*
 * Raises Arcane damage through separate hooks for combat and non-combat damage, so one hit is not
 * increased twice. The two combat hooks share one test, which looks at the striker's attack type
 * and the victim's side.
 */
#include "cardmodel/SpecificCard.h"

// Arcane damage to enemies is increased by 1.
struct kn100 final : SpecificCard {
    void Init() override {
        Ally("Justicar Alysia", {.cost = 5,
                                 .attack = 2,
                                 .health = 6,
                                 .sub = Templar,
                                 .rarity = Rare,
                                 .use = Priest,
                                 .attackType = Arcane,
                                 .unique = true});
    }
    int GetAttackDamageIncrease(Card check, int) override { return Condemns(check, GameModel::Data().Target); }
    // While defending, the roles swap: check strikes back and the attacker is the victim.
    int GetDefendDamageIncrease(Card check, int) override { return Condemns(check, GameModel::Data().Attacker); }
    // A negative reduction adds damage, so 3 becomes 4. Combat damage is left to the two hooks
    // above.
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum type, bool) override {
        return !isCombatDamage && type == Arcane && !IsMine(check) && PassivesOn() ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return !IsMine(check) && PassivesOn() ? Popup("Arcane damage to it is increased by 1.") : "";
    }

private:
    int Condemns(Card striker, Card victim) const {
        return striker->AttackType == Arcane && victim && !IsMine(victim) && PassivesOn() ? 1 : 0;
    }
};

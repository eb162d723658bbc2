#include "cardmodel/SpecificCard.h"

// Your hero deals 1 more damage in combat with allies that cost 4 or less. Its combat damage can't be reduced by the
// abilities of allies and armor.
struct ki185 final : SpecificCard {
    void Init() override {
        Weapon("Molton Giant's Axe",
               {.cost = 4, .attack = 2, .durability = 4, .rarity = Rare, .use = Neutral, .attackType = Fire});
    }
    int GetAttackDamageIncrease(Card check, int) override { return Crushes(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return Crushes(check, GameModel::Data().Attacker); }
    bool AllyAndArmorAbilitiesCanReduceDamage() override { return !PassivesOn(); }

private:
    int Crushes(Card striker, Card foe) const {
        return striker == MyHero() && foe && foe->IsAlly() && foe->CastCost < 5 && PassivesOn() ? 1 : 0;
    }
};

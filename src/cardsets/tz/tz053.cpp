/*
 * Paying the ability's 1 damage sets a flag, and until a turn ends both combat hooks then add 2
 * whenever the hero's weapon meets an ally.
 */
#include "cardmodel/LastingSupport.h"

// Duration 3. 0: Your hero takes 1 damage. This turn, your weapon deals 2 more damage to allies.
struct tz053 final : LastingSupport<3> {
    bool usedAbility = false;

    void Init() override { Support("Battle Charge", {.cost = 2, .rarity = Common, .use = Warrior, .abilityCost = 0}); }
    void OnUseAbility() override {
        MyHero()->Damage(1, MyHero());
        usedAbility = true;
    }
    void OnTurnEnd() override { usedAbility = false; }
    // The two hooks differ only in whom they pass as the enemy: the combat's target when the
    // weapon attacks, its attacker when the weapon defends.
    int GetAttackDamageIncrease(Card check, int) override { return Increase(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return Increase(check, GameModel::Data().Attacker); }

private:
    int Increase(Card weapon, Card enemy) const {
        return usedAbility && weapon && weapon == MyWeapon() && weapon->CanGainBonus && enemy && enemy->IsAlly() ? 2
                                                                                                                 : 0;
    }
};

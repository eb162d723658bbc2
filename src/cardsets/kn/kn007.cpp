#include "cardmodel/SpecificCard.h"

// 3VA: Until the start of your next turn, damage to friendly allies is reduced by 1, and they deal 1 more damage to
// enemies.
struct kn007 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Raikka Spellseeker", {.health = 26, .use = Shadow | Mage, .abilityCost = 3}); }
    void OnUseAbility() override { usedAbility = true; }
    void OnTurnStart() override { usedAbility = false; }
    int GetAttackDamageIncrease(Card check, int) override { return HitsHarder(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return HitsHarder(check, GameModel::Data().Attacker); }
    int GetDamageReduction(Card check, int, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        if (!usedAbility || IsImmune(check)) return 0;
        if (IsMine(check)) return check->IsAlly();
        return !isCombatDamage && attacker && IsMyAlly(attacker) && !IsImmune(attacker) ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return usedAbility && IsMyAlly(check)
                   ? Popup("Damage to it is reduced by 1. Damage to opposing heroes and allies is increased by 1.")
                   : "";
    }

private:
    bool HitsHarder(Card ally, Card enemy) const {
        return usedAbility && IsMyAlly(ally) && enemy && !IsMine(enemy) && !IsImmune(enemy);
    }
};

#include "cardmodel/SpecificCard.h"

// Combat damage to War Giant is reduced by 1. Enemy allies that it attacks have defender. Enemy allies that it strikes,
// attacking or defending, are exiled instead of damaged.
struct tz057 final : SpecificCard {
    void Init() override {
        Ally("War Giant", {.cost = 6, .attack = 3, .health = 8, .rarity = Uncommon, .use = Warrior});
    }
    bool CheckIsDefender(Card checkCard, Card) override {
        const GameData& data = GameModel::Data();
        return data.InCombat && data.Attacker == parent && checkCard->IsAlly() && !IsMine(checkCard);
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker != parent || target->IsHero() || GameModel::CheckHasSteadfast(target) || !PassivesOn()) return;
        GameModel::Data().AbortCombat = true;
        GameModel::Exile(target, true, false);
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return check == parent && isCombatDamage && PassivesOn() ? 1 : 0;
    }
};

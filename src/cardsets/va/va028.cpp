#include "cardmodel/SpecificCard.h"

// Kurt Whitehelm has +2 attack while you have 3 or more allies. Ability damage to other friendly allies is reduced by
// 1.
struct va028 final : SpecificCard {
    void Init() override {
        Ally("Kurt Whitehelm", {.cost = 4, .attack = 2, .health = 6, .rarity = Uncommon, .use = Human});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() && MyAllies().Count() >= 3 ? 2 : 0;
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return !isCombatDamage && check != parent && IsMyAlly(check) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+2 attack.") : "";
    }
};

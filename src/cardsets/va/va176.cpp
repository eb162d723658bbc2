/*
 * Reduces damage by answering a query, telling ability damage from combat damage by the flag
 * passed in.
 */
#include "cardmodel/SpecificCard.h"

// Ability damage to friendly allies is reduced by 2.
struct va176 final : SpecificCard {
    void Init() override {
        Armor("Legion United", {.cost = 5, .defense = 3, .durability = 3, .rarity = Rare, .use = Warrior | Priest});
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        // The size of the hit plays no part: the answer is 2 even for 1 damage.
        return !isCombatDamage && IsMyAlly(check) && PassivesOn() ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) ? Popup("Ability damage to this ally is reduced by 2.") : "";
    }
};

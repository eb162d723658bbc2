/*
 * Cancels ability damage to the owner's hero by answering the damage query with a reduction of 99,
 * while combat damage and damage without an attacker card get 0 from this query.
 */
#include "cardmodel/SpecificCard.h"

// Ability damage to your hero is reduced to 0.
struct va180 final : SpecificCard {
    void Init() override {
        Armor("Spelleater Bands", {.cost = 6, .defense = 1, .durability = 5, .rarity = Epic, .use = Hunter | Rogue});
    }
    int GetDamageReduction(Card check, int, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        return attacker && !isCombatDamage && check == MyHero() && PassivesOn() ? 99 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == MyHero() && PassivesOn() ? Popup("Ability damage to this hero is reduced to 0.") : "";
    }
};

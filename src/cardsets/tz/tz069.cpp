/*
 * Casting abilities readies her, so her own ability can be used several times in a turn. Each use
 * adds to a counter that raises later non-combat damage to enemy allies, and the end of the turn
 * sets it back to 0.
 */
#include "cardmodel/SpecificCard.h"

// When you cast an ability that costs 2 or more, ready Isadora Stormrage. 1: Deal 2 Electric damage to an enemy.
// Ability damage to enemy allies is increased by 1 this turn.
struct tz069 final : SpecificCard {
    int strikes = 0;  // this turn

    void Init() override {
        Ally("Isadora Stormrage", {.cost = 5,
                                   .attack = 1,
                                   .health = 7,
                                   .rarity = Rare,
                                   .use = Mage,
                                   .attackType = Electric,
                                   .abilityCost = 1,
                                   .abilityTargets = 1,
                                   .unique = true});
    }
    // The isAbility test keeps out activated abilities, so only ability cards cast from your side
    // on your turn ready her.
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility && IsMyTurn() && card->IsAbility() && card->CastCost > 1 && PassivesOn()) parent->MakeReadied();
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override {
        // Dealt before the counter goes up, so a strike doesn't boost itself: three strikes on
        // enemy allies deal 2, 3 and 4.
        DealDamage(FirstTarget(), 2, Electric);
        ++strikes;
    }
    // A negative reduction is an increase. Heroes are left out, so a strike on one stays at 2.
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum damageType, bool) override {
        return !isCombatDamage && damageType != AttackTypeEnum::EmptyDeck && check->IsAlly() && !IsMine(check)
                   ? -strikes
                   : 0;
    }
    void OnTurnEnd() override { strikes = 0; }
    std::string GetPopupContentForCard(Card check) override {
        return strikes > 0 && check->IsAlly() && !IsMine(check)
                   ? Popup("Ability damage to this ally is increased by 1.")
                   : "";
    }
};

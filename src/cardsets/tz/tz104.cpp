/*
 * Makes costly allies of other types cheaper and lets the ability trade 1 damage for 1 attack. The
 * ability keeps its target in usedOn, and GetAttackValueChange derives the bonus from that field
 * until the turn ends or the card is reset.
 */
#include "cardmodel/SpecificCard.h"

// Your allies that cost 5 or more and aren't Vorrak cost 1 less. 1: Deal 1 damage to another target ally that isn't
// Vorrak. It has +1 attack this turn.
struct tz104 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Ally("Vorrak Slaver", {.cost = 3,
                               .attack = 2,
                               .health = 5,
                               .sub = CardSubTypeEnum::Vorrak,
                               .rarity = Common,
                               .use = Vorrak,
                               .attackType = Claw,
                               .abilityCost = 1,
                               .abilityTargets = 1});
    }
    int GetSummoningCostIncrease(Card card) override {
        return IsMyAlly(card) && !card->IsA(CardSubTypeEnum::Vorrak) && card->CastCost >= 5 && PassivesOn() ? -1 : 0;
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([this](Card ally) { return ally != parent && !ally->IsA(CardSubTypeEnum::Vorrak); });
    }
    void OnUseAbility() override {
        // Stored before the damage is dealt, so that if the damage leads to a reset of the ally,
        // OnCardReset can still clear the field.
        usedOn = FirstTarget();
        DealDamage(usedOn, 1);
    }
    int GetAttackValueChange(Card card) override { return card == usedOn ? 1 : 0; }
    void OnTurnEnd() override { usedOn = {}; }
    // Without this, an ally reset and played again in the same turn would still have the bonus.
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

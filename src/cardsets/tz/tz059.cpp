/*
 * The ability stores the chosen weapon and raises a flag, and the hooks below answer from those
 * two fields for as long as they are set. The start of a turn clears both, which ends the defender
 * status and the attack bonus together.
 */
#include "cardmodel/SpecificCard.h"

// 0: Exhaust Fuzam. Until the start of your next turn, he has defender and your weapon has additional attack equal to
// his.
struct tz059 final : SpecificCard {
    Card usedOn;  // the weapon
    bool hasDefender = false;

    void Init() override {
        Ally("Fuzam, Yari Blademaster", {.cost = 2,
                                         .attack = 2,
                                         .health = 3,
                                         .sub = Yari,
                                         .rarity = Rare,
                                         .use = Warrior,
                                         .abilityCost = 0,
                                         .abilityTargets = 1,
                                         .unique = true});
        parent->DisplayKeywords = Defender;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Items(),
                     [this](Card item) { return item->IsWeapon() && item->CanGainBonus && CanTarget(item); });
    }
    // Exhausting him does not end the effect, since the hooks look at the stored fields and not at
    // his readiness.
    void OnUseAbility() override {
        usedOn = FirstTarget();
        hasDefender = true;
        parent->SetFullyExhausted(true);
    }
    bool CheckIsDefender(Card checkCard, Card) override { return checkCard == parent && hasDefender; }
    // Reads his attack at each call instead of a stored copy, so if it rises from 2 to 3 the
    // weapon's bonus follows.
    int GetAttackValueChange(Card card) override {
        return card == usedOn && card->IsWeapon() ? int(parent->Attack) : 0;
    }
    void OnTurnStart() override {
        usedOn = {};
        hasDefender = false;
    }
    // A weapon that is reset loses the bonus, though he remains a defender.
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

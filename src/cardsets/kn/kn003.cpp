#include "cardmodel/SpecificCard.h"

// 3VA: This turn, your hero or a friendly ally has ambush, may attack twice, and ignores stealth and protector.
struct kn003 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Hero("Ythan Redthorn", {.health = 28, .use = Human | Hunter, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_AllFriendly(); }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) usedOn = FirstTarget();
    }
    bool CheckShouldExhaustAfterAttack(Card check) override { return check != usedOn || check->AttackCount > 1; }
    bool CheckHasAmbush(Card check) override { return check == usedOn; }
    bool IgnoresStealth(Card, Card attacker) override { return attacker == usedOn; }
    bool IgnoresProtector(Card card) override { return card == usedOn; }
    void OnTurnEnd() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == usedOn ? Popup(
                                     "Can attack 2 times this turn, regardless of stealth or protector, and has ambush "
                                     "until the end of the turn")
                               : "";
    }
};

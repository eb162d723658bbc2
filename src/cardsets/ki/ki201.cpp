#include "cardmodel/SpecificCard.h"

// 3VA: Until your next turn, your weapon and friendly allies have +1 attack. If you have no weapon, draw a card. If
// you have no allies, draw a card.
struct ki201 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Hero("She-Lah the Unifier", {.health = 28, .use = Human | Vorrak, .abilityCost = 3});
        parent->Rarity = Legendary;
    }
    bool CanUseAbility() override { return !usedAbility; }
    void OnUseAbility() override {
        usedAbility = true;
        if (MyAllies().IsEmpty()) Draw();
        if (!MyWeapon()) Draw();
    }
    int GetAttackValueChange(Card card) override {
        return usedAbility && (card == MyWeapon() || (IsMyAlly(card) && !IsImmune(card))) ? 1 : 0;
    }
    void OnTurnStart() override { usedAbility = false; }
};

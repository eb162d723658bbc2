#include "cardmodel/SpecificCard.h"

// 3VA: Until the start of your next turn, deal 2 Arcane damage to enemies that enter combat with your hero.
struct kn004 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Threbin the Righteous", {.health = 26, .use = Human | Priest, .abilityCost = 3}); }
    void OnUseAbility() override { usedAbility = true; }
    void OnTurnStart() override { usedAbility = false; }
    void OnEnterCombat(Card attacker, Card target) override {
        Card enemy = FoeOf(parent, attacker, target);
        if (usedAbility && enemy && !IsMine(enemy) && !IsImmune(enemy)) DealDamage(enemy, 2, Arcane);
    }
    std::string GetPopupContentForCard(Card) override {
        return usedAbility ? Popup("Enemies that enter combat with Threbin take 2 arcane damage.") : "";
    }
};

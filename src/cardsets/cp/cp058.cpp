#include "cardmodel/SpecificCard.h"

// Damaged friendly Ravager allies have +1 attack. When a friendly Ravager ally enters play, Agnar, Flameborn Insurgent
// deals 1 Fire damage to all heroes and allies.
struct cp058 final : SpecificCard {
    void Init() override {
        Ally("Agnar, Flameborn Insurgent",
             {.cost = 3, .attack = 0, .health = 6, .sub = Ravager, .rarity = Legendary, .use = Shadow, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsMyAlly(card) || !card->IsA(Ravager) || !PassivesOn()) return;
        for (Card burning : HeroesAndAllies()) DealDamage(burning, 1, Fire);
    }
    int GetAttackValueChange(Card card) override {
        return IsMyAlly(card) && card->IsA(Ravager) && card->IsDamaged() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("Agnar", "+1 attack.") : "";
    }
};

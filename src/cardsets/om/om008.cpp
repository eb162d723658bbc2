#include "cardmodel/SpecificCard.h"

// Rider of Ellos takes only 1 combat damage from heroes. It has +1 attack while you have another Rider of Ellos.
struct om008 final : SpecificCard {
    void Init() override {
        Ally("Rider of Ellos", {.cost = 4, .attack = 4, .health = 4, .rarity = Common, .use = Human});
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        if (check != parent || !isCombatDamage || !attacker) return 0;
        return (attacker->IsHero() || attacker->IsWeapon()) && PassivesOn() ? damage - 1 : 0;
    }
    int GetAttackValueChange(Card card) override {
        auto isAnother = [this](Card ally) { return ally != parent && ally->IsSameCard(parent); };
        return card == parent && Any(MyAllies(), isAnother) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

#include "cardmodel/SpecificCard.h"

// Steadfast. Damage to other friendly allies is reduced by 1. Enemy cards can't use stealth in the turn in which Kion
// the Magnificent is summoned.
struct cp051 final : SpecificCard {
    void Init() override {
        Ally("Kion the Magnificent",
             {.cost = 7, .attack = 4, .health = 9, .rarity = Legendary, .use = Human, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check != parent && IsMyAlly(check) && PassivesOn() ? 1 : 0;
    }
    bool CheckCanUseStealth(Card check) override { return IsMine(check) || !parent->JustSummoned || !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return GetDamageReduction(check, 5, Card(), true, Sword, false) ? Popup("Damage to it is reduced by 1.") : "";
    }
};

#include "cardmodel/SpecificCard.h"

// Steadfast. Damage to enemy allies is increased by 1. Enemy cards can't use stealth in the turn in which Vull the
// Insatiable is summoned.
struct cp052 final : SpecificCard {
    void Init() override {
        Ally("Vull the Insatiable",
             {.cost = 7, .attack = 4, .health = 9, .rarity = Legendary, .use = Shadow, .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check->IsAlly() && !IsMine(check) && PassivesOn() ? -1 : 0;
    }
    bool CheckCanUseStealth(Card check) override { return IsMine(check) || !parent->JustSummoned || !PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return GetDamageReduction(check, 5, Card(), true, Sword, false) ? Popup("Damage to it is increased by 1.") : "";
    }
};

#include "cardmodel/LastingSupport.h"

// Duration 3. The ally next to your hero has stealth. Ability damage to friendly allies with stealth is reduced by 2.
struct om089 final : LastingSupport<3> {
    void Init() override { Support("Blinding Storm", {.cost = 4, .rarity = Common, .use = Vorrak}); }
    bool CheckHasStealth(Card check) override { return check == MyAllies().FirstOrNone(); }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return !isCombatDamage && IsMyAlly(check) && GameModel::CheckHasStealth(check) && PassivesOn() ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetDamageReduction(check, 3, Card(), false, Sword, false)
                   ? Popup("Ability damage to it is reduced by 2.")
                   : "";
    }
};

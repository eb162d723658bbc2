#include "cardmodel/SpecificCard.h"

// Duration 1. Friendly allies have defender. Damage to them is reduced by 1.
struct om032 final : SpecificCard {
    void Init() override { Support("Battle Hardened", {.cost = 1, .rarity = Common, .use = Warrior}); }
    void OnTurnStart() override { Destroy(parent); }
    int GetDuration() override { return 1; }
    bool CheckIsDefender(Card check, Card) override { return IsMyAlly(check); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyAlly(check) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) && PassivesOn() ? Popup("<b>Defender</b>, damage to it is reduced by 1.") : "";
    }
};

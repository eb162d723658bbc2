#include "cardmodel/SpecificCard.h"

// Ability damage to friendly allies that have an attachment is reduced by 2, and combat damage to them by 1.
struct kn092 final : SpecificCard {
    void Init() override { Artifact("Tome of Blessings", {.cost = 2, .rarity = Common, .use = Priest}); }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum type, bool) override {
        if (!IsBlessed(check) || type == AttackTypeEnum::HealthReduction) return 0;
        return isCombatDamage ? 1 : 2;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsBlessed(check)
                   ? Popup(
                         "Ability damage to this ally is reduced by 2 and combat damage to this ally is reduced by 1.")
                   : "";
    }

private:
    bool IsBlessed(Card card) const { return IsMyAlly(card) && card->HasAttachments() && PassivesOn(); }
};

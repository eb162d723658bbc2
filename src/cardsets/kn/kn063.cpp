#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack and +1 health. Combat damage to it is reduced by 2.
struct kn063 final : SpecificCard {
    void Init() override { Attachment("Ellos' Resolve", {.cost = 2, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return IsMyHost(check) && isCombatDamage ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return AttackPopup(check, " attack, +1 health, combat damage to it is reduced by 2.");
    }
};

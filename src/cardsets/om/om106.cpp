#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. Ability damage to it is reduced by 1 for each card attached to it.
struct om106 final : SpecificCard {
    void Init() override {
        Attachment("Blessed Protection", {.cost = 2, .rarity = Uncommon, .use = Human, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return IsMyHost(check) && !isCombatDamage ? std::min(damage, check->AttachedCardsCount()) : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        const int reduction = GetDamageReduction(check, 50, Card(), false, Sword, false);
        return reduction ? Popup("Ability damage to it is reduced by " + std::to_string(reduction) + ".") : "";
    }
};

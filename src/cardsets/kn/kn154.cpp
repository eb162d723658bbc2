#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. All damage to it is doubled and can't be reduced or prevented.
struct kn154 final : SpecificCard {
    void Init() override { Attachment("Vision of Endia", {.cost = 3, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        return Afflicts(check) ? -std::max(damage, 0) : 0;
    }
    bool CannotReduceAnyDamageAtAll(Card check) override { return Afflicts(check); }
    std::string GetPopupContentForCard(Card check) override {
        return Afflicts(check)
                   ? Popup("Damage to this ally can't be reduced or prevented. All damage to this ally is doubled.")
                   : "";
    }
};

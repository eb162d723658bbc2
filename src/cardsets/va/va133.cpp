/*
 * Lowers damage by answering a query: the reduction is 1 for the card this is attached to and 0
 * for any other, so nothing is stored on the host.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. Damage to it is reduced by 1.
struct va133 final : SpecificCard {
    void Init() override { Attachment("Reinforced Armor", {.cost = 1, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyHost(check) ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("Damage to this ally is reduced by 1.") : "";
    }
};

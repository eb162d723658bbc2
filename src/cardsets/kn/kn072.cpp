#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. Damage to it is reduced by 1. When your opponent targets it with an ability, cancel that
// ability and destroy Stoneskin.
struct kn072 final : SpecificCard {
    void Init() override { Attachment("Stoneskin", {.cost = 1, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyHost(check) ? 1 : 0;
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!IsMine(card) && CancelIfAimedAt(parent->AttachedTo, card, isAbility)) Destroy(parent);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup(
                                     "Damage to this ally is reduced by 1. When an opposing player targets this ally "
                                     "with an ability, that ability has no effect.")
                               : "";
    }
};

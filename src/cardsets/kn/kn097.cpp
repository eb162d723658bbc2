#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack and +1 health for each card attached to it.
struct kn097 final : SpecificCard {
    void Init() override { Attachment("Arada Jewels", {.cost = 2, .rarity = Uncommon, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? card->AttachedCardsCount() : 0; }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override {
        return AttackPopup(check, " attack and +" + std::to_string(GetHealthValueChange(check)) + " health.");
    }
};

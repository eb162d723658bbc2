#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack. When Treasured Heirloom is destroyed, draw 2 cards.
struct om109 final : SpecificCard {
    void Init() override { Attachment("Treasured Heirloom", {.cost = 3, .rarity = Rare, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        if (!dontKill) Draw(2);
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

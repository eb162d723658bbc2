#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack, or +2 if it is a Templar or of the Twilight Tribe.
struct kn132 final : SpecificCard {
    void Init() override {
        Attachment("Strength of Conviction", {.cost = 1, .rarity = Common, .use = Human, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override {
        if (!IsMyHost(card)) return 0;
        return card->IsA(TwilightTribe) || card->IsA(Templar) ? 2 : 1;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack. At the end of your turn, return For Unaxio! to your hand.
struct kn091 final : SpecificCard {
    void Init() override { Attachment("For Unaxio!", {.cost = 1, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    void OnTurnEnd() override {
        if (IsMyTurn() && !GameModel::IsHandFull(MySide())) parent->ReturnToHand(false);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

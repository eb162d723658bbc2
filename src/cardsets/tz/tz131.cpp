#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack, or +2 if it fights with claws. When damage kills it while it fights with
// claws, Relentless Savagery returns to its owner's hand.
struct tz131 final : SpecificCard {
    void Init() override {
        Attachment("Relentless Savagery", {.cost = 2, .rarity = Rare, .use = Shadow, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return !IsMyHost(card) ? 0 : card->AttackType == Claw ? 2 : 1; }
    void OnAfterDamage(Card damagedCard, DamageInfo&) override {
        if (IsMyHost(damagedCard) && damagedCard->CurHealth <= 0 && damagedCard->AttackType == Claw &&
            !GameModel::IsHandFull(MySide()))
            parent->ReturnToHand(true);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It can't use protector or defender. It can't be targeted during its controller's turn.
struct va147 final : SpecificCard {
    void Init() override { Attachment("Selfishness", {.cost = 2, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    bool CheckCanUseProtector(Card check) override { return !IsSelfish(check); }
    bool CheckCanUseDefender(Card check) override { return !IsSelfish(check); }
    bool CanBeTargeted(Card check, Card, bool) override {
        return !IsSelfish(check) || check->OwnerSide != GameModel::CurSide();
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsSelfish(check) ? Popup("Can't be targeted by its controller.") : "";
    }

private:
    bool IsSelfish(Card card) const { return IsMyHost(card) && !GameModel::CheckImmuneToEnemyAttachments(card); }
};

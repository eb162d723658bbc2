#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +2 attack, +1 health and is immune to enemy attachments. Only one friendly ally may
// have A Legend Rises.
struct om110 final : SpecificCard {
    void Init() override { Attachment("A Legend Rises", {.cost = 4, .rarity = Rare, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    bool CanCast() override {
        auto isLegend = [this](Card ally) { return ally->HasAttached(parent->CardNumber, parent->CardSet); };
        return SpecificCard::CanCast() && !Any(GameModel::Allies(), isLegend);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    bool CheckImmuneToEnemyAttachments(Card check) override { return IsMyHost(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("+2 attack, +1 health and immune to enemy attachments.") : "";
    }
};

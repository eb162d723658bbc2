#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack and +1 health. Friendly allies have steadfast. Only one friendly ally may
// have Assumed Command.
struct om123 final : SpecificCard {
    void Init() override { Attachment("Assumed Command", {.cost = 3, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    bool CanCast() override {
        auto isCommander = [this](Card ally) { return ally->HasAttached(parent->CardNumber, parent->CardSet); };
        return SpecificCard::CanCast() && !Any(GameModel::Allies(), isCommander);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    bool CheckHasSteadfast(Card check) override { return IsMyAlly(check); }
    std::string GetPopupContentForCard(Card check) override {
        if (!IsMyAlly(check)) return "";
        return Popup(IsMyHost(check) ? "+1 attack, +1 health, <b>steadfast</b>." : "<b>Steadfast</b>");
    }
};

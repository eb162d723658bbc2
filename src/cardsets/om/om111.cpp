#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +2 attack and can't use abilities.
struct om111 final : SpecificCard {
    void Init() override {
        Attachment("Mindless Ferocity", {.cost = 2, .rarity = Common, .use = Shadow, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    bool CheckCanUseAbilities(Card check) override { return !IsMyHost(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("+2 attack and can't activate abilities.") : "";
    }
};

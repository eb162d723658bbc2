#include "cardmodel/SpecificCard.h"

// Attach to an ally. It takes 1 Fire damage and has +2 attack.
struct tz135 final : SpecificCard {
    void Init() override { Attachment("Burning Hatred", {.cost = 2, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllAllies_ForAttachment(); }
    void OnCast() override {
        Card host = FirstTarget();
        AttachTo(host);
        if (Afflicts(host)) SpellDamage(host, 1, Fire);
    }
    int GetAttackValueChange(Card card) override { return Afflicts(card) ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

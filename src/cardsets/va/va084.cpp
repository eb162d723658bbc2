#include "cardmodel/SpecificCard.h"

// Attach to your hero. It may attack twice each turn.
//
// The second attack is a rule of combat.
struct va084 final : SpecificCard {
    void Init() override { Attachment("Rapid Fire", {.cost = 5, .rarity = Uncommon, .use = Hunter}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override {
        AttachTo(MyHero());
        DoNewEffect(holyBuff, MyHero());
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("May attack 2 times.") : "";
    }
};

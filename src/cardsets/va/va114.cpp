#include "cardmodel/SpecificCard.h"

// Attach to your hero. It may attack twice each turn.
//
// The second attack is a rule of combat.
struct va114 final : SpecificCard {
    void Init() override { Attachment("Speedstrike", {.cost = 3, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override {
        AttachTo(MyHero());
        DoNewEffect(shadowWhirlingShield, MyHero());
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("May attack 2 times.") : "";
    }
};

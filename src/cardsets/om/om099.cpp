#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the end of your turn, if your hero has shadow energy, discard the top card of your deck. At
// the start of your turn, if the enemy hero has shadow energy, discard the top card of your opponent's deck.
struct om099 final : SpecificCard {
    void Init() override { Attachment("Temporal Disturbance", {.cost = 4, .rarity = Common, .use = Elemental}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTurnEnd() override {
        if (MyHero()->ShadowEnergy > 0) DiscardTopCard(MySide());
    }
    void OnTurnStart() override {
        if (TheirHero()->ShadowEnergy > 0) DiscardTopCard(TheirSide());
    }
};

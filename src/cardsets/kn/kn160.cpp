#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the end of your turn, draw a card for each attachment that you played this turn, up to 2.
struct kn160 final : SpecificCard {
    void Init() override { Attachment("Confluence of Fate", {.cost = 4, .rarity = Rare, .use = Neutral}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnTurnEnd() override { Draw(std::min(GameModel::Data().NumAttachmentsSummonedThisTurn, 2)); }
};

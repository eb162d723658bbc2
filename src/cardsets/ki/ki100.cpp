#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the end of your turn, if your hero or a friendly ally gained 3 or more health this turn,
// draw a card and disable a random enemy ally for a turn.
struct ki100 final : SpecificCard {
    void Init() override { Attachment("Zails Fragrance", {.cost = 3, .rarity = Uncommon, .use = Priest}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnTurnEnd() override {
        auto hasBlossomed = [](Card card) { return GameModel::Data().HealthGainedThisTurn(card) >= 3; };
        if (!(hasBlossomed(MyHero()) || Any(MyAllies(), hasBlossomed)) || !PassivesOn()) return;
        Draw();
        const CardList& enemies = TheirAllies();
        if (!enemies.IsEmpty()) enemies[GameModel::RandomRange(0, enemies.Count())]->Disable(1);
    }
};

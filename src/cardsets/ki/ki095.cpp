#include "cardmodel/SpecificCard.h"

// Attach to your hero. When you sacrifice a card, if you have an ally in play or in your graveyard, the last ally in
// your opponent's graveyard becomes one of your resources.
struct ki095 final : SpecificCard {
    void Init() override { Attachment("Endless Memorial", {.cost = 3, .rarity = Common, .use = Priest}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnSacrifice(Card) override {
        auto isAlly = [](Card card) { return card->IsAlly(); };
        if (!IsMyTurn() || (MyAllies().IsEmpty() && !Any(GameModel::Graveyard(MySide()), isAlly))) return;
        CardList dead = Where(GameModel::Graveyard(TheirSide()), isAlly);
        if (!dead.IsEmpty()) DigUpResource(dead.Last());
    }
};

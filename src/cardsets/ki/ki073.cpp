#include "cardmodel/SpecificCard.h"

// When Tornado Spirit is summoned, reveal the top card of your deck. If it is an ability, put it into your hand. If it
// is an ally, Tornado Spirit gains haste.
struct ki073 final : SpecificCard {
    void Init() override {
        Ally("Tornado Spirit",
             {.cost = 4, .attack = 3, .health = 5, .rarity = Uncommon, .use = Mage, .attackType = Electric});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (GameModel::Deck().IsEmpty() || !PassivesOn()) return;
        Card top = GameModel::Deck().Last();
        Reveal(top);
        if (top->IsAlly()) return parent->SetKeywordAbility(Haste);
        if (!top->IsAbility() || GameModel::IsHandFull(MySide())) return;
        GameModel::RemoveDeck(top);
        GameModel::AddHand(top);
    }
};

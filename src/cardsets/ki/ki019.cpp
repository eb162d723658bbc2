#include "cardmodel/SeekCards.h"

// When Treasure Seeker is summoned, discard a card of your choice from your deck.
struct ki019 final : SeekWhenSummoned {
    void Init() override {
        Ally("Treasure Seeker", {.cost = 4, .attack = 2, .health = 5, .sub = Pirate, .rarity = Uncommon, .use = Human});
    }
    bool IsSought(Card) const override { return true; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        Card sought = FirstTarget();
        DoSeek();
        if (sought && GameModel::HandContains(sought)) Discard(sought);
    }
};

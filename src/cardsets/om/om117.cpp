#include "cardmodel/SpecificCard.h"

// 3: Put the topmost ally of your graveyard on top of your deck.
struct om117 final : SpecificCard {
    void Init() override {
        Artifact("Arthyle's Crypt", {.cost = 2, .rarity = Uncommon, .use = Shadow, .abilityCost = 3});
    }
    bool CanUseAbility() override { return !DeadAllies().IsEmpty(); }
    void OnUseAbility() override {
        Card ally = DeadAllies().Last();
        GameModel::RemoveGraveyard(ally, true);
        GameModel::AddDeck(ally);
    }

private:
    static CardList DeadAllies() {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); });
    }
};

/*
 * Moves the allies that Fallen finds from graveyard to deck, and can be cast only if it finds one.
 */
#include "cardmodel/SpecificCard.h"

// Put all allies from your graveyard on top of your deck.
struct va096 final : SpecificCard {
    void Init() override { Ability("Resurrection", {.cost = 3, .rarity = Common, .use = Priest}); }
    bool CanCast() override { return !Fallen().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(OldRessurectionPriest, GameModel::Graveyard().First());
        // Listed before the first removal, because the loop changes the graveyard that Fallen
        // reads.
        const CardList fallen = Fallen();
        // Goes backwards: of A, B and C, C is added first and A last.
        for (int i = fallen.Count() - 1; i >= 0; --i) {
            GameModel::RemoveGraveyard(fallen[i], true);
            GameModel::AddDeck(fallen[i]);
        }
        MoveCastCardToGraveyard();
    }

private:
    CardList Fallen() const {
        return Where(GameModel::Graveyard(), [this](Card card) { return card->IsAlly() && CanTarget(card); });
    }
};

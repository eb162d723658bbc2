#include "cardmodel/SpecificCard.h"

// Shuffle up to 3 friendly allies into their owner's deck. Draw that many cards, and 1 more. Exile the active
// location.
struct tz129 final : SpecificCard {
    void Init() override { Ability("Migration", {.cost = 2, .rarity = Common, .use = Human, .targets = 3}); }
    CardList GetTargets() override { return GetTargets_DifferentFriendlyAllies(); }
    void OnCast() override {
        MoveToCastPosition();
        int cards = 1;
        for (Card ally : CardList(targets)) {
            cards += !GameModel::CheckHasSteadfast(ally);
            ShuffleAllyIntoItsOwnersDeck(ally);
        }
        UpdateHand(true);
        Draw(cards);
        if (Card location = GameModel::GetActiveLocation()) GameModel::Exile(location, true, false);
        MoveCastCardToGraveyard();
    }
};

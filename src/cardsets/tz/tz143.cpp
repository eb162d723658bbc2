#include "cardmodel/SpecificCard.h"

// Exile an enemy ally that costs 2 or less, or deal 2 damage to one that costs more. If you control no location, put
// the active location on the bottom of its owner's deck.
struct tz143 final : SpecificCard {
    void Init() override { Ability("Sinkhole", {.cost = 2, .rarity = Uncommon, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        Card ally = FirstTarget();
        if (ally->CastCost > 2)
            SpellDamage(ally, 2);
        else if (!GameModel::CheckHasSteadfast(ally))
            GameModel::Exile(ally, true, false);
        Card location = GameModel::GetActiveLocation();
        if (location && !Any(GameModel::Locations(), [this](Card card) { return IsMine(card); })) {
            location->ResetCard(OwnerSideEnum::Unset);
            GameModel::RemoveLocation(location);
            PutUnderOwnersDeck(location);
        }
        MoveCastCardToGraveyard();
    }
};

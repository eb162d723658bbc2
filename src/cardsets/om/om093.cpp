#include "cardmodel/SpecificCard.h"

// Put a friendly ally and an enemy ally without steadfast on top of their owners' decks.
struct om093 final : SpecificCard {
    void Init() override { Ability("Synchronicity", {.cost = 1, .rarity = Common, .use = Elemental, .targets = 2}); }
    CardList GetTargets() override {
        return Where(targets.IsEmpty() ? GameModel::Allies() : GameModel::EnemyAllies(),
                     [this](Card ally) { return !GameModel::CheckHasSteadfast(ally) && CanTarget(ally); });
    }
    void OnCast() override {
        for (Card ally : CardList(targets)) {
            GameModel::RemoveAlly(ally);
            ally->ResetCard(OwnerSideEnum::Unset);
            ally->OwnerSide = ally->OriginalOwner;
            GameModel::AddDeck(ally);
        }
        MoveCastCardToGraveyard();
    }
};

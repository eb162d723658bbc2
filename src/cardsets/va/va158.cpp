/*
 * Moves the chosen card from the graveyard list to the hand, and discards the cast card last.
 */
#include "cardmodel/SpecificCard.h"

// Return a weapon or armor from your graveyard to your hand.
struct va158 final : SpecificCard {
    void Init() override { Ability("Master Smith", {.cost = 3, .rarity = Uncommon, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override {
        // An empty result means there is no weapon or armor to return.
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsWeapon() || card->IsArmor(); });
    }
    void OnCast() override {
        CloseGraveyard();
        GameModel::RemoveGraveyard(FirstTarget(), true);
        GameModel::AddHand(FirstTarget());
        MoveCastCardToGraveyard();
    }
    // Ranks the candidates by cost, so the AI prefers the most expensive one.
    Card AI_PickBestTarget() override {
        return Best(
            GetTargets(), [](Card card) -> int { return card->CastCost; }, 0);
    }
};

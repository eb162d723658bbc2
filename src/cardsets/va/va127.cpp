/*
 * Readies resources through RenewResources and goes to the graveyard.
 */
#include "cardmodel/SpecificCard.h"

// Ready all your resources.
struct va127 final : SpecificCard {
    void Init() override { Ability("Feedback", {.cost = 3, .rarity = Common, .use = Elemental}); }
    void OnCast() override {
        GameModel::RenewResources(999);
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override {
        const int resources = GameModel::Resources().Count(), mana = GameModel::AvailableMana();
        // At least four must be spent: with 8 resources and 4 mana, a hand card costing 5 to 7
        // gives 100.
        if (resources - mana <= 3) return -100;
        for (Card card : GameModel::Hand())
            if (card->CastCost < resources && card->CastCost > mana) return 100;
        return -100;
    }
};

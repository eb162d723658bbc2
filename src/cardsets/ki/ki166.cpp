#include "cardmodel/SpecificCard.h"

// When Plundering Stowaway joins a crew, the last card in your opponent's graveyard becomes one of your resources.
struct ki166 final : SpecificCard {
    void Init() override {
        Ally("Plundering Stowaway",
             {.cost = 2, .attack = 1, .health = 4, .sub = Pirate, .rarity = Common, .use = Neutral});
    }
    void AfterJoiningCrew(Card) override {
        const CardList& dead = GameModel::Graveyard(TheirSide());
        if (!dead.IsEmpty()) DigUpResource(dead.Last());
    }
};

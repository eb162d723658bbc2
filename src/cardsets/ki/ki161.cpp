#include "cardmodel/SpecificCard.h"

// While Swashbuckling Avenger is in a crew, he returns to play when a friendly Pirate ally is destroyed.
struct ki161 final : SpecificCard {
    void Init() override {
        Ally("Swashbuckling Avenger",
             {.cost = 4, .attack = 3, .health = 5, .sub = Pirate, .rarity = Uncommon, .use = Neutral});
    }
    void CrewAllyKilled(Card ally, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (ally->IsA(Pirate) && beforeDestroyedOwnerSide == MySide() && parent->AttachedTo)
            GameModel::ReturnCrewToPlay(parent);
    }
};

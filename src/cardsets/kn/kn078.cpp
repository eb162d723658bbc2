#include "cardmodel/SpecificCard.h"

// At the end of your turn, Evolving Abomination gains +1 attack if you played no ability this turn, and +1 health if
// you summoned no ally.
struct kn078 final : SpecificCard {
    void Init() override {
        Ally("Evolving Abomination",
             {.cost = 3, .attack = 1, .health = 5, .sub = Homunculus, .rarity = Uncommon, .use = Mage});
    }
    void OnTurnEnd() override {
        if (!PassivesOn()) return;
        const GameData& data = GameModel::Data();
        Gain(parent, !data.AbilityWasSummonedThisTurn, data.AlliesSummonedThisTurn.IsEmpty());
    }
};

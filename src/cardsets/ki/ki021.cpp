#include "cardmodel/SpecificCard.h"

// When Dockside Coercer is summoned, an enemy ally that costs 3 or less joins the crew of your ship.
struct ki021 final : SpecificCard {
    void Init() override {
        Ally("Dockside Coercer",
             {.cost = 3, .attack = 2, .health = 5, .sub = Pirate, .rarity = Uncommon, .use = Human, .unique = true});
    }
    int NumberOfTargets() override { return MyShip() ? TargetsIfAny() : 0; }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(),
                     [this](Card ally) { return ally->CastCost <= 3 && ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        JoinCrew(FirstTarget());
    }
};

#include "cardmodel/SpecificCard.h"

// Play only if an enemy ally was killed this turn. Draw a card for each Hunter or Wild ally you control, up to 3.
struct tz074 final : SpecificCard {
    void Init() override { Ability("Hunting Party", {.cost = 2, .rarity = Common, .use = Hunter}); }
    bool CanCast() override { return GameModel::Data().OpposingAllyWasKilledThisTurn && Hunters() > 0; }
    void OnCast() override {
        MoveToCastPosition();
        Draw(std::min(Hunters(), 3));
        BlockInput(1);
        MoveCastCardToGraveyard();
    }

private:
    int Hunters() const {
        return Where(MyAllies(), [](Card ally) { return Has(ally->UsableBy, Hunter) || ally->IsA(Wild); }).Count();
    }
};

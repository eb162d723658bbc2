#include "cardmodel/SpecificCard.h"

// A friendly ally gains +1 attack, +1 health and shroud. If you skipped your sacrifice this turn and it is a Dragon,
// it gains another +1 attack and +1 health.
struct ki144 final : SpecificCard {
    void Init() override { Ability("Baptism of Fire", {.cost = 3, .rarity = Uncommon, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies(); }
    void OnCast() override {
        if (Card ally = FirstTarget()) {
            Gain(ally, 1, 1);
            ally->Keywords |= Shroud;
            if (GameModel::Data().PlayerSkippedSacrificeThisTurn && ally->IsA(Dragon)) Gain(ally, 1, 1);
        }
        MoveCastCardToGraveyard();
    }
};

#include "cardmodel/SpecificCard.h"

// The enemy hero loses 1 shadow energy for each Human ally you control. Draw a card for each location you control.
struct tz126 final : SpecificCard {
    void Init() override { Ability("Unyielding Light", {.cost = 3, .rarity = Uncommon, .use = Human}); }
    bool IsSummonedAbilityTargeted() override { return true; }
    bool CanCast() override { return TheirHero()->CanBeTargetedBy(MyHero(), false); }
    void OnCast() override {
        const int humans = Where(MyAllies(), [](Card ally) { return ally->UsableBy == Human; }).Count();
        TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - humans);
        Draw(Where(GameModel::Locations(), [this](Card location) { return IsMine(location); }).Count());
        MoveCastCardToGraveyard();
    }
};

#include "cardmodel/SpecificCard.h"

// Your hero gains 1 shadow energy for each Shadow ally you control. Draw a card for each location you control.
struct tz136 final : SpecificCard {
    void Init() override { Ability("Surging Darkness", {.cost = 3, .rarity = Uncommon, .use = Shadow}); }
    bool IsSummonedAbilityTargeted() override { return true; }
    bool CanCast() override { return MyHero()->CanBeTargetedBy(MyHero(), false); }
    void OnCast() override {
        const int shadows = Where(MyAllies(), [](Card ally) { return ally->UsableBy == Shadow; }).Count();
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + shadows);
        Draw(Where(GameModel::Locations(), [this](Card location) { return IsMine(location); }).Count());
        MoveCastCardToGraveyard();
    }
};

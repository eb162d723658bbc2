#include "cardmodel/SpecificCard.h"

// Return the first of your resources to your hand. Your hero gains 1 shadow energy. Forgiveness becomes one of your
// resources.
struct om062 final : SpecificCard {
    void Init() override { Ability("Forgiveness", {.cost = 2, .rarity = Common, .use = Priest}); }
    void OnCast() override {
        if (!GameModel::IsHandFull(MySide())) TakeResource(MySide());
        GameModel::GetHero()->SetShadowEnergy(GameModel::GetHero()->ShadowEnergy + 1);
        GameModel::AddResource(parent);
    }
};

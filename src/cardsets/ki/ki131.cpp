#include "cardsets/ki/Families.h"

// Duration 3. 0: Return a Felinian ally from your graveyard to your hand.
struct ki131 final : LastingSupport<3> {
    void Init() override {
        Support("Nine Lives", {.cost = 3, .rarity = Uncommon, .use = Human, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return GameModel::IsAllyWithAlignment(card, Felinian); });
    }
    bool CanUseAbility() override {
        return !GetAbilityTargets().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide());
    }
    void OnUseAbility() override {
        if (FirstTarget() && GameModel::CheckCanReturnToHandFromGraveyard(FirstTarget()))
            TakeFromGraveyard(FirstTarget());
    }
};

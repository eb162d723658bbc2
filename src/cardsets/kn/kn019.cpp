#include "cardmodel/SpecificCard.h"

// Steadfast. 0: Discard an ability. Knight of Unaxio gains +2 attack and +1 health.
struct kn019 final : SpecificCard {
    void Init() override {
        Ally("Knight of Unaxio", {.cost = 4,
                                  .attack = 3,
                                  .health = 5,
                                  .sub = Templar,
                                  .rarity = Common,
                                  .use = Human,
                                  .abilityCost = 0,
                                  .abilityTargets = 1});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsAbility(); });
    }
    void OnUseAbility() override {
        Discard(FirstTarget());
        Gain(parent, 2, 1);
    }
};

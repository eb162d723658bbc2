#include "cardmodel/SpecificCard.h"

// 0: A friendly ally gains +1 attack and +1 health. Destroy Twilight Herald at the end of this turn.
struct om001 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Twilight Herald", {.cost = 1,
                                 .attack = 1,
                                 .health = 2,
                                 .sub = TwilightTribe,
                                 .rarity = Common,
                                 .use = Human,
                                 .abilityCost = 0,
                                 .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        usedAbility = true;
        Gain(FirstTarget(), 1, 1);
    }
    void OnTurnEnd() override {
        if (std::exchange(usedAbility, false)) DealDamage(parent, 99, AttackTypeEnum::EndOfTurn);
    }
};

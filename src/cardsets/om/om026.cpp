#include "cardmodel/SpecificCard.h"

// 2: Exile an ally from a graveyard. Death Collector gains +1 attack and +1 health.
struct om026 final : SpecificCard {
    void Init() override {
        Ally("Death Collector", {.cost = 3,
                                 .attack = 3,
                                 .health = 4,
                                 .sub = Undead,
                                 .rarity = Rare,
                                 .use = Shadow,
                                 .attackType = Electric,
                                 .abilityCost = 2,
                                 .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        GameModel::ExileFromGraveyard(FirstTarget());
        Gain(parent, 1, 1);
    }
};

#include "cardmodel/SpecificCard.h"

// When one of your artifacts that was targeted during your turn is destroyed, draw a card. 0: Destroy one of your
// artifacts. Zantonite gains +1 attack and +1 health.
struct om096 final : SpecificCard {
    Card targeted, targeter;

    void Init() override {
        Ally("Zantonite", {.cost = 3,
                           .attack = 2,
                           .health = 5,
                           .rarity = Common,
                           .use = Elemental,
                           .attackType = Claw,
                           .abilityCost = 0,
                           .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Items(), [this](Card item) { return item->IsArtifact() && CanTarget(item); });
    }
    void OnUseAbility() override {
        DealDamage(FirstTarget(), 99);
        Gain(parent, 1, 1);
    }
    void OnTargeted(Card by, Card target) override {
        if (!IsMyTurn()) return;
        if (target && (target->IsItem() || target->IsSupport()))
            targeted = target, targeter = by;
        else if (by != targeter)
            targeted = targeter = {};
    }
    void OnTurnEnd() override { targeted = targeter = {}; }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card == targeted && card->IsArtifact() && beforeDestroyedOwnerSide == MySide()) Draw();
    }
};

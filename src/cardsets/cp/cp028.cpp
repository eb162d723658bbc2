#include "cardmodel/SpecificCard.h"

// Steadfast. At the end of your turn, if you have no cards in hand, draw a card. 3: Discard a card. Deal 2 damage to
// all enemy allies.
struct cp028 final : SpecificCard {
    void Init() override {
        Ally("Resolute Hornbeam", {.cost = 5,
                                   .attack = 3,
                                   .health = 6,
                                   .rarity = Uncommon,
                                   .use = Neutral,
                                   .attackType = Claw,
                                   .abilityCost = 3,
                                   .abilityTargets = 1});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    void OnTurnEnd() override {
        if (GameModel::Hand(MySide()).IsEmpty() && PassivesOn()) Draw();
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    void OnUseAbility() override {
        Discard(FirstTarget());
        for (Card ally : CardList(GameModel::EnemyAllies())) DealDamage(ally, 2);
    }
};

#include "cardmodel/SpecificCard.h"

// Put the top card of your opponent's deck into your hand. If their deck is empty, the enemy hero takes 1 damage
// instead.
struct va125 final : SpecificCard {
    void Init() override { Ability("Transference", {.cost = 1, .rarity = Common, .use = Elemental}); }
    bool IsSummonedAbilityTargeted() override { return true; }
    void OnCast() override {
        if (GameModel::EnemyDeck().IsEmpty())
            TheirHero()->Damage(1);
        else if (!GameModel::IsHandFull(MySide()))
            DrawFromOtherDeck(MySide());
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return GameModel::Resources().Count() < 5 ? 0 : 100; }
};

#include "cardmodel/SpecificCard.h"

// Can't attack, be attacked, be damaged or be targeted. At the start of its turn, if its side has no allies and no
// cards in deck or hand, it is defeated.
struct va300 final : SpecificCard {
    void Init() override {
        Hero("", {.health = 999});
        parent->CastCost = 99;
        parent->UsesShadowEnergy = false;
    }
    bool CheckHasStealth(Card check) override { return check == parent; }
    bool CanBeTargeted(Card check, Card, bool) override { return check != parent; }
    bool CanBeDamaged(Card check) override { return check != parent; }
    bool CanAttack(Card check) override { return check != parent; }
    bool CanBeAttacked(Card check) override { return check != parent; }
    bool CanBeAttackedBy(Card check, Card) override { return check != parent; }
    bool CheckCanGenerateShadowEnergy(Card check) override { return check != parent; }
    void OnTurnStart() override {
        if (GameModel::Deck().IsEmpty() && GameModel::Hand().IsEmpty() && GameModel::Allies().IsEmpty())
            GameModel::GameStateActivate(GameState::victory);
    }
};

#include "cardmodel/SpecificCard.h"

// Haste. Can't be targeted by abilities that you cast. At the end of the turn in which it was summoned, shuffle
// Insolent Pup into its owner's deck if it attacked.
struct tz108 final : SpecificCard {
    bool hasRunAway = false;

    void Init() override {
        Ally("Insolent Pup", {.cost = 2,
                              .attack = 2,
                              .health = 3,
                              .sub = CardSubTypeEnum::Vorrak,
                              .rarity = Uncommon,
                              .use = Vorrak,
                              .attackType = Claw,
                              .keywords = Haste});
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker == parent && WasSummonedThisTurn(parent) && PassivesOn()) hasRunAway = true;
    }
    void OnTurnEnd() override {
        if (hasRunAway && PassivesOn()) ShuffleAllyIntoItsOwnersDeck(parent);
    }
    bool CanBeTargeted(Card check, Card targeter, bool isAttackTarget) override {
        const GameData& data = GameModel::Data();
        if (check != parent || !IsMyTurn() || !targeter || !targeter->IsAbility()) return true;
        return isAttackTarget || data.IsAttacking || data.IsAbility || GameModel::ItemsContains(targeter) ||
               !PassivesOn();
    }
};

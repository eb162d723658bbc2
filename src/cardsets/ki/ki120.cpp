#include "cardmodel/SpecificCard.h"

// Damage to your other Vorrak allies is reduced by 1, except in combat. Once each turn, when you target another Vorrak
// ally, draw a card and Gromm Primordial has +1 attack this turn.
struct ki120 final : SpecificCard {
    bool hasTriggeredThisTurn = false;

    void Init() override {
        Ally("Gromm Primordial", {.cost = 4,
                                  .attack = 3,
                                  .health = 5,
                                  .sub = CardSubTypeEnum::Vorrak,
                                  .rarity = Epic,
                                  .use = Vorrak,
                                  .attackType = Claw,
                                  .unique = true});
    }
    void OnTargeted(Card, Card target) override {
        if (hasTriggeredThisTurn || !IsMyTurn() || target == parent || !target->IsVorrakAlly() || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        Draw();
    }
    void OnTurnEnd() override { hasTriggeredThisTurn = false; }
    int GetAttackValueChange(Card card) override { return card == parent && hasTriggeredThisTurn ? 1 : 0; }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return !isCombatDamage && IsPackmate(check) ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsPackmate(check) ? Popup("Ability damage taken is reduced by 1.") : "";
    }

private:
    bool IsPackmate(Card card) const { return card != parent && IsMine(card) && card->IsVorrakAlly() && PassivesOn(); }
};

#include "cardmodel/SpecificCard.h"

// Steadfast, shroud. When Zi'Jian, The Southern Monk is summoned, until the start of your next turn your hero and your
// other allies can't be attacked, and ability damage to them is reduced by 1.
struct cp060 final : SpecificCard {
    bool isGuarding = false;

    void Init() override {
        Ally("Zi'Jian, The Southern Monk", {.cost = 5,
                                            .attack = 3,
                                            .health = 5,
                                            .rarity = Legendary,
                                            .use = Human,
                                            .attackType = Arcane,
                                            .keywords = Shroud,
                                            .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        isGuarding = PassivesOn();
    }
    void OnTurnStart() override { isGuarding = false; }
    bool CanBeAttacked(Card check) override { return !Guards(check); }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum damageType, bool) override {
        return !isCombatDamage && damageType != AttackTypeEnum::EmptyDeck && Guards(check) ? 1 : 0;
    }

private:
    bool Guards(Card card) const {
        return isGuarding && card != parent && IsMine(card) && (card->IsHero() || card->IsAlly()) && PassivesOn();
    }
};

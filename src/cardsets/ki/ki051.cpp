#include "cardmodel/SpecificCard.h"

// Predator. When Felinian Dissenter is summoned, shuffle the last ability or item in your graveyard into your deck.
// Bow damage to it is reduced by 2.
struct ki051 final : SpecificCard {
    void Init() override {
        Ally("Felinian Dissenter", {.cost = 5,
                                    .attack = 3,
                                    .health = 6,
                                    .sub = Felinian,
                                    .rarity = Rare,
                                    .use = Neutral,
                                    .attackType = Claw,
                                    .keywords = Predator});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        CardList found = Where(GameModel::Graveyard(), [](Card card) { return card->IsAbility() || card->IsItem(); });
        if (found.IsEmpty()) return;
        GameModel::RemoveGraveyard(found.Last(), true);
        GameModel::AddDeck(found.Last());
        GameModel::ShuffleDeck();
    }
    int GetDamageReduction(Card check, int, Card attacker, bool isCombatDamage, AttackTypeEnum type, bool) override {
        const bool isShot = type == Bow || (isCombatDamage && attacker && attacker->AttackType == Bow);
        return check == parent && isShot && PassivesOn() ? 2 : 0;
    }
};

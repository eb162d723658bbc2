#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// The first time each turn that you summon an ally that costs 4 or more, it and Heavy Ballista gain 1 attack.
struct tz174 final : SpecificCard {
    ThisTurn<bool> usedThisTurn;

    void Init() override {
        Weapon("Heavy Ballista", {.cost = 3, .attack = 1, .durability = 3, .rarity = Rare, .use = Rogue | Vorrak});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (usedThisTurn || !IsMyAlly(card) || card->SummonedAlready || card->CastCost <= 3 || !PassivesOn()) return;
        usedThisTurn = true;
        card->GainBaseAttack(1);
        parent->GainBaseAttack(1);
    }
};

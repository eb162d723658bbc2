#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Your first weapon each turn costs 1 less. Weapons that you play lose 1 durability.
struct ki150 final : SpecificCard {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Aged Worker",
             {.cost = 2, .attack = 1, .health = 4, .sub = Scaleforge, .rarity = Rare, .use = Shadow, .unique = true});
    }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && card->IsWeapon() && IsMine(card) && PassivesOn() ? -1 : 0;
    }
    void OnBeforeCardCast(Card card, bool) override {
        if (card->IsWeapon() && IsMine(card)) reducedAlready = true;
    }
    void OnCardCast(Card card) override {
        if (card->IsWeapon() && IsMine(card) && PassivesOn()) card->DecreaseDurability(false, false);
    }
};

#include "cardmodel/SpecificCard.h"

// 1VA: Aldmor cards cost 1 less this turn, and Aldmor Incubator loses 1 durability for each one played. When it leaves
// play, exile it.
struct ki159 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Artifact("Aldmor Incubator", {.cost = 1, .durability = 2, .rarity = Common, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
        parent->ExileWhenMovedToGraveyard = true;
    }
    void OnCast() override {
        parent->ExileWhenMovedToGraveyard = true;  // a reset has forgotten what is printed
        SpecificCard::OnCast();
    }
    void OnUseAbility() override { isActive = true; }
    void OnTurnEnd() override { isActive = false; }
    int GetSummoningCostIncrease(Card card) override { return isActive && card->IsA(Aldmor) ? -1 : 0; }
    void OnCardCast(Card card) override {
        if (isActive && card->IsA(Aldmor)) LoseDurability();
    }
};

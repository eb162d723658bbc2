#include "cardmodel/SpecificCard.h"

// Allies and items that you control but don't own cost 2 less. 4: Put the top card of your opponent's deck into your
// hand. At the end of the turn, Black Market loses 1 durability.
struct tz098 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Artifact("Black Market", {.cost = 2, .durability = 3, .rarity = Uncommon, .use = Rogue, .abilityCost = 4});
    }
    int GetSummoningCostIncrease(Card card) override {
        const bool isStolen =
            (card->IsAlly() || card->IsItem()) && IsMine(card) && card->OwnerSide != card->OriginalOwner;
        return isStolen && card != parent && PassivesOn() ? -2 : 0;
    }
    bool CanUseAbility() override { return !GameModel::IsHandFull(GameModel::CurSide()); }
    void OnUseAbility() override {
        StealTopCard(MySide());
        usedAbility = true;
    }
    void OnTurnEnd() override {
        if (std::exchange(usedAbility, false)) LoseDurability();
    }
};

/*
 * Strengthens the equipped weapon, if there is one that accepts bonuses, and draws a card in
 * either case.
 */
#include "cardmodel/SpecificCard.h"

// Your weapon gains +1 durability. Draw a card.
struct kn081 final : SpecificCard {
    void Init() override { Ability("Pack an Extra", {.cost = 1, .rarity = Common, .use = Hunter}); }
    void OnCast() override {
        for (Card item : CardList(MyItems()))
            if (item->IsWeapon() && item->CanGainBonus) GainDurability(item, 1);
        Draw();
        MoveCastCardToGraveyard();
    }
};

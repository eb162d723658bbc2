/*
 * An ally that earns shadow energy for kills, noted in OnBeforeDamage and paid out in OnDestroyed.
 */
#include "cardmodel/SpecificCard.h"

// When Crystal Titan kills an ally, your hero gains 1 shadow energy.
struct om100 final : SpecificCard {
    // Cards this ally's damage was judged fatal to; emptied at each turn's start and end, so an
    // old entry can't pay out in a later turn.
    CardList killed;

    void Init() override {
        Ally("Crystal Titan",
             {.cost = 5, .attack = 5, .health = 5, .rarity = Rare, .use = Elemental, .attackType = Ice});
    }
    void OnTurnStart() override { killed.Clear(); }
    void OnTurnEnd() override { killed.Clear(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsFatal(di, parent, damagedCard) && PassivesOn()) killed.Add(damagedCard);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (killed.Contains(card) && PassivesOn()) MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1);
    }
};

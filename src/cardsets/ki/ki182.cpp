#include "cardmodel/SpecificCard.h"

// When your hero kills an enemy ally in combat during your turn, Stonebreaker's Hammer gains +1 durability. 1D:
// Stonebreaker's Hammer gains +1 attack.
struct ki182 final : SpecificCard {
    void Init() override {
        Weapon("Stonebreaker's Hammer",
               {.cost = 3, .attack = 1, .durability = 4, .rarity = Epic, .use = Warrior, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (IsMyTurn() && IsDeadlyBlow(di, MyHero(), card) && !IsMine(card) && parent->CanGainBonus && PassivesOn())
            GainDurability(parent, 1);
    }
    bool CanUseAbility() override { return parent->CanGainBonus; }
    void OnUseAbility() override {
        parent->GainBaseAttack(1);
        LoseDurability();
    }
};

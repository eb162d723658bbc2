#include "cardmodel/SpecificCard.h"

// 1VA: Until the start of your next turn, when one of your allies with 1 or less base attack fights an enemy, it deals
// 2 Arcane damage to it first.
struct tz165 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Armor("Kite of Divine Might",
              {.cost = 4, .defense = 1, .durability = 4, .rarity = Rare, .use = Priest, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { isActive = true; }
    void OnTurnStart() override { isActive = false; }
    void OnEnterCombat(Card attacker, Card target) override {
        Card ally = IsMine(attacker) ? attacker : target;
        Card foe = FoeOf(ally, attacker, target);
        if (isActive && IsMyAlly(ally) && !IsMine(foe) && ally->BaseAttack <= 1)
            foe->Damage(2, ally, false, false, Arcane);
    }
};

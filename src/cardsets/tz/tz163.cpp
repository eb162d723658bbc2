#include "cardmodel/SpecificCard.h"

// 1D: Items that become allies under your control this turn gain 1 attack and 2 health.
struct tz163 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Armor("Engineer's Harness",
              {.cost = 3, .defense = 1, .durability = 4, .rarity = Rare, .use = Mage, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnUseAbility() override {
        isActive = true;
        LoseDurability();
    }
    void OnItemBecameAlly(Card ally, CardSubTypeEnum, bool) override {
        if (isActive && IsMine(ally)) Gain(ally, 1, 2);
    }
    void OnTurnEnd() override { isActive = false; }
};

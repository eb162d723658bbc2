#include "cardsets/ki/Families.h"

// Altitude. During your turn, while Wyvern Observer has altitude, you can see your opponent's hand. 0: Deal 2 Bow
// damage to an enemy, or Wyvern Observer gains altitude and is exhausted.
struct ki058 final : Flyer {
    void Init() override {
        Ally("Wyvern Observer", {.cost = 4,
                                 .attack = 3,
                                 .health = 5,
                                 .sub = WyvernRider,
                                 .rarity = Rare,
                                 .use = Neutral,
                                 .keywords = Altitude,
                                 .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    bool CanViewEnemyHand(OwnerSideEnum) override { return IsFlying() && IsMyTurn() && PassivesOn(); }
    CardList GetAbilityTargets() override {
        CardList all = GetTargets_AllEnemies();
        all.Add(parent);
        return all;
    }
    int NumberOfAbilityTargets() override { return GetAbilityTargets().Count() > 1; }
    bool CanUseAbility() override { return true; }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!target || target == parent) return TakeOff();
        DealDamage(target, 2, Bow);
    }
};

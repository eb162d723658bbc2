#include "cardsets/ki/Families.h"

// Altitude. When Winged Raider deals combat damage to the enemy hero, destroy a random enemy item, support or
// attachment of that hero. 0: Winged Raider gains altitude and is exhausted. Use only without altitude.
struct ki056 final : Flyer {
    void Init() override {
        Ally("Winged Raider", {.cost = 3,
                               .attack = 3,
                               .health = 2,
                               .sub = WyvernRider,
                               .rarity = Uncommon,
                               .use = Neutral,
                               .keywords = Altitude,
                               .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker != parent || !target->IsHero() || IsMine(target) || !PassivesOn()) return;
        CardList loot =
            Where(GameModel::Items(target->OwnerSide), [](Card card) { return card->IsItem() || card->IsSupport(); });
        loot.Add(target->AttachedCards());
        if (!loot.IsEmpty()) Destroy(loot[GameModel::RandomRange(0, loot.Count())]);
    }
};

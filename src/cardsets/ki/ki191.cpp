#include "cardsets/ki/Families.h"

// Friendly Pirate allies have +1 attack for each crew member, up to +3. When one is destroyed, The Tempest Queen loses
// 1 durability. 0: An ally from your hand joins the crew.
struct ki191 final : RecruitingShip {
    void Init() override {
        Ship("The Tempest Queen",
             {.cost = 3, .durability = 3, .rarity = Rare, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
    }
    int GetAttackValueChange(Card card) override {
        if (!PassivesOn()) return 0;
        const int bonus = IsMyAlly(card) && card->IsA(Pirate) ? std::min(CrewSize(), 3) : 0;
        return bonus + SpecificCard::GetAttackValueChange(card);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsAlly() && card->IsA(Pirate) && beforeDestroyedOwnerSide == MySide() && PassivesOn())
            LoseDurability();
        SpecificCard::OnDestroyed(card, beforeDestroyedOwnerSide);
    }
};

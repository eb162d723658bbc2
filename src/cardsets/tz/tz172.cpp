#include "cardmodel/SpecificCard.h"

// At the end of your turn, if you control 2 or more Aldmor allies, your hero gains 1 shadow energy. 1VA: Shard of
// Ithrund gains 1 durability.
struct tz172 final : SpecificCard {
    void Init() override {
        Weapon("Shard of Ithrund", {.cost = 4,
                                    .attack = 2,
                                    .durability = 3,
                                    .rarity = Rare,
                                    .use = Warrior | Mage | Priest,
                                    .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override {
        if (parent->CanGainBonus) GainDurability(parent, 1);
    }
    void OnTurnEnd() override {
        if (MyAllies(Aldmor).Count() >= 2 && PassivesOn()) MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + 1);
    }
};

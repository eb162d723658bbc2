#include "cardmodel/SpecificCard.h"

// During your turn, when your hero deals combat damage, heal your hero for 1. 1VA: Robes of Mending gains +2
// durability, up to 4.
struct kn177 final : SpecificCard {
    void Init() override {
        Armor("Robes of Mending",
              {.cost = 4, .defense = 1, .durability = 4, .rarity = Rare, .use = Priest, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override {
        parent->Durability = std::min(parent->Durability + 2, 4);
        parent->UpdateDurability(false);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsMyTurn() || di.Source != MyHero() || !GameModel::Data().InCombat) return;
        if ((damagedCard->IsHero() || damagedCard->IsAlly()) && PassivesOn()) Heal(MyHero(), 1);
    }
    float AI_ActionScore() override {
        if (!GameModel::ItemsContains(parent)) return AI_ActionScoreHeroItem();
        return parent->Durability <= 2 ? 50 : -100;
    }
};

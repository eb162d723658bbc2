#include "cardmodel/SpecificCard.h"

// Allies that your hero damages in combat lose 1 base attack and are disabled for 1 turn.
struct va198 final : SpecificCard {
    void Init() override {
        Weapon("Anklebreaker", {.cost = 5, .attack = 2, .durability = 4, .rarity = Rare, .use = Rogue});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source != MyHero() || !GameModel::Data().InCombat || !damagedCard->IsAlly() || !PassivesOn()) return;
        damagedCard->GainBaseAttack(-1);
        damagedCard->Disable(1);
    }
};

#include "cardmodel/SpecificCard.h"

// When Enchanting Magicweaver is summoned, your armor gains +2 defense. While you have armor, damage to it is reduced
// by 2, except in combat.
struct ki005 final : SpecificCard {
    void Init() override {
        Ally("Enchanting Magicweaver",
             {.cost = 5, .attack = 3, .health = 6, .sub = Scaleforge, .rarity = Uncommon, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && MyArmor() && PassivesOn()) MyArmor()->SetDefense(MyArmor()->Defense + 2);
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum type, bool) override {
        const bool isWoven = check == parent && !isCombatDamage && type != AttackTypeEnum::HealthReduction;
        return isWoven && MyArmor() && PassivesOn() ? 2 : 0;
    }
};

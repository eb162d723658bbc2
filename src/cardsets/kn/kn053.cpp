#include "cardmodel/SpecificCard.h"

// When Flameborn Defiler is summoned, it gains +1 attack. It takes no Fire damage. Enemy allies that are dealt Fire
// damage are set ablaze.
struct kn053 final : SpecificCard {
    void Init() override {
        Ally("Flameborn Defiler", {.cost = 4,
                                   .attack = 2,
                                   .health = 5,
                                   .sub = Homunculus,
                                   .rarity = Uncommon,
                                   .use = Shadow,
                                   .attackType = Fire});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && PassivesOn()) parent->GainBaseAttack(1);
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum type, bool) override {
        return check == parent && type == Fire && PassivesOn() ? damage + 99 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (di.DamageType == Fire && damagedCard->IsAlly() && !IsMine(damagedCard) && PassivesOn())
            damagedCard->SetOnFire(parent);
    }
};

#include "cardmodel/SpecificCard.h"

// When Grimjaw Hydra is dealt damage, it gains +2 attack. Allies that fight it lose all passive abilities until the
// start of your next turn.
struct kn052 final : SpecificCard {
    CardList alliesThatLosePassives;

    void Init() override {
        Ally("Grimjaw Hydra", {.cost = 5,
                               .attack = 3,
                               .health = 6,
                               .sub = Ravager,
                               .rarity = Uncommon,
                               .use = Shadow,
                               .attackType = Claw});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        if (Card foe = FoeOf(parent, attacker, target); foe && PassivesOn()) alliesThatLosePassives.Add(foe);
    }
    bool CheckCanUsePassiveAbilities(Card check) override {
        return !check->IsAlly() || !alliesThatLosePassives.Contains(check);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard == parent && di.DamageType != AttackTypeEnum::HealthReduction && PassivesOn())
            parent->GainBaseAttack(2);
    }
    void OnTurnStart() override { alliesThatLosePassives.Clear(); }
    void OnCardReset(Card card) override {
        while (alliesThatLosePassives.Remove(card)) {
        }
    }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUsePassiveAbilities(check) ? "" : Popup("Lost all passive abilities.");
    }
};

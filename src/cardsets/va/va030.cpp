#include "cardmodel/SpecificCard.h"

// In the turn in which it is summoned, Blake Windrunner gives your weapon +1 attack.
struct va030 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Blake Windrunner", {.cost = 2, .attack = 3, .health = 1, .rarity = Common, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsSummoningOf(card) && PassivesOn()) usedAbility = true;
    }
    int GetAttackValueChange(Card card) override {
        return usedAbility && card->IsWeapon() && IsMine(card) && GameModel::CheckCanUsePassiveAbilities(card) ? 1 : 0;
    }
    void OnTurnEnd() override { usedAbility = false; }
};

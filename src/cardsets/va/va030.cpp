#include "cardmodel/SpecificCard.h"

// When Blake Windrunner is summoned, your weapon has +1 attack this turn.
struct va030 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Blake Windrunner", {.cost = 2, .attack = 3, .health = 1, .rarity = Common, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        usedAbility = true;
        parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override {
        return usedAbility && card->IsWeapon() && IsMine(card) && GameModel::CheckCanUsePassiveAbilities(card) ? 1 : 0;
    }
    void OnTurnEnd() override { usedAbility = false; }
};

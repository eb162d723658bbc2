#include "cardmodel/SpecificCard.h"

// 4VA: Play a weapon from your hand at no cost. It gains +1 attack.
struct va014 final : SpecificCard {
    Card chosenWeapon;

    void Init() override {
        Hero("Baduruu", {.health = 28, .use = Shadow | Hunter, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsWeapon() && card->CanCast(); });
    }
    void OnUseAbility() override {
        chosenWeapon = FirstTarget();
        if (GameModel::HandContains(chosenWeapon)) GameModel::QueuePart2(chosenWeapon);
    }
    void OnCardCast(Card card) override {
        if (card != chosenWeapon) return;
        card->GainBaseAttack(1);
        chosenWeapon = {};
    }
    void OnTurnStart() override { chosenWeapon = {}; }
    bool AI_ShouldUseAbility() override { return !MyWeapon(); }
    float AI_ActionScore() override { return parent->AI_ShouldUseAbilityBeforeAttacking() ? 100 : 0; }
};

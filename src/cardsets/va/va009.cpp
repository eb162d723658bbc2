#include "cardmodel/SpecificCard.h"

// 4VA: A friendly ally has haste, ambush and stealth until the start of your next turn.
struct va009 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Hero("Lance Shadowstalker", {.health = 27, .use = Human | Rogue, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (IsImmune(target)) return;
        DoNewEffect(shadowCloud, target);
        usedOn = target;
        target->UpdateEffects();
    }
    bool CheckHasHaste(Card card) override { return card == usedOn; }
    bool CheckHasStealth(Card card) override { return card == usedOn; }
    bool CheckHasAmbush(Card card) override { return card == usedOn; }
    void OnTurnStart() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == usedOn) usedOn = {};
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [](Card ally) -> int { return ally->Attack; });
    }
};

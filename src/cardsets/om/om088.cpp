#include "cardmodel/SpecificCard.h"

// Duration 3. 0: Summon a Vorrak ally that costs 3 or less from your hand at no cost. Use only while you have no
// allies.
struct om088 final : SpecificCard {
    int turnCountdown = 3;

    void Init() override {
        Support("Call of the Pack",
                {.cost = 2, .rarity = Common, .use = Vorrak, .abilityCost = 0, .abilityTargets = 1});
    }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    bool CanUseAbility() override { return GameModel::Allies().IsEmpty() && !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsVorrakAlly() && card->CastCost <= 3; });
    }
    void OnUseAbility() override { GameModel::QueuePart2(FirstTarget()); }
};

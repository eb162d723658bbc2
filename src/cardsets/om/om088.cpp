#include "cardmodel/LastingSupport.h"

// Duration 3. 0: Summon a Vorrak ally that costs 3 or less from your hand at no cost. Use only while you have no
// allies.
struct om088 final : LastingSupport<3> {
    void Init() override {
        Support("Call of the Pack",
                {.cost = 2, .rarity = Common, .use = Vorrak, .abilityCost = 0, .abilityTargets = 1});
    }
    bool CanUseAbility() override { return GameModel::Allies().IsEmpty() && !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsVorrakAlly() && card->CastCost <= 3; });
    }
    void OnUseAbility() override { GameModel::QueuePart2(FirstTarget()); }
};

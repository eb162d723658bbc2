#include "cardmodel/SpecificCard.h"

// 0: Return a friendly ally without steadfast to your hand. Use only after you summoned an ally this turn, and not on
// the only one that you summoned.
struct om075 final : SpecificCard {
    void Init() override {
        Artifact("Vozitian Orders",
                 {.cost = 2, .rarity = Uncommon, .use = Rogue, .abilityCost = 0, .abilityTargets = 1});
    }
    bool CanUseAbility() override {
        return !GameModel::Data().AlliesSummonedThisTurn.IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide()) &&
               !GetAbilityTargets().IsEmpty();
    }
    CardList GetAbilityTargets() override {
        const GameData& data = GameModel::Data();
        Card only = data.AlliesSummonedThisTurn.Count() < 2 ? data.LastAllySummonedThisTurn : Card();
        return Where(GameModel::Allies(),
                     [only](Card ally) { return ally != only && !GameModel::CheckHasSteadfast(ally); });
    }
    void OnUseAbility() override { GameModel::ReturnAllyToHandFromPlay(FirstTarget(), false); }
};

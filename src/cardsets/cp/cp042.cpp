#include "cardmodel/LastingSupport.h"

// Duration 3. Higher Ground costs 1 less while you have an ally with defender. Friendly allies with defender have +1
// attack. 2: An enemy ally attacks a friendly ally.
struct cp042 final : LastingSupport<3> {
    void Init() override {
        Support("Higher Ground",
                {.cost = 2, .rarity = Uncommon, .use = Neutral, .abilityCost = 2, .abilityTargets = 2});
    }
    int GetSummoningCostIncrease(Card card) override {
        return card == parent && Any(GameModel::Allies(), GameModel::CheckIsDefender) ? -1 : 0;
    }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && GameModel::CheckIsDefender(card) ? 1 : 0; }
    bool CanUseAbility() override {
        return !GetTargets_EnemyAllies().IsEmpty() && !GetTargets_FriendlyAllies().IsEmpty();
    }
    CardList GetAbilityTargets() override {
        return targets.IsEmpty() ? GetTargets_EnemyAllies() : GetTargets_FriendlyAllies();
    }
    void OnUseAbility() override {
        if (targets.Count() == 2) ForceAttack(targets[0], targets[1]);
        ClearTargets();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

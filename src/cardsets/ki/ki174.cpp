#include "cardsets/ki/Families.h"

// Altitude. 2: Exile a random enemy ally that costs 2 or less. Without altitude, Skyborne may gain it instead.
struct ki174 final : Flyer {
    void Init() override {
        Ally("Skyborne", {.cost = 3,
                          .attack = 2,
                          .health = 5,
                          .sub = WyvernRider,
                          .rarity = Common,
                          .use = Neutral,
                          .keywords = Altitude,
                          .abilityCost = 2});
        parent->DisplayKeywords = Altitude;
    }
    bool CanUseAbility() override { return !IsFlying() || !Prey().IsEmpty(); }
    int NumberOfAbilityTargets() override { return !IsFlying(); }
    CardList GetAbilityTargets() override { return IsFlying() ? CardList() : CardList{parent}; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    void OnUseAbility() override {
        const CardList prey = FirstTarget() == parent ? CardList() : Prey();
        if (prey.IsEmpty()) return parent->SetKeywordAbility(Altitude);
        GameModel::Exile(prey[GameModel::RandomRange(0, prey.Count())], true, false);
    }

private:
    static CardList Prey() {
        return Where(GameModel::EnemyAllies(),
                     [](Card ally) { return ally->CastCost <= 2 && !GameModel::CheckHasSteadfast(ally); });
    }
};

#include "cardmodel/SpecificCard.h"

// When Kathryn, Baroness of Zuzud is summoned, destroy a friendly ally to deal damage equal to its cost to an enemy
// ally. Your hero gains that much shadow energy.
struct ki050 final : SpecificCard {
    void Init() override {
        Ally("Kathryn, Baroness of Zuzud",
             {.cost = 7, .attack = 4, .health = 7, .sub = Kyberian, .rarity = Epic, .use = Shadow, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    CardList GetTargets() override {
        return targets.IsEmpty() ? GetTargets_FriendlyAllies() : GetTargets_EnemyAllies();
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card victim = FirstTarget();
        if (victim && PassivesOn()) {
            const int cost = victim->CanBeDamaged(false) ? int(victim->CastCost) : 0;
            DealDamage(victim, 99);
            if (targets.Count() > 1 && cost > 0) DealDamage(targets[1], cost);
            MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy + cost);
        }
        ClearTargets();
    }
};

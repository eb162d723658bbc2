#include "cardmodel/SpecificCard.h"

// Destroy a friendly ally. Deal 4 damage to an enemy ally.
struct kn131 final : SpecificCard {
    void Init() override { Ability("Final Flourish", {.cost = 1, .rarity = Common, .use = Human}); }
    int NumberOfTargets() override { return GetTargets_EnemyAllies().IsEmpty() ? 1 : 2; }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return ally->CanBeDamaged(false); });
    }
    void OnCast() override {
        BlockInput(2.1f);
        SpellDamage(FirstTarget(), 99);
        if (targets.Count() > 1) DealDamage(targets[1], 4);
        MoveCastCardToGraveyard();
    }
};

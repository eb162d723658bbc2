#include "cardmodel/SpecificCard.h"

// Destroy a friendly ally. Deal damage equal to its cost to an enemy, up to 5.
struct kn124 final : SpecificCard {
    void Init() override {
        Ability("Energy Extraction", {.cost = 2, .rarity = Common, .use = Elemental, .targets = 2});
    }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_AllEnemies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return ally->CanBeDamaged(false); });
    }
    bool CanCast() override { return SpecificCard::CanCast() && !GetTargets_AllEnemies().IsEmpty(); }
    void OnCast() override {
        const int cost = FirstTarget()->CastCost;
        SpellDamage(FirstTarget(), 99);
        if (targets.Count() > 1) SpellDamage(targets[1], std::min(cost, 5));
        MoveCastCardToGraveyard();
    }
};

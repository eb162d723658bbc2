#include "cardmodel/SpecificCard.h"

// Deal 2 Arcane damage to an enemy. Heal your hero or a friendly ally for 2.
struct kn096 final : SpecificCard {
    void Init() override { Ability("Righteous Strike", {.cost = 3, .rarity = Common, .use = Priest, .targets = 2}); }
    CardList GetTargets() override { return targets.Count() == 1 ? GetTargets_AllFriendly() : GetTargets_AllEnemies(); }
    bool CanCast() override { return !GetTargets_AllEnemies().IsEmpty() && !GetTargets_AllFriendly().IsEmpty(); }
    void OnCast() override {
        DealDamage(FirstTarget(), 2, Arcane);
        if (targets.Count() > 1) Heal(targets[1], 2);
        MoveCastCardToGraveyard();
    }
};

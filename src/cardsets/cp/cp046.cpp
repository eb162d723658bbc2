#include "cardmodel/SpecificCard.h"

// A friendly ally and an enemy ally deal damage equal to their attack to each other.
struct cp046 final : SpecificCard {
    void Init() override { Ability("Cage Match", {.cost = 1, .rarity = Common, .use = Neutral, .targets = 2}); }
    bool CanCast() override { return !GetTargets_FriendlyAllies().IsEmpty() && !GetTargets_EnemyAllies().IsEmpty(); }
    CardList GetTargets() override {
        return targets.IsEmpty() ? GetTargets_FriendlyAllies() : GetTargets_EnemyAllies();
    }
    void OnCast() override {
        if (targets.Count() == 2) {
            Brawl(targets[0], targets[1]);
            Brawl(targets[1], targets[0]);
        }
        MoveCastCardToGraveyard();
    }

private:
    void Brawl(Card victim, Card striker) const {
        DoNewEffect(bloodImpact, victim);
        SpellDamage(victim, striker->Attack);
    }
};

#include "cardmodel/SpecificCard.h"

// A friendly ally's attack and health become 1. Another friendly ally gains the attack and health that it had.
struct tz118 final : SpecificCard {
    void Init() override { Ability("Accumulate", {.cost = 2, .rarity = Uncommon, .use = Elemental, .targets = 2}); }
    CardList GetTargets() override { return GetTargets_DifferentFriendlyAllies(); }
    void OnCast() override {
        const CardList chosen = targets;
        const int attack = chosen[0]->BaseAttack, health = chosen[0]->CurHealth;
        chosen[0]->GainHealth(1 - health, MyHero());
        chosen[0]->GainBaseAttack(1 - attack);
        if (chosen.Count() > 1) Gain(chosen[1], attack, health);
        MoveCastCardToGraveyard();
    }
};

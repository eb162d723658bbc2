#include "cardmodel/SpecificCard.h"

// When an enemy enters combat with Sindarok Apprentice, deal 1 Arcane damage to it, or 2 if you have 2 or more Templar
// allies.
struct kn098 final : SpecificCard {
    void Init() override {
        Ally("Sindarok Apprentice",
             {.cost = 3, .attack = 2, .health = 4, .sub = Templar, .rarity = Uncommon, .use = Priest});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(parent, attacker, target);
        if (foe && !IsMine(foe) && PassivesOn()) DealDamage(foe, MyAllies(Templar).Count() >= 2 ? 2 : 1, Arcane);
    }
};

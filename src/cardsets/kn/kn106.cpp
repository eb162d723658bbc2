/*
 * Treats exhausting the hero as part of the price: CanCast demands a hero who isn't exhausted, and
 * OnCast exhausts him before the damage and the poison.
 */
#include "cardmodel/SpecificCard.h"

// Exhaust your hero. Deal 3 Poison damage to an enemy ally. It is poisoned.
struct kn106 final : SpecificCard {
    void Init() override { Ability("Garth's Concoction", {.cost = 3, .rarity = Common, .use = Rogue, .targets = 1}); }
    bool CanCast() override { return !MyHero()->IsEffectivelyExhausted() && SpecificCard::CanCast(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        MyHero()->SetFullyExhausted(true);
        SpellDamage(FirstTarget(), 3, AttackTypeEnum::Poison);
        FirstTarget()->Poison(MyHero());
        MoveCastCardToGraveyard();
    }
    // The 3 must match the damage in OnCast.
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 3); }
};

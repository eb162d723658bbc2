#include "cardmodel/SpecificCard.h"

// Defender. Allies that Cobra Demon damages are poisoned. 1VA: Deal 1 damage to an enemy ally.
//
// The poison is part of every damage that it deals: OrvantaCard::Damage.
struct va056 final : SpecificCard {
    void Init() override {
        Ally("Cobra Demon", {.cost = 4,
                             .attack = 1,
                             .health = 6,
                             .rarity = Uncommon,
                             .use = Shadow,
                             .attackType = Claw,
                             .keywords = Defender,
                             .abilityCost = 1,
                             .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) DealDamage(FirstTarget(), 1);
    }
    Card AI_PickBestTarget() override {
        const CardList allies = GetAbilityTargets();
        Card best = Best(allies, Rate, 0);
        return best ? best : allies.FirstOrNone();
    }

private:
    static int Rate(Card card) {
        if (!card->CanBeDamaged(false)) return 1;
        const int worth = card->IsHero() ? 5 : int(card->CastCost);
        return (card->IsPoisoned ? 0 : 1) + (card->CurHealth < 3 ? 2 * worth : worth) - (card->Attack == 0 ? 2 : 0);
    }
};

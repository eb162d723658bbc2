#include "cardmodel/SpecificCard.h"

// When another ally is destroyed, Voracious Arachnid gains +1 attack. 1VA: Destroy another ally that costs less than
// Voracious Arachnid's attack.
struct kn049 final : SpecificCard {
    void Init() override {
        Ally("Voracious Arachnid", {.cost = 3,
                                    .attack = 1,
                                    .health = 5,
                                    .sub = Homunculus,
                                    .rarity = Uncommon,
                                    .use = Shadow,
                                    .attackType = Ice,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsAlly() && parent->CurHealth > 0 && PassivesOn()) parent->GainBaseAttack(1);
    }
    CardList GetAbilityTargets() override {
        CardList allies = GetTargets_EnemyAllies();
        allies.Add(GetTargets_FriendlyAllies());
        return Where(allies, [this](Card ally) { return ally != parent && ally->CastCost < parent->Attack; });
    }
    void OnUseAbility() override {
        if (!IsImmune(FirstTarget())) DealDamage(FirstTarget(), 99);
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [this](Card ally) {
            const int worth = ally->CastCost + ally->CurHealth + ally->Attack;
            return IsMine(ally) ? -worth : worth;
        });
    }
};

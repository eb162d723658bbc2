#include "cardmodel/LastingSupport.h"

// Duration 3. When Moment of Acquiescence is destroyed, draw a card. 0VA: Discard an ability. An enemy ally is
// disabled for 1 turn, and takes 2 Arcane damage if you control a Templar ally.
struct tz123 final : LastingSupport<3> {
    void Init() override {
        Support("Moment of Acquiescence",
                {.cost = 1, .rarity = Common, .use = Human, .abilityCost = 0, .abilityTargets = 2});
        parent->UsesShadowEnergy = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card == parent) GameModel::Draw(beforeDestroyedOwnerSide);
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GameModel::Hand(), [](Card card) { return card->IsAbility(); });
    }
    void OnPayAbilityCost() override {
        if (FirstTarget()) Discard(FirstTarget());
    }
    void OnUseAbility() override {
        const CardList chosen = std::exchange(targets, {});
        if (chosen.Count() < 2 || IsImmune(chosen[1])) return;
        chosen[1]->Disable(1);
        if (!MyAllies(Templar).IsEmpty()) SpellDamage(chosen[1], 2, Arcane);
    }
};

/*
 * Trades a trap for damage, with two targets picked one after the other. The trap is destroyed
 * before the 4 damage is dealt.
 */
#include "cardmodel/SpecificCard.h"

// Destroy one of your traps. Deal 4 damage to an enemy ally.
struct ki089 final : SpecificCard {
    void Init() override { Ability("Spring the Snare", {.cost = 1, .rarity = Common, .use = Hunter, .targets = 2}); }
    // An empty target list means the trap is still to be picked; after that, enemy allies are
    // offered.
    CardList GetTargets() override { return targets.IsEmpty() ? MyTraps() : GetTargets_EnemyAllies(); }
    // Both picks must be possible before the cast can begin.
    bool CanCast() override { return !MyTraps().IsEmpty() && !GetTargets_EnemyAllies().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        if (FirstTarget()) FirstTarget()->DestroyCard();
        if (targets.Count() > 1) {
            DoNewEffect(bloodImpact, targets[1]);
            SpellDamage(targets[1], 4);
        }
        MoveCastCardToGraveyard();
    }

private:
    CardList MyTraps() const {
        return Where(MyItems(), [this](Card item) {
            return item->IsItem() && item->IsA(CardSubTypeEnum::Trap) && CanTarget(item);
        });
    }
};

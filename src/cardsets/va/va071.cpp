/*
 * Burns one chosen enemy, hero or ally, then goes to the graveyard.
 */
#include "cardmodel/SpecificCard.h"

// Deal 4 Fire damage to an enemy.
struct va071 final : SpecificCard {
    void Init() override { Ability("Fireball", {.cost = 3, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    void OnCast() override {
        MoveToCastPosition();
        // The caster's side picks the effect, as each side has its own version; it starts before
        // the damage is dealt.
        DoNewEffect(MySide() == OwnerSideEnum::Player ? OldFireballsOpponent : OldFireballsPlayer, FirstTarget());
        SpellDamage(FirstTarget(), 4, Fire);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override { return BestTargetForDamage(GetTargets(), 4); }
};

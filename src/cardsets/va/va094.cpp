/*
 * Hits each opposing ally for 2 Ice damage, and can be cast only while there is one.
 */
#include "cardmodel/SpecificCard.h"

// Deal 2 Ice damage to all enemy allies.
struct va094 final : SpecificCard {
    void Init() override { Ability("Ice Storm", {.cost = 3, .rarity = Common, .use = Priest}); }
    bool CanCast() override { return !TheirAllies().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        // A caster on the Player side plays the Opponent variant, and the reverse.
        DoNewEffect(MySide() == OwnerSideEnum::Player ? OldIceStormPriestOpponent : OldIceStormPriestPlayer, {});
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, 2, Ice);
        MoveCastCardToGraveyard();
    }
};

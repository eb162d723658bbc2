/*
 * Deals 99 spell damage to allies on both sides, its own side first, so they fall to damage and
 * not to Destroy.
 */
#include "cardmodel/SpecificCard.h"

// Destroy all allies.
struct va093 final : SpecificCard {
    void Init() override { Ability("Tidal Wave", {.cost = 5, .rarity = Uncommon, .use = Priest}); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(OldTidalWavePriest, {});
        for (Card ally : CardList(MyAllies())) SpellDamage(ally, 99);
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, 99);
        MoveCastCardToGraveyard();
    }
    // One own ally against three enemies scores 0; a second own ally makes it -1000.
    float AI_ActionScore() override { return MyAllies().Count() > 1 || TheirAllies().Count() < 2 ? -1000 : 0; }
};

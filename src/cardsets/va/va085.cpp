#include "cardmodel/SpecificCard.h"

// When your opponent summons an ally, reveal Death Trap and destroy that ally.
struct va085 final : SpecificCard {
    void Init() override { Trap("Death Trap", {.cost = 3, .rarity = Uncommon, .use = Hunter}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSprungBy(card)) return;
        SpellDamage(card, 99);
        Spring();
    }
};

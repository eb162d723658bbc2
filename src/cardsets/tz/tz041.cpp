/*
 * Supplies the stats and the test for a matching card, and leaves the seeking to the SeekAbility
 * base.
 */
#include "cardmodel/SeekCards.h"

// Haste. 2VA: Seek an Aldmor ally.
struct tz041 final : SeekAbility {
    void Init() override {
        Ally("Aldmor Scout", {.cost = 3,
                              .attack = 1,
                              .health = 4,
                              .sub = Aldmor,
                              .rarity = Rare,
                              .use = Neutral,
                              .keywords = Haste | Seek,
                              .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    // Both tests must hold, so an Aldmor card that isn't an ally is passed over.
    bool IsSought(Card card) const override { return card->IsAlly() && card->IsA(Aldmor); }
};

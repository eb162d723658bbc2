/*
 * A Protector ally that answers its own destruction with 1 Arcane damage to each ally on the
 * opposing side.
 */
#include "cardmodel/SpecificCard.h"

// Protector. When Kyberian Vanguard is destroyed, it deals 1 Arcane damage to all enemy allies.
struct ki041 final : SpecificCard {
    void Init() override {
        Ally("Kyberian Vanguard", {.cost = 2,
                                   .attack = 1,
                                   .health = 3,
                                   .sub = Kyberian,
                                   .rarity = Common,
                                   .use = Shadow,
                                   .keywords = Protector});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        // The loop has its own list, since the damage can destroy allies while it runs. Opponents
        // are found from the side held before destruction.
        for (Card ally : CardList(GameModel::Allies(OppositeOf(beforeDestroyedOwnerSide)))) DealDamage(ally, 1, Arcane);
    }
};

#include "cardmodel/SpecificCard.h"

// When Kyberian Widow kills an ally, she deals 1 Arcane damage to the enemy hero and heals herself completely. When
// she is destroyed, enemy allies lose 1 health.
struct ki044 final : SpecificCard {
    void Init() override {
        Ally("Kyberian Widow", {.cost = 3, .attack = 2, .health = 5, .sub = Kyberian, .rarity = Common, .use = Shadow});
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (!IsFatal(di, parent, card) || !PassivesOn()) return;
        DealDamage(TheirHero(), 1, Arcane);
        Heal(parent, 100);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : CardList(GameModel::Allies(OppositeOf(beforeDestroyedOwnerSide))))
            ally->GainHealth(-1, parent);
    }
};

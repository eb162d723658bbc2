#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage, if shadow energy was used this turn, your opponent discards the top 2 cards of
// their deck.
struct kn191 final : SpecificCard {
    void Init() override {
        Weapon("Darkforged Knife", {.cost = 2, .attack = 1, .durability = 2, .rarity = Rare, .use = Mage | Elemental});
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker != MyHero() || !GameModel::Data().ShadowEnergyWasUsedThisTurn || !PassivesOn()) return;
        for (int i = 0; i < 2; ++i) DiscardTopCard(TheirSide());
    }
};

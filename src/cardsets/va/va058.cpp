#include "cardmodel/SpecificCard.h"

// When Brutal Minotaur is destroyed, it deals 2 damage to your hero.
struct va058 final : SpecificCard {
    void Init() override {
        Ally("Brutal Minotaur", {.cost = 5, .attack = 6, .health = 6, .rarity = Rare, .use = Shadow});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card == parent && PassivesOn()) DealDamage(GameModel::GetHero(beforeDestroyedOwnerSide), 2);
    }
};

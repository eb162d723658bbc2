#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage to a hero, deal 2 damage to a random enemy ally. When Gyre and Gimble is
// destroyed, exile it.
struct ki102 final : SpecificCard {
    void Init() override {
        Weapon("Gyre and Gimble", {.cost = 3, .attack = 2, .durability = 2, .rarity = Rare, .use = Rogue});
    }
    void OnAttackDamage(Card attacker, Card target) override {
        const CardList& enemies = TheirAllies();
        if (attacker != MyHero() || !target->IsHero() || enemies.IsEmpty() || !PassivesOn()) return;
        SpellDamage(enemies[GameModel::RandomRange(0, enemies.Count())], 2);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn()) parent->ExileWhenMovedToGraveyard = true;
    }
};

#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage to a hero, that hero's weapon and armor lose 1 durability.
struct kn188 final : SpecificCard {
    void Init() override {
        Weapon("Weevil-tipped Crossbow",
               {.cost = 3, .attack = 2, .durability = 2, .rarity = Uncommon, .use = Hunter | Rogue, .attackType = Bow});
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker != MyHero() || !target->IsHero() || !PassivesOn()) return;
        for (Card item : {GameModel::GetWeapon(target), GameModel::GetArmor(target)})
            if (item) item->DecreaseDurability(true, false);
    }
};

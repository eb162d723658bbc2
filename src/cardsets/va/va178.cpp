#include "cardmodel/SpecificCard.h"

// When an enemy ally is destroyed, your hero gains 1 shadow energy and takes 2 damage.
struct va178 final : SpecificCard {
    void Init() override {
        Armor("Shadow Armor", {.cost = 6, .defense = 2, .durability = 5, .rarity = Rare, .use = Vorrak | Elemental});
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (!card->IsAlly() || beforeDestroyedOwnerSide == MySide() || !PassivesOn()) return;
        Card hero = MyHero();
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
        hero->Damage(2, hero);
    }
};

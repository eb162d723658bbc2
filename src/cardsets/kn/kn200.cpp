#include "cardmodel/SpecificCard.h"

// When your hero fights an enemy ally, deal 1 Fire damage to that ally. It is set ablaze.
struct kn200 final : SpecificCard {
    void Init() override {
        Weapon("Emore Crossbow",
               {.cost = 7, .attack = 2, .durability = 4, .rarity = Epic, .use = Hunter, .attackType = Bow});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(MyHero(), attacker, target);
        if (!foe || !foe->IsAlly() || IsMine(foe) || !PassivesOn()) return;
        SpellDamage(foe, 1, Fire);
        foe->SetOnFire(MyHero());
    }
};

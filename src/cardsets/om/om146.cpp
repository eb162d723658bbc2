#include "cardmodel/SpecificCard.h"

// Dragon's Tooth can't gain bonuses. When your hero attacks an ally that costs 5 or more, destroy that ally and
// Dragon's Tooth loses 1 durability.
struct om146 final : SpecificCard {
    void Init() override {
        Weapon("Dragon's Tooth", {.cost = 6, .attack = 1, .durability = 3, .rarity = Epic, .use = Warrior});
        parent->CanGainBonus = false;
    }
    void OnAttackBy(Card attacker, Card target) override {
        if (attacker != MyHero() || !target->IsAlly() || target->CastCost <= 4 || !PassivesOn()) return;
        SpellDamage(target, 99);
        LoseDurability();
        if (!GameModel::StillInPlayAndAlive(target)) GameModel::Data().AbortCombat = true;
    }
};

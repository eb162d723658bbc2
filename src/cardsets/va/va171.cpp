#include "cardmodel/SpecificCard.h"

// When an ally deals combat damage to your hero, destroy that ally.
struct va171 final : SpecificCard {
    void Init() override {
        Armor("Black Garb", {.cost = 3, .defense = 1, .durability = 2, .rarity = Uncommon, .use = Rogue});
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (!attacker->IsAlly() || target != MyHero() || !PassivesOn()) return;
        attacker->Damage(99, target);
        if (GameModel::StillInPlayAndAlive(attacker)) return;
        GameModel::OnKillsInCombat(target, attacker);
        GameModel::Data().AbortCombat = true;
    }
};

#include "cardmodel/SpecificCard.h"

// When your hero is attacked, deal 1 Electric damage to the attacker.
struct va163 final : SpecificCard {
    void Init() override {
        Armor("Violet Thunderstorm", {.cost = 6, .defense = 2, .durability = 4, .rarity = Rare, .use = Warrior | Mage});
    }
    void OnAttackBy(Card attacker, Card target) override {
        if (target != MyHero() || !PassivesOn()) return;
        attacker->Damage(1, target, false, false, Electric);
        if (!GameModel::StillInPlayAndAlive(attacker)) GameModel::Data().AbortCombat = true;
    }
};

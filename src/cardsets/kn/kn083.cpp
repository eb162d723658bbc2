#include "cardmodel/SpecificCard.h"

// When an enemy attacks your hero, reveal Ricochet Trap and cancel the attack. The attacker deals its damage to itself
// and is disabled for 1 turn.
struct kn083 final : SpecificCard {
    void Init() override { Trap("Ricochet Trap", {.cost = 3, .rarity = Common, .use = Hunter}); }
    void OnAttackBy(Card attacker, Card target) override {
        if (target != MyHero() || IsMine(attacker) || !IsTrapReady()) return;
        GameModel::Data().AbortCombat = true;
        if (attacker->IsAlly()) {
            attacker->Damage(attacker->Attack, attacker);
        } else if (Card weapon = GameModel::GetWeapon(attacker)) {
            const int attack = weapon->Attack;
            attacker->Damage(std::max(0, attack - GameModel::GetAttackDamageReduction(attacker, attack)), attacker);
        }
        attacker->Disable(1);
        Spring();
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It takes no Fire damage. When it fights an enemy, it deals 1 Arcane and 1 Fire damage to
// that enemy.
struct om061 final : SpecificCard {
    void Init() override {
        Attachment("Sacred Fire Walker", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnEnterCombat(Card attacker, Card target) override {
        Card host = parent->AttachedTo, foe = FoeOf(host, attacker, target);
        if (!foe || attacker->OwnerSide == target->OwnerSide) return;
        foe->Damage(1, host, false, false, Arcane);
        foe->Damage(1, host, false, false, Fire);
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum damageType, bool) override {
        return IsMyHost(check) && damageType == Fire ? damage + 99 : 0;
    }
};

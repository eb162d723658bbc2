#include "cardmodel/SpecificCard.h"

// When Phaedon Commander is summoned, remove all negative effects from another friendly ally. It takes 1 damage and
// gains +1 attack.
struct cp010 final : SpecificCard {
    void Init() override {
        Ally("Phaedon Commander", {.cost = 5, .attack = 5, .health = 5, .rarity = Rare, .use = Shadow});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card soldier = FirstTarget();
        if (!soldier) return;
        soldier->RemoveNegativeEffects(false);
        DealDamage(soldier, 1);
        soldier->GainBaseAttack(1);
    }
};

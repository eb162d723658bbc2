#include "cardmodel/SpecificCard.h"

// Brutalis has +1 attack while an enemy ally is damaged.
struct va044 final : SpecificCard {
    void Init() override { Ally("Brutalis", {.cost = 2, .attack = 1, .health = 4, .rarity = Common, .use = Shadow}); }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        return Where(TheirAllies(), [](Card ally) { return ally->IsDamaged(); }).IsEmpty() ? 0 : 1;
    }
    void OnAfterDamage(Card, DamageInfo&) override { parent->UpdateAttack(); }
};

#include "cardmodel/SpecificCard.h"

// Enemy cards can't use haste. Braxnorian Soldier can't be attacked by allies with 3 or less health.
struct om005 final : SpecificCard {
    void Init() override {
        Ally("Braxnorian Soldier", {.cost = 5, .attack = 3, .health = 6, .rarity = Common, .use = Human});
    }
    bool CheckCanUseHaste(Card check) override { return IsMine(check) || !PassivesOn(); }
    bool CanBeAttackedBy(Card check, Card attacker) override {
        return check != parent || !attacker || !attacker->IsAlly() || attacker->CurHealth > 3 || !PassivesOn();
    }
};

#include "cardmodel/SpecificCard.h"

// Haste, defender. When Primed Combatant kills an enemy ally in combat, he gains +1 attack.
struct ki063 final : SpecificCard {
    void Init() override {
        Ally("Primed Combatant",
             {.cost = 2, .attack = 2, .health = 2, .rarity = Common, .use = Warrior, .keywords = Haste | Defender});
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (IsDeadlyBlow(di, parent, card) && !IsMine(card) && PassivesOn()) parent->GainBaseAttack(1);
    }
};

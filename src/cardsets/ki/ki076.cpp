#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Damage to Samiam, Adamantine Man is reduced by 1. Enemy attachments don't affect him. Once each turn, when an enemy
// ally is damaged outside of combat, he loses his negative effects and gains +1 attack.
struct ki076 final : SpecificCard {
    ThisTurn<bool> hasTriggeredThisTurn;

    void Init() override {
        Ally("Samiam, Adamantine Man", {.cost = 3,
                                        .attack = 2,
                                        .health = 4,
                                        .sub = Homunculus,
                                        .rarity = Epic,
                                        .use = Mage,
                                        .attackType = Claw,
                                        .unique = true});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && PassivesOn() ? 1 : 0;
    }
    bool CheckImmuneToEnemyAttachments(Card check) override { return check == parent && PassivesOn(); }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        const bool isSpell = card->IsAlly() && !IsMine(card) && !di.IsCombatDamage && di.Damage > 0;
        if (!isSpell || hasTriggeredThisTurn || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        parent->RemoveNegativeEffects(false);
        parent->GainBaseAttack(1);
    }
};

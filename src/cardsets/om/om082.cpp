/*
 * A hero attachment that cancels non-combat damage to its host during its controller's turn.
 */
#include "cardmodel/SpecificCard.h"

// Attach to your hero. During your turn, it takes only combat damage.
struct om082 final : SpecificCard {
    void Init() override { Attachment("Thick Hide", {.cost = 3, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum damageType,
                           bool) override {
        const bool isPrevented =
            IsMyHost(check) && IsMyTurn() && !isCombatDamage && damageType != AttackTypeEnum::EmptyDeck;
        // The reduction overshoots on purpose: 5 damage gives 104, leaving nothing to deal. Damage
        // from an empty deck is exempt and still hurts.
        return isPrevented ? damage + 99 : 0;
    }
};

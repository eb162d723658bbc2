#include "cardmodel/SpecificCard.h"

// 4VA: All enemy allies are poisoned and disabled for 1 turn. Until the start of your next turn, friendly Hunter
// allies have +1 attack.
struct kn008 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Skervox", {.health = 28, .use = Shadow | Hunter, .abilityCost = 4}); }
    void OnUseAbility() override {
        for (Card enemy : TheirAllies()) {
            if (IsImmune(enemy)) continue;
            enemy->Poison(parent);
            enemy->Disable(1);
        }
        usedAbility = true;
    }
    void OnTurnStart() override { usedAbility = false; }
    int GetAttackValueChange(Card card) override {
        return usedAbility && IsMyAlly(card) && Has(card->UsableBy, Hunter) ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

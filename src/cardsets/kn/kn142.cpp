#include "cardmodel/SpecificCard.h"

// Sustain: 1 resource. Friendly Ravager allies have +2 attack. When Thriss Assault Plinth is destroyed, deal 2 damage
// to all enemy allies.
struct kn142 final : SpecificCard {
    void Init() override {
        Artifact("Thriss Assault Plinth", {.cost = 3, .rarity = Common, .use = Shadow, .keywords = Sustain});
    }
    int GetAttackValueChange(Card card) override {
        return IsMyAlly(card) && card->IsA(Ravager) && PassivesOn() ? 2 : 0;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        for (Card enemy : CardList(TheirAllies())) SpellDamage(enemy, 2, AttackTypeEnum::None);
    }
    bool PaySustainCost(Card card) override { return SustainWithResource(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

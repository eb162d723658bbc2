#include "cardmodel/SpecificCard.h"

// Attach to a friendly Vorrak ally. Destroy all other cards attached to it. It has +3 attack, and damage to it is
// reduced by 1.
struct kn117 final : SpecificCard {
    void Init() override {
        Attachment("Vorrak Resilience", {.cost = 4, .rarity = Uncommon, .use = Vorrak, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyTypeAllies_ForAttachment(CardSubTypeEnum::Vorrak); }
    void OnCast() override {
        SpecificCard::OnCast();
        Card host = FirstTarget();
        if (!host) return;
        for (Card other : host->AttachedCards())
            if (other != parent && other->IsAttachedIn(host)) host->RemoveAttachedCard(other, false);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 3 : 0; }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyHost(check) ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return AttackPopup(check, " attack and damage to it is reduced by 1.");
    }
};

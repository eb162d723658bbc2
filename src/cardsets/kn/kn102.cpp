#include "cardmodel/SpecificCard.h"

// Draw a card. Attach to a friendly ally until the start of your next turn. It has +2 attack and ambush.
struct kn102 final : SpecificCard {
    void Init() override { Attachment("Backstab", {.cost = 2, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        if (!parent->SummonedAlready) Draw();
        SpecificCard::OnCast();
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    bool CheckHasAmbush(Card card) override { return IsMyHost(card); }
    void OnTurnStart() override { Destroy(parent); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

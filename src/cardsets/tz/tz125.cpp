#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the end of the turn. It has +1 attack for each ally you control. Heal your hero for
// 1.
struct tz125 final : SpecificCard {
    void Init() override {
        Attachment("Inspiring Fellowship", {.cost = 2, .rarity = Common, .use = Human, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        if (!parent->SummonedAlready) MyHero()->Heal(1, MyHero());
        AttachTo(FirstTarget());
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? GameModel::Allies().Count() : 0; }
    void OnTurnEnd() override { parent->AttachedTo->RemoveAttachedCard(parent, false); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

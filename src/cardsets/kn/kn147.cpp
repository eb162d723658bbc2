#include "cardmodel/SpecificCard.h"

// Attach to an ally. It has +3 attack and -3 health.
struct kn147 final : SpecificCard {
    void Init() override {
        Attachment("Mark of the Feared", {.cost = 3, .rarity = Uncommon, .use = Shadow, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_AllAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return Afflicts(card) ? 3 : 0; }
    int GetHealthValueChange(Card card) override { return Afflicts(card) ? -3 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and -3 health."); }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [this](Card ally) {
            const bool dies = ally->CurHealth <= 3;
            return dies == IsMine(ally) ? -ally->CastCost - 1 : int(ally->CastCost);
        });
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It has -2 health. When Hunter's Gambit is destroyed, draw 2 cards and exile it.
struct kn084 final : SpecificCard {
    void Init() override { Attachment("Hunter's Gambit", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    int GetHealthValueChange(Card card) override { return Afflicts(card) ? -2 : 0; }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        if (!dontKill) {
            Draw(2);
            parent->ExileWhenMovedToGraveyard = true;
        }
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }
    std::string GetPopupContentForCard(Card check) override { return Afflicts(check) ? Popup("-2 health.") : ""; }
};

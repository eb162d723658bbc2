#include "cardmodel/SpecificCard.h"

// Remove all negative effects from a hero or an ally.
struct om101 final : SpecificCard {
    void Init() override { Ability("Rejuvenating Ritual", {.cost = 1, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_All_ForAttachment(), [](Card card) { return card->HasNegativeEffects(); });
    }
    void OnCast() override {
        FirstTarget()->RemoveNegativeEffects(false);
        MoveCastCardToGraveyard();
    }
};

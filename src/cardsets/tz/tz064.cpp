#include "cardmodel/SpecificCard.h"

// The ally next to your hero has +1 health, is immune to enemy attachments, and its abilities cost 2 less resources.
struct tz064 final : SpecificCard {
    void Init() override { Artifact("Leash of Life", {.cost = 2, .rarity = Common, .use = Mage}); }
    int GetHealthValueChange(Card card) override { return IsLeashed(card) ? 1 : 0; }
    bool CheckImmuneToEnemyAttachments(Card check) override { return IsLeashed(check); }
    int GetActivationCostIncrease(Card card) override { return !card->UsesShadowEnergy && IsLeashed(card) ? -2 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return IsLeashed(check) ? Popup(
                                      "Immunity to enemy attachments and +1 health and its abilities cost 2 less "
                                      "resources to activate.")
                                : "";
    }

private:
    bool IsLeashed(Card card) const { return card == MyAllies().FirstOrNone() && card && PassivesOn(); }
};

#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 health. When it is destroyed, draw a card, or 2 if it is a Templar or Twilight
// Tribe ally.
struct tz121 final : SpecificCard {
    void Init() override { Attachment("Spirit of Devotion", {.cost = 1, .rarity = Rare, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (IsMyHost(card)) Draw(card->IsA(TwilightTribe) || card->IsA(Templar) ? 2 : 1);
    }
    std::string GetPopupContentForCard(Card check) override { return IsMyHost(check) ? Popup("+1 health.") : ""; }
};

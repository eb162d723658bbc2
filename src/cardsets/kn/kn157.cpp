#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the end of this turn. It has haste.
struct kn157 final : SpecificCard {
    void Init() override { Attachment("Will to Fight", {.cost = 3, .rarity = Uncommon, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    bool CheckHasHaste(Card card) override { return IsMyHost(card); }
    void OnTurnEnd() override { Destroy(parent); }
};

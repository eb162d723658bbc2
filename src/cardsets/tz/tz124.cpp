#include "cardmodel/SpecificCard.h"

// Attach to a friendly Human ally. When it fights an enemy ally, your opponent discards the top 2 cards of their deck.
struct tz124 final : SpecificCard {
    void Init() override { Attachment("Dazzling Bravery", {.cost = 1, .rarity = Rare, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies_ForAttachment(), [](Card ally) { return ally->UsableBy == Human; });
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(parent->AttachedTo, attacker, target);
        if (!foe || !foe->IsAlly() || attacker->OwnerSide == target->OwnerSide) return;
        for (int i = 0; i < 2; ++i) {
            DiscardTopCard(TheirSide());
            GameModel::RefreshStatus();
        }
    }
};

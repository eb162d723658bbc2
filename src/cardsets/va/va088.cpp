#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has ambush. When it deals combat damage, draw a card.
struct va088 final : SpecificCard {
    void Init() override { Attachment("Surprise Attack", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnAttackDamage(Card attacker, Card) override {
        if (IsMyHost(attacker)) Draw();
    }
    bool CheckHasAmbush(Card card) override { return IsMyHost(card); }
    Card AI_PickBestTarget() override {
        return Best(
            GetTargets(), [](Card ally) -> int { return ally->CastCost; }, 0);
    }
    float AI_ActionScore() override {
        Card ally = AI_PickBestTarget();
        return ally && ally->CastCost >= 3 ? 100 : -100;
    }
};

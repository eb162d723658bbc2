#include "cardmodel/SpecificCard.h"

// 3VA: The next 3 attachments that you play this turn cost 3 less.
struct kn006 final : SpecificCard {
    int cheapAttachments = 0;

    void Init() override { Hero("Vess Swifthands", {.health = 30, .use = Shadow | Warrior, .abilityCost = 3}); }
    void OnUseAbility() override { cheapAttachments = 3; }
    void OnBeforeCardCast(Card card, bool) override {
        if (cheapAttachments > 0 && card->IsAttachment() && !GameModel::Items().Contains(card)) --cheapAttachments;
    }
    int GetSummoningCostIncrease(Card card) override { return cheapAttachments > 0 && card->IsAttachment() ? -3 : 0; }
    void OnTurnEnd() override { cheapAttachments = 0; }
};

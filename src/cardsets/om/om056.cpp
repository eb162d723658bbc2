#include "cardmodel/SpecificCard.h"

// When your opponent plays an ability, reveal Enchanted Oak. Cancel that ability and return it to its owner's hand.
struct om056 final : SpecificCard {
    void Init() override { Trap("Enchanted Oak", {.cost = 2, .rarity = Common, .use = Hunter}); }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        GameData& data = GameModel::Data();
        if (isAbility || !card->IsAbility() || IsMine(card) || data.CancelCast || data.TrapTriggeredNonActivePlayer)
            return;
        if (!CanReturnToOwnersHand(card, OwnerSideEnum::Unset) || !PassivesOn()) return;
        data.CancelCast = true;
        card->ClearTargets();
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddHand(card);
        if (card->IsAttachment()) data.NumAttachmentsSummonedThisTurn += 1;
        Spring();
    }
};

/*
 * Intercepts an opposing ability before it resolves, takes over the clean-up of the cancelled
 * card, and then pays with this ally.
 */
#include "cardmodel/SpecificCard.h"

// When your opponent plays a targeted ability that costs 3 or less, cancel it and destroy Cinderborn Fatebreaker.
struct kn073 final : SpecificCard {
    void Init() override {
        Ally("Cinderborn Fatebreaker", {.cost = 2,
                                        .attack = 2,
                                        .health = 3,
                                        .sub = Homunculus,
                                        .rarity = Common,
                                        .use = Mage,
                                        .attackType = Fire});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        GameData& data = GameModel::Data();
        // An ability that something else has already cancelled is left alone, so this ally isn't
        // spent on it.
        if (isAbility || data.CancelCast || data.TrapTriggeredNonActivePlayer || IsMine(card) || !card->IsAbility())
            return;
        // A cost of 3 is still cancelled, 4 is not.
        if (card->CastCost > 3 || !card->IsSummonedAbilityTargeted() || !PassivesOn()) return;
        data.CancelCast = true;
        // A cancelled attachment still counts as one summoned this turn.
        if (card->IsAttachment()) ++data.NumAttachmentsSummonedThisTurn;
        card->ClearTargets();
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddGraveyard(card);
        Destroy(parent);
    }
};

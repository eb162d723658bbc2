/*
 * Offers the graveyard's eligible allies as targets, returns the chosen one to the hand, and then
 * enters play itself.
 */
#include "cardmodel/SpecificCard.h"

// When Bloodpack Shaman is summoned, return another Vorrak ally from your graveyard to your hand.
struct kn112 final : SpecificCard {
    void Init() override {
        Ally("Bloodpack Shaman", {.cost = 2,
                                  .attack = 3,
                                  .health = 1,
                                  .sub = CardSubTypeEnum::Vorrak,
                                  .rarity = Common,
                                  .use = Vorrak,
                                  .attackType = Claw});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Graveyard(), [this](Card card) {
            // Whether the card may go back to the hand is settled here, so OnCast returns the
            // target without testing it again.
            return card->IsAlly() && card->IsA(CardSubTypeEnum::Vorrak) && !card->IsSameCard(parent) &&
                   GameModel::CheckCanReturnToHandFromGraveyard(card);
        });
    }
    void OnCast() override {
        CloseGraveyard();
        // The target may be missing, in which case only the summoning happens. The return comes
        // first, so the Shaman is not yet in play during it.
        if (FirstTarget()) ReturnToHand(FirstTarget());
        GameModel::AddAlly(parent, true);
    }
};

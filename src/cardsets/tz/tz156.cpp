#include "cardmodel/SpecificCard.h"

// Draw 3 cards, then shuffle 2 of them into your deck. The enemy hero loses 1 shadow energy if it has more than yours.
struct tz156 final : SpecificCard {
    CardList drawn;  // that may go back
    int returned = 0;

    void Init() override { Ability("Contemplate", {.cost = 2, .rarity = Common, .use = Neutral}); }
    bool CanCast() override {
        return GameModel::Hand().Count() <= GameModel::MaxHandSize() - 2 && GameModel::Deck().Count() >= 3;
    }
    bool CanBeCanceled() override { return false; }
    int NumberOfTargets() override { return drawn.IsEmpty() ? 0 : 1; }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return drawn.Contains(card); });
    }
    bool IsSummonedAbilityTargeted() override { return false; }
    void OnCast() override {
        if (drawn.IsEmpty()) {
            MoveToCastPosition();
            for (int i = 0; i < 3 && !GameModel::Deck().IsEmpty(); ++i) {
                drawn.Add(GameModel::Deck().Last());
                Draw();
            }
            return GameModel::QueuePart2(parent);
        }
        ShuffleBack(FirstTarget());
        if (returned < 2) return GameModel::QueuePart2(parent);
        Finish();
    }
    // The turn ends before queued parts could follow: both cards go back at once, and the cast is over.
    bool CleanUpWhenNoSecondsLeft() override {
        if (returned > 0) return false;
        for (int i = 0; i < 2; ++i) ShuffleBack(GetTargets().FirstOrNone());
        GameModel::OnCardCast(GameModel::Data().Attacker);
        return true;
    }
    Card AI_PickBestTarget() override {
        return drawn.IsEmpty() ? SpecificCard::AI_PickBestTarget() : AI_PickMostExpensive(GetTargets());
    }

private:
    void ShuffleBack(Card card) {
        ++returned;
        if (!card) return;
        drawn.Remove(card);
        ShuffleFromHand(card);
    }
    void Finish() {
        if (MyHero()->ShadowEnergy < TheirHero()->ShadowEnergy)
            TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - 1);
        MoveCastCardToGraveyard();
    }
};

/*
 * Drains the enemy hero once a turn and runs a two-step ability. The first step draws and queues
 * the second, which asks for a hand card and shuffles it away. The flag isPartTwo tells the target
 * count, the usability check and the computer's choice which step is due.
 */
#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Shroud. The first time each of your turns that shadow energy is used, the enemy hero loses 1 shadow energy. 2VA:
// Draw 2 cards, then shuffle a card from your hand into its owner's deck.
struct tz050 final : SpecificCard {
    ThisTurn<bool> usedThisTurn;
    bool isPartTwo = false;

    void Init() override {
        Ally("Aldreides the Aged", {.cost = 7,
                                    .attack = 3,
                                    .health = 7,
                                    .sub = Aldmor,
                                    .rarity = Epic,
                                    .use = Neutral,
                                    .keywords = Shroud,
                                    .abilityCost = 2,
                                    .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnUsedShadowEnergy(Card) override {
        // Energy used by either side counts, as long as it is your turn.
        if (usedThisTurn || !IsMyTurn() || !PassivesOn()) return;
        usedThisTurn = true;
        TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - 1);
    }
    bool CanBeCanceled() override { return false; }
    // The flag converts to a count: no target for the draw, one for the shuffle.
    int NumberOfAbilityTargets() override { return isPartTwo; }
    bool CanUseAbility() override {
        // The second step skips these limits, since the draw has already filled the hand. With a
        // hand limit of 7, the first step needs 5 cards or fewer.
        return isPartTwo ||
               (GameModel::Hand().Count() <= GameModel::MaxHandSize() - 2 && GameModel::Deck().Count() >= 2);
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    void OnUseAbility() override {
        // The exchange returns the old value while flipping the flag, so the first call draws and
        // the second shuffles and resets it for the next use.
        if (!std::exchange(isPartTwo, !isPartTwo)) {
            MoveToCastPosition();
            Draw(2);
            return GameModel::QueuePart2(parent);
        }
        if (FirstTarget()) ShuffleFromHand(FirstTarget());
    }
    Card AI_PickBestTarget() override {
        return isPartTwo ? AI_PickMostExpensive(GameModel::Hand()) : SpecificCard::AI_PickBestTarget();
    }
};

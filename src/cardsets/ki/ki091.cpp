/*
 * Resolves in two passes through the same OnCast. The first refills the hand, puts the non-allies
 * under the deck, fixes the damage and queues the second, which deals it. The flag partOneDone
 * also decides whether targets are offered and what cancelling does.
 */
#include "cardmodel/SpecificCard.h"

// Draw until you have 7 cards. Put all cards from your hand that aren't allies under your deck, then deal 3 Arcane
// damage, and 1 more for each of them, to an enemy ally.
struct ki091 final : SpecificCard {
    bool partOneDone = false;
    int damageToDo = 0;

    void Init() override { Ability("Divine Justice", {.cost = 6, .rarity = Rare, .use = Priest}); }
    bool CanCast() override { return true; }
    int NumberOfTargets() override { return partOneDone && damageToDo > 0 ? 1 : 0; }
    CardList GetTargets() override { return partOneDone ? GetTargets_EnemyAllies() : CardList(); }
    void OnCast() override {
        if (partOneDone) {
            DealDamage(FirstTarget(), damageToDo, Arcane);
            MoveCastCardToGraveyard();
            return;
        }
        const CardList& hand = GameModel::Hand(MySide());
        // The hand is held by reference, so its count follows the draws; the limit of 7 rounds
        // ends the loop even if drawing adds nothing.
        for (int i = 0; i < 7 && hand.Count() < 7; ++i) Draw();
        CardList offerings = Where(hand, [this](Card card) { return card != parent && !card->IsAlly(); });
        for (int i = offerings.Count() - 1; i >= 0; --i) {
            GameModel::RemoveHand(offerings[i]);
            PutUnderOwnersDeck(offerings[i]);
        }
        // With four cards put away this gives 3 + 4 = 7, and with none it stays 3.
        damageToDo = 3 + offerings.Count();
        partOneDone = true;
        GameModel::QueuePart2(parent);
    }
    bool ShowDoneInsteadOfCancel() override { return partOneDone; }
    int ShowXForTargetButton() override { return damageToDo; }
    bool OnCanceled() override {
        // Once the hand has been changed, declining the target still sends the card to the
        // graveyard, without damage.
        if (!partOneDone) return true;
        MoveCastCardToGraveyard();
        return false;
    }
    Card AI_PickBestTarget() override {
        // Prefers allies this damage would kill; with 5 damage, those at 5 health or less.
        CardList victims = Where(GetTargets(), [this](Card ally) { return ally->CurHealth <= damageToDo; });
        return AI_PickMostExpensive(victims.IsEmpty() ? GetTargets() : victims);
    }
};

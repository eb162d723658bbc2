/*
 * Resolves in two passes of OnCast. The first strips the opposing attachments from an ally and
 * counts them, then queues the second, which picks a new target and deals damage based on that
 * count. GetTargets and the AI switch on the same flag.
 */
#include "cardmodel/SpecificCard.h"

// Exile all enemy attachments from target ally. Deal 2 damage to a hero or ally, and 1 more for each of them.
struct tz158 final : SpecificCard {
    bool isPartTwo = false;
    int exiled = 0;

    void Init() override { Ability("Relinquish", {.cost = 3, .rarity = Common, .use = Neutral, .targets = 1}); }
    bool CanBeCanceled() override { return !isPartTwo; }
    CardList GetTargets() override {
        return isPartTwo ? GetTargets_DifferentHeroesAndAllies() : GetTargets_AllAllies();
    }
    void OnCast() override {
        if (!std::exchange(isPartTwo, true)) {
            for (Card attached : EnemyAttachments(FirstTarget())) {
                FirstTarget()->RemoveAttachedCard(attached, false);
                // A location may have exiled it already.
                if (!GameModel::RemovedContains(attached)) GameModel::Exile(attached, true, false);
                // Counts attachments that were already exiled too, since they were also taken off
                // the ally. Two of them make the second pass deal 2 + 2 = 4 damage.
                ++exiled;
            }
            return GameModel::QueuePart2(parent);
        }
        SpellDamage(FirstTarget(), 2 + exiled);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        // The first target is chosen for the most attachments, as each one adds to the later
        // damage.
        if (!isPartTwo) return Best(GetTargets(), [this](Card ally) { return EnemyAttachments(ally).Count(); });
        Card victim = AI_PickBestToDamage(GetTargets(), 2 + exiled);
        return victim ? victim : SpecificCard::AI_PickBestTarget();
    }

private:
    CardList EnemyAttachments(Card ally) const {
        return Where(ally->AttachedCards(), [this](Card attached) { return !IsMine(attached); });
    }
};

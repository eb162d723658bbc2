/*
 * Answers a request for a target with the guid of a card or one of the special answers of AIMove.
 * PickTarget goes by whether the current match is attacking. Abilities leave the choice to the
 * card, while attacks are tried out on copies and scored.
 */
#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"
#include "match/ai/AIController.h"
#include "match/ai/AIEvaluation.h"
#include "match/ai/SimulationCopy.h"

namespace {

// These offer themselves as a target when no other is worth it.
bool MeansNobodyByItself(Card card) {
    for (int number : {6, 55, 73, 102})
        if (card->IsCardNumber(number, CardSet::Tarnholds)) return true;
    return false;
}

}  // namespace

int AIController::PickTarget() {
    const GameData& data = GameModel::Data();
    return data.IsAttacking ? PickAttackTarget(data.Attacker) : PickAbilityTarget(data.Attacker);
}

int AIController::PickAbilityTarget(Card card) {
    CardList choices = GameModel::GetTargetChoices();
    // With nothing to choose from, the act goes on with the targets it has so far.
    if (choices.IsEmpty()) return AIMove::DoneTargeting;
    Card best = card->AI_PickBestTargetForAbility();
    // A card that picks itself normally means itself; for the few listed above it means no target.
    if (best) return best == card && MeansNobodyByItself(card) ? AIMove::NoTarget : best.Guid();
    if (card->Script().AI_MayPickNoTarget()) return AIMove::NoTarget;
    engine::Log::Error("***** AI Null target for ability {}", card->CardName);
    return choices.First().Guid();
}

int AIController::PickAttackTarget(Card card) {
    if (Card best = GetBestAttackTarget(card)) return best.Guid();
    CardList targets = GameModel::GetAttackTargets(card);
    if (targets.IsEmpty()) return AIMove::NoTarget;
    engine::Log::Error("***** Null target for attack");
    return targets.First().Guid();
}

Card AIController::GetBestAttackTarget(Card card) {
    CardList targets = GameModel::GetAttackTargets(card);
    // With one target or none there is nothing to compare, so no copy is made.
    if (targets.Count() <= 1) return targets.FirstOrNone();
    Card best;
    float bestScore = -99999;
    for (Card target : targets) {
        SimulationCopy copy;
        GameModel::Attack(card, target, true);
        float score = AIEvaluation::Score(Config.Weights);
        // Equal scores keep the target listed first.
        if (score > bestScore) best = target, bestScore = score;
    }
    return best;
}

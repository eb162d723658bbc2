/*
 * Turns a playable card into a move, makes moves on the current match and writes them to the match
 * record. MoveFor chooses the kind of move. Apply starts it, then answers requests for targets
 * through the picker and casts the queued parts until the match wants nothing more. Making and
 * recording are separate: Apply leaves the record functions alone, so trials can use it freely.
 */
#include "match/ai/MoveExecutor.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"
#include "match/MatchLog.h"
#include "match/MoveSteps.h"

using MoveTypeEnum = MatchRecord::MoveTypeEnum;

// --- AIMove ----------------------------------------------------------------------------------------------------------

Card AIMove::Attacker() const {
    ::Card card = Card();
    // A weapon doesn't strike by itself; the hero that GetHero finds for it does.
    return card && card->IsWeapon() ? GameModel::GetHero(card) : card;
}

std::string AIMove::ToString() const {
    // Indexed by the value of Kind, so the names must stay in the order of MoveKind.
    static constexpr const char* NAMES[] = {"Mulligan", "SkipMulligan", "Sacrifice", "SkipSacrifice",
                                            "Cast",     "Ability",      "Attack",    "EndTurn"};
    std::string text = NAMES[static_cast<int>(Kind)];
    // Inside AIMove the name Card means the method, so the type is written with the colons.
    if (::Card card = Card()) text += fmt::format(" {} ({})", card->CardName, CardGuid);
    if (!Targets.empty()) text += fmt::format(" targets {}", fmt::join(Targets, ","));
    if (!Parts.empty()) text += fmt::format(" parts {}", fmt::join(Parts, ","));
    return text;
}

// --- MoveGenerator ---------------------------------------------------------------------------------------------------

namespace {

// An ability comes before an attack, but the bar differs: a weapon needs a score above 0, while
// other cards must want their ability used before attacking and need only 0. A weapon that scores
// 0 therefore goes on to attack, if its hero may.
std::optional<AIMove> MoveInPlay(Card card) {
    if (card->IsAbility()) return AIMove(MoveKind::Ability, card);
    bool usesAbility = card->IsWeapon() ? card->CanUseAbility() && card->AI_ActionScore() > 0
                                        : card->AI_ShouldUseAbilityBeforeAttacking() && card->AI_ActionScore() >= 0;
    if (usesAbility) return AIMove(MoveKind::Ability, card);
    AIMove attack(MoveKind::Attack, card);
    if (GameModel::MayAttack(attack.Attacker())) return attack;
    return std::nullopt;
}

}  // namespace

std::optional<AIMove> MoveGenerator::MoveFor(Card card) {
    if (!card) {
        engine::Log::Error("** AI: MoveFor card is null");
        return std::nullopt;
    }
    // A queued second part goes first, whichever card was asked about.
    if (Card part = GameModel::Data().queuedClickedCard) return AIMove(MoveKind::Cast, part);
    if (!GameModel::Hand().Contains(card)) return MoveInPlay(card);
    // A card that needs targets passes if it can be cast anyway or has at least one target; only a
    // card that fails all three tests is refused.
    if (card->NumberOfTargets() <= 0 || card->CanCast() || !card->GetTargets().IsEmpty())
        return AIMove(MoveKind::Cast, card);
    engine::Log::Error(
        "AI ERROR: {} was picked with no targets. Owner {} curSide {} state {} copies {} cost {} "
        "mana {}",
        card->CardName, NameOf(card->OwnerSide), NameOf(GameModel::CurSide()),
        GameState::NameOf(GameModel::CurGameState()), GameModel::StackedCopies(), GameModel::GetSummoningCost(card),
        GameModel::AvailableMana());
    return std::nullopt;
}

// --- MoveExecutor ----------------------------------------------------------------------------------------------------

namespace {

// False when the picker stays undecided.
bool PickTargets(AIMove& move, const MoveExecutor::Picker& picker) {
    // The number needed is read again each round, because applying an answer changes the match.
    for (int picked = 0; GameModel::Data().TargetsNeeded > 0; ++picked) {
        // A card that keeps asking is cut off after 20 answers. The request is cleared and the
        // move counts as made with those answers.
        if (picked == MoveExecutor::MAX_TARGETS) {
            engine::Log::Error("AI ERROR: {} still wants targets after {} were picked for {}",
                               GameModel::Data().Attacker->CardName, picked, move.ToString());
            GameModel::Data().TargetsNeeded = 0;
            break;
        }
        int answer = picker();
        // Left before the answer is stored or applied, so Targets holds only answers that took
        // effect. The match stays half way through the act, so a picker that may be undecided
        // needs a copy.
        if (answer == AIMove::Undecided) return false;
        move.Targets.push_back(answer);
        MoveExecutor::ApplyTarget(answer);
    }
    return true;
}

}  // namespace

// Targets and Parts are added to, not cleared, so a move that is made again should come from
// WithoutTargets. On false the match may already have changed; callers that only try a move drop
// their copy.
bool MoveExecutor::Apply(AIMove& move, GameController& controller, const Picker& picker) {
    switch (move.Kind) {
        case MoveKind::Mulligan:
            controller.Mulligan(GameModel::GetHero());
            break;
        case MoveKind::SkipMulligan:
            controller.Mulligan(Card());
            break;
        case MoveKind::Sacrifice:
            controller.SacrificeCard(move.Card());
            break;
        case MoveKind::SkipSacrifice:
            MoveSteps::SkipSacrifice();
            break;
        case MoveKind::Cast:
        case MoveKind::Ability:
            controller.Cast(move.Card());
            break;
        case MoveKind::Attack:
            MoveSteps::StartAttack(move.Attacker());
            break;
        case MoveKind::EndTurn:
            MoveSteps::EndTurn();
            // Ending the turn asks for no targets and casts no parts, so it skips the steps below.
            return true;
    }
    if (!PickTargets(move, picker)) return false;
    // Only the first answer matters here: an attack called off at once came to nothing. An ability
    // that is taken back still counts as made.
    if (move.Kind == MoveKind::Attack && !move.Targets.empty() && move.Targets[0] == AIMove::NoTarget) return false;
    // Each part may ask for targets of its own, and they join the same list. A card with one
    // target and a part with two give three answers in a row, which a replay reads back by
    // position.
    while (Card part = GameModel::Data().queuedClickedCard) {
        if (move.Parts.size() == MAX_QUEUED_PARTS) {
            engine::Log::Error("AI ERROR: {} keeps queueing another part after {}", part->CardName, move.ToString());
            // Without the clearing, the part beyond the tenth would stay queued, and MoveFor would
            // return it for any card.
            GameModel::ClearQueue();
            break;
        }
        move.Parts.push_back(part.Guid());
        controller.Cast(part);
        if (!PickTargets(move, picker)) return false;
    }
    return true;
}

// Whatever isn't one of the two special answers is taken as a guid, so Undecided must not get
// here; PickTargets stops it.
void MoveExecutor::ApplyTarget(int answer) {
    if (answer == AIMove::DoneTargeting)
        MoveSteps::DoneTargeting();
    else if (answer == AIMove::NoTarget)
        MoveSteps::CancelTargeting();
    else
        MoveSteps::SetTarget(Card(answer));
}

// A mulligan is recorded with the hero and a skipped one without a card; sacrifices differ in the
// same way. For an attack by a weapon the hero is written down, as in Apply.
void MoveExecutor::Record(const AIMove& move) {
    MatchRecord& match = GameModel::Record();
    switch (move.Kind) {
        case MoveKind::Mulligan:
            match.RecordMove(MoveTypeEnum::mulligan, GameModel::GetHero());
            break;
        case MoveKind::SkipMulligan:
            match.RecordMove(MoveTypeEnum::mulligan);
            break;
        case MoveKind::Sacrifice:
            match.RecordMove(MoveTypeEnum::sacrifice, move.Card());
            break;
        case MoveKind::SkipSacrifice:
            match.RecordMove(MoveTypeEnum::sacrifice);
            break;
        case MoveKind::Cast:
        case MoveKind::Ability:
            match.RecordMove(MoveTypeEnum::cast, move.Card());
            break;
        case MoveKind::Attack:
            match.RecordMove(MoveTypeEnum::attack, move.Attacker());
            break;
        case MoveKind::EndTurn:
            match.RecordMove(MoveTypeEnum::endTurn);
            break;
    }
}

void MoveExecutor::RecordPart(Card card) { GameModel::Record().RecordMove(MoveTypeEnum::cast, card, true); }

// A cast without a card marks the end of targeting, while a target without a card marks an act
// taken back.
void MoveExecutor::RecordTarget(int answer) {
    if (answer == AIMove::DoneTargeting)
        GameModel::Record().RecordMove(MoveTypeEnum::cast);
    else
        GameModel::Record().RecordMove(MoveTypeEnum::target, answer == AIMove::NoTarget ? Card() : Card(answer));
}

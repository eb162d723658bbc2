#pragma once

#include <functional>
#include <optional>
#include <string>

#include "match/GameController.h"
#include "match/ai/AIMove.h"

namespace MoveGenerator {

// The one move that a playable card makes now, if any.
std::optional<AIMove> MoveFor(Card card);

}  // namespace MoveGenerator

// Makes moves on the current match, and writes them down for the replay.
namespace MoveExecutor {

constexpr int MAX_TARGETS = 20;
constexpr int MAX_QUEUED_PARTS = 10;

// Answers a request for a target: a guid, or one of the answers of AIMove.
using Picker = std::function<int()>;

// Makes the whole move and writes the answers and parts into it. False when it came to nothing: the attack found no
// target, or the picker stayed undecided.
bool Apply(AIMove& move, GameController& controller, const Picker& picker);
void ApplyTarget(int answer);

// The move alone; its parts and targets are recorded when the match asks for them.
void Record(const AIMove& move);
void RecordPart(Card card);
void RecordTarget(int answer);

}  // namespace MoveExecutor

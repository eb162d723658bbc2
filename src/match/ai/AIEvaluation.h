#pragma once

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "match/ai/AIConfig.h"

// What the current match is worth to a side, as one number.
namespace AIEvaluation {

// Seen from the side to move.
float Score(const AIWeights& weights);

// What a side has. Terms are summed in a fixed order: the same position gives the same number everywhere.
float SideScore(OwnerSideEnum side, const AIWeights& weights);
float KeywordScore(Card card, const AIWeights& weights);
float AttachmentScore(OwnerSideEnum side, const AIWeights& weights);
float ThreatScore(OwnerSideEnum side, const AIWeights& weights);

}  // namespace AIEvaluation

#pragma once

#include <string>
#include <vector>

#include "match/GameModel.h"

// What is wrong with the current match between two moves; empty when nothing is.
std::string BrokenInvariant(int numberOfCards);

// The state of the current match in lines, sides named by `first`: two clients that agree have the same lines.
std::vector<std::string> StateLines(OwnerSideEnum first);

#pragma once

#include "match/GameModel.h"

// A copy of the current match that is current itself, for a scope.
struct SimulationCopy {
    SimulationCopy() { GameModel::CreateCopy(); }
    ~SimulationCopy() { GameModel::CleanupTesting(); }
    SimulationCopy(const SimulationCopy&) = delete;
    SimulationCopy& operator=(const SimulationCopy&) = delete;
};

#pragma once

#include <vector>

#include "core/base/CoroutineManager.h"

class GameModel;

// The card effects that wait between their steps (GameModel::StartDelayedEffect), of all models.
struct DelayedEffects {
    struct Effect {
        GameModel* model;
        CoroutineManager::Handle task;
    };
    static inline std::vector<Effect> running;

    // Effects end with their model, and when it is played no further.
    static void EndOf(const GameModel& model);
    static void ForgetFinished();
};

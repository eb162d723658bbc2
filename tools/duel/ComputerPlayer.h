#pragma once

#include "Player.h"
#include "match/ai/AIController.h"

// The game's computer opponent, on either side. Its decisions depend on the position alone.
class ComputerPlayer : public Player {
public:
    explicit ComputerPlayer(AIConfig config) { controller.Config = std::move(config); }
    // Throws when the match isn't afterwards as it was before.
    std::string Next() override;

    AIController controller;
};

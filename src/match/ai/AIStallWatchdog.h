#pragma once

// Notices when the computer opponent's turn hangs: nothing was played, and no phase or turn passed. The match screen
// asks it every frame of such a turn, hands the answer to AIController::Recover, and resets it whenever the computer
// isn't the one to act.
class AIStallWatchdog {
public:
    enum Action { None, Nudge, ForceEndTurn };
    static constexpr float NUDGE_SECONDS = 20;
    static constexpr float FORCE_END_TURN_SECONDS = 30;
    static constexpr float MAX_FRAME_SECONDS = 0.25f;  // that one frame adds; a long frame is no stall

    Action Tick(float seconds, int historyLength, int turnIndex, int state, int turn) {
        Progress now{historyLength, turnIndex, state, turn};
        if (now != last) {
            last = now;
            Reset();
            return None;
        }
        stalledSeconds += seconds < MAX_FRAME_SECONDS ? seconds : MAX_FRAME_SECONDS;
        if (stalledSeconds >= FORCE_END_TURN_SECONDS) {
            Reset();
            return ForceEndTurn;
        }
        if (stalledSeconds < NUDGE_SECONDS || nudged) return None;
        nudged = true;
        return Nudge;
    }
    void Reset() {
        stalledSeconds = 0;
        nudged = false;
    }
    float StalledSeconds() const { return stalledSeconds; }

private:
    struct Progress {
        int historyLength = -1, turnIndex = -1, state = -1, turn = -1;
        bool operator==(const Progress&) const = default;
    };
    Progress last;
    float stalledSeconds = 0;
    bool nudged = false;
};

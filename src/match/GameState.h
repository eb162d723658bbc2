#pragma once

class MatchScreen;

// The phase machine of one match.
class GameState {
public:
    enum GameStateType {
        initializing,
        dealing,
        pre,
        draw,
        mulligan,
        mulliganDraw,
        sacrifice,
        action,
        target,
        discard,
        mid,
        post,
        victory,
        defeat,
        tie,
        waiting,
    };
    static const char* NameOf(GameStateType state);

    GameState() = default;
    // A copy of the match shows no mission texts, so it forgets which were shown.
    GameState(const GameState& other) { *this = other; }
    GameState& operator=(const GameState& other) {
        gameState = other.gameState;
        lockGameState = other.lockGameState;
        stateTime = other.stateTime;
        isFirstUpdate = other.isFirstUpdate;
        shownMidOpponent = shownMidPlayer = false;
        return *this;
    }

    GameStateType CurGameState() const { return gameState; }
    bool IsOver() const { return gameState == victory || gameState == defeat || gameState == tie; }
    void LockGameState(bool locked) { lockGameState = locked; }
    bool IsLocked() const { return lockGameState; }
    void ResetStateTime();
    // Without entry actions and without asking.
    void SetGameState(GameStateType state);
    void GameStateActivate(GameStateType newState, bool softChange);
    void Update(float deltaTime);

private:
    void Enter(GameStateType state);
    void UpdateWaiting(MatchScreen& screen);

    GameStateType gameState = initializing;
    bool lockGameState = false;  // only the end of the match may be activated
    float stateTime = 0;         // seconds in this phase
    bool isFirstUpdate = true;   // of this phase
    bool shownMidOpponent = false;
    bool shownMidPlayer = false;
};

#pragma once
#include <array>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "match/MatchRecord.h"

namespace GameManager {

// What two players agree on before a match.
struct GameOptions {
    bool creatorGoesFirst = false;
    int gameTimer = 0;  // minutes on each side's clock; 0: no clock
    bool fiftyCardMinimum = false;
    bool mulligans = false;
};

// The match that is played or watched. Of a network match it mirrors what the server last reported: the real-time room
// or, without one, the lobby ping fills it, and the match screen reads it.
struct Match final : MatchRecord {
    int tid = 0;      // the tournament that is followed, or 0
    std::string mpw;  // the password of a new meltdown game
    std::string mpDeck1, mpDeck2, mpRating1, mpRating2, mpTag1, mpTag2, mpTurn;
    int mpStatus1 = 0, mpStatus2 = 0;
    int mpChatLines = 0;  // taken from ping replies
    std::vector<std::string> mpChatText;
    GameOptions mpGameOptions;
    std::array<float, 2> mpChessClock{1800, 1800};  // seconds left
    std::string mpClocks;                           // "600,431": what the server knew of them
    double awaitedUntil = 0;                        // the opponent of a tournament's match: Clock::RealTime
    int mpTurnTime = 60;                            // seconds for the current turn
    int drawOffers = 0;                             // put to the player
    bool endingGame = false;                        // the end was sent
    bool isReported = false;                        // the result, for what it brings
    bool isTourObserving = false;
    std::string missionSetup;
    std::array<int, 6> packs{};  // chosen for a meltdown game: ki, cp, tz, kn, om, ves

    bool isCardDragging = false;
    engine::Ref<engine::SceneObject> draggedCard;

    void SetMultiplayerTurnTimer(int seconds) override;
    void IncrementMultiplayerTurnTimer(int seconds) override { mpTurnTime += seconds; }
    void LinkCommand() override;
    void LinkLog(const std::string& text) override;
    void LinkEndGame(const std::string& winner) override;
    void LobbyPing() override;
    void ReportSyncError(const std::string& token) override;
};
inline Match match;

void ResetBattleVariables();  // before every new match
void ClearMatchMirror();      // names, state, history and chat of the last network match

int GetMPPlayerSide();  // 1, 2, or 0 for a spectator
std::vector<int> GetMPPlayerDeck();
std::vector<int> GetMPEnemyDeck();

// Reports the result, once for each match; gold, experience, rating and quests follow.
void EndGameVictory();
void EndGameLoss();
void EndGameDraw();

}  // namespace GameManager

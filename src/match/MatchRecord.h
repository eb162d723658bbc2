#pragma once

#include <string>
#include <string_view>

#include "cardmodel/Card.h"

// What the session tells the rules about a match, and the history that a match writes. The session owns it and sets it
// before the match starts; without a server the virtual operations do nothing.
class MatchRecord {
public:
    virtual ~MatchRecord() = default;

    int mid = 0;    // the network match, or 0
    int qid = 0;    // the mission, or 0
    int level = 0;  // of the player's account: beginners meet a milder computer opponent
    bool mpIsObserving = false;
    std::string playerName, mpName1, mpName2;
    std::string mpState;   // of the room: "finished" at its end
    std::string mpVictor;  // a name, or "DRAW"
    bool opponentDisconnected = false;
    int opponentDisconnectSeconds = 0;  // since then

    // Tokens without separators, and how much of them is applied. Both clients play the same history.
    std::string mpHistory;
    int mpTurnIndex = 0;

    std::string missionPre, missionMidOpponent, missionMidPlayer, missionPost;
    int conditionTurns = 0;  // the mission is won after so many turns

    double mpLastMoveTime = 0;  // real seconds since start
    float mpLastSecondsLeft = 60;
    float gameSpeed = 1;
    float oneSecond = 1;

    enum class MoveTypeEnum { mulligan, sacrifice, cast, attack, target, endTurn, targetNoSecondsLeft };
    // Appends the move's token. Copies and spectators record nothing.
    void RecordMove(MoveTypeEnum move, Card card = Card(), bool isSubMove = false);
    static std::string Token(MoveTypeEnum move, Card card, bool isSubMove);

    virtual void SetMultiplayerTurnTimer(int /*seconds*/) {}
    virtual void IncrementMultiplayerTurnTimer(int /*seconds*/) {}
    virtual void LinkCommand() {}  // sends the whole history
    virtual void LinkLog(const std::string&) {}
    virtual void LinkEndGame(const std::string& /*winner*/) {}
    virtual void LobbyPing() {}
    virtual void ReportSyncError(const std::string& /*token*/) {}
    virtual bool NamesAreEqual(std::string_view a, std::string_view b) const;
};

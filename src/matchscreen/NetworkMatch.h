#pragma once
#include <string>

#include "cardmodel/CardEnums.h"
#include "engine/ui/Text.h"

class Gameplay;

// What a match against another player, played or watched, adds to the match screen: waiting for him, with tips; the
// clocks; the chat's button; and the end, which the server declares. Sits on the template NetworkMatch.
class NetworkMatch : public engine::Component {
public:
    engine::Ref<engine::SceneObject> waitingPanel, tipPanel, clockPanel, chatButton;
    engine::Ref<engine::Text> status, tip, ownClock, opponentsClock;
    engine::Ref<engine::Image> tipPortrait;

    void Enter(Gameplay& game);  // the match's room
    // Both names are known: decks and controllers are there. The card objects are made next.
    void Begin(Gameplay& game);
    static bool IsResumed();                   // the player has made moves already, before his game ended
    void ShowClocks();                         // when the players agreed on them
    void Step(Gameplay& game, float seconds);  // once a frame
    // The player's part of the bottom line: his time, or that the server is awaited.
    static std::string BottomLine();
    static void TellFriends();  // what the player does now
    // A player's name with its marks, and " (1000)"; empty where only the computer plays.
    static std::string NameOf(OwnerSideEnum side);
    static std::string RatingOf(OwnerSideEnum side);
    static bool IsEpic(OwnerSideEnum side);  // whose portrait has the golden frame

    void OnButtonWaitingCancel();
    void OnButtonTipsClose();
    void OnButtonChat();
    static void Describe(engine::Type<NetworkMatch>& type);

private:
    void UpdateWaiting(float seconds);
    void ShowTip();
    void UpdateTurnClock(const Gameplay& game);
    void UpdateChessClocks();
    void UpdateLink(Gameplay& game);
    static int ClockOf(OwnerSideEnum side);  // seconds left, as agreed or as the server knew

    std::string shownClocks;     // the server's word
    double clocksSteppedAt = 0;  // Clock::RealTime
    float tipCountdown = 0;
};

#pragma once
#include <memory>
#include <set>
#include <string>

#include "core/base/Routine.h"
#include "engine/base/Clock.h"
#include "engine/net/SocketClient.h"

// The lasting connection to the real-time server: chat rooms, and the room of a network match.
namespace GameManager {

enum class LinkStateEnum {
    notConnected,
    connecting,
    loggingIn,
    joining,   // logged in, ready to enter a game's room
    connected  // in a game's room
};

struct RealTimeLink {
    std::unique_ptr<engine::SocketClient> socketClient;
    LinkStateEnum state = LinkStateEnum::notConnected;
    std::shared_ptr<engine::SocketClient::Room> gameRoom;  // survives a loss of the link
    std::string wantedGameRoom;  // of the current match: to be joined as soon as the login allows it
    bool expectingDisconnect = false, reconnecting = false;
    double lastAttempt = -1000;  // to reconnect: Clock::RealTime
    engine::Clock::WallTime lastResponse{}, lastPing{}, opponentDisconnectTime{};
};
inline RealTimeLink link;

void LinkConnectToServer();
void LinkDisconnect();
void LinkDisconnectGracefully();  // tells the game's room first
void LinkTryToReconnect();
Routine LinkWaitForServerConnection();  // go on only when state is `joining` afterwards

void LinkJoinGameRoom();
void LinkLeaveGameRoom();
void LinkPing();
void LinkPublicMessage(const std::string& text);
void LinkRefreshChatRoom(const std::string& room);
std::set<std::string> GetGuildOnlineNames();  // in lower case

}  // namespace GameManager

#pragma once
#include <memory>
#include <set>
#include <string>

#include "core/base/Routine.h"
#include "engine/base/Clock.h"
#include "engine/net/SocketClient.h"

// The lasting connection to the real-time server: chat rooms, and the room of a network match.
namespace GameManager {

enum class SFSStateEnum {
    notConnected,
    connecting,
    loggingIn,
    joining,   // logged in, ready to enter a game's room
    connected  // in a game's room
};

struct RealTimeLink {
    std::unique_ptr<engine::SocketClient> socketClient;
    SFSStateEnum SFSState = SFSStateEnum::notConnected;
    std::shared_ptr<engine::SocketClient::Room> sfsGameRoom;  // survives a loss of the link
    bool wantsGameRoom = false;  // that of the current match, as soon as the login allows it
    bool sfsExpectingDisconnect = false, reconnecting = false;
    engine::Clock::WallTime lastSFSResponse{}, sfsLastPing{}, opponentDisconnectTime{};
};
inline RealTimeLink link;

void SFSConnectToServer();
void SFSDisconnect();
void SFSDisconnectGracefully();  // tells the game's room first
void SFSTryToReconnect();
Routine SFSWaitForServerConnection();  // go on only when SFSState is `joining` afterwards

void SFSJoinGameRoom();
void SFSLeaveGameRoom();
void SFSPing();
void SFSPublicMessage(const std::string& text);
void SFSRefreshChatRoom(const std::string& room);
std::set<std::string> GetGuildOnlineNames();  // in lower case

}  // namespace GameManager

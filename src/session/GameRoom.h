#pragma once
#include <string>

#include "session/RealTimeLink.h"

// What the real-time link hands on to the match (RealTimeLink.cpp, GameRoom.cpp).
namespace GameManager {

void SendToGameRoom(const std::string& command, engine::SocketClient::Parameters parameters = {});
std::string GameRoomName();  // of the current match
bool IsGameRoom(const engine::SocketClient::Room& room);

void ReadGameRoom();  // into the match mirror
void OnGameRoomEntered(const std::string& name);
void OnGameRoomLeft(const std::string& name);

// A line of the match's chat, wherever it came from.
void TakeGameChatLine(const std::string& sender, const std::string& text);

}  // namespace GameManager

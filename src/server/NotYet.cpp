// Parts of the session that are still being written. Whoever brings one deletes its lines here.
#include "server/Chat.h"
#include "server/Match.h"
#include "server/Player.h"
#include "server/RealTimeLink.h"
#include "server/Shop.h"

// The socket client.
struct engine::SocketClient::Link {};
engine::SocketClient::SocketClient() = default;
engine::SocketClient::~SocketClient() = default;
bool engine::SocketClient::IsConnected() const { return false; }
void engine::SocketClient::ProcessEvents() {}

// The real-time link.
void GameManager::SFSConnectToServer() {}
void GameManager::SFSDisconnectGracefully() {}
void GameManager::SFSPing() {}

// The match's share in it.
void GameManager::Match::SetMultiplayerTurnTimer(int) {}
void GameManager::Match::SFSCommand() {}
void GameManager::Match::SFSLog(const std::string&) {}
void GameManager::Match::SFSEndGame(const std::string&) {}
void GameManager::Match::LobbyPing() {}
void GameManager::Match::ReportSyncError(const std::string&) {}

void GameManager::ResetBattleVariables() {
    match.playerName = player.playerName;
    match.mpIsObserving = false;
    match.mid = match.qid = match.conditionTurns = 0;
    match.missionPre = match.missionMidOpponent = match.missionMidPlayer = match.missionPost = "";
    match.mpState = match.mpVictor = match.mpHistory = "";
    match.mpTurnIndex = 0;
}

// The shop.
void GameManager::UpdateMerchantInventory() {}

// The chat.
ChatManager& ChatManager::Instance() {
    struct Silent final : ChatManager {};
    static Silent silent;
    return silent;
}
ChatManager::~ChatManager() = default;

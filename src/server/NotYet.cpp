// Parts of the session that are still being written. Whoever brings one deletes its lines here.
#include "server/Chat.h"
#include "server/Tournaments.h"

// The chat.
ChatManager& ChatManager::Instance() {
    struct Silent final : ChatManager {};
    static Silent silent;
    return silent;
}
ChatManager::~ChatManager() = default;
void GameManager::SFSGameChat(const std::string&) {}

// Tournaments.
void GameManager::LobbyJoinTour(int, const std::string&, const std::string&, bool) {}

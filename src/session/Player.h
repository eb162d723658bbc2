#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

namespace GameManager {

// The player as the server last described him, and what a purchase or a match has changed since.
struct Player {
    std::string playerName;  // bare: without mark and guild tag
    std::string playerId = "1";
    int playerStatus = 0;  // 0, or a marked account: 1, 99
    int playerMoney = 520, playerMoneyPrev = 520;
    int playerShadowVessarite = 90;  // the premium currency
    int playerPAC = 0;
    int playerExp = 0, playerExpPrev = 0;  // within the level
    int playerLevel = 1;
    int playerRating = 0;
    bool playerIsChatBanned = false;

    std::vector<int> library;  // one card id for each copy
    std::vector<int> blockchainCards;
    std::array<int, 5> blockchainPrices{};
    int embermarks = 0, embermarkRank = 0;

    std::string guildId, guildTag, guildName, guildRole;  // empty: no guild
    int guildPendingCount = 0;
    int unreadMessages = 0, friendRequests = 0;

    int unopenedVES = 0, unopenedOM = 0, unopenedKN = 0, unopenedPF = 0, unopenedPP = 0, unopenedTZ = 0, unopenedCP = 0,
        unopenedKI = 0;
    std::map<int, int> unopenedDecks;  // deck number to count
};
inline Player player;

std::vector<int> GetPlayerLibrary();
int GetLibraryCount(int cardId);  // of exactly that print
int ExpForNextLevel(int level);

}  // namespace GameManager

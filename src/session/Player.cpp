#include "session/Player.h"

#include <algorithm>

std::vector<int> GameManager::GetPlayerLibrary() { return player.library; }

int GameManager::GetLibraryCount(int cardId) { return int(std::ranges::count(player.library, cardId)); }

int GameManager::ExpForNextLevel(int level) { return ((50 * level + 150) * (level - 1) + 100) / 100 * 100; }

#pragma once
#include <string>

#include "session/Campaign.h"

// What the campaign decides, apart from its screen. Every map has ten missions, every mission three stars: each is the
// same battle, harder than the one before.
namespace CampaignRules {

inline constexpr int MAPS = 2, MISSIONS = 10, STARS = 3;
inline constexpr int STARS_OF_MAP = MISSIONS * STARS;

bool IsMapOpen(int map);
int StarsOfMap(int map);
int NextStar(int progress);              // the difficulty that a mission with so many stars opens with
bool IsOffered(int star, int progress);  // whether the player may choose that difficulty instead
inline int StarsForChest(int chest) { return (chest + 1) * STARS_OF_MAP / 3; }  // chests count from 0

struct Reward {
    int gold = 0, experience = 0;
};
Reward ReadReward(const std::string& reward);      // "25g,60xp"
int TurnsToSurvive(const std::string& condition);  // 0: there is another way to win
std::string Objective(const CampaignMissionInfo& mission);

// Makes the mission the session's next match.
void Begin(const CampaignMissionInfo& mission);

bool IsHuman(int hero);                          // number 1 to 42
std::string GetChestFactionClassName(int hero);  // "Human Warrior"; empty for a number without a hero
std::string ChestRewardRarity(int chest);

}  // namespace CampaignRules

#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

class Reply;

struct CampaignMapInfo {
    int id = 0, map = 0;
    std::string name, type, bg, prologue;
    std::string chest10, chest20, chest30;  // what they hold beside a card: "25sv"
};

// A mission at one difficulty.
struct CampaignMissionInfo {
    int id = 0, map = 0, mission = 0, star = 0;
    std::string deck, name, objective;
    std::string pre, mid, post;  // dialogues
    std::string setup, condition, reward;
};

// One quest, read from its line in the server's answer.
struct QuestData {
    bool resetAvailable = false, completed = false;
    int progress = 0, required = 0;
    std::string title, details, reward, timeLeft;
    QuestData() = default;
    explicit QuestData(const std::string& line);
};

// The campaign, the quests, and what the server grants.
namespace GameManager {

struct Campaign {
    std::vector<CampaignMapInfo> campaignMaps;
    std::vector<CampaignMissionInfo> campaignMissions;
    std::string playerCampaignProgress;  // won stars of each reached mission, "3,2,0"
    std::vector<QuestData> quests;
    std::vector<QuestData> questBaseline;  // as they were before the last match, until its progress is shown
    bool playerDailyRewardAvailable = false;
    int playerDailyRewardCard = 0;  // of the opened chest
    std::string playerRewards;      // pending ones, "100g,vb,c21"
};
inline Campaign campaign;

// After a match, when `quests` moved on from `questBaseline`.
inline engine::Signal<> onQuestProgress;

// Null when the server named no such map or mission. Maps, missions and stars count from 1.
const CampaignMapInfo* GetCampaignMap(int map);
const CampaignMissionInfo* GetCampaignMission(int map, int mission, int star);
int GetProgressForMission(int map, int mission);  // stars; -1: locked

void GetCampaigns(std::function<void()> callback);      // offline from the last good answer
void TakeSpeeches(const CampaignMissionInfo& mission);  // for the match
void RenewCampaigns();  // in another language, with the speeches of the mission that is played
void GetQuests(std::function<void()> callback);
void ReadQuests(const Reply& reply);  // the server sends them after a match, too
void AbandonQuest(int number, std::function<void()> callback);
void CheckDailyRewards();
void OpenDailyReward();
void CheckRewards();  // opens the scene "Rewards" when there are some

}  // namespace GameManager

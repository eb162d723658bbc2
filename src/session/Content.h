#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/render/Texture.h"

struct AnnouncementDetails {
    std::string title, content, imageUrl, buttonLabel, buttonUrl;
    engine::TexturePtr texture;
};

struct VoteDetails {
    int voteIndex = 0;  // the player's choice; -1: none yet
    std::string title, content, imageUrl, buttonUrl, closeDate;
    std::vector<std::string> options;
    engine::TexturePtr texture;
};

struct TopPlayerInfo {
    int rank = 0, hero = 0;
    std::string name;
    int score = 0, status = 0;
    std::string tag;
};

// What the server tells everybody: news, votes, tips, leaderboards.
namespace GameManager {

struct Leaderboard {
    TopPlayerInfo own;
    std::vector<TopPlayerInfo> rows;
};

struct Content {
    AnnouncementDetails announcement;
    engine::Clock::WallTime lastAnnouncement{};
    VoteDetails vote;
    std::vector<std::string> tips;
    bool hasLeaderboards = false;  // the server has answered
    Leaderboard topScores, topRating, topMeltdownScores, topProTourScores;
    std::string topChampionName, topChampionImage;
};
inline Content content;

using StringCallback = std::function<void(const std::string&)>;

void GetAnnouncements();  // opens the scene "Announcement" when there is a new one
void GetNews(StringCallback callback);
void GetVotes();
void VoteSubmit(int choice);
void GetTips();
void GetTopPlayers(std::function<void()> callback);
void GetPlayerProfile(const std::string& name, StringCallback callback);
void ReviewedGame();

}  // namespace GameManager

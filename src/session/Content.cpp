#include "session/Content.h"

#include <chrono>

#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;
using namespace std::chrono_literals;

namespace GameManager {

namespace {

Routine _GetAnnouncements() {
    const std::string askedBy = Scenes::ActiveName();
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("announcement.php", FormText("id=announcement"), false, result);
    const Reply reply(*result);
    if (!reply.IsOK()) co_return;
    AnnouncementDetails& news = content.announcement;
    news.title = reply.Line(1);
    news.content = Unencode(reply.Line(2));
    news.imageUrl = reply.Line(3);
    news.buttonLabel = reply.Line(4);
    news.buttonUrl = reply.Line(5);

    const auto picture = std::make_shared<NetworkingResult>();
    co_yield NetworkingManager::GetAsset(news.imageUrl, picture);
    if (!picture->texture) {
        Log::Warning("The announcement has no picture, and is not shown: {}", picture->error);
        co_return;
    }
    news.texture = picture->texture;
    co_yield LoadSceneWhenFree("Announcement", askedBy);
}

Routine _GetVotes() {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("vote.php", FormText(), false, result);
    const Reply reply(*result);
    if (!reply.IsOK()) co_return;
    VoteDetails& vote = content.vote;
    if (Trim(reply.Line(1)) == "0" || !reply.Has(8)) {
        vote.texture = nullptr;
        HeaderMenu::Instance().ShowVoteButton(false, false);
        co_return;
    }
    vote.voteIndex = reply.Number(2);
    vote.title = reply.Line(3);
    vote.content = Unencode(reply.Line(4));
    vote.imageUrl = reply.Line(5);
    vote.buttonUrl = reply.Line(6);
    vote.options = Split(reply.Line(7), ";");
    vote.closeDate = reply.Line(8);
    HeaderMenu::Instance().ShowVoteButton(true, vote.voteIndex == -1);
    if (vote.texture || vote.imageUrl.empty()) co_return;
    const auto picture = std::make_shared<NetworkingResult>();
    co_yield NetworkingManager::GetAsset(vote.imageUrl, picture);
    vote.texture = picture->texture;
}

Routine _VoteSubmit(int choice) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("vote.php", FormText("a=vote").Add("choice", choice), false, result);
    HeaderMenu::Instance().ShowMessageOK(Reply(*result).IsOK() ? Loc::T("VOTE_SUBMITTED") : Reply(*result).Message());
}

Routine _GetTips() {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("tips.php", FormText(), false, result);
    const Reply reply(*result);
    if (!reply.IsOK()) co_return;
    content.tips.clear();
    for (size_t line = 2; reply.Has(line) && int(line) < reply.Number(1) + 2; ++line)
        content.tips.push_back(reply.Line(line));
}

// "3,12,*[ABC] Alice,1500", and perhaps status and tag once more. False when it is too short.
bool ReadTopPlayer(const std::string& line, TopPlayerInfo& info) {
    const auto fields = Split(line, ",");
    if (fields.size() < 4) return false;
    info.rank = ParseInt(fields[0]).value_or(0);
    info.hero = ParseInt(fields[1]).value_or(0);
    info.name = StripNamePrefix(fields[2], &info.status);
    info.score = ParseInt(fields[3]).value_or(0);
    if (fields.size() >= 6) {
        info.status = ParseInt(fields[4]).value_or(0);
        info.tag = Trim(fields[5]);
    }
    return true;
}

Leaderboard ReadLeaderboard(const std::string& section) {
    Leaderboard board;
    std::vector<std::string> lines = Split(section, "\n");
    std::erase(lines, "");
    for (size_t i = 0; i < lines.size(); ++i) {
        TopPlayerInfo info;
        if (!ReadTopPlayer(lines[i], info)) continue;
        if (i == 0)
            board.own = info;
        else
            board.rows.push_back(info);
    }
    return board;
}

Routine _GetTopPlayers(std::function<void()> callback) {
    Leaderboard* const boards[] = {&content.topScores, &content.topRating, &content.topMeltdownScores,
                                   &content.topProTourScores};
    for (Leaderboard* board : boards) board->rows.clear();
    content.hasLeaderboards = false;
    content.topChampionName.clear();
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("topplayers.php", FormText(), true, result);
    const Reply reply(*result);
    if (reply.IsRefused()) co_return;
    content.hasLeaderboards = !reply.IsError();
    if (content.hasLeaderboards) {
        std::vector<std::string> sections = Split(reply.Text(), "===\n");
        std::erase(sections, "");
        sections.resize(5);
        for (size_t i = 0; i < std::size(boards); ++i) *boards[i] = ReadLeaderboard(sections[i]);
        const auto champion = Split(Trim(sections[4]), ",");
        content.topChampionName = champion[0];
        const int back = champion.size() > 1 ? ParseInt(champion[1]).value_or(0) : 0;
        content.topChampionImage = fmt::format("back{:03}.jpg", back);
    }
    if (callback) callback();
}

// Answers with the server's text, or why there is none.
Routine _GetText(std::string script, FormText form, bool isBusy, StringCallback callback) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost(script, form, isBusy, result);
    const Reply reply(*result);
    if (callback && !reply.IsRefused()) callback(reply.Message());
}

}  // namespace

void GetAnnouncements() {
    // Several screens ask when they open.
    if (session.isOffline || Clock::Now() <= content.lastAnnouncement + 30s) return;
    content.lastAnnouncement = Clock::Now();
    CoroutineManager::Start(_GetAnnouncements());
}

void GetNews(StringCallback callback) {
    CoroutineManager::Start(_GetText("news4.php", FormText(), false, std::move(callback)));
}

void GetVotes() {
    if (!session.isOffline) CoroutineManager::Start(_GetVotes());
}

void VoteSubmit(int choice) {
    if (!session.isOffline) CoroutineManager::Start(_VoteSubmit(choice));
}

void GetTips() {
    if (!session.isOffline) CoroutineManager::Start(_GetTips());
}

void GetTopPlayers(std::function<void()> callback) { CoroutineManager::Start(_GetTopPlayers(std::move(callback))); }

void GetPlayerProfile(const std::string& name, StringCallback callback) {
    CoroutineManager::Start(_GetText("playerprofile.php", FormText().Add("name", name), true, std::move(callback)));
}

void ReviewedGame() { CoroutineManager::Start(_GetText("reviewedgame.php", FormText(), true, {})); }

}  // namespace GameManager

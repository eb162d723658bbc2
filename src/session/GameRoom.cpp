#include "session/GameRoom.h"

#include <fmt/format.h>

#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "core/base/ScriptLocalization.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "match/GameModel.h"
#include "session/Chat.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "session/Names.h"
#include "session/Player.h"

using engine::Clock;
using engine::Log;
using engine::SocketClient;
using namespace std::chrono_literals;

namespace GameManager {
namespace {

bool IsInMatch(std::string_view name) {
    return (!match.mpName1.empty() && NamesAreEqual(name, match.mpName1)) ||
           (!match.mpName2.empty() && NamesAreEqual(name, match.mpName2));
}

void Notify(const std::string& term, const std::string& name) {
    HeaderMenu::Instance().ShowNotification(Loc::Format(term, name), HeaderMenu::NotificationType::friends, 5);
}

// A short break of the link is no news.
Routine _NotifyDisconnection(std::string name) {
    co_yield 5;
    if (match.opponentDisconnected && match.mpState == "playing")
        Notify(ScriptLocalization::NOTICE_DISCONNECTED(), name);
}

void AnswerDrawOffer() {
    ++match.drawOffers;
    HeaderMenu::Instance().ShowMessageOKCancel(
        ScriptLocalization::GAME_DRAW_OFFERED(),
        [] {
            match.LinkLog("Accepted draw offer");
            GameModel::GameStateActivate(GameState::tie);
        },
        [] { LinkGameChat("Draw offer declined."); }, 3,
        [offeredIn = match.mid] { return match.mid == offeredIn && match.mpState == "playing" && !match.endingGame; });
}

}  // namespace

std::string GameRoomName() { return fmt::format("game {} {}", BuildConfig::version, match.mid); }

bool IsGameRoom(const SocketClient::Room& room) { return room.name.starts_with("game"); }

void ReadGameRoom() {
    if (!link.gameRoom || link.gameRoom->name != GameRoomName()) return;  // of a match that was left
    const SocketClient::Room& room = *link.gameRoom;
    const auto read = [&](const char* name, std::string& target) {
        if (room.variables.contains(name)) target = room.Text(name);
    };
    // Moves are only ever added. A shorter text has missed some of ours.
    if (const std::string history = room.Text("history"); history.size() >= match.mpHistory.size())
        match.mpHistory = history;
    else if (room.variables.contains("history"))
        match.LinkCommand();

    read("state", match.mpState);
    const auto readName = [&](const char* variable, std::string& name, int& status, std::string& tag) {
        if (!room.variables.contains(variable)) return;
        name = StripNamePrefix(room.Text(variable), &status);
        tag.clear();
    };
    readName("name1", match.mpName1, match.mpStatus1, match.mpTag1);
    readName("name2", match.mpName2, match.mpStatus2, match.mpTag2);
    if (const auto players = engine::Split(room.Text("players"), ","); players.size() > 5) {
        match.mpStatus1 = int(engine::ParseInt(players[1]).value_or(match.mpStatus1));
        match.mpTag1 = players[2];
        match.mpStatus2 = int(engine::ParseInt(players[4]).value_or(match.mpStatus2));
        match.mpTag2 = players[5];
    }
    read("deck1", match.mpDeck1);
    read("deck2", match.mpDeck2);
    read("rating1", match.mpRating1);
    read("rating2", match.mpRating2);
    read("victor", match.mpVictor);
    read("clocks", match.mpClocks);
    link.lastResponse = Clock::Now();
}

void TakeGameChatLine(const std::string& sender, const std::string& text) {
    const std::string line = sender + ": " + text;
    const bool isOwn = !match.mpIsObserving && NamesAreEqual(sender, player.playerName);
    if (!isOwn && chat.gameChatEnabled && match.mpState != "finished" && (!chat.muteGameObservers || IsInMatch(sender)))
        HeaderMenu::Instance().ShowNotification(line, HeaderMenu::NotificationType::chat, 5);
    match.mpChatText.push_back(line);

    const bool isOffer = engine::ToLower(engine::Trim(text)) == "offer draw";
    if (isOffer && !match.mpIsObserving && match.drawOffers <= 0 && IsInMatch(sender) &&
        !NamesAreEqual(sender, player.playerName))
        AnswerDrawOffer();
}

void OnGameRoomEntered(const std::string& name) {
    if (match.mpState == "waiting" || NamesAreEqual(name, player.playerName)) return;
    HeaderMenu::Instance().ClearNotifications();
    if (!IsInMatch(name)) {
        if (!chat.muteGameObservers) Notify(ScriptLocalization::NOTICE_WATCH(), name);
        return;
    }
    if (std::exchange(match.opponentDisconnected, false) && Clock::Now() - link.opponentDisconnectTime > 5s)
        Notify(ScriptLocalization::NOTICE_REJOIN(), name);
}

void OnGameRoomLeft(const std::string& name) {
    HeaderMenu::Instance().ClearNotifications();
    if (!IsInMatch(name)) {
        if (!chat.muteGameObservers) Notify(ScriptLocalization::NOTICE_LEFT(), name);
        return;
    }
    link.opponentDisconnectTime = Clock::Now();
    match.opponentDisconnected = true;
    CoroutineManager::Start(_NotifyDisconnection(name));
}

}  // namespace GameManager

#include "session/Chat.h"

#include <algorithm>

#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"

namespace GameManager {
namespace {

std::string CleanLine(std::string text) {
    std::erase(text, '\n');
    std::erase(text, '\r');
    std::ranges::replace_if(
        text, [](char c) { return c == '<' || c == '>'; }, ' ');
    return std::string(engine::Trim(text));
}

// The line comes back to everybody, the player too, in the room's "messages". Those in a match see it at once.
Routine _LogChatMessage(std::string room, std::string text) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("chat.php", FormText().Add("channel", room).AddEscaped("msg", text), false, result);
    const Reply reply(*result);
    if (reply.IsError()) {
        ShowRefusal(reply);
        co_return;
    }
    if (room.starts_with("game")) LinkPublicMessage(text);
    LinkRefreshChatRoom(room);
}

Routine _FriendAction(std::string action, std::string playerId, std::string friendName) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("friend.php", FormText(action).Add("player_id", playerId).Add("friend_name", friendName), true,
                    result);
    const Reply reply(*result);
    if (!reply.IsOK()) ShowRefusal(reply);
}

// "OK###Ann,Bob###Cy###": friends, those he asked, those who ask him.
Routine _LoadAllFriend(std::string playerId) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield DoPost("friend.php", FormText("a=list").Add("player_id", playerId), true, result);
    const Reply reply(*result);
    if (reply.IsRefused()) co_return;
    if (!reply.IsOK()) {
        HeaderMenu::Instance().ShowMessageOK(reply.Message());
        co_return;
    }
    friends.clear();
    std::string list = reply.Text();
    std::erase(list, '\n');
    std::erase(list, '\0');
    const auto parts = engine::Split(engine::Replace(list, "OK###", ""), "###");
    constexpr const char* states[] = {"friend", "waiting", "confirm"};
    for (size_t part = 0; part < std::min(parts.size(), std::size(states)); ++part) {
        for (const std::string& name : engine::Split(parts[part], ","))
            if (!engine::Trim(name).empty()) friends.push_back({name, states[part]});
    }
}

}  // namespace

void LinkChat(const std::string& room, const std::string& text) {
    const std::string line = CleanLine(text);
    if (line.empty()) return;
    if (player.playerIsChatBanned) {
        HeaderMenu::Instance().ShowMessageOK(Loc::T("CHAT_BANNED"));
        return;
    }
    CoroutineManager::Start(_LogChatMessage(room, line));
}

void LinkGameChat(const std::string& text) {
    if (link.gameRoom) LinkChat(link.gameRoom->name, text);
}

void AddFriend(const std::string& playerId, const std::string& friendName) {
    CoroutineManager::Start(_FriendAction("a=add", playerId, friendName));
}
void AcceptFriend(const std::string& playerId, const std::string& friendName) {
    CoroutineManager::Start(_FriendAction("a=accept", playerId, friendName));
}
void DenyFriend(const std::string& playerId, const std::string& friendName) {
    CoroutineManager::Start(_FriendAction("a=deny", playerId, friendName));
}
void RemoveFriend(const std::string& playerId, const std::string& friendName) {
    CoroutineManager::Start(_FriendAction("a=remove", playerId, friendName));
}
void CancelFriend(const std::string& playerId, const std::string& friendName) {
    CoroutineManager::Start(_FriendAction("a=cancel", playerId, friendName));
}
void LoadAllFriend(const std::string& playerId) { CoroutineManager::Start(_LoadAllFriend(playerId)); }

}  // namespace GameManager

namespace {

ChatManager* installed = nullptr;

}  // namespace

ChatManager& ChatManager::Instance() {
    struct Silent final : ChatManager {};
    static Silent silent;
    return installed ? *installed : silent;
}

ChatManager::~ChatManager() {
    if (installed == this) installed = nullptr;
}

void ChatManager::Install() { installed = this; }

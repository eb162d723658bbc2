#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/net/SocketClient.h"

// Chat lines go to the server, which keeps them in their room; the room then brings them to everybody in it.
namespace GameManager {

void LinkChat(const std::string& room, const std::string& text);
void LinkGameChat(const std::string& text);  // in the current game's room

struct ChatSettings {
    bool chatEnabled = true, chatFilterEnabled = false, gameChatEnabled = true, muteGameObservers = false;
};
inline ChatSettings chat;
void ReadChatSettings();  // as the player stored them

struct FriendInfo {
    std::string name;
    std::string state;  // "friend", "waiting" for his answer, or "confirm": he waits for the player's
};
inline std::vector<FriendInfo> friends;
void AddFriend(const std::string& playerId, const std::string& friendName);
void AcceptFriend(const std::string& playerId, const std::string& friendName);
void DenyFriend(const std::string& playerId, const std::string& friendName);
void RemoveFriend(const std::string& playerId, const std::string& friendName);
void CancelFriend(const std::string& playerId, const std::string& friendName);
void LoadAllFriend(const std::string& playerId);

}  // namespace GameManager

// The chat as the session tells it what happens. The shell's chat is one; without it nothing is shown.
class ChatManager {
public:
    struct Message {
        int id = 0;
        std::string time, sender, text;
    };
    static ChatManager& Instance();

    virtual void OnLogin() {}
    virtual void OnConnected() {}
    virtual void OnDisconnected() {}
    virtual void OnJoinedChatRoom(const engine::SocketClient::Room&) {}
    virtual void OnLeftChatRoom(const engine::SocketClient::Room&) {}
    virtual void OnGotMessages(const engine::SocketClient::Room&, const std::vector<Message>&) {}  // newest last
    virtual void SelectGameChat() {}
    virtual void SendChatMessage(const std::string& /*text*/) {}

protected:
    ChatManager() = default;
    virtual ~ChatManager();  // Instance then is the silent one again
    void Install();          // Instance is this from now on
};

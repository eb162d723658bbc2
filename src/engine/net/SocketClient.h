#pragma once
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

// A lasting connection to a real-time server: rooms with users and variables, commands, messages. It works on a thread
// of its own; what happens is queued and told by the signals when the main thread calls ProcessEvents.
//
// Where no direct connection comes about within three seconds, it goes on through web requests, every half second.
class SocketClient {
public:
    struct Settings {
        std::string host;
        int port = 0;
        std::string tunnelUrl;  // where the web requests go; empty: none
        std::string zone;
    };
    struct User {
        std::string name;
        bool isMe = false;
    };
    struct Room {
        std::string name;
        std::map<std::string, nlohmann::json> variables;  // texts, and lists of objects
        std::vector<User> users;
        std::string Text(const std::string& variable) const;  // empty when there is none
    };
    using RoomPtr = std::shared_ptr<Room>;  // the same object as long as the room is joined
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    SocketClient();
    ~SocketClient();
    SocketClient(const SocketClient&) = delete;
    SocketClient& operator=(const SocketClient&) = delete;

    void Connect(const Settings& settings);
    void Disconnect();      // what was sent before still goes out
    void KillConnection();  // as if the cable were cut; for tests
    bool IsConnected() const;

    void Login(const std::string& user, const std::string& password, const Parameters& parameters);
    void Send(const std::string& command, const Parameters& parameters);
    void SendPublicMessage(const std::string& text, const std::string& room);
    void JoinRoom(const std::string& name);

    const std::vector<RoomPtr>& JoinedRooms() const;  // the last joined one at the end
    RoomPtr FindRoom(const std::string& name) const;  // null: not joined

    void ProcessEvents();

    Signal<bool> onConnection;  // whether it worked
    Signal<const std::string&> onConnectionLost;
    Signal<> onConnectionRetry, onConnectionResume;
    Signal<> onLogin;
    Signal<const std::string&> onLoginError;
    Signal<> onLogout;
    Signal<const RoomPtr&> onRoomJoin;
    Signal<const std::string&> onRoomJoinError;
    Signal<const std::string&, const std::string&> onRoomCreationError;  // what went wrong, the room's name
    Signal<const RoomPtr&> onRoomVariablesUpdate;
    Signal<const RoomPtr&, const User&> onUserEnterRoom, onUserExitRoom;
    Signal<const RoomPtr&, const std::string&, const std::string&> onPublicMessage;  // sender, text
    Signal<const std::string&> onExtensionResponse;                                  // to which command

private:
    struct Link;
    void Tell(const nlohmann::json& event);

    std::shared_ptr<Link> link;
};

}  // namespace engine

#pragma once
#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <string>

// The rooms of the real-time link, in which chats and matches live. They hold what everybody in them sees; who is let
// in, and what a command does, the families of requests decide.
class RealTime {
public:
    virtual ~RealTime() = default;

    // Makes the room when there is none, sets the variables, and tells the changed ones to everybody in it but one
    // player (0: nobody is left out).
    virtual void SetVariables(const std::string& room, const std::map<std::string, nlohmann::json>& variables,
                              int except = 0) = 0;
    virtual nlohmann::json Variable(const std::string& room, const std::string& name) const = 0;  // null: none
    virtual void Say(const std::string& room, const std::string& sender, const std::string& text) = 0;

    virtual void Join(int player, const std::string& room) = 0;  // when he is connected
    virtual void Leave(int player, const std::string& room) = 0;
    virtual void Close(const std::string& room) = 0;
    virtual std::set<int> PlayersIn(const std::string& room) const = 0;
    virtual bool IsConnected(int player) const = 0;

    // Called once after so many seconds, within a transaction of its own.
    virtual void After(double seconds, std::function<void()> action) = 0;
};

// What a family does when something happens on the link, each within a transaction. Every family hears everything and
// looks after its own rooms: "game ..." is the lobby's, the others are chats. All may be left empty.
struct RealTimeHooks {
    std::function<std::set<std::string>(int player)> roomsAtLogin;  // "Global", his guild's, a match that goes on
    // join, quit, ping, cmd, chat, end, log. A Refusal thrown at a join is told to the client, who then has lost.
    std::function<void(int player, const std::string& command, const std::map<std::string, std::string>& parameters)>
        command;
    std::function<void(int player, const std::string& room, const std::string& text)> said;  // to everybody in a room
    std::function<void(int player, const std::string& room)> lost;  // the link of somebody in the room broke
};

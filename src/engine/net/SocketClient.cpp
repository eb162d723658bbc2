/*
 * Turns method calls into JSON frames for the current Link, and the link's queued events into
 * signals. Both kinds of message name their kind in "t"; Tell matches it, updates the link's flag,
 * rooms, users or variables, and then emits the signal, so that listeners see the new state.
 * `isConnected` changes only there, so a connection counts as open, and frames are sent, only
 * after ProcessEvents has told of it.
 */
#include "engine/net/SocketClient.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/net/SocketLink.h"

namespace engine {
namespace {

using nlohmann::json;

// What a server sends may lack anything.
std::string TextOf(const json& frame, const char* name) {
    // A field of another type counts as missing, too, and `find` on JSON that isn't an object
    // simply gives end().
    const auto found = frame.find(name);
    return found != frame.end() && found->is_string() ? found->get<std::string>() : "";
}

json ParametersOf(const SocketClient::Parameters& parameters) {
    // Starts as an object, so that no parameters are sent as {} and not as null. Of two with the
    // same name the later one wins.
    json texts = json::object();
    for (const auto& [name, text] : parameters) texts[name] = text;
    return texts;
}

void TakeVariables(SocketClient::Room& room, const json& frame) {
    const auto variables = frame.find("vars");
    if (variables == frame.end() || !variables->is_object()) return;
    // Merges: variables that the frame doesn't name keep their values.
    for (const auto& [name, value] : variables->items()) room.variables[name] = value;
}

}  // namespace

std::string SocketClient::Room::Text(const std::string& variable) const {
    const auto found = variables.find(variable);
    return found != variables.end() && found->second.is_string() ? found->second.get<std::string>() : "";
}

SocketClient::SocketClient() = default;

SocketClient::~SocketClient() {
    if (!link) return;
    // The client may be destroyed by a listener while ProcessEvents is still running; this flag
    // makes it return without touching the client again.
    link->isDropped = true;
    link->Close();
    // Only an open connection can have last words to bring out, so any other is left to its thread
    // without waiting.
    if (link->isConnected) link->WaitForEnd();
}

void SocketClient::Connect(const Settings& settings) {
    if (link) {
        link->isDropped = true;
        link->Close();
    }
    link = Link::Start(settings);
}

void SocketClient::Disconnect() {
    if (!link) return;
    // Queued before Close, so it still goes out. The link stays in place, and ProcessEvents can
    // tell how the connection ended.
    if (link->isConnected) link->Send({{"t", "bye"}});
    link->Close();
}

void SocketClient::KillConnection() {
    if (link) link->Kill();
}

bool SocketClient::IsConnected() const { return link && link->isConnected; }

void SocketClient::Login(const std::string& user, const std::string& password, const Parameters& parameters) {
    if (IsConnected())
        link->Send({{"t", "login"},
                    {"user", user},
                    {"password", password},
                    {"zone", link->settings.zone},
                    {"params", ParametersOf(parameters)}});
}

void SocketClient::Send(const std::string& command, const Parameters& parameters) {
    if (IsConnected()) link->Send({{"t", "send"}, {"cmd", command}, {"params", ParametersOf(parameters)}});
}

void SocketClient::SendPublicMessage(const std::string& text, const std::string& room) {
    if (IsConnected()) link->Send({{"t", "say"}, {"room", room}, {"text", text}});
}

void SocketClient::JoinRoom(const std::string& name) {
    if (IsConnected()) link->Send({{"t", "join"}, {"room", name}});
}

const std::vector<SocketClient::RoomPtr>& SocketClient::JoinedRooms() const {
    // Gives the returned reference something to refer to when there is no link.
    static const std::vector<RoomPtr> none;
    return link ? link->rooms : none;
}

SocketClient::RoomPtr SocketClient::FindRoom(const std::string& name) const {
    const auto& rooms = JoinedRooms();
    const auto found = std::ranges::find(rooms, name, [](const RoomPtr& room) { return room->name; });
    return found == rooms.end() ? nullptr : *found;
}

// Listeners may connect anew or destroy the client; what remains of the old connection is then nobody's.
void SocketClient::ProcessEvents() {
    // This copy keeps the link alive when a listener replaces it or destroys the client. Events
    // that arrive during the loop wait for the next call.
    const auto current = link;
    if (!current) return;
    for (const json& event : current->TakeEvents()) {
        Tell(event);
        // Checked on the link, not through `this`, which may no longer exist after Tell.
        if (current->isDropped) return;
    }
}

void SocketClient::Tell(const json& event) {
    const std::string kind = TextOf(event, "t"), user = TextOf(event, "user"), roomName = TextOf(event, "room");
    const User who{user, user == link->me};

    if (kind == "connected" || kind == "unconnected") {
        link->isConnected = kind == "connected";
        // Here and below the signal comes last in its branch, because a listener may have
        // destroyed the client by the time it returns.
        return onConnection(link->isConnected);
    }
    if (kind == "lost") {
        link->isConnected = false;
        link->rooms.clear();
        return onConnectionLost(TextOf(event, "reason"));
    }
    if (kind == "retry") return onConnectionRetry();
    if (kind == "resume") return onConnectionResume();
    if (kind == "welcome") {
        link->me = user;
        return onLogin();
    }
    if (kind == "refused") return onLoginError(TextOf(event, "why"));
    if (kind == "bye") return onLogout();
    if (kind == "done") return onExtensionResponse(TextOf(event, "cmd"));
    if (kind == "unjoined") return onRoomJoinError(TextOf(event, "why"));
    if (kind == "uncreated") return onRoomCreationError(TextOf(event, "why"), roomName);

    RoomPtr room = FindRoom(roomName);
    if (kind == "joined") {
        // A room that is joined again keeps its object but moves to the end: with rooms a and b,
        // joining a gives b, a. Its old variables and users are cleared, as the frame brings the
        // present ones.
        if (room) std::erase(link->rooms, room);
        if (!room) room = std::make_shared<Room>(Room{roomName, {}, {}});
        link->rooms.push_back(room);
        room->variables.clear();
        room->users.clear();
        TakeVariables(*room, event);
        for (const json& name : event.value("users", json::array()))
            if (name.is_string()) room->users.push_back({name, name == link->me});
        return onRoomJoin(room);
    }
    // Has to follow "joined", the one kind that may name a room not yet in the list.
    if (!room) return Log::Warning("The server speaks of the room {:?}, which isn't joined", roomName);
    if (kind == "vars") {
        TakeVariables(*room, event);
        return onRoomVariablesUpdate(room);
    }
    if (kind == "said") return onPublicMessage(room, user, TextOf(event, "text"));
    if (kind == "enter") {
        // Removed first, so that a repeated "enter" doesn't list the user twice.
        std::erase_if(room->users, [&](const User& one) { return one.name == user; });
        room->users.push_back(who);
        return onUserEnterRoom(room, who);
    }
    if (kind == "exit") {
        std::erase_if(room->users, [&](const User& one) { return one.name == user; });
        // The local `room` keeps the object alive for the listeners after it has left the list.
        if (who.isMe) std::erase(link->rooms, room);
        return onUserExitRoom(room, who);
    }
    Log::Warning("The server sent something unknown: {:?}", kind);
}

}  // namespace engine

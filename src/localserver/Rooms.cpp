#include "localserver/Rooms.h"

#include <event2/event.h>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/Frames.h"
#include "localserver/Accounts.h"
#include "localserver/Endpoints.h"
#include "localserver/Sessions.h"

using engine::Log;
using nlohmann::json;

namespace {

constexpr std::size_t LONGEST_LINE = 500;

std::string TextIn(const json& frame, const char* name) {
    const auto value = frame.find(name);
    return value != frame.end() && value->is_string() ? value->get<std::string>() : "";
}

std::map<std::string, std::string> ParametersIn(const json& frame) {
    std::map<std::string, std::string> parameters;
    if (const auto given = frame.find("params"); given != frame.end() && given->is_object())
        for (const auto& [name, value] : given->items())
            if (value.is_string()) parameters[name] = value.get<std::string>();
    return parameters;
}

void Send(LinkClient& client, const json& frame) { client.Send(engine::PackFrame(frame)); }

}  // namespace

void Rooms::AskFamilies() {
    TryInTransaction([&] {
        for (const Family& family : Families())
            if (family.hooks) hooks.push_back(family.hooks(db, *this));
    });
}

void Rooms::Receive(LinkClient& client, const json& frame) {
    const std::string kind = TextIn(frame, "t");
    if (kind == "bye") {
        Send(client, {{"t", "bye"}});
        client.Finish();
    } else if (kind == "login") {
        LogIn(client, frame);
    } else if (!client.player) {
        client.Finish();
    } else if (kind == "send") {
        const std::string command = TextIn(frame, "cmd");
        Command(client, command, ParametersIn(frame));
        Send(client, {{"t", "done"}, {"cmd", command}});
    } else if (kind == "join") {
        Command(client, "join", {{"room", TextIn(frame, "room")}});
    } else if (kind == "say") {
        const std::string room = TextIn(frame, "room");
        if (!PlayersIn(room).contains(client.player) || LoadAccount(db, client.player).isChatBanned) return;
        const std::string text = Neutral(TextIn(frame, "text").substr(0, LONGEST_LINE));
        Say(room, client.name, text);
        TryInTransaction([&] {
            for (const RealTimeHooks& family : hooks)
                if (family.said) family.said(client.player, room, text);
        });
    }
}

void Rooms::LogIn(LinkClient& client, const json& frame) {
    // The password is the session's token. A leftover link of the same player ends: he has just come back.
    const auto session = Session::Find(db, TextIn(frame, "password"));
    const bool isHis = session && LoadAccount(db, session->player).email == engine::ToLower(TextIn(frame, "user"));
    if (!isHis || client.player) {
        Send(client, {{"t", "refused"}, {"why", "Please log in again."}});
        client.Finish();
        return;
    }
    if (const auto old = clients.find(session->player); old != clients.end()) {
        LinkClient& leftover = *old->second;
        Lost(leftover);
        leftover.Finish();
    }
    client.player = session->player;
    client.name = LoadAccount(db, client.player).name;
    clients[client.player] = &client;
    Send(client, {{"t", "welcome"}, {"user", client.name}});
    TryInTransaction([&] {
        for (const RealTimeHooks& family : hooks)
            if (family.roomsAtLogin)
                for (const std::string& room : family.roomsAtLogin(client.player)) Join(client.player, room);
    });
}

void Rooms::Command(LinkClient& client, const std::string& command,
                    const std::map<std::string, std::string>& parameters) {
    const auto tellFamilies = [&] {
        for (const RealTimeHooks& family : hooks)
            if (family.command) family.command(client.player, command, parameters);
    };
    const auto text = [&](const char* name) {
        const auto found = parameters.find(name);
        return found == parameters.end() ? std::string() : found->second;
    };
    const std::string room = text("room"), refusal = TryInTransaction(tellFamilies, text("lang"));
    // Who speaks of a match, as after a break of his link, takes himself to be in its room.
    const bool isMatch = command == "join" || room.starts_with("game ");
    if (!refusal.empty() && isMatch && !PlayersIn(room).contains(client.player))
        Send(client, {{"t", "unjoined"}, {"room", room}, {"why", refusal}});
}

void Rooms::Lost(LinkClient& client) {
    if (const auto known = clients.find(client.player); known == clients.end() || known->second != &client) return;
    const int player = client.player;
    clients.erase(player);
    std::vector<std::string> left;
    for (auto& [name, room] : rooms) {
        if (!room.players.erase(player)) continue;
        Tell(room, {{"t", "exit"}, {"room", name}, {"user", client.name}});
        left.push_back(name);
    }
    for (const std::string& room : left)
        TryInTransaction([&] {
            for (const RealTimeHooks& family : hooks)
                if (family.lost) family.lost(player, room);
        });
}

void Rooms::SetVariables(const std::string& name, const std::map<std::string, json>& variables, int except) {
    Room& room = rooms[name];
    json changed = json::object();
    for (const auto& [variable, value] : variables) {
        json& known = room.variables[variable];
        if (known != value) changed[variable] = known = value;
    }
    if (!changed.empty()) Tell(room, {{"t", "vars"}, {"room", name}, {"vars", std::move(changed)}}, except);
}

json Rooms::Variable(const std::string& name, const std::string& variable) const {
    const auto room = rooms.find(name);
    if (room == rooms.end()) return nullptr;
    const auto value = room->second.variables.find(variable);
    return value == room->second.variables.end() ? json() : value->second;
}

void Rooms::Say(const std::string& name, const std::string& sender, const std::string& text) {
    if (const auto room = rooms.find(name); room != rooms.end())
        Tell(room->second,
             {{"t", "said"}, {"room", name}, {"user", sender}, {"text", Neutral(text.substr(0, LONGEST_LINE))}});
}

void Rooms::Join(int player, const std::string& name) {
    const auto client = clients.find(player);
    if (client == clients.end()) return;
    Room& room = rooms[name];
    if (room.players.insert(player).second)
        Tell(room, {{"t", "enter"}, {"room", name}, {"user", client->second->name}}, player);
    json users = json::array();
    for (const int other : room.players) users.push_back(clients.at(other)->name);
    Send(*client->second,
         {{"t", "joined"}, {"room", name}, {"vars", json(room.variables)}, {"users", std::move(users)}});
}

void Rooms::Leave(int player, const std::string& name) {
    const auto room = rooms.find(name);
    if (room == rooms.end() || !room->second.players.contains(player)) return;
    Tell(room->second, {{"t", "exit"}, {"room", name}, {"user", clients.at(player)->name}});  // to himself, too
    room->second.players.erase(player);
}

void Rooms::Close(const std::string& name) {
    for (const int player : PlayersIn(name)) Leave(player, name);
    rooms.erase(name);
}

std::set<int> Rooms::PlayersIn(const std::string& name) const {
    const auto room = rooms.find(name);
    return room == rooms.end() ? std::set<int>() : room->second.players;
}

void Rooms::After(double seconds, std::function<void()> action) {
    struct Timer {
        Rooms& rooms;
        std::function<void()> action;
    };
    const timeval delay{time_t(seconds), suseconds_t((seconds - double(time_t(seconds))) * 1e6)};
    event_base_once(
        loop, -1, EV_TIMEOUT,
        [](evutil_socket_t, short, void* argument) {
            const std::unique_ptr<Timer> timer(static_cast<Timer*>(argument));
            timer->rooms.TryInTransaction(timer->action);
        },
        std::make_unique<Timer>(*this, std::move(action)).release(), &delay);
}

void Rooms::Tell(const Room& room, const json& frame, int except) {
    const std::string packed = engine::PackFrame(frame);
    for (const int player : room.players)
        if (player != except) clients.at(player)->Send(packed);
}

std::string Rooms::TryInTransaction(const std::function<void()>& action, std::string_view language) {
    try {
        Database::Transaction transaction(db);
        action();
        transaction.Commit();
        return "";
    } catch (const Refusal& refusal) {
        return refusal.In(language);
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        return "Error: the server could not do this";
    }
}

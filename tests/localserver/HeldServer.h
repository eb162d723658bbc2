/*
 * Runs the server's request handlers inside the test process, on an in-memory database and a held
 * clock. HeldServer loads the card sets, creates each family's tables and adds the accounts; Ask
 * then finds a script's handler among the families and calls it with the database and the rooms.
 * HeldRooms keeps members, variables and timers in plain containers, and its timers run only when
 * a test calls Pass.
 */
#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "cardsets/CardSets.h"
#include "engine/base/Clock.h"
#include "localserver/Accounts.h"
#include "localserver/Endpoints.h"
#include "localserver/RealTime.h"
#include "match/DeckText.h"

// Rooms whose clock the test moves.
struct HeldRooms final : RealTime {
    struct Timer {
        double due;
        std::function<void()> action;
    };
    double now = 0;
    std::vector<Timer> timers;
    std::map<std::string, std::set<int>> players;
    std::map<std::string, std::map<std::string, nlohmann::json>> variables;

    void SetVariables(const std::string& room, const std::map<std::string, nlohmann::json>& given, int) override {
        for (const auto& [name, value] : given) variables[room][name] = value;
    }
    // An unknown room gives null, but an unknown name in a known room throws std::out_of_range.
    nlohmann::json Variable(const std::string& room, const std::string& name) const override {
        const auto found = variables.find(room);
        return found == variables.end() ? nlohmann::json() : found->second.at(name);
    }
    void Say(const std::string&, const std::string&, const std::string&) override {}
    void Join(int player, const std::string& room) override { players[room].insert(player); }
    void Leave(int player, const std::string& room) override { players[room].erase(player); }
    void Close(const std::string& room) override { players.erase(room); }
    std::set<int> PlayersIn(const std::string& room) const override {
        const auto found = players.find(room);
        return found == players.end() ? std::set<int>() : found->second;
    }
    bool IsConnected(int) const override { return true; }
    void After(double seconds, std::function<void()> action) override {
        timers.push_back({now + seconds, std::move(action)});
    }
    void Pass(double seconds) {
        engine::Clock::Advance(seconds);
        now += seconds;
        // An index stays valid when the vector grows. Each due entry is replaced by an empty one
        // due at 1e9 before its action runs, so it fires once. Timers run in the order they were
        // set, not by due time, and one set with After(0) in an action still runs in this pass.
        for (size_t i = 0; i < timers.size(); ++i)  // an action may set another timer
            if (timers[i].due <= now) std::exchange(timers[i], {1e9, {}}).action();
    }
};

// The server's rules without its network: Player1, Player2 and so on have their starter decks.
struct HeldServer {
    engine::HeldClock clock;
    Database db{":memory:"};
    HeldRooms rooms;

    explicit HeldServer(int players = 3, int vessarite = 0) {
        LoadCardSets();
        for (const Family& family : Families()) family.createTables(db);
        for (int i = 1; i <= players; ++i) {
            // The tables are new, so the i-th row is taken to be account i, the number SetDeck
            // gets.
            db.Run("INSERT INTO accounts (email, name, gold, vessarite, rating) VALUES (?1, ?1, 0, ?2, 1000)",
                   "Player" + std::to_string(i), vessarite);
            SetDeck(db, i, DeckText::StarterDeck(i));
        }
    }
    // A refusal comes back as its text, like an ordinary answer; other exceptions reach the test.
    std::string Ask(const std::string& script, int player, Request::Fields fields) {
        Request request(player, {}, std::move(fields), db, rooms);
        try {
            for (const Family& family : Families())
                if (const auto found = family.endpoints.find(script); found != family.endpoints.end())
                    return found->second(request);
        } catch (const Refusal& refusal) {
            return refusal.text;
        }
        return "unknown";
    }
};

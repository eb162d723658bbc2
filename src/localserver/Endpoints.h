#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Database.h"

class RealTime;
struct RealTimeHooks;
struct Standing;

struct Caller {
    std::string host;     // under which the client reached this server
    std::string address;  // his own
};

// One opened request: who asks, and the lines of its text.
class Request {
public:
    static constexpr std::size_t LONGEST = 250;  // characters, of most texts
    using Fields = std::map<std::string, std::string, std::less<>>;

    Request(int player, Caller caller, Fields fields, Database& db, RealTime& realTime);

    int player = 0;  // the account's id, from its session; 0: nobody is logged in
    const Caller caller;
    Database& db;
    RealTime& realTime;

    bool Has(std::string_view key) const { return fields.find(key) != fields.end(); }
    // Empty when it is missing. Nothing longer comes in, so that nobody can fill the server's memory: it is refused.
    std::string Text(std::string_view key, std::size_t longest = LONGEST) const;
    std::string Decoded(std::string_view key, std::size_t longest = LONGEST) const;  // of an URL-encoded value
    std::vector<int> Ids(std::string_view key) const;                                // of cards or matches
    int Number(std::string_view key, int otherwise = 0) const;
    std::string Language() const;  // that the player reads

private:
    const std::string& Raw(std::string_view key) const;
    Fields fields;
};

// Answers one script, such as "lobby.php". It may throw a Refusal, whose text the player sees, and is then undone.
struct Refusal {
    std::string text;
    std::string name = {};  // stands for "{name}" in it

    std::string In(std::string_view language) const;
};
using Endpoint = std::string (*)(Request&);
using Endpoints = std::map<std::string, Endpoint, std::less<>>;

// Each family of requests has a source file, which also makes its tables.
struct Family {
    void (*createTables)(Database&);  // CREATE TABLE IF NOT EXISTS ...
    Endpoints endpoints;
    // What else a family may have. Its part in the real-time link, asked for once, when all tables are there and no
    // client is connected yet: also the place to open the rooms of matches that go on.
    RealTimeHooks (*hooks)(Database&, RealTime&) = nullptr;
    void (*describe)(Database&, int player, Standing&) = nullptr;  // fills in what it knows of a player
};
const std::vector<Family>& Families();  // all of them; Families.cpp is where a new one is added

Family Accounts();  // login, login_refresh, create, edit_account, suggestnames, status, playerprofile
Family Shop();      // merchant, buycard, sellcard, sellextras, iap
Family SavedDecks();
Family CampaignAndQuests();
Family Content();  // news, announcement, vote, tips, topplayers
Family Chats();
Family Social();  // friends and mail
Family GuildHall();
Family Lobby();
Family Tournaments();

// Whatever a player wrote goes through it before it joins a reply: each of the `separators`, line breaks, "<" and ">"
// become blanks.
std::string Neutral(std::string_view text, std::string_view separators = "");

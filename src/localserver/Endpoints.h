#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "localserver/Database.h"

class RealTime;

// One opened request: who asks, and the lines of its text.
struct Request {
    int player = 0;  // the account's id, from its session; 0: nobody is logged in
    std::map<std::string, std::string, std::less<>> fields;
    std::string host;  // under which the client reached the server
    Database& db;
    RealTime& realTime;

    bool Has(std::string_view key) const { return fields.find(key) != fields.end(); }
    std::string Text(std::string_view key) const;     // empty when it is missing
    std::string Decoded(std::string_view key) const;  // of an URL-encoded value
    int Number(std::string_view key, int otherwise = 0) const;
};

// Answers one script, such as "lobby.php". It may throw a Refusal, whose text the player sees, and is then undone.
struct Refusal {
    std::string text;
};
using Endpoint = std::string (*)(Request&);
using Endpoints = std::map<std::string, Endpoint, std::less<>>;

// Each family of requests has a source file, which also makes its tables.
struct Family {
    void (*createTables)(Database&);  // CREATE TABLE IF NOT EXISTS ...
    Endpoints endpoints;
};
Family Accounts();  // login, login_refresh, create, edit_account, suggestnames, status, playerprofile
Family Shop();      // merchant, buycard, sellcard, sellextras, iap
Family SavedDecks();
Family CampaignAndQuests();
Family Content();  // news, announcement, vote, tips, topplayers
Family Social();   // chat, friend, message
Family GuildHall();
Family Lobby();
Family Tournaments();

// Whatever a player wrote goes through it before it joins a reply: `separators` and line breaks become blanks.
std::string Neutral(std::string_view text, std::string_view separators = "");

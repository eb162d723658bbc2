#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Database.h"

// What one player has. Money and cards change only through these functions, inside the request's transaction.
struct Account {
    int id = 0;
    std::string email, name;
    int status = 0, gold = 0, vessarite = 0, pac = 0;
    int exp = 0, level = 1;  // experience within the level
    int rating = 0;
    int hero = 0;  // card id; of his active deck
    std::vector<int> deck;
    bool isChatBanned = false;
    std::string guildTag;  // empty: no guild
};

// What other families know of a player and his client is told at every login.
struct Standing {
    std::string guildId, guildTag, guildName, guildRole;  // empty: no guild
    int guildPending = 0;                                 // who asked to join, for those that may answer
    int unreadMail = 0, friendRequests = 0;
};
Standing StandingOf(Database& db, int player);

Account LoadAccount(Database& db, int player);            // throws when there is none
int FindPlayer(Database& db, std::string_view bareName);  // ignoring case; 0: none
std::string DecoratedName(const Account& account);        // "+[ABC] Bob"
void SetDeck(Database& db, int player,
             const std::vector<int>& deck);  // the active one; whether he may, the caller knows

// False, and no change, when he has less.
bool PayGold(Database& db, int player, int amount);
bool PayVessarite(Database& db, int player, int amount);
void GiveGold(Database& db, int player, int amount);
void GiveVessarite(Database& db, int player, int amount);
void GiveExperience(Database& db, int player,
                    int amount);  // each new level brings gold; the rest stays within the level
int ExpForNextLevel(int level);
void SetRating(Database& db, int player, int rating);

std::vector<int> Cards(Database& db, int player);  // one id for each copy
int CopiesOf(Database& db, int player, int card);
void GiveCard(Database& db, int player, int card, int copies = 1);
bool TakeCard(Database& db, int player, int card, int copies = 1);

// Unopened boosters and decks, by the product number of the shop: 501 to 508, 600 and the deck's number.
int Unopened(Database& db, int player, int product);
void GiveUnopened(Database& db, int player, int product, int count = 1);
bool TakeUnopened(Database& db, int player, int product, int count = 1);

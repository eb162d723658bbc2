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

Account LoadAccount(Database& db, int player);            // throws when there is none
int FindPlayer(Database& db, std::string_view bareName);  // ignoring case; 0: none
std::string DecoratedName(const Account& account);        // "+[ABC] Bob"

// False, and no change, when he has less.
bool PayGold(Database& db, int player, int amount);
bool PayVessarite(Database& db, int player, int amount);
void GiveGold(Database& db, int player, int amount);
void GiveVessarite(Database& db, int player, int amount);
void GiveExperience(Database& db, int player, int amount);  // raises levels; what is left stays within the level

std::vector<int> Cards(Database& db, int player);  // one id for each copy
int CopiesOf(Database& db, int player, int card);
void GiveCard(Database& db, int player, int card, int copies = 1);
bool TakeCard(Database& db, int player, int card, int copies = 1);

// Unopened boosters and decks, by the product number of the shop: 501 to 508, 600 and the deck's number.
int Unopened(Database& db, int player, int product);
void GiveUnopened(Database& db, int player, int product, int count = 1);
bool TakeUnopened(Database& db, int player, int product, int count = 1);

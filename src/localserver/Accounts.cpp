#include "localserver/Accounts.h"

#include <stdexcept>

#include "localserver/Endpoints.h"
#include "match/DeckText.h"

Account LoadAccount(Database& db, int player) {
    const auto rows = db.Query(
        "SELECT email, name, status, gold, vessarite, pac, exp, level, rating, deck, chatBanned FROM accounts"
        " WHERE id = ?",
        player);
    if (rows.empty()) throw std::runtime_error("there is no player " + std::to_string(player));
    const Database::Row& row = rows[0];
    Account account{.id = player,
                    .email = row.Text(0),
                    .name = row.Text(1),
                    .status = row.Int(2),
                    .gold = row.Int(3),
                    .vessarite = row.Int(4),
                    .pac = row.Int(5),
                    .exp = row.Int(6),
                    .level = row.Int(7),
                    .rating = row.Int(8),
                    .deck = DeckText::ReadIds(row.Text(9)),
                    .isChatBanned = row.Int(10) != 0,
                    .guildTag = StandingOf(db, player).guildTag};
    if (!account.deck.empty()) account.hero = account.deck.front();
    return account;
}

Standing StandingOf(Database& db, int player) {
    Standing standing;
    for (const Family& family : Families())
        if (family.describe) family.describe(db, player, standing);
    return standing;
}

int FindPlayer(Database& db, std::string_view bareName) {
    const auto rows = db.Query("SELECT id FROM accounts WHERE name = ?", bareName);  // the column ignores case
    return rows.empty() ? 0 : rows[0].Int(0);
}

std::string DecoratedName(const Account& account) {
    const std::string mark = account.status == 99 ? "+" : account.status == 1 ? "*" : "";
    return mark + (account.guildTag.empty() ? "" : '[' + account.guildTag + "] ") + account.name;
}

void SetDeck(Database& db, int player, const std::vector<int>& deck) {
    db.Run("UPDATE accounts SET deck = ? WHERE id = ?", DeckText::Write(deck), player);
}

bool PayGold(Database& db, int player, int amount) {
    return amount >= 0 &&
           db.Run("UPDATE accounts SET gold = gold - ?1 WHERE id = ?2 AND gold >= ?1", amount, player) == 1;
}

bool PayVessarite(Database& db, int player, int amount) {
    return amount >= 0 && db.Run("UPDATE accounts SET vessarite = vessarite - ?1 WHERE id = ?2 AND vessarite >= ?1",
                                 amount, player) == 1;
}

void GiveGold(Database& db, int player, int amount) {
    db.Run("UPDATE accounts SET gold = gold + ? WHERE id = ?", amount, player);
}

void GiveVessarite(Database& db, int player, int amount) {
    db.Run("UPDATE accounts SET vessarite = vessarite + ? WHERE id = ?", amount, player);
}

int ExpForNextLevel(int level) { return ((50 * level + 150) * (level - 1) + 100) / 100 * 100; }

constexpr int GOLD_OF_A_LEVEL = 50;

void GiveExperience(Database& db, int player, int amount) {
    const Account account = LoadAccount(db, player);
    int exp = account.exp + amount, level = account.level;
    while (exp >= ExpForNextLevel(level)) exp -= ExpForNextLevel(level++);
    GiveGold(db, player, GOLD_OF_A_LEVEL * (level - account.level));
    db.Run("UPDATE accounts SET exp = ?, level = ? WHERE id = ?", exp, level, player);
}

void SetRating(Database& db, int player, int rating) {
    db.Run("UPDATE accounts SET rating = ? WHERE id = ?", rating, player);
}

std::vector<int> Cards(Database& db, int player) {
    std::vector<int> cards;
    for (const auto& row : db.Query("SELECT card, copies FROM cards WHERE player = ? ORDER BY card", player))
        cards.insert(cards.end(), std::size_t(row.Int(1)), row.Int(0));
    return cards;
}

// Cards and unopened products are counted alike: one row for each kind that he has.

int CopiesOf(Database& db, int player, int card) {
    const auto rows = db.Query("SELECT copies FROM cards WHERE player = ? AND card = ?", player, card);
    return rows.empty() ? 0 : rows[0].Int(0);
}

void GiveCard(Database& db, int player, int card, int copies) {
    if (copies > 0)
        db.Run(
            "INSERT INTO cards (player, card, copies) VALUES (?, ?, ?)"
            " ON CONFLICT DO UPDATE SET copies = copies + excluded.copies",
            player, card, copies);
}

bool TakeCard(Database& db, int player, int card, int copies) {
    if (copies < 1 || CopiesOf(db, player, card) < copies) return false;
    db.Run("UPDATE cards SET copies = copies - ? WHERE player = ? AND card = ?", copies, player, card);
    db.Run("DELETE FROM cards WHERE player = ? AND card = ? AND copies = 0", player, card);
    return true;
}

int Unopened(Database& db, int player, int product) {
    const auto rows = db.Query("SELECT count FROM unopened WHERE player = ? AND product = ?", player, product);
    return rows.empty() ? 0 : rows[0].Int(0);
}

void GiveUnopened(Database& db, int player, int product, int count) {
    if (count > 0)
        db.Run(
            "INSERT INTO unopened (player, product, count) VALUES (?, ?, ?)"
            " ON CONFLICT DO UPDATE SET count = count + excluded.count",
            player, product, count);
}

bool TakeUnopened(Database& db, int player, int product, int count) {
    if (count < 1 || Unopened(db, player, product) < count) return false;
    db.Run("UPDATE unopened SET count = count - ? WHERE player = ? AND product = ?", count, player, product);
    return true;
}

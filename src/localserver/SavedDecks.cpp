#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Strings.h"
#include "engine/net/Crypto.h"
#include "localserver/Accounts.h"
#include "localserver/Endpoints.h"
#include "localserver/Rewards.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"

using namespace engine;

namespace {

constexpr size_t LONGEST_NAME = 32, SMALLEST = 30;
constexpr int MOST_COPIES = 4, SLOTS = 8, MOST_CARDS = 200;
constexpr int SECOND_SLOT = 25, FURTHER_SLOT = 50;  // vessarite, once
constexpr int SLEEVES = 510000, PLAYMATS = 540000, PETS = 550000, HERO_ARTS = 610000;

void CreateDeckTables(Database& db) {
    // Slots count from 1 for each hero.
    db.Run(
        "CREATE TABLE IF NOT EXISTS savedDecks (player INTEGER REFERENCES accounts, hero INTEGER, slot INTEGER,"
        " name TEXT, deck TEXT, PRIMARY KEY (player, hero, slot)) WITHOUT ROWID");
    db.Run("CREATE TABLE IF NOT EXISTS deckCodes (code TEXT PRIMARY KEY, deck TEXT) WITHOUT ROWID");
}

int KindOfCosmetic(int card) { return card >= HERO_ARTS ? 3 : card >= PETS ? 2 : card >= PLAYMATS ? 1 : 0; }

// The rules of the deck builder, which a changed client may not know.
void CheckDeck(Database& db, int player, const std::vector<int>& deck) {
    if (deck.empty() || !MatchSetup::IsHero(deck.front())) throw Refusal{"A deck begins with its hero."};
    std::map<int, int> prints, copies, cosmetics;
    size_t cards = 0;
    for (const int card : deck) {
        ++prints[card];
        if (card >= SLEEVES) {
            if (++cosmetics[KindOfCosmetic(card)] > 1) throw Refusal{"A deck holds one sleeve, playmat and pet."};
            if (card >= HERO_ARTS && CardIds::HeroNumber(card) != CardIds::HeroNumber(deck.front()))
                throw Refusal{"This art belongs to another hero."};
            continue;
        }
        if (++cards > 1 && MatchSetup::IsHero(card)) throw Refusal{"A deck has one hero."};
        if (++copies[OrvantaCard::GetNormalizedCardNumber(card)] > MOST_COPIES)
            throw Refusal{"A deck holds no more than 4 copies of a card."};
        if (!OrvantaCard::CheckCard(deck.front(), card)) throw Refusal{"Your hero cannot use all of these cards."};
    }
    if (cards < SMALLEST) throw Refusal{"A deck needs at least 30 cards."};
    for (const auto& [card, count] : prints)
        if (CopiesOf(db, player, card) < count) throw Refusal{"You don't own all cards of this deck."};
}

std::string SavedDecksOf(Database& db, int player) {
    const auto rows = db.Query("SELECT name, deck FROM savedDecks WHERE player = ? ORDER BY hero, slot", player);
    std::string text = "OK\n" + std::to_string(rows.size());
    for (const auto& row : rows) text += '\n' + row.Text(0) + '\n' + row.Text(1);
    return text;
}

void Save(Request& request, int slot, const std::vector<int>& deck) {
    Database& db = request.db;
    const int hero = CardIds::HeroNumber(deck.front());
    const int used =
        db.Query("SELECT COUNT(*) FROM savedDecks WHERE player = ? AND hero = ?", request.player, hero).at(0).Int(0);
    if (slot < 1 || slot > std::min(used + 1, SLOTS)) throw Refusal{"There is no such place for this deck."};
    const int price = slot <= used || slot == 1 ? 0 : slot == 2 ? SECOND_SLOT : FURTHER_SLOT;
    if (price && !PayVessarite(db, request.player, price))
        throw Refusal{fmt::format("A new place costs {} Shadow Vessarite.", price)};
    std::string name = Neutral(request.Text("deckName"));
    if (LengthOf(name) > LONGEST_NAME) name = ToUtf8(ToCodePoints(name).substr(0, LONGEST_NAME));
    db.Run("INSERT OR REPLACE INTO savedDecks (player, hero, slot, name, deck) VALUES (?, ?, ?, ?, ?)", request.player,
           hero, slot, Trim(name), DeckText::Write(deck));
}

// Without a slot the deck is only played.
std::string UpdateDeck(Request& request) {
    const std::vector<int> deck = request.Ids("deck");
    CheckDeck(request.db, request.player, deck);
    if (const int slot = request.Number("slot")) Save(request, slot, deck);
    SetDeck(request.db, request.player, deck);
    return fmt::format("{}\n{}", SavedDecksOf(request.db, request.player),
                       LoadAccount(request.db, request.player).vessarite);
}

std::string Load(Request& request) {
    std::string text = SavedDecksOf(request.db, request.player);
    for (const auto& [hero, level] : Rewards::HeroLevels(request.db, request.player))
        text += fmt::format("\n{},{}", hero, level);
    return text;
}

constexpr size_t CODE_LENGTH = 13;  // "0A1B2C-3D4E5F"
constexpr int MOST_CODES = 20'000;

std::string Import(Request& request) {
    const std::string code = ToUpper(Trim(request.Text("code"))).substr(0, CODE_LENGTH);
    const auto rows = request.db.Query("SELECT deck FROM deckCodes WHERE code = ?", code);
    if (rows.empty()) throw Refusal{"There is no deck with this code."};
    return "OK\ndeck=" + rows[0].Text(0) + "\n";
}

// The same deck has the same code, whoever asks. The listing goes to the clipboard: it begins with the code, so that
// the whole can be sent to a friend and pasted.
std::string Export(Request& request) {
    const std::vector<int> deck = request.Ids("deck");
    const bool isKnown = std::ranges::all_of(deck, [](int card) { return card > 0; });
    if (deck.empty() || deck.size() > MOST_CARDS || !isKnown) throw Refusal{"This deck has no cards."};
    const std::string text = DeckText::Write(deck), digits = ToUpper(Hex(Md5(text)));
    const std::string code = digits.substr(0, 6) + '-' + digits.substr(6, 6);
    request.db.Run("INSERT OR REPLACE INTO deckCodes (code, deck) VALUES (?, ?)", code, text);
    // When there are too many, the next one goes. Codes are digests, so it can be anybody's.
    request.db.Run(
        "DELETE FROM deckCodes WHERE (SELECT count(*) FROM deckCodes) > ?"
        " AND code = (SELECT min(code) FROM deckCodes WHERE code > ?)",
        MOST_CODES, code);

    std::string listing = '\n' + code + ':';
    for (size_t i = 0; i < deck.size();) {
        const auto end = std::find_if(deck.begin() + long(i), deck.end(), [&](int card) { return card != deck[i]; });
        const size_t copies = size_t(end - deck.begin()) - i;
        if (deck[i] < SLEEVES) listing += fmt::format("\n{}x {}", copies, TemporaryCard(deck[i])->CardName);
        i += copies;
    }
    return "OK\ncode=" + code + listing;
}

}  // namespace

Family SavedDecks() {
    return {CreateDeckTables,
            {{"update_deck.php", UpdateDeck},
             {"load.php", Load},
             {"import_deck.php", Import},
             {"export_deck.php", Export}}};
}

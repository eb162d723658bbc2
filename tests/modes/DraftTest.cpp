/*
 * Checks the draft from the passing of packs to the deck that is sent, and the bracket of a
 * tournament. A draft is built from the server's text, and GoToNextTurn then moves it on with the
 * picks of the whole table; in the building phase, Update lets the time run out. Decks begun are
 * kept in the preferences, so the fixture empties these before each case. The bracket is read
 * afresh from its info whenever that changes.
 */
#include <doctest/doctest.h>

#include <algorithm>
#include <map>

#include "cardmodel/OrvantaCard.h"
#include "cardsets/CardSets.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"
#include "modes/Bracket.h"
#include "modes/TournamentDraftMode.h"
#include "session/Player.h"

namespace {

using State = TournamentDraftMode::StateEnum;

// Writes each entry out as many times as it has copies, so that the tests can compare plain lists.
std::vector<int> CardsIn(const std::vector<TournamentDraftMode::Entry>& entries) {
    std::vector<int> cards;
    for (const auto& entry : entries) cards.insert(cards.end(), size_t(entry.copies), entry.card);
    return cards;
}

struct Table {
    // Works in a folder of its own with empty preferences, so no deck from an earlier run is taken
    // up. The id 7 is that of the first player in the texts below.
    Table() {
        LoadCardSets();
        engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-draft-test");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        GameManager::player.playerId = "7";
    }
    ~Table() {
        CoroutineManager::StopAll();
        GameManager::player = {};
    }
};

}  // namespace

TEST_CASE("Packs go round, the other way with every pack, and the server's word on a pick counts") {
    Table table;
    // Each part between &&& belongs to one player and holds his packs, parted by #. The first
    // player thus opens 31,32,33 and later 41,42.
    TournamentDraftMode draft(
        "31,32,33#41,42&&&34,35,36#43,44&&&37,38,39#45,46\n"
        "7:Ann#8:Bob#9:Cid#\n");
    CHECK(draft.Seconds() == 35);
    CHECK(CardsIn(draft.Library()) == std::vector{31, 32, 33});
    const std::string packs = draft.GetRandomPacksString();
    draft.ChooseLibraryCard(31, false);
    CHECK_FALSE(draft.CanPick());
    CHECK(draft.GetRandomPacksString() == packs);  // until the others have chosen, too

    // The server names 32 although 31 was chosen here, and its word is kept. The second player
    // took 34, so what remains of his pack, 35 and 36, comes to the first.
    draft.GoToNextTurn("32#34#0", 0, 1);  // the pick came too late, and Cid took nothing
    CHECK(CardsIn(draft.Chosen()) == std::vector{32});
    CHECK(CardsIn(draft.Library()) == std::vector{35, 36});
    CHECK(draft.GetRandomPacksString().starts_with("35,36#41,42#"));
    CHECK(draft.Seconds() == 33);
    draft.GoToNextTurn("35#37#31", 0, 2);
    // The numbers after the picks tell the pack and the turn that come next, here the start of the
    // second pack; the 39 left over is gone.
    draft.GoToNextTurn("38#33#36", 1, 0);
    CHECK(CardsIn(draft.Library()) == std::vector{41, 42});
    // Now the packs go the other way: the first player gets the 46 that the third left, where
    // before he was served by the second.
    draft.GoToNextTurn("41#43#45", 1, 1);
    CHECK(CardsIn(draft.Library()) == std::vector{46});
    CHECK(CardsIn(draft.Chosen()) == std::vector{32, 35, 38, 41});

    draft.GoToNextTurn("1#1#1", 3, 2);  // whole turns are missing
    CHECK(draft.IsOutOfStep());
}

TEST_CASE("Whatever was picked, the time's end sends a deck that its hero can use") {
    Table table;
    std::vector<int> neutral, ofWarriors;
    for (int card = 21; card <= 200; ++card) {
        if (MatchSetup::IsHero(card)) continue;
        const UsableBy users = TemporaryCard(card)->UsableBy;
        if (users == UsableBy::Neutral) neutral.push_back(card);
        if (users == UsableBy::Warrior) ofWarriors.push_back(card);
    }
    // The cases below take up to ten kinds from this list by index.
    REQUIRE(neutral.size() >= 10);
    const auto copies = [](const std::vector<int>& cards, int each, size_t kinds) {
        std::vector<int> all;
        for (size_t i = 0; i < kinds; ++i) all.insert(all.end(), size_t(each), cards[i]);
        return all;
    };
    struct Case {
        std::vector<int> picks;
        size_t expected;
    };
    // The sizes include the hero. Forty cards are cut to 30; nine copies of five kinds count as
    // four each, 5 * 4 + 1 = 21; no picks leave the hero alone; six warrior cards make 7, which
    // needs a hero who can use them.
    for (const auto& [picks, expected] :
         {Case{copies(neutral, 4, 10), 30}, {copies(neutral, 9, 5), 21}, {{}, 1}, {copies(ofWarriors, 1, 6), 7}}) {
        std::vector<int> pool = picks;
        // With heroes 1 to 20 in the pool, the draft has to find one that suits the picks.
        for (int hero = 1; hero <= 20; ++hero) pool.push_back(hero);
        TournamentDraftMode draft("\n7:Ann#\n6#0#90\n" + DeckText::Write(pool));
        REQUIRE(draft.State() == State::building);
        CHECK(draft.Seconds() == 90);
        // One second more than the 90 given, so the deck is completed and sent without the player.
        draft.Update(91);
        CHECK(draft.State() == State::sent);
        const std::vector<int>& deck = draft.Deck();
        CHECK(deck.size() == expected);
        REQUIRE(MatchSetup::IsHero(deck[0]));
        std::map<int, long> count;
        for (const int card : deck) ++count[card];
        for (const auto& [card, number] : count) {
            // A deck may hold four of a card at most, and no more than were picked.
            CHECK(number <= std::min(4l, long(std::ranges::count(pool, card))));
            CHECK(OrvantaCard::CheckCard(deck[0], card));
        }
    }
}

TEST_CASE("Who comes back to a draft goes on with the deck that he had begun from its cards") {
    Table table;
    std::vector<int> pool{1, 2};
    for (int card = 21; card <= 60; ++card) pool.insert(pool.end(), 4, card);
    const std::string info = "\n7:Ann#\n6#0#90\n";
    {
        TournamentDraftMode draft(info + DeckText::Write(pool));
        draft.AddCardToDeck(1);
        draft.AddCardToDeck(21);
        draft.AddCardToDeck(22);
        draft.RemoveCardFromDeck(21);
    }
    if (TournamentDraftMode draft(info + DeckText::Write(pool)); true) CHECK(draft.Deck() == std::vector{1, 22});
    pool.pop_back();
    // One card fewer makes it a different pool, and the stored deck must not be applied to it.
    CHECK(TournamentDraftMode(info + DeckText::Write(pool)).Deck().empty());  // another draft
}

TEST_CASE("A bracket shows who has moved on, by number and not by name") {
    TournamentInfo info;
    info.size = 4;
    // Each match lists its number, then id and name of both players; id 0 stands for a place not
    // yet filled. One name begins with the other, which would mislead a comparison by name.
    info.matches = "1:7:Bob:8:Bobby#2:9:Cid:10:Dan#3:8:Bobby:0:#4:0::0:";
    info.ListTournamentGame["78"] = {.Player1_ID = "7", .Player2_ID = "8", .ratio = "0:1", .state = "finished"};
    info.ListTournamentGame["910"] = {.ratio = "0:0", .lobby_id = 5, .state = "playing"};
    Bracket bracket = Bracket::Read(info);
    REQUIRE(bracket.columns.size() == 2);
    // The winner is an index into the two players, and -1 while the match is open. The ratio 0:1
    // gives it to the second.
    CHECK(bracket.columns[0][0].winner == 1);
    CHECK(bracket.columns[0][0].wins[1] == "1");
    CHECK(bracket.columns[0][1].winner == -1);
    CHECK(bracket.columns[0][1].watchedAs == 5);
    CHECK(bracket.columns[1][0].players[1].name.empty());
    CHECK(bracket.champion.name.empty());
    info.champion = "8:Bobby";
    bracket = Bracket::Read(info);
    // The champion, id 8, stands first in the final, hence index 0.
    CHECK(bracket.columns[1][0].winner == 0);
}

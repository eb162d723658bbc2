/*
 * Runs hand-written move histories through ReplayController and checks what they do to the match,
 * then checks the other direction: which text a live match writes down. ReplayedMatch connects a
 * Session to the model as its record, adds text to mpHistory and lets the controller work it off.
 * The outcome is read from the model (health, zones, phase) and from Session. Tokens name cards by
 * Guid, so a test creates its cards first and builds the text from them.
 */
#include "TestMatch.h"
#include "match/ReplayController.h"

namespace {

// Both overrides just note the call. An empty syncError means that no token was reported as
// impossible to carry out.
struct Session : MatchRecord {
    int resent = 0;
    std::string syncError;
    void LinkCommand() override { ++resent; }
    void ReportSyncError(const std::string& token) override { syncError = token; }
};

// Needs one target, so a cast stops and asks for it; a T token or the timeout gives the answer.
// Its 3 damage takes a hero from 30 to 27.
struct Spell : SpecificCard {
    void Init() override { Ability("Spell", {.targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemies(); }
    void OnCast() override {
        DealDamage(FirstTarget(), 3);
        MoveCastCardToGraveyard();
    }
};

struct ReplayedMatch : TestMatch {
    Session session;
    ReplayController replay;
    ReplayedMatch() { model.record = &session; }
    void Play(const std::string& history) {
        // Text is appended, not replaced, so a second Play goes on behind what the first one has
        // already used up.
        session.mpHistory += history;
        // No call here plays more than three tokens, so twenty passes are plenty, and a token that
        // is never used up can't hang the test.
        for (int step = 0; step < 20; ++step) replay.ProcessCommands();
    }
};

std::string Guid(Card card) { return std::to_string(card.Guid()); }

}  // namespace

TEST_CASE("The history is read token by token") {
    struct Case {
        const char* history;
        std::vector<std::string> tokens;
    };
    for (const Case& c : {
             // A new token starts where the number, dash or second letter of the last one ends.
             // The A that closes c3C-A has nothing behind it yet, so GetNextCmd gives an empty
             // string and the loop stops after c3 and C-.
             Case{"C12T5T7ET", {"C12", "T5", "T7", "ET"}}, Case{"M0M-S-", {"M0", "M-", "S-"}},
             Case{"TtET", {"Tt", "ET"}}, Case{"c3C-A", {"c3", "C-"}},  // the last one has only begun to arrive
         }) {
        ReplayedMatch match;
        match.session.mpHistory = c.history;
        std::vector<std::string> tokens;
        for (std::string token = match.replay.GetNextCmd(); !token.empty(); token = match.replay.GetNextCmd())
            tokens.push_back(token);
        CHECK(tokens == c.tokens);
    }
}

TEST_CASE("A history that became shorter is sent again, but not in every frame") {
    ReplayedMatch match;
    // The index counts characters already dealt with, so 5 in an empty history means that text has
    // gone missing. Three reads must ask for it just once.
    match.session.mpTurnIndex = 5;
    for (int i = 0; i < 3; ++i) CHECK(match.replay.GetNextCmd().empty());
    CHECK(match.session.resent == 1);
}

TEST_CASE("Only what the live match does is recorded, and own moves are not replayed") {
    ReplayedMatch match;
    using Move = MatchRecord::MoveTypeEnum;
    match.session.RecordMove(Move::sacrifice, Card(12));
    // S12 is three characters long: the index has moved past the own move, which is why it won't
    // be read back as a command.
    CHECK(match.session.mpTurnIndex == 3);
    GameModel::SetCurSide(ENEMY);
    // This adds c7 but leaves the index at 3, so those two characters still lie ahead of the
    // reader.
    match.session.RecordMove(Move::cast, Card(7), true);
    // A move made in a copy leaves no text, and neither does one made while observing. Otherwise
    // ET would follow c7.
    GameModel::CreateCopy();
    match.session.RecordMove(Move::endTurn);
    GameModel::CleanupTesting();
    match.session.mpIsObserving = true;
    match.session.RecordMove(Move::endTurn);
    CHECK(match.session.mpHistory == "S12c7");
    CHECK(match.session.mpTurnIndex == 3);
}

TEST_CASE("Replayed moves do what the other client did") {
    ReplayedMatch match;
    Card spell = TestMatch::With<Spell>(), ally = TestMatch::Ally(2, 5);
    GameModel::AddHand(spell);
    match.Play("C" + Guid(spell) + "T" + Guid(match.enemyHero));
    CHECK(match.enemyHero->CurHealth == 27);
    CHECK(GameModel::GraveyardContains(spell));
    // The attack of 2 takes the hero from 27 to 25, and ET then moves the turn on to discard.
    match.Play("A" + Guid(ally) + "T" + Guid(match.enemyHero) + "ET");
    CHECK(match.enemyHero->CurHealth == 25);
    CHECK(GameModel::CurGameState() == GameState::discard);
    CHECK(match.session.syncError.empty());
}

TEST_CASE("A queued second part may be that of the other side's card") {
    struct Altar : SpecificCard {
        void Init() override {
            Artifact("Altar", {.abilityCost = 0});
            parent->UsableByAnyone = true;
        }
        void OnUseAbility() override { Destroy(parent); }
    };
    ReplayedMatch match;
    // The Player side is to move, yet the altar belongs to the Enemy side. The c token has to be
    // accepted all the same, because the altar's second part is queued.
    Card altar = TestMatch::With<Altar>(ENEMY);
    GameModel::AddItem(altar);
    GameModel::QueuePart2(altar);
    match.Play("c" + Guid(altar));
    CHECK(match.session.syncError.empty());
    CHECK(GameModel::GraveyardContains(altar));
}

TEST_CASE("A cast that is taken back returns the card to the hand") {
    ReplayedMatch match;
    Card spell = TestMatch::With<Spell>();
    GameModel::AddHand(spell);
    // C leaves the match waiting for a target. T- answers that there is none, which undoes the
    // cast.
    match.Play("C" + Guid(spell) + "T-");
    CHECK(GameModel::HandContains(spell));
    CHECK(GameModel::CurGameState() == GameState::action);
}

TEST_CASE("A move that can't be made here ends the match in a draw") {
    ReplayedMatch match;
    Card theirs = TestMatch::Ally(1, 1, ENEMY), inDeck = TestMatch::With<Spell>();
    GameModel::AddDeck(inDeck);
    // doctest runs the whole body again for each SUBCASE, so each bad token meets a new match and
    // is held to the same two checks at the end.
    std::string token;
    SUBCASE("an unknown card") { token = "C999"; }
    SUBCASE("no number at all") { token = "Cx7"; }
    SUBCASE("a card of the other side attacks") { token = "A" + Guid(theirs); }
    SUBCASE("a second part that nobody queued") { token = "c" + Guid(match.hero); }
    // Side and kind of card are right here; it is the zone that makes the cast impossible.
    SUBCASE("a card still in the deck") { token = "C" + Guid(inDeck); }
    match.Play(token);
    CHECK(match.session.syncError == token);
    CHECK(GameModel::CurGameState() == GameState::tie);
}

TEST_CASE("A turn whose time is up ends, whatever was being chosen") {
    ReplayedMatch match;
    std::string recorded;
    SUBCASE("nothing") {
        GameModel::Timeout();
        recorded = "ET";
    }
    SUBCASE("a target of a card that can't be taken back") {
        // As this cast can't be undone, the timeout has to pick a target itself. The hero is the
        // one enemy on the board, and the pick is recorded ahead of ET.
        struct Stubborn : Spell {
            bool CanBeCanceled() override { return false; }
        };
        Card spell = TestMatch::With<Stubborn>();
        GameModel::AddHand(spell);
        GameModel::Cast(spell, false);
        GameModel::Timeout();
        CHECK(match.enemyHero->CurHealth == 27);
        recorded = "T" + Guid(match.enemyHero) + "ET";
    }
    SUBCASE("the second part of a card") {
        struct Twice : SpecificCard {
            int acts = 0;
            void Init() override { Ability("Twice", {}); }
            // The first run makes acts 1 and queues the second part; the second run makes it 2 and
            // sends the card to the graveyard.
            void OnCast() override { ++acts < 2 ? GameModel::QueuePart2(parent) : MoveCastCardToGraveyard(); }
        };
        Card spell = TestMatch::With<Twice>();
        GameModel::AddHand(spell);
        GameModel::Cast(spell, false);
        GameModel::Timeout();
        CHECK(GameModel::GraveyardContains(spell));
        recorded = "c" + Guid(spell) + "ET";
    }
    // The casts above were called directly on the model and left no C, so the text holds just what
    // the timeout added.
    CHECK(match.session.mpHistory == recorded);
    CHECK(GameModel::CurGameState() == GameState::discard);
    CHECK_FALSE(match.model.gameState.IsLocked());
}

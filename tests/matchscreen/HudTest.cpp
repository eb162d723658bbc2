/*
 * Plays through what surrounds a match on the screen: titles and buttons, card browsers, tips,
 * mission words, the info panel and the end of a match. StartTurn brings most cases to a chosen
 * phase of the player's turn; they then click by the names of scene objects or call the game
 * directly, and compare texts, card lists and states. Clicks and model changes show only after
 * some frames, which is why nearly every step is followed by a Frame or Wait.
 */
#include <doctest/doctest.h>

#include "Table.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/EndGame.h"
#include "matchscreen/MatchHud.h"
#include "session/HeaderMenu.h"
#include "session/Kept.h"

using Side = OwnerSideEnum;

namespace {

// The cards are dealt, and the player has the turn.
void StartTurn(Table& table, GameState::GameStateType phase) {
    // A phase forced while the cards are still being dealt would collide with the deal, so this
    // waits for the mulligan and for free input first.
    REQUIRE(table.Until(
        [] { return GameModel::CurGameState() >= GameState::mulligan && !Gameplay::Instance()->IsInputBlocked(); }));
    // The side is set before the phase is activated, so that the phase begins for the player.
    GameModel::SetCurSide(Side::Player);
    GameModel::GameStateActivate(phase);
    REQUIRE(table.UntilPlayersTurn(phase));
    // One more frame lets titles and buttons catch up with the new phase.
    table.Frame();
}

// Lets lists be compared by the identity and order of their cards; two copies of the same card
// have different guids.
std::vector<int> Guids(const CardList& cards) {
    std::vector<int> guids;
    for (const Card card : cards) guids.push_back(card.Guid());
    return guids;
}

}  // namespace

TEST_CASE("the interface says whose turn it is and offers what can be done") {
    Table table;
    StartTurn(table, GameState::sacrifice);
    CHECK(table.TextOf("Left/Title") == "Turn 1: Sacrifice");
    CHECK(table.TextOf("Right/Title") == "Serena Thoughtripper");
    CHECK(table.TextOf("Turn") == "Your turn");
    CHECK(table.TextOf("Left/Rows/Hand/Number") == std::to_string(GameModel::Hand(Side::Player).Count()));
    // Ending the turn isn't offered before the action phase.
    CHECK(!table.IsShown("First"));

    table.Click("Second Red");  // skips the sacrifice
    REQUIRE(table.UntilPlayersTurn(GameState::action));
    table.Frame();
    CHECK(table.TextOf("First") == "End turn");
    CHECK(!table.IsShown("Second Red"));

    table.Click("Menu");
    table.Frame(2);
    // The open menu hides the turn button, so that it can't be clicked beside it.
    CHECK(!table.IsShown("First"));
    table.Click("Resume");
    table.Wait(0.5);
    table.Click("First");
    REQUIRE(table.Until([] { return GameModel::CurSide() == Side::Enemy; }));
    table.Frame();
    // In the player's own turn this title tells turn and phase; in the other's it gives the name
    // of the player's hero.
    CHECK(table.TextOf("Left/Title") == "Boris Skullcrusher");
    CHECK(table.TextOf("Turn") == "Serena Thoughtripper's turn");
    CHECK(!table.IsShown("First"));

    GameModel::SetGameState(GameState::victory);  // the last words are spoken at the table
    table.Frame();
    CHECK(table.TextOf("Right/Title") == "Serena Thoughtripper");
}

TEST_CASE("a graveyard is looked through from its newest card on, and stays as it was") {
    Table table;
    StartTurn(table, GameState::action);
    // A reference, so that the cards land in the real graveyard and later comparisons see its
    // present state.
    CardList& graveyard = GameModel::Player(Side::Player).graveyard;
    // Ten cards fill three pages of the browser: four, four and two.
    for (int i = 0; i < 10; ++i) {
        const Card card = GameModel::Deck(Side::Player).Last();
        GameModel::RemoveDeck(card);
        graveyard.Add(card);
    }
    const std::vector<int> before = Guids(graveyard);
    // Places count from the oldest card, so 9 is the newest and {9, 8, 7, 6} the first page. The
    // graveyard is compared as well, as the browser may show its cards in reverse but mustn't
    // reorder them.
    const auto shows = [&](std::vector<int> places) {
        std::vector<int> expected;
        for (int place : places) expected.push_back(before[size_t(place)]);
        return Guids(GraveyardListDisplay::displayCard) == expected && Guids(graveyard) == before;
    };
    const auto turn = [&](const char* button) {
        table.Click(button);
        table.Wait(0.6);
    };
    Gameplay::Instance()->UpdateHand(true);
    table.Wait(1);
    table.Click(table.On(graveyard.Last()));
    table.Wait(1);
    CHECK(shows({9, 8, 7, 6}));
    CHECK(!table.IsShown("Newer"));
    // While the browser is open, the cards of the hand can't be clicked.
    CHECK(!CardBrowser::CanClick(GameModel::Hand(Side::Player)[0]));
    turn("Older");
    CHECK(shows({5, 4, 3, 2}));
    turn("Older");
    CHECK(shows({1, 0}));
    CHECK(!table.IsShown("Older"));
    // From the short last page {1, 0}, one step back gives a full page again, {5, 4, 3, 2}.
    turn("Newer");
    CHECK(shows({5, 4, 3, 2}));
    turn("Browser/Close");
    CHECK(!CardBrowser::Open());
}

TEST_CASE("what a card seeks in the deck glows and must be chosen; when the time runs out, it is found all the same") {
    constexpr int SHIPWRIGHT = 40162, SHIP = 40191;
    Table table;
    StartTurn(table, GameState::action);
    const Card seeker = OrvantaCard::Create(SHIPWRIGHT, Side::Player), sought = OrvantaCard::Create(SHIP, Side::Player);
    GameModel::AddHand(seeker);
    GameModel::AddDeck(sought);
    // The move is recorded before the controller carries it out, so that the record has the cast
    // ahead of what follows from it.
    GameModel::Record().RecordMove(MatchRecord::MoveTypeEnum::cast, seeker);
    Gameplay::Instance()->controllers[0]->Cast(seeker);
    table.Wait(1);
    CHECK(CardObject::Of(sought)->IsHeldUp());
    CHECK(CardObject::Of(sought)->outline->ActiveSelf());
    // There is no way to close the browser without a choice.
    CHECK(!table.IsShown("Browser/Close"));
    // No frame passes between the timeout and the checks: the choice is made and the cast
    // completed within this call.
    GameModel::Timeout();
    CHECK(!CardBrowser::Open());
    CHECK(GameModel::AlliesContains(seeker));
    CHECK(GameModel::HandContains(sought));
}

TEST_CASE("a card found in the deck can be read before it goes to the hand") {
    Table table;
    StartTurn(table, GameState::action);
    const Card found = GameModel::Deck(Side::Player).Last();
    // In the model the card goes from deck to hand at once, before a frame is drawn. The screen
    // has to lag behind and hold the card up on its way.
    GameModel::RemoveDeck(found);
    GameModel::ShowCardForPlayer(found);
    GameModel::AddHand(found);
    GameModel::GameStateActivate(GameState::action);
    const CardObject& shown = *CardObject::Of(found);
    // Counts frames in which the card is held up and stands still, as it can't be read while it
    // flies. At 60 frames a second, 60 of the 240 frames make one second of reading.
    int readable = 0;
    for (int frame = 0; frame < 240; ++frame) {
        table.Frame();
        readable += shown.IsHeldUp() && !Gameplay::Instance()->IsMoving(found);
    }
    CHECK(readable >= 60);
    CHECK(!shown.IsHeldUp());
    CHECK(GameModel::HandContains(found));
}

TEST_CASE("tips that come together are all read, and only once") {
    Table table;
    StartTurn(table, GameState::action);
    GamePrefs::SetInt("showHelp", 1);
    Gameplay& game = *Gameplay::Instance();
    // Both tips are asked for before a frame is drawn, so the second has to wait its turn instead
    // of replacing the first.
    game.ShowHelp("cardView");
    game.ShowHelp("allyAttack");
    table.Frame(2);
    CHECK(game.IsInputBlocked());
    CHECK(table.TextOf("Right Speaker/Words").starts_with("This is one of your cards"));
    table.Click("Right Speaker/Buttons/Next");
    table.Frame(2);
    CHECK(table.TextOf("Right Speaker/Words").starts_with("This ally can attack"));
    table.Click("Right Speaker/Buttons/Next");
    table.Frame(2);
    CHECK(!game.IsInputBlocked());
    // This tip has been read already, so asking again must bring up nothing.
    game.ShowHelp("cardView");
    table.Wait(0.5);
    CHECK(!table.IsShown("Right Speaker/Words"));
}

TEST_CASE("a mission's words wait for the menu to close, and follow the language that was chosen there") {
    Table table;
    // The part before the colon names the speaker; only the rest appears as words.
    GameManager::match.missionPre = "Advisor: Good morning.";
    REQUIRE(table.Until([] { return Gameplay::Instance() && GameModel::CurGameState() == GameState::dealing; }));
    table.Click("Menu");
    // The match moves on to this phase under the open menu, but the words stay hidden until it
    // closes.
    REQUIRE(table.Until([] { return GameModel::CurGameState() == GameState::pre; }));
    table.Wait(1);
    CHECK(!table.IsShown("Left Speaker/Words"));
    // Changed after the phase has begun, so a text taken over at its start would show the old
    // words.
    GameManager::match.missionPre = "Advisor: Guten Morgen.";  // as a change of language does
    table.Click("Resume");
    table.Wait(1);
    // The match stays in this phase until the words are clicked away.
    CHECK(GameModel::CurGameState() == GameState::pre);
    CHECK(table.TextOf("Left Speaker/Words") == "Guten Morgen.");
    table.Click("Left Speaker/Buttons/Next");
    CHECK(table.Within(3, [] { return GameModel::CurGameState() > GameState::pre; }));
}

TEST_CASE("a card that is looked at explains what it suffers from") {
    Table table;
    StartTurn(table, GameState::action);
    const Card hero = GameModel::GetHero(Side::Player);
    hero->FrozenCountdown = 2;
    hero->DistractedCountdown = 1;
    table.Click(table.On(hero));
    table.Wait(1);
    std::vector<std::string> shown;
    for (const engine::Text* text : table.Find("Card Info").GetInChildren<engine::Text>()) shown.push_back(text->text);
    // Each effect takes two texts, its description and the turns that remain: two effects make
    // four. The countdowns 2 and 1 cover both the plural and the singular.
    REQUIRE(shown.size() == 4);
    CHECK(shown[0].find("Frozen") != std::string::npos);
    CHECK(shown[1] == "2 turns remaining");
    CHECK(shown[3] == "1 turn remaining");
    table.Click(glm::vec2(130, 200));  // beside it
    table.Wait(1);
    CHECK(table.Find("Card Info").GetInChildren<engine::Text>().empty());
}

TEST_CASE("who gives up chooses the next match") {
    Table table;
    StartTurn(table, GameState::action);
    table.Click("Menu");
    table.Click("Concede");
    table.Click("Dialog/Panel/Choices/First");
    table.Frame(2);
    CHECK(table.TextOf("End/Stage/Words/Title") == "Defeat");
    auto& end = table.Get<EndGame>("End");
    CHECK(end.playersHero->SelectedText() == "Your deck");
    // A copy to compare with later, as a hero lent for one match must leave the player's own deck
    // as it is.
    const std::vector<int> own = GameManager::decks.playerDeck;
    end.playersHero->Select(2);
    end.opponentsHero->Select(3);
    table.Click("Play Again");
    REQUIRE(table.Until(
        [] { return Gameplay::Instance() && !Gameplay::Instance()->exiting && GameModel::GetHero(Side::Enemy); }));
    CHECK(GameModel::GetHero(Side::Player)->CardName == "Amber Rain");
    CHECK(GameModel::GetHero(Side::Enemy)->CardName == "Victor Heartstriker");
    CHECK(GameManager::decks.playerDeck == own);  // the other one was lent
}

TEST_CASE("a finger's stroke over a card that is looked at turns to its neighbour in the hand") {
    Table table;
    StartTurn(table, GameState::action);
    const Gameplay& game = *Gameplay::Instance();
    const CardList hand = GameModel::HandInDisplayOrder(Side::Player);
    // Sends each step both as a touch and as a pointer movement, in the order in which a finger
    // causes them. The wait gives the next card time to come up.
    const auto swipe = [&](glm::vec2 from, glm::vec2 to) {
        engine::Input& input = engine::Input::Get();
        input.MoveTouch(0, engine::TouchPhase::Began, from);
        table.Press(from);  // a finger moves the pointer, too
        input.MoveTouch(0, engine::TouchPhase::Moved, to);
        table.Move(to);
        input.MoveTouch(0, engine::TouchPhase::Ended, to);
        table.Release();
        table.Wait(1);
    };
    table.Click(table.On(hand.Last()));
    table.Wait(1);
    REQUIRE(game.clickedCard == hand.Last());
    // The stroke to the left goes on from the last card of the hand to the first, and the stroke
    // to the right goes back again: the hand is a ring.
    swipe({320, 140}, {160, 140});
    CHECK(game.clickedCard == hand[0]);
    swipe({160, 140}, {320, 140});
    CHECK(game.clickedCard == hand.Last());
}

TEST_CASE("the next round of a tournament isn't missed before the panel at a match's end") {
    Table table;
    StartTurn(table, GameState::action);
    // With a match id and a tournament id set, the defeat counts as one in a tournament.
    GameManager::match.mid = 5;
    GameManager::match.tid = 3;
    Gameplay::Instance()->OnDefeat();
    REQUIRE(table.Within(3, [&] { return table.IsShown("End"); }));
    // Nothing is clicked: the panel has to give way by itself in time for the next round.
    CHECK(table.Within(6, [] { return !GameManager::IsGameplayScene(); }));
}

TEST_CASE("who leaves or is thrown out between the last blow and the panel has won, and nobody speaks on") {
    // Leaving goes through the header menu, while being thrown out loads the next scene without
    // asking it. Both must report the victory.
    for (const bool isThrownOut : {false, true}) {
        CAPTURE(isThrownOut);
        Table table;
        StartTurn(table, GameState::action);
        GameManager::session.isOffline = false;
        GameManager::player.playerId = isThrownOut ? "8" : "7";
        GameManager::match.qid = 1011;
        // Somebody is still speaking when the match ends, so the later check can tell whether the
        // message went with the scene.
        HeaderMenu::Instance().ShowMessageAvatar("Baduruu: Enough!");
        REQUIRE(HeaderMenu::Instance().IsShowingMessage());
        GameModel::SetGameState(GameState::victory);
        const auto leave = [] { GameManager::LoadScene("Kit"); };
        GameManager::session.wasKickedOut = isThrownOut;
        isThrownOut ? leave() : HeaderMenu::Instance().Leave(leave);
        REQUIRE(table.Within(5, [] { return !GameManager::IsGameplayScene(); }));
        CHECK(!HeaderMenu::Instance().IsShowingMessage());
        const auto kept = Kept::Get(Kept::unsent);
        // A request takes two entries, its page and its form, so four entries are two requests.
        REQUIRE(kept.size() == 4);  // the end, and what it means for quests
        CHECK(kept[0] == "endgame.php");
        CHECK(kept[1].find("qid=1011\nres=1\n") != std::string::npos);
    }
}

TEST_CASE("what hurts at the change of turns is named, also in the player's turn") {
    constexpr int SUBDUE = 30062;
    Table table;
    StartTurn(table, GameState::action);
    GameModel::SetCurSide(Side::Enemy);
    const Card ally = OrvantaCard::Create(21, Side::Enemy), subdue = OrvantaCard::Create(SUBDUE, Side::Player);
    // Puts the ally on the board without the effects of a summoning, so that the loss of health
    // below comes from the attached card alone.
    GameModel::AddAllyWithoutSummoning(ally);
    ally->AttachCard(subdue, false);
    const int health = GameModel::GetHero(Side::Enemy)->CurHealth;
    GameModel::EndTurn();
    table.Frame(2);
    // By now the turn has passed to the player, yet the hint still has to name what hurt the other
    // hero.
    CHECK(GameModel::GetHero(Side::Enemy)->CurHealth == health - 1);
    CHECK(table.TextOf("Turn/Hint") == "Lasting effect: Subdue.");
    table.Wait(6);
    CHECK(table.TextOf("Turn/Hint") != "Lasting effect: Subdue.");
}

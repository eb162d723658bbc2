/*
 * Checks the lobby's rules by themselves and then its pages with a visitor and other players who
 * act on the server directly. Games are created or joined through their requests, and the visitor
 * finds them in the list, enters a password and reaches the match. The last case builds a meltdown
 * by dragging packs. List, link and match are shared state that changes behind the open panel, so
 * the tests wait for the server before they go on.
 */
#include "Visitor.h"
#include "core/base/Loc.h"
#include "engine/ui/Controls.h"
#include "modes/LobbyRules.h"
#include "session/Match.h"
#include "session/RealTimeLink.h"

using namespace engine;

TEST_CASE("The lobby reads ages and states, and lists each game on its own page") {
    // A number with a known unit becomes a phrase. Without a number, as in "m", or with an unknown
    // unit, as in "5q", the text is shown unchanged.
    for (const auto& [age, text] : {std::pair{"now", Loc::T("LOBBY_NOW")},
                                    {"12m", Loc::T("LOBBY_AGE_MINUTES", "12")},
                                    {"3months", Loc::T("LOBBY_AGE_MONTHS", "3")},
                                    {"m", "m"},
                                    {"5q", "5q"}})
        CHECK(LobbyRules::GameAge(age) == text);
    // The meltdown is unrated like the custom game, so the type has to be looked at before the
    // rating.
    const MPGameInfo rated{.rated = "1"}, custom{.rated = "0"}, meltdown{.type = "meltdown", .rated = "0"};
    CHECK(LobbyRules::IsListed(rated, LobbyRules::Tab::rated));
    CHECK_FALSE(LobbyRules::IsListed(rated, LobbyRules::Tab::custom));
    CHECK_FALSE(LobbyRules::IsListed(custom, LobbyRules::Tab::rated));
    CHECK_FALSE(LobbyRules::IsListed(meltdown, LobbyRules::Tab::custom));
    CHECK(LobbyRules::IsListed(meltdown, LobbyRules::Tab::meltdown));
}

TEST_CASE("A game with a password and options is found, and joined though the list has changed meanwhile") {
    Home home;
    Visitor visitor(home);
    Player bob(home, "bob@example.org"), cid(home, "cid@example.org");
    REQUIRE(bob.ComeNew(2) == "OK");
    REQUIRE(cid.ComeNew(3) == "OK");
    // The second line of the answer is the game's number, kept to compare with the match that is
    // joined in the end.
    const std::string game = bob.Lines(
        "lobby.php", "a=create\np=mellon\ncreatorGoesFirst=1\ngameTimer=10\nfiftyCardMinimum=0\nmulligans=0\n")[1];

    GameManager::LoadScene("Lobby");
    REQUIRE(visitor.Reaches("Lobby"));
    visitor.Wait(0.5);
    visitor.Show("lobby-rated");
    visitor.Click("Tabs/Custom");
    visitor.Wait(0.5);
    visitor.Show("lobby-custom");
    visitor.Click("Battle");
    visitor.Wait(0.5);
    visitor.Show("lobby-create");
    visitor.Click("Create/Panel/Buttons/Back");
    visitor.Wait(0.5);

    GameManager::FindWayBack();  // after an outage the login's search for her own games is answered as late as this
    // Watches the list of running coroutines by name, since the search itself reports no end that
    // could be awaited here.
    REQUIRE(visitor.Until([] { return CoroutineManager::DescribeActive().find("_FindWayBack") == std::string::npos; }));
    visitor.Click("List/Viewport/Content/Row(Clone)");
    visitor.Wait(0.5);
    CHECK(visitor.Get<Toggle>("Join/Panel/Creator").IsOn());
    visitor.Click("Join/Panel/Password");
    visitor.Type("mell");
    visitor.Click("Join/Panel/Buttons/Submit");
    visitor.Answer("Wrong password.", true);
    visitor.Click("Join/Panel/Password");
    // The refused text stays in the field, so "mell" and "on" together make the right password.
    visitor.Type("on");
    visitor.Show("lobby-join");
    // Another game enters the list while the panel is open. The panel must keep to the game it was
    // opened for, not to a place in the list.
    cid.Lines("lobby.php", "a=create\np=\ncreatorGoesFirst=0\ngameTimer=0\nfiftyCardMinimum=0\nmulligans=0\n");
    GameManager::LobbyList("", {});
    REQUIRE(visitor.Until([] { return GameManager::lobby.mpGames.size() == 5; }));
    REQUIRE(visitor.Until([] { return !GameManager::isServerProcessing; }));
    // Submitting has to connect again by itself before it can join.
    GameManager::LinkDisconnect();  // an outage, after which nobody has tried again
    visitor.Click("Join/Panel/Buttons/Submit");
    REQUIRE(visitor.Reaches("Gameplay"));
    CHECK(std::to_string(GameManager::match.mid) == game);
    CHECK(GameManager::match.mpGameOptions.gameTimer == 10);
}

TEST_CASE("Who watches a match with a password is asked for it") {
    Home home;
    Visitor visitor(home);
    Player bob(home, "bob@example.org"), cid(home, "cid@example.org");
    REQUIRE(bob.ComeNew(2) == "OK");
    REQUIRE(cid.ComeNew(3) == "OK");
    const std::string game = bob.Lines("lobby.php", "a=create\np=mellon\n")[1], room = "game 5.30 " + game;
    REQUIRE(cid.Lines("lobby.php", "a=join\ngame_id=" + game + "\np=mellon\n")[0] == "OK");
    LinkOf bobs(bob), cids(cid);
    // Both players must have entered the room before the match counts as playing and can be
    // watched.
    bobs.Command("join", {{"room", room}});
    cids.Command("join", {{"room", room}});
    REQUIRE(bobs.NextChange("state") == "playing");

    GameManager::LoadScene("Lobby");
    REQUIRE(visitor.Reaches("Lobby"));
    visitor.Wait(0.5);
    visitor.Click("Tabs/Custom");
    visitor.Wait(0.5);
    visitor.Click("List/Viewport/Content/Row(Clone)");
    visitor.Wait(0.5);
    // Typed without a click on the field, so the panel has to give it the focus when it opens.
    visitor.Type("mellon");
    visitor.Show("lobby-watch");
    visitor.Click("Join/Panel/Buttons/Submit");
    REQUIRE(visitor.Reaches("Gameplay"));
    CHECK(GameManager::match.mpIsObserving);
}

TEST_CASE("Four packs on the pile make a meltdown") {
    Home home;
    Visitor visitor(home);
    GameManager::LoadScene("MeltdownSelect");
    REQUIRE(visitor.Reaches("MeltdownSelect"));
    visitor.Wait(0.5);
    // The packs are objects in the world, so their places are turned into pixels for the pointer.
    const auto pixel = [&](const char* name) {
        const glm::vec3 at = Camera::Main()->WorldToScreen(visitor.Find(name).transform.Position());
        return glm::vec2(at);
    };
    const glm::vec2 pile(320, 110);
    // The button is checked before each drag, which covers a pile of none to three packs; the
    // fourth alone may enable it.
    for (const char* pack : {"VES 4", "VES 3", "KI 4", "OM 4"}) {
        CHECK_FALSE(visitor.Get<Button>("Next").interactable);
        visitor.Drag(pixel(pack), pile);
        visitor.Wait(1);
    }
    visitor.Show("meltdown");
    CHECK(visitor.Get<Button>("Next").interactable);
    // Dragging from the pile takes the pack laid last, OM 4, and three packs are too few again.
    visitor.Drag(pile, {320, 300});  // the uppermost goes back
    visitor.Wait(1);
    CHECK_FALSE(visitor.Get<Button>("Next").interactable);
    visitor.Drag(pixel("TZ 4"), pile);
    visitor.Wait(1);
    visitor.Click("Next");
    // The counts add up to four: the two VES packs give the 2, KI and TZ give the ones, and OM,
    // which was taken back, counts nothing.
    CHECK(GameManager::match.packs == std::array{1, 0, 1, 0, 0, 2});
    CHECK(visitor.Reaches("DeckBuilderV2"));
}

#include "Client.h"
#include "cardsets/CardSets.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace {

// A deck from the cards of four packs: a hero, and whatever he can use.
std::string SealedDeck(Player& player) {
    const std::string answer = player.Post("iap.php", "random4packs=000004\n");
    std::vector<int> deck, others;
    for (const std::string& word : Split(Replace(Replace(answer, "#", ","), "\n", ","), ","))
        if (const int id = ParseInt(word).value_or(0); id && OrvantaCard::IsInCardList(id))
            (deck.empty() && MatchSetup::IsHero(id) ? deck : others).push_back(id);
    REQUIRE(deck.size() == 1);
    for (const int id : others)
        if (!MatchSetup::IsHero(id) && OrvantaCard::CheckCard(deck[0], id)) deck.push_back(id);
    return DeckText::Write(deck);
}

std::string StartMeltdown(Player& player, const std::string& password = "") {
    return player.Lines("lobby.php", "a=meltdown\np=" + password + "\nd=" + SealedDeck(player) + '\n')[1];
}

}  // namespace

TEST_CASE("Who starts a meltdown meets whoever waits with one") {
    LoadCardSets();
    CoroutineManager::WaitFor(OrvantaCard::CacheUsableByData());
    Home home;
    Player ann(home, "ann@example.org"), bob(home, "bob@example.org"), cid(home, "cid@example.org");
    for (Player* player : {&ann, &bob, &cid}) REQUIRE(player->ComeNew() == "OK");
    const LinkOf linkOfAnn(ann), linkOfBob(bob), linkOfCid(cid);
    const std::string packs = ann.Post("iap.php", "random4packs=000004\n");
    CHECK(ann.Post("iap.php", "random4packs=000004\n") == packs);  // who comes back finds what he opened
    CHECK(ann.Post("iap.php", "random4packs=000040\n") != packs);
    const std::string game = StartMeltdown(ann);
    CHECK(StartMeltdown(cid, "friends") != game);  // only who knows the word
    CHECK(StartMeltdown(bob) == game);
}

/*
 * Plays a customer at the merchant's through the real screens, against a local server, and
 * compares the client's figures with the server's. The usual course is to enter, note a Purse,
 * press through a trade, confirm it and check both the local change and what Truth brings back.
 * Two tests disturb the connection, one by killing the server and one by dropping answers in the
 * tunnel. The last two need no server and check the plain calculations behind the lists, labels,
 * catalogue and extras.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include "Hall.h"
#include "LossyTunnel.h"
#include "core/base/BuildConfig.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"
#include "shop/PackManager.h"
#include "shop/Rarity.h"
#include "shop/SellExtras.h"

using GameManager::player;

namespace {

constexpr const char* CONFIRM = "Quantity/Panel/Buttons/Confirm";
constexpr const char* PLUS = "Quantity/Panel/Steps/Plus";
constexpr const char* REVEAL = "Done or Reveal";

// A snapshot of the player at the moment it is made, because the default initializers read the
// live figures. The cards are a multiset, so two purses are equal even if the library has come
// back in another order.
struct Purse {
    int gold = player.playerMoney, premium = player.playerShadowVessarite, packs = player.unopenedVES;
    std::multiset<int> cards{player.library.begin(), player.library.end()};
    bool operator==(const Purse&) const = default;
};

// What the server says now.
Purse Truth(Hall& hall) {
    bool isNew = false;
    // Subscribed before the refresh is asked for, so that its answer can't be missed.
    const engine::Subscription refresh = GameManager::onLoginRefresh.Add([&] { isNew = true; });
    GameManager::LoginRefresh();
    REQUIRE(hall.Until([&] { return isNew; }));
    // Builds a Purse from the player as the refresh has left him. The local figures are
    // overwritten by then, so whoever wants to compare them has to take his own Purse before
    // calling this.
    return {};
}

// All but the last press.
void AskForBooster(Hall& hall) {
    hall.Click("Menu/Tiles/Packs");
    hall.Wait(0.5);
    hall.Tap(502);
    hall.Wait(0.6);
    hall.Click("Products/Details/Buy");
    hall.Wait(0.4);
}

}  // namespace

TEST_CASE("Cards are bought and sold once, and the purse is as the server has it") {
    Home home;
    Hall hall(home);
    hall.Enter();
    hall.Show("merchant");
    hall.Click("Menu/Tiles/Buy Cards");
    hall.Wait(0.5);
    hall.Show("merchant-buy");
    hall.Click("Trade/Filters");
    hall.Wait(0.4);
    hall.Show("merchant-filters");
    hall.Click("Filter Panel/Panel/Search/Input");
    hall.Type("fireball");  // for mages, and the player is a warrior
    hall.Frame();
    CHECK(hall.TextOf("Filter Panel/Panel/Found/Number") == "1");
    hall.Click("Filter Panel/Panel/Buttons/Cancel");
    hall.Wait(0.4);
    // Both are read before the purchase. One press on Plus makes it two copies, which is why the
    // gold has to fall by 2 * price.
    const int price = GameManager::MerchantPrice(2), gold = player.playerMoney;
    hall.Tap(2);
    hall.Wait(0.6);
    hall.Show("merchant-card");
    hall.Click("Buy/Card/Buy");
    hall.Wait(0.4);
    hall.Click(PLUS);
    hall.Show("merchant-quantity");
    // The place is looked up once, so the second click lands there even if the button has gone by
    // then.
    const glm::vec2 confirm = hall.CenterOf(CONFIRM);
    hall.Click(confirm);
    hall.Click(confirm);  // the second half of a double click
    hall.Confirm();
    CHECK(player.playerMoney == gold - 2 * price);
    const Purse bought;
    CHECK(Truth(hall) == bought);

    // The second copy of a hero is one too many for a deck: the merchant pays what the panel said.
    hall.Wait(0.5);
    hall.Click("Trade/Sell Extras");
    hall.Wait(0.4);
    hall.Show("merchant-extras");
    const int offered = std::stoi(hall.TextOf("Extras/Panel/Gain/Gold/Number"));
    // Of the two copies one is extra, and it brings half of what it cost.
    CHECK(offered == price / 2);
    hall.Click("Extras/Panel/Buttons/OK");
    hall.Confirm();
    CHECK(player.playerMoney == bought.gold + offered);

    hall.Click("Back");
    hall.Wait(0.4);
    hall.Click("Menu/Tiles/Sell Cards");
    hall.Wait(0.4);
    CHECK(hall.IsShown("Nothing"));  // nothing is owned five times
    hall.Click("Trade/Filters");
    hall.Wait(0.4);
    hall.Show("merchant-sell-filters");
    // Until this is changed the table is empty. Afterwards the single copy that is left can be
    // tapped and sold.
    hall.Click("Sell Filters/Panel/Suggested");
    hall.Click("Sell Filters/Panel/Buttons/OK");
    hall.Wait(0.5);
    hall.Tap(2);
    hall.Wait(0.6);
    hall.Click("Sell/Card/Sell");
    hall.Wait(0.4);
    hall.Click(CONFIRM);
    hall.Confirm();
    // One copy went as an extra and one by hand, each for the same sum, so both together bring 2 *
    // offered.
    CHECK(player.playerMoney == bought.gold + 2 * offered);
    CHECK(GameManager::GetLibraryCount(2) == 0);
    const Purse sold;
    CHECK(Truth(hall) == sold);
}

TEST_CASE("When the link is cut during a purchase, the server's figures come as soon as it answers again") {
    Home home;
    Hall hall(home);
    hall.Enter();
    AskForBooster(hall);
    // The server is gone before the last press, so the purchase can't have reached it.
    home.Kill();
    hall.Click(CONFIRM);
    hall.Confirm();
    hall.Wait(0.5);
    CHECK(!hall.IsShown("Products/Details"));  // the pack is back in its place
    hall.Give({"7g"});                         // what the client cannot know
    const int gold = player.playerMoney;
    home.Start();
    // The test asks for nothing here: the client has to find out by itself that the server is
    // back. The 7 gold exist only in the database, so seeing them proves that the figures are
    // fresh.
    REQUIRE(hall.Until([&] { return player.playerMoney == gold + 7; }));
    const Purse now;
    // The booster would have cost 100, leaving 2990. The full 3090 shows that nothing was paid.
    CHECK(now.premium == 3090);
    CHECK(Truth(hall) == now);
}

TEST_CASE("What was bought is shown though the answer was lost, and paid once") {
    Home home;
    LossyTunnel tunnel(home.port);
    Hall hall(home);
    hall.Enter();
    // The address changes only now, after login and prices have come, so the tunnel needs to carry
    // just what follows.
    BuildConfig::url = fmt::format("http://127.0.0.1:{}/", tunnel.port);
    const auto loseAnswerOf = [&](std::string_view button) {
        // Taken before the press, and returned so that the caller can check the difference.
        const Purse before;
        tunnel.losesNextAnswer = true;
        hall.Click(button);
        hall.Confirm();
        return before;
    };
    hall.Click("Menu/Tiles/Buy Cards");
    hall.Wait(0.5);
    hall.Tap(2);
    hall.Wait(0.6);
    hall.Click("Buy/Card/Buy");
    hall.Wait(0.4);
    Purse before = loseAnswerOf(CONFIRM);
    CHECK(player.playerMoney == before.gold - GameManager::MerchantPrice(2));
    CHECK(player.library.size() == before.cards.size() + 1);

    hall.Click("Back");
    hall.Wait(0.4);
    AskForBooster(hall);
    before = loseAnswerOf(CONFIRM);
    CHECK(Merchant::Instance()->State() == MERCHANT_STATE::OPEN);
    CHECK(hall.TextOf(REVEAL) == "Reveal");
    CHECK(player.playerShadowVessarite == before.premium - 100);
    // The booster's 15 cards are in the library although the answer that named them was dropped.
    CHECK(player.library.size() == before.cards.size() + 15);
    // A purchase carried out twice at the server would show here, as a difference between its
    // figures and the local ones.
    const Purse now;
    CHECK(Truth(hall) == now);
}

TEST_CASE("PAC tokens become foils") {
    Home home;
    Hall hall(home);
    // The client has logged in already and doesn't know of the three tokens, so the test waits
    // below until it has heard of them.
    Database(home.folder / "server.db").Run("UPDATE accounts SET pac = 3 WHERE id = ?", hall.id);
    hall.Enter();
    REQUIRE(hall.Until([] { return player.playerPAC == 3; }));
    hall.Click("Menu/Tiles/Buy Cards");
    hall.Wait(0.5);
    hall.Tap(2);
    hall.Wait(0.6);
    hall.Click("Buy/Card/PAC");
    hall.Wait(0.4);
    hall.Click(PLUS);
    hall.Click(CONFIRM);
    hall.Confirm();
    CHECK(player.playerPAC == 1);
    // The foil of card 2 has the number 1002. Two of them use up two of the three tokens.
    CHECK(GameManager::GetLibraryCount(1002) == 2);
    const Purse now;
    CHECK(Truth(hall) == now);
}

TEST_CASE("A pack is opened card by card, the rest at once, and every card is the player's") {
    Home home;
    Hall hall(home);
    hall.Enter();
    hall.Click("Menu/Tiles/Packs");
    hall.Wait(0.5);
    const size_t owned = player.library.size();
    hall.Tap(501);
    hall.Wait(0.6);
    hall.Key(engine::Key::Escape);
    hall.Wait(0.6);
    CHECK(!hall.IsShown("Products/Details"));
    hall.Show("merchant-packs");
    // Press and release are apart here, so that a refresh can arrive between them.
    hall.Press(hall.PlaceOf(501));
    Truth(hall);  // news during a press don't take it away
    hall.Release();
    hall.Wait(0.6);
    hall.Show("merchant-details");
    hall.Click("Products/Details/Buy");  // a new player has one to open
    hall.Confirm();
    // Opening a pack that is already owned costs nothing, so the sum is the same as at the start.
    CHECK(player.playerShadowVessarite == 3090);
    CHECK(hall.TextOf(REVEAL) == "Reveal");
    hall.Click("Put Back");  // tears the pack at once
    hall.Wait(1.2);
    hall.Click(glm::vec2(320, 200));  // the card in the middle
    hall.Frame();
    hall.Click("Put Back");  // ends its movement, not the look at it
    CHECK(hall.IsShown("Put Back"));
    hall.Click("Put Back");
    hall.Wait(0.6);
    CHECK(!hall.IsShown("Put Back"));
    hall.Show("merchant-open");
    // The first press starts turning the cards over, and three frames later that is still going
    // on. The second press finishes it at once, and the third leaves the opened pack.
    hall.Click(REVEAL);
    hall.Frame(3);
    CHECK(hall.TextOf(REVEAL) == "Reveal");
    hall.Click(REVEAL);  // impatient
    hall.Frame();
    CHECK(hall.TextOf(REVEAL) == "Done");
    hall.Click(REVEAL);
    hall.Frame();
    CHECK(Merchant::Instance()->State() == MERCHANT_STATE::BOOST);
    Truth(hall);
    CHECK(player.library.size() == owned + 15);

    // With parentheses this is twenty cards of number 2, not the two cards 20 and 2. They are more
    // than the 15 of a booster and don't fit on the table together, so Next comes before Done.
    Merchant::Instance()->SetOpenPackCards(std::vector(20, 2), false);
    hall.Wait(0.5);
    CHECK(hall.TextOf(REVEAL) == "Next");
    hall.Click(REVEAL);
    hall.Wait(0.5);
    CHECK(hall.TextOf(REVEAL) == "Done");
}

TEST_CASE("Lists, labels and ranks of cards") {
    // The x is left out from some point above 999, and 12000 is cut down to 9999, so a label has
    // at most four characters.
    for (const auto& [number, label] :
         {std::pair{0, ""}, {1, "x1"}, {10, "x10"}, {999, "x999"}, {1005, "1005"}, {12000, "9999"}})
        CHECK(CardLibrary::CountLabel(number, true) == label);
    CHECK(CardLibrary::CountLabel(1, false) == "");

    // Card 21 scores 21 * 1000, and its foil 1021 scores 200 less, which keeps the two close
    // together. Cards 1, 1001 and 4001 show the same small steps on top of a much larger base.
    for (const auto& [card, score] : {std::pair{21, 21'000},
                                      {1021, 20'800},
                                      {1, 700'001'000},
                                      {1001, 700'000'800},
                                      {4001, 700'000'700},
                                      {10201, 700'001'200},
                                      {20001, 700'020'215},
                                      {10001, 1'001'000},
                                      {40001, 5'001'000},
                                      {330001, 4'001'000}})
        CHECK_MESSAGE(CardLibrary::SortScore(card) == score, card);

    for (const auto& [card, rarity] : {std::pair{40, "Epic"},
                                       {22, ""},
                                       {5, "Hero"},
                                       {1035, "Foil"},
                                       {2040, "Alternate Art"},
                                       {510003, "Card Sleeves"},
                                       {540003, "Playmat"}})
        CHECK(Rarity::GetRarityName(card) == rarity);
    // Goes through the list and keeps whatever beats the best so far, starting from no rarity. The
    // better one stands at different places in the lists, so it has to win both as the newcomer
    // and as the holder.
    const auto best = [](std::initializer_list<std::string_view> found) {
        std::string_view best;
        for (const std::string_view rarity : found)
            if (Rarity::IsBetterRarity(best, rarity)) best = rarity;
        return best;
    };
    CHECK(best({"", "Uncommon", "Foil", "Rare"}) == "Foil");
    CHECK(best({"Hero", "Uncommon"}) == "Hero");
    CHECK(best({"Alternate Art", "Rare"}) == "Alternate Art");
    CHECK(best({"Rare", "Alternate Art", "Legendary"}) == "Legendary");

    // Entries are parted by ### and fields by three semicolons. Id 12 becomes 812, back017 becomes
    // card 510017, and the written \n becomes a line break. The second entry has no number for its
    // id or price and is left out.
    const auto catalogue = PackManager::ReadCatalogue("12;;;Two\\nlines;;;back017;;;250###x;;;bad;;;back001;;;y");
    REQUIRE(catalogue.size() == 1);
    CHECK(catalogue[0].id == 812);
    CHECK(catalogue[0].description == "Two\nlines");
    CHECK(catalogue[0].cardNum == 510017);
}

TEST_CASE("What is sold as extras") {
    using Cards = std::vector<int>;
    // Card 68 has no price here, so its six copies in the last case bring nothing.
    GameManager::shop.merchantPrice = {{67, 25}, {1, 40}};
    const auto copies = [](int normals, int foils) {
        Cards cards(size_t(normals), 67);
        cards.insert(cards.end(), size_t(foils), 1067);
        return cards;
    };
    struct Case {
        Cards library, deck;
        bool foils, normals;
        int cards, gold;
    };
    // Seven normal copies leave four, and the three others bring 25 / 2, rounded down to 12, each:
    // 36. Of card 1 a single copy stays, so two go at 20. Extra foils bring the full 25, but only
    // if foils is set. In the fifth case the deck needs a 67 and one normal copy goes; with a
    // fourth foil, two go.
    for (const Case& test : {Case{copies(7, 0), {}, false, false, 3, 36}, Case{{1, 1, 1}, {}, false, false, 2, 40},
                             Case{copies(0, 6), {}, true, false, 2, 50}, Case{copies(0, 6), {}, false, false, 0, 0},
                             Case{copies(3, 3), {67}, false, true, 1, 12}, Case{copies(3, 4), {67}, false, true, 2, 24},
                             Case{{68, 68, 68, 68, 68, 68}, {}, true, true, 0, 0}}) {
        const auto sold = SellExtras::Calculate(test.library, test.deck, test.foils, test.normals);
        CHECK(sold.cards == test.cards);
        CHECK(sold.gold == test.gold);
    }
}

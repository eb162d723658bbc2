/*
 * Sells the copies that go beyond a full set and shows beforehand what that brings. Opening the
 * panel or changing a switch calls Refresh, which has Calculate work out an estimate from the
 * library and the deck. OK starts Sell, which posts just the two switches, not the cards, so the
 * estimate serves the display alone. Sell then waits for fresh player data before it reports and
 * tells the merchant.
 */
#include "shop/SellExtras.h"

#include <algorithm>
#include <map>

#include "cardmodel/OrvantaCard.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/Requests.h"
#include "session/Session.h"
#include "session/Shop.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"

using namespace engine;
using CardLibrary::FOIL;

namespace {

constexpr double PATIENCE = 10;  // seconds for the new figures

bool IsCosmetic(CardSet set) {
    return set == CardSet::Sleeves || set == CardSet::Playmat || set == CardSet::Pets || set == CardSet::Extras;
}

// A hero is complete with one copy, any other card with four.
int FullSet(int cardId) { return OrvantaCard::GetCardInfo(cardId).CardType == CardTypeEnum::Hero ? 1 : 4; }

}  // namespace

// Works in three passes on the same counts, so the last one sees what the earlier ones left:
// surplus normals, then surplus foils if wanted, then normals that foils can stand in for.
SellExtras::Estimate SellExtras::Calculate(const std::vector<int>& library, const std::vector<int>& deck,
                                           bool withFoils, bool withNormals) {
    std::map<int, int> normals, foils;  // copies by the normal print's id
    for (int id : library) {
        const CardNumberInfo card = OrvantaCard::GetCardInfo(id);
        // A foil's id is the normal print's plus FOIL; taking it off gives both prints the same
        // key.
        if (card.CardFlag == CardFlag::Foil) ++foils[id - FOIL];
        if (card.CardFlag == CardFlag::Normal && !IsCosmetic(card.CardSet)) ++normals[id];
    }
    Estimate estimate;
    // Takes extra copies out of one of the two maps and adds them to the estimate. Cards without a
    // price are passed over and stay in the count.
    const auto sell = [&](std::map<int, int>& from, int id, int extra) {
        const int price = GameManager::MerchantPrice(id);
        if (extra <= 0 || price <= 0) return;
        from[id] -= extra;
        estimate.cards += extra;
        // A normal copy brings half the price, rounded down for each copy: at 25, three of them
        // bring 36 and not 37.
        estimate.gold += (&from == &foils ? price : price / 2) * extra;
    };
    for (const auto& [id, copies] : normals) sell(normals, id, copies - FullSet(id));
    if (withFoils)
        for (const auto& [id, copies] : foils) sell(foils, id, copies - FullSet(id));
    if (withNormals)
        for (const auto& [id, copies] : foils) {
            const auto owned = normals.find(id);
            // Copies in the deck are held back. With 4 normals, 1 of them in the deck, and 2
            // foils, free is 3 and 3 + 2 - 4 = 1 is sold.
            const int free = (owned == normals.end() ? 0 : owned->second) - int(std::ranges::count(deck, id));
            // The cap at free matters when there are more than four foils: with 5 foils and 3
            // free, the sum says 4 but only 3 go.
            sell(normals, id, std::min(free + copies - FullSet(id), free));
        }
    return estimate;
}

void SellExtras::Refresh() {
    const Estimate estimate =
        Calculate(GameManager::player.library, GameManager::GetPlayerDeck(), sellFoils->IsOn(), sellNormals->IsOn());
    cardCountText->text = std::to_string(estimate.cards);
    goldText->text = std::to_string(estimate.gold);
    okButton->interactable = estimate.gold != 0;
}

void SellExtras::OnButtonSellExtras() {
    GameManager::PressedGUIButton();
    // The library may have changed since the panel was last open, so the figures are made anew.
    Refresh();
    Get<PanelAnimation>()->MoveIn();
}

void SellExtras::OnToggle() {
    GameManager::PressedGUIButton();
    Refresh();
}

void SellExtras::OnButtonCancel() {
    GameManager::PressedGUIButton();
    Get<PanelAnimation>()->MoveOut();
}

void SellExtras::OnButtonOK() {
    if (GameManager::isServerProcessing) return;
    GameManager::PressedGUIButton();
    Get<PanelAnimation>()->MoveOut();
    CoroutineManager::Start(Sell(sellFoils->IsOn(), sellNormals->IsOn()));
}

Routine SellExtras::Sell(bool withFoils, bool withNormals) {
    FormText form;
    if (withFoils) form.Add("sellfoils", "true");
    if (withNormals) form.Add("sellnormals", "true");
    const auto result = std::make_shared<NetworkingResult>();
    co_yield GameManager::DoPost("sellextras.php", form, true, result);
    const Reply reply(*result);
    // A refused request ends here, without a refresh or a word to the merchant.
    if (reply.IsRefused()) co_return;

    // The answer is only a text; gold and cards come with the refresh.
    HeaderMenu& header = HeaderMenu::Instance();
    const ServerMessage busy;
    // Noted before the refresh, as the only way to tell later whether cards have gone if the
    // answer is lost.
    const size_t before = GameManager::player.library.size();
    const auto isRefreshed = std::make_shared<bool>(false);
    // Subscribed before the refresh is asked for, so that its signal cannot be missed. The flag is
    // shared, so it stays valid for whichever of callback and coroutine lives longer.
    const Subscription refresh = GameManager::onLoginRefresh.Add([isRefreshed] { *isRefreshed = true; });
    GameManager::LoginRefresh();
    // When the time is up the routine goes on with the figures it has instead of waiting forever.
    const double end = Clock::RealTime() + PATIENCE;
    while (!*isRefreshed && Clock::RealTime() < end) co_yield 0.1f;
    // Cards that are gone were sold, even when the answer was lost.
    if (reply.IsLost() && GameManager::player.library.size() < before)
        header.ShowMessageOK(Loc::T("MERCHANT_SOLD_MANY"));
    else
        header.ShowMessageOK(reply.Message());
    // Looked up only now, because the merchant may have gone during the wait.
    if (Merchant* merchant = Merchant::Instance()) merchant->OnTraded();
}

void SellExtras::Describe(Type<SellExtras>& type) {
    FIELD(sellFoils).Required();
    FIELD(sellNormals).Required();
    type.Field("cards", &SellExtras::cardCountText).Required();
    type.Field("gold", &SellExtras::goldText).Required();
    type.Field("ok", &SellExtras::okButton).Required();
    CALL(OnButtonSellExtras);
    CALL(OnToggle);
    CALL(OnButtonCancel);
    CALL(OnButtonOK);
}

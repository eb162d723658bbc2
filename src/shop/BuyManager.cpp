#include "shop/BuyManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/CardInfoPanel.h"
#include "session/GameManager.h"
#include "session/Player.h"
#include "session/Shop.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"
#include "shop/QuantityBox.h"

using namespace engine;
using CardLibrary::CanSellQty, CardLibrary::FOIL;

namespace {

constexpr int MAX_QUANTITY = 4;  // copies that a deck can hold
constexpr Color UNUSABLE{80 / 255.f, 80 / 255.f, 180 / 255.f, 1};

// Not tied to the tab: a purchase is carried through, whoever still looks on.
Routine BuyCard(int cardId, int quantity, Ref<Merchant> merchant) {
    co_yield GameManager::MerchantBuyCard(cardId, quantity, false);
    if (merchant) merchant->OnTraded();
}

std::string Sum(int price, int amount) { return fmt::format("{} x {} = {}", price, amount, price * amount); }

void SetButton(const Ref<Button>& button, const std::string& text, bool isEnabled) {
    button->interactable = isEnabled;
    button->Owner().Child("Label")->Get<Text>()->text = text;
}

std::string Owned(const char* term, int cardId) {
    const int owned = GameManager::GetLibraryCount(cardId), forSale = CanSellQty(cardId);
    return Loc::T(term, owned) + (forSale == owned ? "" : " " + Loc::T("MERCHANT_CAN_SELL", forSale));
}

}  // namespace

void BuyManager::OnCreated() {
    filtersChanged = filterPanel->accepted.Add([this] { DrawCards(0); });
}

void BuyManager::OnPlay(bool) {
    quantity->Close();
    filterPanel->Owner().SetActive(false);
}

int BuyManager::Collect() {
    filteredCards.clear();
    for (int card : GameManager::GetMerchantStore())
        if (filterPanel->filters.Passes(card)) filteredCards.push_back(card);
    return int(filteredCards.size());
}

void BuyManager::ShowCard(BasicCard& card, int index) {
    card.SetCard(filteredCards[size_t(index)]);
    ShowCounts(card);
    if (!GameManager::CanBuyCard(card.cardNumberAndSet)) CardComposite::SetTint(card.Owner(), UNUSABLE);
}

void BuyManager::ShowCounts(BasicCard& card) {
    constexpr int PRINTS[] = {0, FOIL, CardLibrary::BLOCKCHAIN};
    for (int kind = 0; kind < 3; ++kind)
        CardLibrary::DrawNumberOfCard(card, GameManager::GetLibraryCount(card.cardNumberAndSet + PRINTS[kind]), true,
                                      kind);
}

void BuyManager::OnHold(BasicCard& card, int) {
    using namespace GameManager;
    const int id = card.cardNumberAndSet, price = MerchantPrice(id), stock = MerchantInventory(id);
    cardNameText->text = OrvantaCard::GetCardName(id);
    SetButton(buyButton, stock == 0 ? Loc::T("MERCHANT_SOLD_OUT") : Loc::T("MERCHANT_BUY_COST", price),
              player.playerMoney >= price && stock >= 1);
    SetButton(sellButton, Loc::T("MERCHANT_SELL_COST", price / 2), CanSellQty(id) > 0);
    SetButton(sellFoilButton, Loc::T("MERCHANT_SELL_FOIL_COST", price), CanSellQty(id + FOIL) > 0);
    SetButton(pacButton, Loc::T("MERCHANT_USE_PAC", player.playerPAC), true);
    pacButton->Owner().SetActive(player.playerPAC > 0);
    cardQtysText->text = Owned("MERCHANT_OWNED", id) + "\n" + Owned("MERCHANT_FOILS_OWNED", id + FOIL);
    cardButtons->MoveIn();
    for (int kind = 0; kind < 3; ++kind) CardLibrary::DrawNumberOfCard(card, 0, true, kind);
    CardInfoPanel::ShowKeywordsForCard(TemporaryCard(id), false);
}

void BuyManager::OnPutBack(BasicCard& card) {
    ShowCounts(card);
    quantity->Close();
    cardButtons->MoveOut();
}

// --- trades ---

void BuyManager::OnButtonBuy() {
    if (!Held()) return;
    GameManager::PressedGUIButton();
    const int id = Held()->cardNumberAndSet, price = GameManager::MerchantPrice(id);
    quantity->Ask({.title = Loc::T("MERCHANT_BUY_QTY"),
                   .max = MAX_QUANTITY,
                   .total = [=](int n) { return Sum(price, n); },
                   .confirm = [=](int n) { return Loc::T("MERCHANT_BUY_COST", price * n); },
                   .isAllowed =
                       [=](int n) {
                           return GameManager::player.playerMoney >= price * n &&
                                  GameManager::MerchantInventory(id) >= n;
                       },
                   .accept = [=](int n) { CoroutineManager::Start(BuyCard(id, n, Merchant::Instance())); }});
}

void BuyManager::OfferSale(int print) {
    if (!Held()) return;
    GameManager::PressedGUIButton();
    const int id = Held()->cardNumberAndSet + print, price = GameManager::MerchantPrice(id) / 2;
    quantity->Ask({.title = Loc::T(print ? "MERCHANT_SELL_FOIL_QTY" : "MERCHANT_SELL_QTY"),
                   .max = CanSellQty(id),
                   .total = [=](int n) { return Sum(price, n); },
                   .confirm = [=](int n) { return Loc::T("MERCHANT_SELL_COST", price * n); },
                   .accept = [=](int n) { GameManager::MerchantSellCard(id, n, &Merchant::Instance()->Owner()); }});
}

void BuyManager::OnButtonSellFoil() { OfferSale(FOIL); }

void BuyManager::OnButtonPAC() {
    if (!Held()) return;
    GameManager::PressedGUIButton();
    const int id = Held()->cardNumberAndSet, tokens = GameManager::player.playerPAC;
    quantity->Ask({.title = Loc::T("MERCHANT_PAC_QTY"),
                   .max = std::min(tokens, MAX_QUANTITY),
                   .total = [=](int) { return Loc::T("MERCHANT_PAC_LEFT", tokens); },
                   .confirm = [](int n) { return Loc::T("MERCHANT_USE_N_PAC", n); },
                   .accept = [=](int n) { GameManager::MerchantUsePAC(id, n, &Merchant::Instance()->Owner()); }});
}

void BuyManager::Describe(Type<BuyManager>& type) {
    FIELD(cardButtons).Required();
    FIELD(buyButton).Required();
    FIELD(sellButton).Required();
    FIELD(sellFoilButton).Required();
    FIELD(pacButton).Required();
    type.Field("cardName", &BuyManager::cardNameText).Required();
    type.Field("owned", &BuyManager::cardQtysText).Required();
    FIELD(quantity).Required();
    FIELD(filterPanel).Required();
    CALL(OnButtonBuy);
    CALL(OnButtonSell);
    CALL(OnButtonSellFoil);
    CALL(OnButtonPAC);
}

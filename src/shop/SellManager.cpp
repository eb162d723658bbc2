/*
 * Fills the merchant's selling tab with the player's cards and handles filtering, holding and
 * selling them. Collect rebuilds the sellable cards with their quantities, then keeps those that
 * CheckCard passes; ShowCard takes its index from that second list, so Collect has to run first.
 * Holding a card opens a panel with its price, and the sell button asks for a quantity before the
 * sale goes to GameManager. CheckCard reads the toggles as they stand, but a search text counts
 * only once OnButtonFilterOK has stored it.
 */
#include "shop/SellManager.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/CardInfoPanel.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Player.h"
#include "session/Shop.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"
#include "shop/QuantityBox.h"

using namespace engine;

namespace {

constexpr int SUGGESTED = 5;  // copies: more than a deck can hold
// As the toggles of the scene stand.
constexpr CardSet SETS[] = {CardSet::Vessarite, CardSet::Omenreach, CardSet::Skeinfall,
                            CardSet::Tarnholds, CardSet::Campaign,  CardSet::Kindlerise};
// Entry i belongs to toggle i in types, so the order here and in the scene must change together.
// SETS is tied to sets in the same way.
constexpr std::pair<CardTypeEnum, CardSubTypeEnum> TYPES[] = {{CardTypeEnum::Ally, CardSubTypeEnum::Any},
                                                              {CardTypeEnum::Ability, CardSubTypeEnum::Any},
                                                              {CardTypeEnum::Item, CardSubTypeEnum::Any},
                                                              {CardTypeEnum::Item, CardSubTypeEnum::Armor},
                                                              {CardTypeEnum::Item, CardSubTypeEnum::Weapon}};

}  // namespace

void SellManager::BuildLibrary() {
    library.clear();
    canSellQty.clear();
    for (int id : GameManager::player.library) {
        // The library lists a card once per copy, and canSellQty doubles as the record of ids
        // already taken.
        if (canSellQty.contains(id)) continue;
        const CardNumberInfo card = OrvantaCard::GetCardInfo(id);
        const bool isCosmetic =
            card.CardSet == CardSet::Sleeves || card.CardSet == CardSet::Playmat || card.CardSet == CardSet::Pets;
        const int copies = CardLibrary::CanSellQty(id);
        // Whatever is skipped here gets no entry in canSellQty, so each entry there is at least
        // one copy of a card with a price.
        if (isCosmetic || card.CardFlag == CardFlag::Blockchain || copies == 0 || GameManager::MerchantPrice(id) == 0)
            continue;
        canSellQty[id] = copies;
        library.push_back(id);
    }
    // The id breaks ties between equal scores, so the order comes out the same at each rebuild.
    std::ranges::sort(library, {}, [](int id) { return std::pair(CardLibrary::SortScore(id), id); });
}

// A search text overrides all toggles. Without one, a card must pass the suggestion, its set and
// at least one chosen type.
bool SellManager::CheckCard(int cardId) const {
    if (!cardName.empty()) return ToLower(OrvantaCard::GetCardName(cardId)).find(cardName) != std::string::npos;
    if (youMightLike->IsOn() && GameManager::GetLibraryCount(cardId) < SUGGESTED) return false;
    const CardNumberInfo card = OrvantaCard::GetCardInfo(cardId);
    const auto set = std::ranges::find(SETS, card.CardSet);
    // A card from a set without a toggle can be found only by name.
    if (set == std::end(SETS) || !sets[size_t(set - SETS)]->IsOn()) return false;
    if (allTypes->IsOn()) return true;
    for (size_t i = 0; i < std::size(TYPES); ++i)
        if (types[i]->IsOn() && OrvantaCard::FilterCards(card.CardNumber, card.CardSet, TYPES[i].first, TYPES[i].second,
                                                         -1, RarityEnum::Any, "", CardSet::Any, false))
            return true;
    return false;
}

int SellManager::Collect() {
    BuildLibrary();
    filteredCards.clear();
    std::ranges::copy_if(library, std::back_inserter(filteredCards), [this](int id) { return CheckCard(id); });
    return int(filteredCards.size());
}

void SellManager::ShowCard(BasicCard& card, int index) {
    card.SetCard(filteredCards[size_t(index)]);
    CardLibrary::DrawNumberOfCard(card, GameManager::GetLibraryCount(card.cardNumberAndSet), false, 0);
}

void SellManager::OnPlay(bool) {
    quantity->Close();
    filterPanel->Owner().SetActive(false);
}

// The price shown is half the merchant's price, rounded down: 25 gives 12.
void SellManager::OnHold(BasicCard& card, int) {
    const int id = card.cardNumberAndSet;
    cardNameText->text = OrvantaCard::GetCardName(id);
    ownedText->text =
        Loc::T("MERCHANT_OWNED", GameManager::GetLibraryCount(id)) + " " + Loc::T("MERCHANT_CAN_SELL", canSellQty[id]);
    sellButton->Owner().Child("Label")->Get<Text>()->text =
        Loc::T("MERCHANT_SELL_COST", GameManager::MerchantPrice(id) / 2);
    sellPanel->MoveIn();
    CardLibrary::DrawNumberOfCard(card, 0, true, 0);
    CardInfoPanel::ShowKeywordsForCard(TemporaryCard(id), false);
}

void SellManager::OnPutBack(BasicCard& card) {
    CardLibrary::DrawNumberOfCard(card, GameManager::GetLibraryCount(card.cardNumberAndSet), false, 0);
    quantity->Close();
    sellPanel->MoveOut();
}

void SellManager::OnButtonSell() {
    if (!Held()) return;
    GameManager::PressedGUIButton();
    const int id = Held()->cardNumberAndSet, price = GameManager::MerchantPrice(id);
    // Both callbacks copy id and price, so they don't depend on the card still being held. The
    // total is halved after multiplying, so three cards at 25 give 75 / 2 = 37, not 3 * 12 = 36.
    quantity->Ask({.title = Loc::T("MERCHANT_SELL_QTY"),
                   .max = canSellQty[id],
                   .confirm = [=](int n) { return Loc::T("MERCHANT_SELL_COST", price * n / 2); },
                   .accept = [=](int n) { GameManager::MerchantSellCard(id, n, &Merchant::Instance()->Owner()); }});
}

// --- which cards ---

void SellManager::OnButtonFilter() { filterPanel->MoveIn(); }

// Turning it on clears the single types. Turning it off while no type is chosen has no effect, as
// OnToggleType puts it back on.
void SellManager::OnToggleAllTypes(bool isOn) {
    if (isOn)
        for (const auto& type : types) type->Set(false, false);
    OnToggleType();
}

void SellManager::OnToggleType() {
    allTypes->Set(std::ranges::none_of(types, [](const auto& type) { return type->IsOn(); }), false);
}

void SellManager::OnButtonFilterOK() {
    GameManager::PressedGUIButton();
    // CheckCard compares with lower-case names, so the search text must be in lower case too.
    cardName = ToLower(Trim(inputSearch->Value()));
    filterPanel->MoveOut();
    DrawCards(0);
}

// Clearing also turns the suggestion on, which hides cards with fewer than 5 copies. It ends as if
// OK was pressed, so the cleared filter applies at once.
void SellManager::OnButtonFilterClear() {
    inputSearch->Set("", false);
    for (const auto& set : sets) set->Set(true, false);
    for (const auto& type : types) type->Set(false, false);
    for (const auto& toggle : {allTypes, youMightLike}) toggle->Set(true, false);
    OnButtonFilterOK();
}

void SellManager::Describe(Type<SellManager>& type) {
    FIELD(sellPanel).Required();
    FIELD(sellButton).Required();
    // This name stands for the text field cardNameText, not for the search string cardName.
    type.Field("cardName", &SellManager::cardNameText).Required();
    type.Field("owned", &SellManager::ownedText).Required();
    FIELD(quantity).Required();
    FIELD(filterPanel).Required();
    type.Field("search", &SellManager::inputSearch).Required();
    type.Field("suggested", &SellManager::youMightLike).Required();
    FIELD(allTypes).Required();
    FIELD(sets).Required();
    FIELD(types).Required();
    CALL(OnToggleAllTypes);
    CALL(OnToggleType);
    CALL(OnButtonFilterOK);
    CALL(OnButtonFilterClear);
    CALL(OnButtonSell);
}

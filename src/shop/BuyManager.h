#pragma once
#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"
#include "shop/LibraryFilters.h"
#include "shop/MerchantTab.h"

class QuantityBox;

// The merchant's cards, for gold or for PAC tokens. A card that is looked at can also be sold back.
class BuyManager : public MerchantTab {
public:
    engine::Ref<engine::PanelAnimation> cardButtons;  // beside the held card
    engine::Ref<engine::Button> buyButton, sellButton, sellFoilButton, pacButton;
    engine::Ref<engine::Text> cardNameText, cardQtysText;
    engine::Ref<QuantityBox> quantity;
    engine::Ref<FilterPanel> filterPanel;

    void OnCreated() override;
    void OnButtonFilter() override { filterPanel->Open(); }
    static void Describe(engine::Type<BuyManager>& type);

protected:
    int Collect() override;
    void ShowCard(BasicCard& card, int index) override;
    void OnPlay(bool isPlay) override;
    void OnHold(BasicCard& card, int index) override;
    void OnPutBack(BasicCard& card) override;

private:
    void ShowCounts(BasicCard& card);
    void OnButtonBuy();
    void OnButtonSell() { OfferSale(0); }
    void OnButtonSellFoil();
    void OfferSale(int print);
    void OnButtonPAC();

    std::vector<int> filteredCards;
    engine::Subscription filtersChanged;
};

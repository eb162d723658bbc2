#pragma once
#include <map>

#include "engine/ui/Controls.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Motion.h"
#include "shop/MerchantTab.h"

class QuantityBox;

// The player's cards, of which the merchant buys what the active deck doesn't need.
class SellManager : public MerchantTab {
public:
    engine::Ref<engine::PanelAnimation> sellPanel;  // beside the held card
    engine::Ref<engine::Button> sellButton;
    engine::Ref<engine::Text> cardNameText, ownedText;
    engine::Ref<QuantityBox> quantity;

    engine::Ref<engine::PanelAnimation> filterPanel;
    engine::Ref<engine::InputField> inputSearch;
    engine::Ref<engine::Toggle> youMightLike, allTypes;
    std::vector<engine::Ref<engine::Toggle>> sets, types;

    void OnButtonFilter() override;
    static void Describe(engine::Type<SellManager>& type);

protected:
    int Collect() override;
    void ShowCard(BasicCard& card, int index) override;
    void OnPlay(bool isPlay) override;
    void OnHold(BasicCard& card, int index) override;
    void OnPutBack(BasicCard& card) override;

private:
    void BuildLibrary();
    bool CheckCard(int cardId) const;
    void OnToggleAllTypes(bool isOn);
    void OnToggleType();
    void OnButtonFilterOK();
    void OnButtonFilterClear();
    void OnButtonSell();

    std::vector<int> library, filteredCards;  // distinct cards, in the order of SortScore
    std::map<int, int> canSellQty;            // of those in the library
    std::string cardName;                     // what was searched for; the toggles then don't count
};

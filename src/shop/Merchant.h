#pragma once
#include "core/base/Routine.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"
#include "presentation/BasicCard.h"

class BuyManager;
class MerchantTab;
class OpenPackManager;
class PackManager;
class SellManager;

enum class MERCHANT_STATE { INIT, LANDING, BUY, SELL, BOOST, OPEN };

// The merchant's hall: a menu, and one tab for each kind of trade. What the tabs have in common hangs here: buttons,
// cards under the pointer, and the answers of the server.
class Merchant : public engine::Component, public ICardManager {
public:
    static Merchant* Instance() { return instance.Get(); }

    engine::Ref<BuyManager> buyManager;
    engine::Ref<SellManager> sellManager;
    engine::Ref<PackManager> packManager;
    engine::Ref<OpenPackManager> openPackManager;
    engine::Ref<engine::SceneObject> landing;
    engine::Ref<engine::Image> bazaar;  // the player's hero, who looks around
    engine::Ref<engine::PanelAnimation> panelMerchantMenu;
    engine::Ref<engine::SceneObject> buttonBack, buttonFilters, buttonSellExtras, buttonPacksButtons,
        buttonOpenPacksButton, buttonScrollLeft, buttonScrollRight;
    engine::Ref<engine::SceneObject> veil, putBack;  // while a card is held: behind it, and over all to be pressed
    std::vector<engine::Ref<engine::SceneObject>> dialogs;  // that can be cancelled
    engine::Ref<engine::Text> nothing;                      // why a page is empty
    engine::Ref<engine::Text> page;                         // "2/34"

    void SwitchScene(MERCHANT_STATE newState);
    MERCHANT_STATE State() const { return state; }
    // The cards of a pack or a deck: face down when they are to be a surprise.
    void SetOpenPackCards(const std::vector<int>& cards, bool isHidden);

    void OnTraded();  // the server has answered a purchase or a sale
    void RedrawSoon() { needRedraw = true; }

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<Merchant>& type);

    void OnCardOver(engine::SceneObject&) override {}
    void OnCardOut(engine::SceneObject&) override {}
    void OnCardDown(engine::SceneObject& card) override;
    void OnCardUp(engine::SceneObject& card) override;
    void OnCardDrag(engine::SceneObject&) override {}

private:
    static Routine Open(engine::Ref<Merchant> merchant);
    MerchantTab* TabOf(MERCHANT_STATE of) const;
    void ShowHero();
    void OnButtonProducts(int filter);
    void OnButtonBuyCards();
    void OnButtonSellCards();
    void OnButtonBack();
    bool CloseTopmost();
    void OnButtonScroll(int by);
    void OnButtonPutBack();
    void OnButtonFilter();
    void OnSwipeLeft() { OnSwipe(1); }
    void OnSwipeRight() { OnSwipe(-1); }
    void OnSwipe(int by);
    void OnPurchasePack();

    static inline engine::Ref<Merchant> instance;
    MERCHANT_STATE state = MERCHANT_STATE::INIT;
    glm::vec2 pressedAt{0};
    int lastGold = 0;
    bool needRedraw = false;  // as soon as no card is held or pressed
};

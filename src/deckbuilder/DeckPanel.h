#pragma once
#include <vector>

#include "deckbuilder/CardArt.h"
#include "deckbuilder/DeckBuilderModel.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Scroll.h"
#include "session/SavedDecks.h"

// A card of the deck, with buttons for one copy more or less.
class DeckRowView : public engine::Component {
public:
    engine::Ref<engine::Image> glow;
    engine::Ref<engine::Text> cost, cardName, quantity, change;
    engine::Ref<CardArt> art;
    engine::Ref<engine::Button> minus, plus, row;

    void Bind(const DeckRow& shown, bool canAdd);
    void Flash(int copies);  // glows, and "+1" rises from it
    int Card() const { return card; }
    void OnDisabled() override { EndFlash(); }
    void OnFrame(float) override;
    static void Describe(engine::Type<DeckRowView>& type);

private:
    void EndFlash();
    int card = 0;
    float flashed = -1;  // real seconds of the flash; below 0: none
};

// The deck under construction: what is still missing, how its costs are spread, and its cards.
class DeckPanelView : public engine::Component {
public:
    engine::Ref<engine::Text> count, campaignText, multiplayerText, empty;
    engine::Ref<engine::Image> countFill, campaignDot, multiplayerDot;
    std::vector<engine::Ref<engine::RectTransform>> curveBars;  // costs 0 to 6; each with a child "Value"
    engine::Ref<engine::ScrollRect> list;
    engine::Ref<DeckRowView> rowTemplate;
    engine::Ref<engine::Text> groupTemplate;
    engine::Signal<int> plusTapped, minusTapped, rowTapped;  // the plain print

    void Show(const DeckBuilderModel& model);
    void Flash(int card, int change);
    static const engine::Color& ReadinessColor(int cards);
    static void Describe(engine::Type<DeckPanelView>& type);

private:
    void ShowCount(const DeckBuilderModel& model);
    void ShowCurve(const DeckBuilderModel& model);
    void ShowList(const DeckBuilderModel& model);
    DeckRowView& RowAt(size_t index);
    engine::Text& GroupAt(size_t index);

    std::vector<engine::Ref<DeckRowView>> rows;
    std::vector<engine::Ref<engine::Text>> groups;
};

// A saved deck, or a place for one.
class DeckSlotView : public engine::Component {
public:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Text> deckName, count, ready;
    engine::Ref<engine::SceneObject> active;

    void Bind(const SavedDeck& deck);
    void BindEmpty(int slot, const std::string& action);
    static void Describe(engine::Type<DeckSlotView>& type);
};

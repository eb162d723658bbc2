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
    engine::Ref<engine::Image> Glow;
    engine::Ref<engine::Text> Cost, Name, Quantity, Change;
    engine::Ref<CardArt> Art;
    engine::Ref<engine::Button> Minus, Plus, Row;

    void Bind(const DeckRow& row, bool canAdd);
    void Flash(int change);  // glows, and "+1" rises from it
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
    engine::Ref<engine::Text> Count, CampaignText, MultiplayerText, Empty;
    engine::Ref<engine::Image> CountFill, CampaignDot, MultiplayerDot;
    std::vector<engine::Ref<engine::RectTransform>> CurveBars;  // costs 0 to 6; each with a child "Value"
    engine::Ref<engine::ScrollRect> List;
    engine::Ref<DeckRowView> RowTemplate;
    engine::Ref<engine::Text> GroupTemplate;
    engine::Signal<int> PlusTapped, MinusTapped, RowTapped;  // the plain print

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
    engine::Ref<engine::Button> Button;
    engine::Ref<engine::Text> Name, Count, Ready;
    engine::Ref<engine::SceneObject> Active;

    void Bind(const SavedDeck& deck);
    void BindEmpty(int slot, const std::string& action);
    static void Describe(engine::Type<DeckSlotView>& type);
};

#pragma once
#include "core/ui/ChoiceButtons.h"
#include "deckbuilder/DeckBuilderModel.h"
#include "deckbuilder/DeckSheet.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Lists.h"

// The filters above the collection: who may use the cards, what they cost, and a search. They edit the screen's filters
// and tell it.
class DeckBuilderFilterBar : public engine::Component {
public:
    engine::Ref<ChoiceButtons> groupTabs, costCoins;
    engine::Ref<engine::InputField> search;
    engine::Ref<engine::SceneObject> filtersBadge;  // how many filters only the sheet shows
    float searchDelay = 0.25f;                      // seconds after the last key
    engine::Signal<> changed;

    void Bind(DeckBuilderFilters& target);
    void ShowFilters();
    void ShowGroups(const DeckBuilderModel& model, const DeckBuilderModel::GroupCounts& counts);
    void OnFrame(float) override;
    static void Describe(engine::Type<DeckBuilderFilterBar>& type);

private:
    DeckBuilderFilters* filters = nullptr;
    float searchCountdown = -1;  // below 0: nothing was typed
};

// All filters, in a sheet.
class FilterSheetView : public DeckSheet {
public:
    engine::Ref<engine::InputField> search;
    engine::Ref<engine::Dropdown> type, subType, attackType, set, rarity, sort;
    engine::Ref<engine::SceneObject> subTypeRow, attackTypeRow;
    engine::Ref<engine::Toggle> foilsOnly;
    engine::Ref<engine::Text> count;
    engine::Signal<> changed;

    void Bind(DeckBuilderFilters& target);
    void Show();
    void ShowCount(int cards);
    void Reset();
    static void Describe(engine::Type<FilterSheetView>& type);

private:
    void ShowFilters();
    DeckBuilderFilters* filters = nullptr;
    std::vector<CardSubTypeEnum> subTypes;  // that the type can have
};

#include "deckbuilder/FilterViews.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/base/BuildConfig.h"
#include "core/base/Loc.h"
#include "deckbuilder/CardLabels.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "presentation/FilterText.h"
#include "session/GameManager.h"

using namespace engine;
using Group = DeckBuilderFilters::CardGroup;

void DeckBuilderFilterBar::Bind(DeckBuilderFilters& target) {
    filters = &target;
    GroupTabs->Changed.Add([this](int) {
        filters->Group = Group(std::max(0, GroupTabs->SelectedIndex()));
        Changed();
    });
    CostCoins->Changed.Add([this](int cost) {
        filters->ToggleCost(cost);
        Changed();
    });
    Search->changed.Add([this](const std::string&) { searchCountdown = SearchDelay; });
    Search->submitted.Add([this](const std::string&) { searchCountdown = 0; });
    ShowFilters();
}

void DeckBuilderFilterBar::ShowFilters() {
    GroupTabs->SetSelected(filters->Group);
    CostCoins->SetSelected(filters->Costs);
    if (!Search->IsFocused() && searchCountdown < 0) Search->Set(filters->Search, false);
    const int count = filters->ActiveSheetFilterCount();
    FiltersBadge->SetActive(count > 0);
    FiltersBadge->Child("Number")->Get<Text>()->text = std::to_string(count);
}

void DeckBuilderFilterBar::ShowGroups(const DeckBuilderModel& model, const DeckBuilderModel::GroupCounts& counts) {
    const UsableBy hero = model.HeroUsableBy();
    std::string faction = CardLabels::FactionName(hero);
    if (faction.empty() && Has(hero, UsableBy::Neutral))
        faction = Loc::T("DB_FACTION_HUMAN") + "/" + Loc::T("DB_FACTION_SHADOW");
    const std::string names[] = {model.HasAllTab() ? Loc::T("DB_ALL") : "", CardLabels::ClassNames(hero), faction,
                                 Loc::T("DB_NEUTRAL")};
    for (size_t tab = 0; tab < std::size(names); ++tab) {
        SceneObject& button = GroupTabs->Buttons[tab]->Owner();
        button.SetActive(!names[tab].empty());
        button.Child("Label")->Get<Text>()->text = fmt::format("{} <size=70%>{}</size>", names[tab], counts[tab]);
    }
    GroupTabs->Refresh();
}

void DeckBuilderFilterBar::OnFrame(float) {
    if (searchCountdown < 0) return;
    // Who leaves the field wants the result now: the sheet of filters shows the same text.
    searchCountdown -= Clock::UnscaledDeltaTime();
    if (searchCountdown > 0 && Search->IsFocused()) return;
    searchCountdown = -1;
    const std::string text(Trim(Search->Value()));
    if (text == filters->Search) return;
    filters->Search = text;
    Changed();
}

void DeckBuilderFilterBar::Describe(engine::Type<DeckBuilderFilterBar>& type) {
    type.Field("groupTabs", &DeckBuilderFilterBar::GroupTabs).Required();
    type.Field("costCoins", &DeckBuilderFilterBar::CostCoins).Required();
    type.Field("search", &DeckBuilderFilterBar::Search).Required();
    type.Field("filtersBadge", &DeckBuilderFilterBar::FiltersBadge).Required();
    type.Field("searchDelay", &DeckBuilderFilterBar::SearchDelay);
}

namespace {

// The first choice of every list passes all cards.
constexpr CardTypeEnum TYPES[] = {CardTypeEnum::Any, CardTypeEnum::Ally, CardTypeEnum::Ability, CardTypeEnum::Item,
                                  CardTypeEnum::Location};
constexpr RarityEnum RARITIES[] = {RarityEnum::Any,  RarityEnum::Common, RarityEnum::Uncommon,
                                   RarityEnum::Rare, RarityEnum::Epic,   RarityEnum::Legendary};
constexpr DeckBuilderSort SORTS[] = {DeckBuilderSort::SetOrder, DeckBuilderSort::Cost, DeckBuilderSort::Name};

std::vector<CardSet> Sets() {
    std::vector<CardSet> sets{CardSet::Any};
    for (const CardSet set : DeckBuilderFilters::SetsInOrder)
        if (set != CardSet::Kindlerise || BuildConfig::enableKindlerise) sets.push_back(set);
    return sets;
}

template <class List, class Name>
void Fill(Dropdown& dropdown, const char* all, const List& choices, Name name) {
    std::vector<std::string> items{Loc::T(all)};
    for (const auto& choice : choices) items.push_back(name(choice));
    dropdown.SetItems(std::move(items));
}

template <class List>
auto WithoutFirst(const List& choices) {
    return std::vector(std::next(std::begin(choices)), std::end(choices));
}

// The place of a choice; the first when it isn't offered.
template <class List, class Value>
int PlaceOf(const List& choices, const Value& value) {
    const auto found = std::ranges::find(choices, value);
    return found == std::end(choices) ? 0 : int(found - std::begin(choices));
}

}  // namespace

void FilterSheetView::Bind(DeckBuilderFilters& target) {
    filters = &target;
    const auto wire = [this](Dropdown& dropdown, auto choose) {
        dropdown.selected.Add([this, choose](int index, const std::string&) {
            GameManager::PressedGUIButton();
            choose(size_t(index));
            Changed();
        });
    };
    Fill(*Type, "DB_ALL_TYPES", WithoutFirst(TYPES), CardLabels::TypeName);
    Fill(*AttackType, "DB_ALL_ATTACK_TYPES", DeckBuilderFilters::AttackTypes, CardLabels::AttackName);
    Fill(*Set, "DB_ALL_SETS", WithoutFirst(Sets()), CardLabels::SetName);
    Fill(*Rarity, "DB_ALL_RARITIES", WithoutFirst(RARITIES), CardLabels::RarityName);
    Sort->SetItems({Loc::T("DB_SORT_SET"), Loc::T("DB_SORT_COST"), Loc::T("DB_SORT_NAME")});
    wire(*Type, [this](size_t i) {
        filters->SetType(TYPES[i]);
        ShowFilters();
    });
    wire(*SubType, [this](size_t i) { filters->SubType = i ? subTypes[i - 1] : CardSubTypeEnum::Any; });
    wire(*AttackType, [this](size_t i) {
        filters->AttackType = i ? std::optional(DeckBuilderFilters::AttackTypes[i - 1]) : std::nullopt;
    });
    wire(*Set, [this](size_t i) { filters->Set = Sets()[i]; });
    wire(*Rarity, [this](size_t i) { filters->Rarity = RARITIES[i]; });
    wire(*Sort, [this](size_t i) { filters->Sort = SORTS[i]; });
    FoilsOnly->changed.Add([this](bool isOn) {
        GameManager::PressedGUIButton();
        filters->FoilsOnly = isOn;
        Changed();
    });
    Search->changed.Add([this](const std::string& text) {
        filters->Search = Trim(text);
        Changed();
    });
}

void FilterSheetView::Show() {
    Open();
    ShowFilters();
}

void FilterSheetView::Reset() {
    GameManager::PressedGUIButton();
    filters->Reset();
    ShowFilters();
    Changed();
}

void FilterSheetView::ShowFilters() {
    if (Trim(Search->Value()) != filters->Search) Search->Set(filters->Search, false);
    Type->Select(PlaceOf(TYPES, filters->Type), false);
    subTypes = DeckBuilderFilters::SubTypesFor(filters->Type);
    SubTypeRow->SetActive(!subTypes.empty());
    Fill(*SubType, "DB_ALL_SUBTYPES", subTypes, FilterText::SubTypeName);
    const auto subType = std::ranges::find(subTypes, filters->SubType);
    SubType->Select(subType == subTypes.end() ? 0 : int(subType - subTypes.begin()) + 1, false);
    AttackTypeRow->SetActive(filters->Type == CardTypeEnum::Ally);
    AttackType->Select(filters->AttackType ? PlaceOf(DeckBuilderFilters::AttackTypes, *filters->AttackType) + 1 : 0,
                       false);
    Set->Select(PlaceOf(Sets(), filters->Set), false);
    Rarity->Select(PlaceOf(RARITIES, filters->Rarity), false);
    Sort->Select(PlaceOf(SORTS, filters->Sort), false);
    FoilsOnly->Set(filters->FoilsOnly, false);
}

void FilterSheetView::ShowCount(int cards) { Count->text = Loc::T(cards == 1 ? "DB_ONE_CARD" : "DB_N_CARDS", cards); }

void FilterSheetView::Describe(engine::Type<FilterSheetView>& type) {
    type.Field("search", &FilterSheetView::Search).Required();
    type.Field("type", &FilterSheetView::Type).Required();
    type.Field("subType", &FilterSheetView::SubType).Required();
    type.Field("attackType", &FilterSheetView::AttackType).Required();
    type.Field("set", &FilterSheetView::Set).Required();
    type.Field("rarity", &FilterSheetView::Rarity).Required();
    type.Field("sort", &FilterSheetView::Sort).Required();
    type.Field("subTypeRow", &FilterSheetView::SubTypeRow).Required();
    type.Field("attackTypeRow", &FilterSheetView::AttackTypeRow).Required();
    type.Field("foilsOnly", &FilterSheetView::FoilsOnly).Required();
    type.Field("count", &FilterSheetView::Count).Required();
    CALL(Show);
    CALL(Reset);
    DescribeSheet(type);
}

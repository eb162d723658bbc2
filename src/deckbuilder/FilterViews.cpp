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
    groupTabs->Changed.Add([this](int) {
        filters->group = Group(std::max(0, groupTabs->SelectedIndex()));
        changed();
    });
    costCoins->Changed.Add([this](int cost) {
        filters->ToggleCost(cost);
        changed();
    });
    search->changed.Add([this](const std::string&) { searchCountdown = searchDelay; });
    search->submitted.Add([this](const std::string&) { searchCountdown = 0; });
    ShowFilters();
}

void DeckBuilderFilterBar::ShowFilters() {
    groupTabs->SetSelected(filters->group);
    costCoins->SetSelected(filters->costs);
    if (!search->IsFocused() && searchCountdown < 0) search->Set(filters->search, false);
    const int count = filters->ActiveSheetFilterCount();
    filtersBadge->SetActive(count > 0);
    filtersBadge->Child("Number")->Get<Text>()->text = std::to_string(count);
}

void DeckBuilderFilterBar::ShowGroups(const DeckBuilderModel& model, const DeckBuilderModel::GroupCounts& counts) {
    const UsableBy hero = model.HeroUsableBy();
    std::string faction = CardLabels::FactionName(hero);
    if (faction.empty() && Has(hero, UsableBy::Neutral))
        faction = Loc::T("DB_FACTION_HUMAN") + "/" + Loc::T("DB_FACTION_SHADOW");
    const std::string names[] = {model.HasAllTab() ? Loc::T("DB_ALL") : "", CardLabels::ClassNames(hero), faction,
                                 Loc::T("DB_NEUTRAL")};
    for (size_t tab = 0; tab < std::size(names); ++tab) {
        SceneObject& button = groupTabs->Buttons[tab]->Owner();
        button.SetActive(!names[tab].empty());
        button.Child("Label")->Get<Text>()->text = fmt::format("{} <size=70%>{}</size>", names[tab], counts[tab]);
    }
    groupTabs->Refresh();
}

void DeckBuilderFilterBar::OnFrame(float) {
    if (searchCountdown < 0) return;
    // Who leaves the field wants the result now: the sheet of filters shows the same text.
    searchCountdown -= Clock::UnscaledDeltaTime();
    if (searchCountdown > 0 && search->IsFocused()) return;
    searchCountdown = -1;
    const std::string text(Trim(search->Value()));
    if (text == filters->search) return;
    filters->search = text;
    changed();
}

void DeckBuilderFilterBar::Describe(engine::Type<DeckBuilderFilterBar>& type) {
    FIELD(groupTabs).Required();
    FIELD(costCoins).Required();
    FIELD(search).Required();
    FIELD(filtersBadge).Required();
    FIELD(searchDelay);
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
            changed();
        });
    };
    wire(*type, [this](size_t i) {
        filters->SetType(TYPES[i]);
        ShowFilters();
    });
    wire(*subType, [this](size_t i) { filters->subType = i ? subTypes[i - 1] : CardSubTypeEnum::Any; });
    wire(*attackType, [this](size_t i) {
        filters->attackType = i ? std::optional(DeckBuilderFilters::AttackTypes[i - 1]) : std::nullopt;
    });
    wire(*set, [this](size_t i) { filters->set = Sets()[i]; });
    wire(*rarity, [this](size_t i) { filters->rarity = RARITIES[i]; });
    wire(*sort, [this](size_t i) { filters->sort = SORTS[i]; });
    foilsOnly->changed.Add([this](bool isOn) {
        GameManager::PressedGUIButton();
        filters->foilsOnly = isOn;
        changed();
    });
    search->changed.Add([this](const std::string& text) {
        filters->search = Trim(text);
        changed();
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
    changed();
}

void FilterSheetView::ShowFilters() {
    if (Trim(search->Value()) != filters->search) search->Set(filters->search, false);
    Fill(*type, "DB_ALL_TYPES", WithoutFirst(TYPES), CardLabels::TypeName);
    Fill(*attackType, "DB_ALL_ATTACK_TYPES", DeckBuilderFilters::AttackTypes, CardLabels::AttackName);
    Fill(*set, "DB_ALL_SETS", WithoutFirst(Sets()), CardLabels::SetName);
    Fill(*rarity, "DB_ALL_RARITIES", WithoutFirst(RARITIES), CardLabels::RarityName);
    sort->SetItems({Loc::T("DB_SORT_SET"), Loc::T("DB_SORT_COST"), Loc::T("DB_SORT_NAME")});
    type->Select(PlaceOf(TYPES, filters->type), false);
    subTypes = DeckBuilderFilters::SubTypesFor(filters->type);
    subTypeRow->SetActive(!subTypes.empty());
    Fill(*subType, "DB_ALL_SUBTYPES", subTypes, FilterText::SubTypeName);
    const auto chosen = std::ranges::find(subTypes, filters->subType);
    subType->Select(chosen == subTypes.end() ? 0 : int(chosen - subTypes.begin()) + 1, false);
    attackTypeRow->SetActive(filters->type == CardTypeEnum::Ally);
    attackType->Select(filters->attackType ? PlaceOf(DeckBuilderFilters::AttackTypes, *filters->attackType) + 1 : 0,
                       false);
    set->Select(PlaceOf(Sets(), filters->set), false);
    rarity->Select(PlaceOf(RARITIES, filters->rarity), false);
    sort->Select(PlaceOf(SORTS, filters->sort), false);
    foilsOnly->Set(filters->foilsOnly, false);
}

void FilterSheetView::ShowCount(int cards) { count->text = Loc::T(cards == 1 ? "DB_ONE_CARD" : "DB_N_CARDS", cards); }

void FilterSheetView::Describe(engine::Type<FilterSheetView>& type) {
    FIELD(search).Required();
    FIELD(type).Required();
    FIELD(subType).Required();
    FIELD(attackType).Required();
    FIELD(set).Required();
    FIELD(rarity).Required();
    FIELD(sort).Required();
    FIELD(subTypeRow).Required();
    FIELD(attackTypeRow).Required();
    FIELD(foilsOnly).Required();
    FIELD(count).Required();
    CALL(Show);
    CALL(Reset);
    DescribeSheet(type);
}

#include "shop/LibraryFilters.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "core/base/BuildConfig.h"
#include "engine/base/Localization.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "presentation/FilterText.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Player.h"
#include "session/Shop.h"
#include "shop/CardLibrary.h"

using namespace engine;

namespace {

template <class E>
struct Choice {
    const char* label;  // English
    E value;
};
using Kind = CardTypeEnum;
using Sub = CardSubTypeEnum;

constexpr Choice<Kind> TYPES[] = {{"-- ALL --", Kind::Any},   {"Hero", Kind::Hero}, {"Ally", Kind::Ally},
                                  {"Ability", Kind::Ability}, {"Item", Kind::Item}, {"Location", Kind::Location}};
constexpr Choice<RarityEnum> RARITIES[] = {{"-- ALL --", RarityEnum::Any},     {"Common", RarityEnum::Common},
                                           {"Uncommon", RarityEnum::Uncommon}, {"Rare", RarityEnum::Rare},
                                           {"Epic", RarityEnum::Epic},         {"Legendary", RarityEnum::Legendary},
                                           {"Hero", RarityEnum::Hero}};
constexpr Choice<CardSet> SETS[] = {{"-- ALL --", CardSet::Any},        {"Vessarite", CardSet::Vessarite},
                                    {"Omenreach", CardSet::Omenreach},  {"Skeinfall", CardSet::Skeinfall},
                                    {"Tarnholds", CardSet::Tarnholds},  {"Campaign", CardSet::Campaign},
                                    {"Kindlerise", CardSet::Kindlerise}};
const std::vector<Choice<Sub>> ALLIES = {{"-- ALL --", Sub::Any},     {"(None)", Sub::None},
                                         {"Aldmor", Sub::Aldmor},     {"Dragon", Sub::Dragon},
                                         {"Felinian", Sub::Felinian}, {"Homunculus", Sub::Homunculus},
                                         {"Krugal", Sub::Krugal},     {"Kyberian", Sub::Kyberian},
                                         {"Outlaw", Sub::Outlaw},     {"Pirate", Sub::Pirate},
                                         {"Ravager", Sub::Ravager},   {"Scaleforge", Sub::Scaleforge},
                                         {"Templar", Sub::Templar},   {"Twilight", Sub::TwilightTribe},
                                         {"Undead", Sub::Undead},     {"Wild", Sub::Wild},
                                         {"Vorrak", Sub::Vorrak},     {"Wyvern Rider", Sub::WyvernRider},
                                         {"Yari", Sub::Yari}};
const std::vector<Choice<Sub>> ABILITIES = {
    {"-- ALL --", Sub::Any}, {"(None)", Sub::None}, {"Attachment", Sub::Attachment}, {"Support", Sub::Support}};
const std::vector<Choice<Sub>> ITEMS = {{"-- ALL --", Sub::Any}, {"Armor", Sub::Armor}, {"Artifact", Sub::Artifact},
                                        {"Ship", Sub::Ship},     {"Trap", Sub::Trap},   {"Weapon", Sub::Weapon}};
constexpr int MAX_COST = 10;

const std::vector<Choice<Sub>>& SubtypesOf(Kind type) {
    static const std::vector<Choice<Sub>> none = {{"-- ALL --", Sub::Any}};
    return type == Kind::Ally ? ALLIES : type == Kind::Ability ? ABILITIES : type == Kind::Item ? ITEMS : none;
}

void Fill(Dropdown& combo, const auto& choices) {
    std::vector<std::string> items;
    for (const auto& choice : choices) items.push_back(FilterText::Translate(choice.label));
    combo.SetItems(std::move(items));
    combo.Select(0, false);
}

auto Chosen(const Ref<Dropdown>& combo, const auto& choices) {
    return choices[size_t(std::clamp(combo->Selected(), 0, int(std::size(choices)) - 1))].value;
}

}  // namespace

bool LibraryFilters::Passes(int cardId) const {
    const CardNumberInfo card = OrvantaCard::GetCardInfo(cardId);
    if (!OrvantaCard::FilterCards(card.CardNumber, card.CardSet, filterType, filterSubType, filterCost, filterRarity,
                                  filterSearch, filterSet, filterClassOnly))
        return false;
    if (filterFoilsOnly && GameManager::GetLibraryCount(cardId + CardLibrary::FOIL) == 0) return false;
    if (filterShowUnusable || card.CardType == CardTypeEnum::Hero) return true;
    const auto deck = GameManager::GetPlayerDeck();
    return !deck.empty() && OrvantaCard::CheckCard(deck[0], cardId);
}

int LibraryFilters::CountMerchant() const {
    return int(std::ranges::count_if(GameManager::GetMerchantStore(), [this](int card) { return Passes(card); }));
}

void FilterPanel::OnCreated() {
    ListChoices();
    Select({});
    Localization::Changed().Add(Ref(this), [this] {
        const Selection chosen = Selected();
        ListChoices();
        Select(chosen);
    });
}

void FilterPanel::ListChoices() {
    Fill(*comboType, TYPES);
    Fill(*comboRarity, RARITIES);
    Fill(*comboSet, SETS);
    if (!BuildConfig::enableKindlerise) comboSet->RemoveItem(int(std::size(SETS)) - 1);
    std::vector<std::string> costs{FilterText::All()};
    for (int cost = 0; cost <= MAX_COST; ++cost) costs.push_back(std::to_string(cost));
    comboCost->SetItems(std::move(costs));
}

FilterPanel::Selection FilterPanel::Selected() const {
    return {comboType->Selected(),   comboSubtype->Selected(), comboCost->Selected(),
            comboRarity->Selected(), comboSet->Selected(),     toggleShowUnusable->IsOn(),
            toggleFoilsOnly->IsOn(), toggleClassOnly->IsOn(),  inputSearch->Value()};
}

void FilterPanel::Select(const Selection& selection) {
    comboType->Select(selection.type, false);
    OnComboTypeChange();
    comboSubtype->Select(selection.subtype, false);
    comboCost->Select(selection.cost, false);
    comboRarity->Select(selection.rarity, false);
    comboSet->Select(selection.set, false);
    toggleShowUnusable->Set(selection.showUnusable, false);
    toggleFoilsOnly->Set(selection.foilsOnly, false);
    toggleClassOnly->Set(selection.classOnly, false);
    inputSearch->Set(selection.search, false);
    needToUpdateCardCount = true;
}

void FilterPanel::Open() {
    last = Selected();
    needToUpdateCardCount = true;
    Get<PanelAnimation>()->MoveIn();
}

void FilterPanel::OnComboTypeChange() {
    const auto& subtypes = SubtypesOf(Chosen(comboType, TYPES));
    subtypeRow->SetActive(subtypes.size() > 1);
    Fill(*comboSubtype, subtypes);
    needToUpdateCardCount = true;
}

void FilterPanel::OnChange() {
    GameManager::PressedGUIButton();
    needToUpdateCardCount = true;
}

void FilterPanel::OnFrame(float) {
    if (!std::exchange(needToUpdateCardCount, false)) return;
    textCardCount->text = std::to_string(GetFiltersFromPanel().CountMerchant());
}

LibraryFilters FilterPanel::GetFiltersFromPanel() const {
    const Kind chosen = Chosen(comboType, TYPES);
    return {.filterType = chosen,
            .filterSubType = Chosen(comboSubtype, SubtypesOf(chosen)),
            .filterCost = comboCost->Selected() - 1,
            .filterSearch = std::string(Trim(inputSearch->Value())),
            .filterRarity = Chosen(comboRarity, RARITIES),
            .filterSet = Chosen(comboSet, SETS),
            .filterShowUnusable = toggleShowUnusable->IsOn(),
            .filterFoilsOnly = toggleFoilsOnly->IsOn(),
            .filterClassOnly = toggleClassOnly->IsOn()};
}

void FilterPanel::OnButtonOK() {
    GameManager::PressedGUIButton();
    filters = GetFiltersFromPanel();
    Get<PanelAnimation>()->MoveOut();
    accepted();
}

void FilterPanel::OnButtonCancel() {
    GameManager::PressedGUIButton();
    Select(last);
    Get<PanelAnimation>()->MoveOut();
}

void FilterPanel::OnButtonReset() {
    GameManager::PressedGUIButton();
    Select({});
}

void FilterPanel::Describe(Type<FilterPanel>& type) {
    type.Field("type", &FilterPanel::comboType).Required();
    type.Field("subtype", &FilterPanel::comboSubtype).Required();
    FIELD(subtypeRow).Required();
    type.Field("cost", &FilterPanel::comboCost).Required();
    type.Field("rarity", &FilterPanel::comboRarity).Required();
    type.Field("set", &FilterPanel::comboSet).Required();
    type.Field("showUnusable", &FilterPanel::toggleShowUnusable).Required();
    type.Field("foilsOnly", &FilterPanel::toggleFoilsOnly).Required();
    type.Field("classOnly", &FilterPanel::toggleClassOnly).Required();
    type.Field("search", &FilterPanel::inputSearch).Required();
    type.Field("count", &FilterPanel::textCardCount).Required();
    CALL(OnComboTypeChange);
    CALL(OnChange);
    CALL(OnInputChange);
    CALL(OnButtonOK);
    CALL(OnButtonCancel);
    CALL(OnButtonReset);
}

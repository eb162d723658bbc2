#include "deckbuilder/HeroViews.h"

#include <algorithm>

#include "core/base/Loc.h"
#include "deckbuilder/CardLabels.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/Decks.h"
#include "session/GameManager.h"

using namespace engine;

void HeroHeaderView::OnCreated() {
    DeckName->ended.Add([this](const std::string& name) { Renamed(name); });
}

void HeroHeaderView::Show(const DeckBuilderModel& model) {
    if (!DeckName->IsFocused()) DeckName->Set(model.DeckName, false);
    Unsaved->SetActive(model.IsDirty());
    if (model.Hero() == shownHero) return;
    shownHero = model.Hero();
    HeroName->text = shownHero ? DeckCardInfo::Get(shownHero).Name : Loc::T("DB_CHOOSE_HERO");
    HeroClass->text = CardLabels::ClassLine(model.HeroUsableBy());
    DeckName->Owner().SetActive(shownHero && !model.EverythingUsable);  // decks from packs are played once
    ShowHeroPainting(*Art, shownHero);
}

void HeroHeaderView::Describe(Type<HeroHeaderView>& type) {
    type.Field("art", &HeroHeaderView::Art).Required();
    type.Field("heroName", &HeroHeaderView::HeroName).Required();
    type.Field("heroClass", &HeroHeaderView::HeroClass).Required();
    type.Field("deckName", &HeroHeaderView::DeckName).Required();
    type.Field("unsaved", &HeroHeaderView::Unsaved).Required();
}

void HeroTileView::Bind(int heroCard, int decks, int level, bool isCurrent) {
    const DeckCardInfo& hero = DeckCardInfo::Get(heroCard);
    Name->text = hero.Name;
    Details->text = CardLabels::ClassLine(hero.UsableBy);
    if (decks >= 0)
        Details->text += "\n" + (decks == 0   ? Loc::T("DB_NO_DECKS")
                                 : decks == 1 ? Loc::T("DB_ONE_DECK", decks)
                                              : Loc::T("DB_N_DECKS", decks));
    Level->text = std::to_string(level);
    Level->Owner().Parent()->SetActive(level > 0);
    Current->SetActive(isCurrent);
    Art->Show(heroCard);
}

void HeroTileView::Describe(Type<HeroTileView>& type) {
    type.Field("button", &HeroTileView::Button).Required();
    type.Field("art", &HeroTileView::Art).Required();
    type.Field("heroName", &HeroTileView::Name).Required();
    type.Field("details", &HeroTileView::Details).Required();
    type.Field("level", &HeroTileView::Level).Required();
    type.Field("current", &HeroTileView::Current).Required();
}

void HeroPickerView::Show(const DeckBuilderModel& shown) {
    model = &shown;
    Open();
    ShowHeroes();
}

void HeroPickerView::ShowHeroes() {
    HeroStep->SetActive(true);
    DeckStep->SetActive(false);
    Title->text = Loc::T("DB_CHOOSE_HERO");
    Appearance->SetActive(model->Hero() != 0);
    Export->SetActive(model->Hero() && !HeroOnly);
    Import->SetActive(!HeroOnly);
    for (auto& object : built) World::Get().DestroyNow(object.Get());
    built.clear();
    AddSection(UsableBy::Human);
    AddSection(UsableBy::Shadow);
    NoHeroes->Owner().SetActive(built.empty());
}

void HeroPickerView::AddSection(UsableBy faction) {
    std::vector<std::pair<int, int>> heroes;  // number, and the print that the player owns
    for (const int hero : SavedDecks::HeroNumbers())
        if (const int card = model->SubstituteHero(SavedDecks::HeroCard(hero)))
            if (HasAny(DeckCardInfo::Get(card).UsableBy, faction)) heroes.emplace_back(hero, card);
    if (heroes.empty()) return;
    std::ranges::stable_sort(heroes, {}, [](const auto& hero) {
        return CardLabels::ClassLine(DeckCardInfo::Get(SavedDecks::HeroCard(hero.first)).UsableBy);
    });

    Text* title = Instantiate(*SectionTemplate, HeroGrid.Get());
    title->text = CardLabels::FactionName(faction);
    SceneObject* grid = Instantiate(*GridTemplate, HeroGrid.Get());
    built.insert(built.end(), {&title->Owner(), grid});
    const int current = model->Hero() ? SavedDecks::HeroNumber(model->Hero()) : 0;
    for (const auto& [hero, card] : heroes) {
        HeroTileView* tile = Instantiate(*HeroTileTemplate, grid);
        const auto level = GameManager::decks.heroLevels.find(hero);
        tile->Bind(card, HeroOnly ? -1 : int(SavedDecks::ForHero(hero).size()),
                   level == GameManager::decks.heroLevels.end() ? 0 : level->second, hero == current);
        tile->Button->clicked.Add([this, hero = hero] {
            GameManager::PressedGUIButton();
            HeroOnly ? NewDeckChosen(hero) : ShowDecks(hero);
        });
    }
}

void HeroPickerView::ShowDecks(int hero) {
    heroNumber = hero;
    HeroStep->SetActive(false);
    DeckStep->SetActive(true);
    Title->text = Loc::T("DB_CHOOSE_DECK");
    const int card = model->SubstituteHero(SavedDecks::HeroCard(hero));
    HeroName->text = DeckCardInfo::Get(card).Name;
    HeroClass->text = CardLabels::ClassLine(DeckCardInfo::Get(card).UsableBy);
    ShowHeroPainting(*HeroArt, card);

    for (auto& object : built) World::Get().DestroyNow(object.Get());
    built.clear();
    const auto decks = SavedDecks::ForHero(hero);
    for (const SavedDeck& deck : decks) {
        DeckSlotView* slot = Instantiate(*DeckSlotTemplate, DeckList.Get());
        slot->Bind(deck);
        slot->Button->clicked.Add([this, deck] { DeckChosen(heroNumber, deck); });
        built.emplace_back(&slot->Owner());
    }
    NoDecks->Owner().SetActive(decks.empty());
    StarterDeck->SetActive(!GameManager::GetStarterDeck(hero).empty());
}

void HeroPickerView::OnBack() {
    GameManager::PressedGUIButton();
    ShowHeroes();
}

void HeroPickerView::Describe(Type<HeroPickerView>& type) {
    type.Field("title", &HeroPickerView::Title).Required();
    type.Field("heroStep", &HeroPickerView::HeroStep).Required();
    type.Field("heroGrid", &HeroPickerView::HeroGrid).Required();
    type.Field("heroTileTemplate", &HeroPickerView::HeroTileTemplate).Required();
    type.Field("sectionTemplate", &HeroPickerView::SectionTemplate).Required();
    type.Field("gridTemplate", &HeroPickerView::GridTemplate).Required();
    type.Field("noHeroes", &HeroPickerView::NoHeroes).Required();
    type.Field("appearance", &HeroPickerView::Appearance).Required();
    type.Field("import", &HeroPickerView::Import).Required();
    type.Field("export", &HeroPickerView::Export).Required();
    type.Field("deckStep", &HeroPickerView::DeckStep).Required();
    type.Field("heroArt", &HeroPickerView::HeroArt).Required();
    type.Field("heroName", &HeroPickerView::HeroName).Required();
    type.Field("heroClass", &HeroPickerView::HeroClass).Required();
    type.Field("starterDeck", &HeroPickerView::StarterDeck).Required();
    type.Field("deckList", &HeroPickerView::DeckList).Required();
    type.Field("deckSlotTemplate", &HeroPickerView::DeckSlotTemplate).Required();
    type.Field("noDecks", &HeroPickerView::NoDecks).Required();
    CALL(OnNewDeck);
    CALL(OnStarterDeck);
    CALL(OnViewHero);
    CALL(OnAppearance);
    CALL(OnImport);
    CALL(OnExport);
    CALL(OnBack);
    DescribeSheet(type);
}

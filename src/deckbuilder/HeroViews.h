#pragma once
#include <functional>
#include <vector>

#include "deckbuilder/DeckPanel.h"
#include "deckbuilder/DeckSheet.h"
#include "engine/ui/InputField.h"

// The deck's hero and name, above the deck. The screen wires the button that changes the hero.
class HeroHeaderView : public engine::Component {
public:
    engine::Ref<engine::RawImage> Art;
    engine::Ref<engine::Text> HeroName, HeroClass;
    engine::Ref<engine::InputField> DeckName;
    engine::Ref<engine::SceneObject> Unsaved;  // a mark while the deck has changes
    engine::Signal<std::string> Renamed;

    void Show(const DeckBuilderModel& model);
    void OnCreated() override;
    static void Describe(engine::Type<HeroHeaderView>& type);

private:
    int shownHero = -1;
};

class HeroTileView : public engine::Component {
public:
    engine::Ref<engine::Button> Button;
    engine::Ref<CardArt> Art;
    engine::Ref<engine::Text> Name, Details, Level;  // the last in a badge
    engine::Ref<engine::SceneObject> Current;

    void Bind(int heroCard, int decks, int level, bool isCurrent);  // decks below 0: not told
    static void Describe(engine::Type<HeroTileView>& type);
};

// Chooses a hero, then one of his decks or a new one. For decks from opened packs the hero is all there is to choose.
class HeroPickerView : public DeckSheet {
public:
    engine::Ref<engine::Text> Title, SectionTemplate, HeroName, HeroClass, NoHeroes, NoDecks;
    engine::Ref<engine::SceneObject> HeroStep, DeckStep, HeroGrid, GridTemplate, DeckList, Appearance, Import, Export,
        StarterDeck;
    engine::Ref<HeroTileView> HeroTileTemplate;
    engine::Ref<DeckSlotView> DeckSlotTemplate;
    engine::Ref<engine::RawImage> HeroArt;
    bool HeroOnly = false;

    engine::Signal<int, SavedDeck> DeckChosen;  // each begins with the hero's number
    engine::Signal<int> NewDeckChosen, StarterDeckChosen, ViewHeroTapped;
    engine::Signal<> AppearanceTapped, ImportTapped, ExportTapped;

    void Show(const DeckBuilderModel& model);
    void ShowHeroes();
    static void Describe(engine::Type<HeroPickerView>& type);

private:
    void AddSection(UsableBy faction);
    void ShowDecks(int hero);
    void OnNewDeck() { NewDeckChosen(heroNumber); }
    void OnStarterDeck() { StarterDeckChosen(heroNumber); }
    void OnViewHero() { ViewHeroTapped(heroNumber); }
    void OnAppearance() { AppearanceTapped(); }
    void OnImport() { ImportTapped(); }
    void OnExport() { ExportTapped(); }
    void OnBack();
    const DeckBuilderModel* model = nullptr;
    int heroNumber = 0;  // of the second step
    std::vector<engine::Ref<engine::SceneObject>> built;
};

#pragma once
#include <functional>
#include <vector>

#include "deckbuilder/DeckPanel.h"
#include "deckbuilder/DeckSheet.h"
#include "engine/ui/InputField.h"

// The deck's hero and name, above the deck. The screen wires the button that changes the hero.
class HeroHeaderView : public engine::Component {
public:
    engine::Ref<engine::RawImage> art;
    engine::Ref<engine::Text> heroName, heroClass;
    engine::Ref<engine::InputField> deckName;
    engine::Ref<engine::SceneObject> unsaved;  // a mark while the deck has changes
    engine::Signal<std::string> renamed;

    void Show(const DeckBuilderModel& model);
    void OnCreated() override;
    static void Describe(engine::Type<HeroHeaderView>& type);

private:
    int shownHero = -1;
};

class HeroTileView : public engine::Component {
public:
    engine::Ref<engine::Button> button;
    engine::Ref<CardArt> art;
    engine::Ref<engine::Text> heroName, details, level;  // the last in a badge
    engine::Ref<engine::SceneObject> current;

    void Bind(int heroCard, int decks, int heroLevel, bool isCurrent);  // decks below 0: not told
    static void Describe(engine::Type<HeroTileView>& type);
};

// Chooses a hero, then one of his decks or a new one. For decks from opened packs the hero is all there is to choose.
class HeroPickerView : public DeckSheet {
public:
    engine::Ref<engine::Text> title, sectionTemplate, heroName, heroClass, noHeroes, noDecks;
    engine::Ref<engine::SceneObject> heroStep, deckStep, heroGrid, gridTemplate, deckList, appearance, importDeck,
        exportDeck, starterDeck;
    engine::Ref<HeroTileView> heroTileTemplate;
    engine::Ref<DeckSlotView> deckSlotTemplate;
    engine::Ref<engine::RawImage> heroArt;
    bool heroOnly = false;

    engine::Signal<int, SavedDeck> deckChosen;  // each begins with the hero's number
    engine::Signal<int> newDeckChosen, starterDeckChosen, viewHeroTapped;
    engine::Signal<> appearanceTapped, importTapped, exportTapped;

    void Show(const DeckBuilderModel& model);
    void ShowHeroes();
    static void Describe(engine::Type<HeroPickerView>& type);

private:
    void AddSection(UsableBy faction);
    void ShowDecks(int hero);
    void OnNewDeck() { newDeckChosen(heroNumber); }
    void OnStarterDeck() { starterDeckChosen(heroNumber); }
    void OnViewHero() { viewHeroTapped(heroNumber); }
    void OnAppearance() { appearanceTapped(); }
    void OnImport() { importTapped(); }
    void OnExport() { exportTapped(); }
    void OnBack();
    const DeckBuilderModel* model = nullptr;
    int heroNumber = 0;  // of the second step
    std::vector<engine::Ref<engine::SceneObject>> built;
};

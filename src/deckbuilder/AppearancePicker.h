/*
 * Splits the choice of cosmetics between a sheet and its tiles: the sheet decides what is listed
 * and signals a pick, while a tile knows just its current card and picture.
 */
#pragma once
#include <vector>

#include "core/base/Routine.h"
#include "core/ui/ChoiceButtons.h"
#include "deckbuilder/DeckBuilderModel.h"
#include "deckbuilder/DeckSheet.h"
#include "engine/ui/Layout.h"

class AppearanceTileView : public engine::Component {
public:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> art;
    engine::Ref<engine::Text> label;
    engine::Ref<engine::SceneObject> selected;

    void Bind(int cosmetic, bool isSelected);  // 0: none
    int Card() const { return card; }
    static void Describe(engine::Type<AppearanceTileView>& type);

private:
    Routine LoadPicture(int wanted);
    // What the tile shows now; LoadPicture compares with it after its wait.
    int card = 0;
};

// The deck's sleeve, playmat, pet and picture of the hero: a tab for each kind, with what the player owns.
class AppearancePickerView : public DeckSheet {
public:
    engine::Ref<ChoiceButtons> tabs;
    engine::Ref<engine::GridLayout> grid;
    engine::Ref<AppearanceTileView> tileTemplate;
    engine::Ref<engine::Text> empty;
    float playmatAspect = 1.83f;
    engine::Signal<CosmeticKind, int> chosen;  // 0: none of that kind

    void Show(const DeckBuilderModel& model);
    void Refresh();
    void OnCreated() override;
    static void Describe(engine::Type<AppearancePickerView>& type);

private:
    // Tab 0 is kind 1, tab 1 is kind 2 and so on, so the tabs must stand in the order of the enum.
    // No selection counts as the first tab.
    CosmeticKind Kind() const { return CosmeticKind(std::max(0, tabs->SelectedIndex()) + 1); }
    // Not owned: the model given to Show must live as long as the sheet can refresh.
    const DeckBuilderModel* model = nullptr;
    glm::vec2 cardCell{0};
    std::vector<engine::Ref<AppearanceTileView>> tiles;
};

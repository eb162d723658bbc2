#pragma once
#include <vector>

#include "deckbuilder/DeckBuilderModel.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Scroll.h"
#include "presentation/CardFaces.h"

// A card of the grid, and below it how many copies are in the deck.
class CardTileView : public engine::Component {
public:
    engine::Ref<CardFaceSlot> face;
    engine::Ref<engine::Text> deckCount, owned;

    void Bind(const DeckLibraryEntry* entry);  // null: hidden
    int Card() const { return card; }          // the plain print
    static void Describe(engine::Type<CardTileView>& type);

private:
    int card = 0;
};

// The collection as rows of cards that fill the height of the window. There are only as many tiles as can be seen; each
// keeps its card while that is in view.
class CollectionGridView : public engine::Component {
public:
    engine::Ref<engine::ScrollRect> scroll;
    engine::Ref<CardTileView> tileTemplate;
    engine::Ref<engine::Text> empty;
    int rows = 2;  // that are seen at once
    float spacing = 18, padding = 4;
    float captionHeight = 36;  // below each card
    engine::Signal<int> cardTapped;

    void Show(std::vector<DeckLibraryEntry> list, bool keepScroll);
    void OnStart() override;
    void OnLateFrame(float) override { Layout(false); }
    static void Describe(engine::Type<CollectionGridView>& type);

private:
    void Measure();
    void Layout(bool isNew);

    std::vector<DeckLibraryEntry> entries;
    std::vector<engine::Ref<CardTileView>> tiles;
    glm::vec2 cell{0}, measured{0};  // the latter: the viewport's size
    int columns = 1, firstRow = -1;
};

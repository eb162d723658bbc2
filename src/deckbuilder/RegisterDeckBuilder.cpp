#include "deckbuilder/RegisterDeckBuilder.h"

#include "deckbuilder/DeckBuilderScreen.h"

void RegisterDeckBuilder() {
    REGISTER(AppearancePickerView);
    REGISTER(AppearanceTileView);
    REGISTER(CardArt);
    REGISTER(CardDetailView);
    REGISTER(CardDragHandler);
    REGISTER(CardTileView);
    REGISTER(CollectionGridView);
    REGISTER(DeckBuilderDrag);
    REGISTER(DeckBuilderFilterBar);
    REGISTER(DeckBuilderScreen);
    REGISTER(DeckPanelView);
    REGISTER(DeckRowView);
    REGISTER(DeckSlotView);
    REGISTER(FilterSheetView);
    REGISTER(HeroHeaderView);
    REGISTER(HeroPickerView);
    REGISTER(HeroTileView);
    REGISTER(SaveSlotsView);
}

#pragma once
#include <optional>
#include <vector>

#include "deckbuilder/DeckPanel.h"
#include "deckbuilder/DeckSheet.h"

// Where to save a deck: in place of one of the hero's decks, or in his next slot, which may cost something.
class SaveSlotsView : public DeckSheet {
public:
    static constexpr int MaxSlots = 8;
    engine::Ref<engine::Text> title, vessarite;
    engine::Ref<engine::SceneObject> list;
    engine::Ref<DeckSlotView> slotTemplate;
    engine::Signal<int, std::optional<SavedDeck>, int> slotChosen;  // slot, the deck in it, what the slot costs

    void Show(int heroNumber, const std::string& heroName);
    static int UnlockCost(int slot) { return slot <= 1 ? 0 : slot == 2 ? 25 : 50; }
    static void Describe(engine::Type<SaveSlotsView>& type);

private:
    void AddRow(int slot, const std::optional<SavedDeck>& deck, int cost);
    std::vector<engine::Ref<engine::SceneObject>> rows;
};

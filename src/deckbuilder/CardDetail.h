#pragma once
#include <vector>

#include "core/ui/ChoiceButtons.h"
#include "core/ui/ResponsiveLayout.h"
#include "deckbuilder/DeckBuilderModel.h"
#include "deckbuilder/DeckSheet.h"
#include "engine/ui/Scroll.h"
#include "presentation/CardFaces.h"

// One card large, with its texts, keywords and copies. Leafs through the list that it was opened from.
class CardDetailView : public DeckSheet {
public:
    engine::Ref<CardFaceSlot> face;
    engine::Ref<engine::Text> cardName, typeLine, rules, flavor, keywords, setLine, counts, reason;
    engine::Ref<engine::ScrollRect> texts;
    engine::Ref<ChoiceButtons> variants;  // a button for each of DeckCardInfo::Prints
    engine::Ref<engine::Button> add, remove, previous, next;
    engine::Ref<SwipeArea> swipe;
    engine::Signal<int> addTapped;     // exactly that print
    engine::Signal<int> removeTapped;  // any print of that card

    void Show(const DeckBuilderModel& model, std::vector<int> cards, int first);
    void ShowReadOnly(const DeckBuilderModel& model, int card);
    void Refresh();
    void Step(int by);

    void OnCreated() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<CardDetailView>& type);

private:
    void ShowCard();
    void ShowCopies();

    const DeckBuilderModel* model = nullptr;
    std::vector<int> cards;
    size_t index = 0;
    int variant = 0;  // the print that is shown
    bool readOnly = false;
};

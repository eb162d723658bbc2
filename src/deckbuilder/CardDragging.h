#pragma once
#include <functional>
#include <string>

#include "engine/ui/Scroll.h"
#include "presentation/CardFaces.h"

// Where a dragged card comes from. It is dropped on the other side.
enum class DragSource { Collection, Deck };
inline std::vector<std::string_view> NamesOf(DragSource) { return {"collection", "deck"}; }

// The card under the pointer on its way into the deck or out of it, and the place that would take it. One a scene.
class DeckBuilderDrag : public engine::Component {
public:
    engine::Ref<CardFaceSlot> ghost;
    engine::Ref<engine::RectTransform> deckZone, collectionZone;
    engine::Ref<engine::Image> deckHighlight, collectionHighlight;
    engine::Ref<engine::Text> reason;  // why the deck refuses the card

    std::function<std::string(int card)> whyNot;  // empty: it may be added
    engine::Signal<int> droppedOnDeck, droppedOnCollection;

    void Begin(DragSource from, int card, const engine::PointerEvent& pointer);
    void Move(const engine::PointerEvent& pointer);
    void End(const engine::PointerEvent& pointer);
    void Cancel();

    static DeckBuilderDrag* Instance() { return instance.Get(); }
    void OnCreated() override;
    static void Describe(engine::Type<DeckBuilderDrag>& type);

private:
    static inline engine::Ref<DeckBuilderDrag> instance;
    DragSource source = DragSource::Collection;
    int card = 0;  // 0: nothing is dragged
};

// On a card of the grid or a row of the deck: a drag sideways takes the card along, any other scrolls the list.
class CardDragHandler : public engine::Component {
public:
    DragSource from = DragSource::Collection;
    std::function<int()> card;

    void OnPotentialDrag(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
    void OnDisabled() override;
    static void Describe(engine::Type<CardDragHandler>& type);

private:
    engine::ScrollRect* Scroll() const { return Owner().GetInParents<engine::ScrollRect>(); }
    bool dragsCard = false;
};

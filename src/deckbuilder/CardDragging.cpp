/*
 * Decides whether a drag on a card carries the card or scrolls the list, and shows the carried
 * card with the place that would take it. CardDragHandler makes the choice when the drag begins
 * and keeps it until the end, passing events either to the scene's DeckBuilderDrag or to the
 * ScrollRect around it. DeckBuilderDrag changes no deck itself; it only reports a drop through its
 * signals.
 */
#include "deckbuilder/CardDragging.h"

#include <cmath>
#include <utility>

#include "core/ui/UITheme.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Pointer.h"

using namespace engine;

void DeckBuilderDrag::OnCreated() {
    instance = this;
    Cancel();
}

// The source and the card have to be set before Move, which ignores calls without a card and picks
// the target zone by the source.
void DeckBuilderDrag::Begin(DragSource from, int newCard, const PointerEvent& pointer) {
    source = from;
    card = newCard;
    ghost->Show(card);
    ghost->Owner().SetActive(true);
    Move(pointer);
}

void DeckBuilderDrag::Move(const PointerEvent& pointer) {
    if (!card) return;
    // A position that can't be converted leaves the ghost where it was.
    if (const auto at = ghost->Owner().rect->ParentRect()->FromScreen(pointer.position))
        ghost->GetTransform().SetLocalPosition({at->x, at->y, 0});
    const bool isOverDeck = source == DragSource::Collection && deckZone->ContainsScreenPoint(pointer.position);
    const bool isOverCollection = source == DragSource::Deck && collectionZone->ContainsScreenPoint(pointer.position);
    // Asked anew on each move over the deck. whyNot must be set by then, as calling an empty
    // std::function throws.
    const std::string refusal = isOverDeck ? whyNot(card) : "";
    const UITheme& theme = UITheme::Current();
    deckHighlight->Owner().SetActive(isOverDeck);
    deckHighlight->color = refusal.empty() ? theme.AccentBright : theme.CrimsonBright;
    collectionHighlight->Owner().SetActive(isOverCollection);
    reason->text = refusal;
    reason->Owner().Parent()->SetActive(!refusal.empty());
    ghost->SetTint(refusal.empty() ? Color{} : theme.Dimmed);
}

void DeckBuilderDrag::End(const PointerEvent& pointer) {
    const int dropped = card;
    // Clears the drag before a signal goes out, so listeners find it finished. The card is copied
    // beforehand because Cancel sets it to 0; the source survives.
    Cancel();
    if (!dropped) return;
    if (source == DragSource::Collection) {
        if (deckZone->ContainsScreenPoint(pointer.position) && whyNot(dropped).empty()) droppedOnDeck(dropped);
    } else if (collectionZone->ContainsScreenPoint(pointer.position)) {
        droppedOnCollection(dropped);
    }
}

// Also brings the parts into their hidden state at creation. With the card at 0, a late Move or
// End has no effect.
void DeckBuilderDrag::Cancel() {
    card = 0;
    ghost->Hide();
    for (SceneObject* part :
         {&ghost->Owner(), &deckHighlight->Owner(), &collectionHighlight->Owner(), reason->Owner().Parent()})
        part->SetActive(false);
}

void DeckBuilderDrag::Describe(Type<DeckBuilderDrag>& type) {
    FIELD(ghost).Required();
    FIELD(deckZone).Required();
    FIELD(collectionZone).Required();
    FIELD(deckHighlight).Required();
    FIELD(collectionHighlight).Required();
    FIELD(reason).Required();
}

// The direction isn't known yet, so the list is told in any case.
void CardDragHandler::OnPotentialDrag(PointerEvent& event) {
    if (ScrollRect* scroll = Scroll()) scroll->OnPotentialDrag(event);
}

void CardDragHandler::OnBeginDrag(PointerEvent& event) {
    event.clickCancelled = true;
    // Measured from the press: 30 across and 10 down takes the card, 10 across and 30 down
    // scrolls, and so does a tie.
    const glm::vec2 way = glm::abs(event.position - event.pressPosition);
    const int dragged = card ? card() : 0;
    DeckBuilderDrag* drag = DeckBuilderDrag::Instance();
    dragsCard = dragged && drag && way.x > way.y;
    if (dragsCard)
        drag->Begin(from, dragged, event);
    else if (ScrollRect* scroll = Scroll())
        scroll->OnBeginDrag(event);
}

void CardDragHandler::OnDrag(PointerEvent& event) {
    if (!dragsCard) {
        if (ScrollRect* scroll = Scroll()) scroll->OnDrag(event);
    } else if (DeckBuilderDrag* drag = DeckBuilderDrag::Instance()) {
        drag->Move(event);
    }
}

void CardDragHandler::OnEndDrag(PointerEvent& event) {
    // The flag is reset while it is read, so the next drag starts undecided. A list that got the
    // beginning of a drag also gets its end.
    if (!std::exchange(dragsCard, false)) {
        if (ScrollRect* scroll = Scroll()) scroll->OnEndDrag(event);
    } else if (DeckBuilderDrag* drag = DeckBuilderDrag::Instance()) {
        drag->End(event);
    }
}

// Ends a drag without a drop when its handler is disabled midway. The flag is checked first, so
// that a handler without a drag of its own doesn't cancel another's.
void CardDragHandler::OnDisabled() {
    if (std::exchange(dragsCard, false) && DeckBuilderDrag::Instance()) DeckBuilderDrag::Instance()->Cancel();
}

void CardDragHandler::Describe(Type<CardDragHandler>& type) { FIELD(from); }

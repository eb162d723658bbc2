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

void DeckBuilderDrag::Begin(DragSource from, int newCard, const PointerEvent& pointer) {
    source = from;
    card = newCard;
    Ghost->Show(card);
    Ghost->Owner().SetActive(true);
    Move(pointer);
}

void DeckBuilderDrag::Move(const PointerEvent& pointer) {
    if (!card) return;
    if (const auto at = Ghost->Owner().rect->ParentRect()->FromScreen(pointer.position))
        Ghost->GetTransform().SetLocalPosition({at->x, at->y, 0});
    const bool isOverDeck = source == DragSource::Collection && DeckZone->ContainsScreenPoint(pointer.position);
    const bool isOverCollection = source == DragSource::Deck && CollectionZone->ContainsScreenPoint(pointer.position);
    const std::string refusal = isOverDeck ? WhyNot(card) : "";
    const UITheme& theme = UITheme::Current();
    DeckHighlight->Owner().SetActive(isOverDeck);
    DeckHighlight->color = refusal.empty() ? theme.AccentBright : theme.CrimsonBright;
    CollectionHighlight->Owner().SetActive(isOverCollection);
    Reason->text = refusal;
    Reason->Owner().Parent()->SetActive(!refusal.empty());
    Ghost->SetTint(refusal.empty() ? Color{} : theme.Dimmed);
}

void DeckBuilderDrag::End(const PointerEvent& pointer) {
    const int dropped = card;
    Cancel();
    if (!dropped) return;
    if (source == DragSource::Collection) {
        if (DeckZone->ContainsScreenPoint(pointer.position) && WhyNot(dropped).empty()) DroppedOnDeck(dropped);
    } else if (CollectionZone->ContainsScreenPoint(pointer.position)) {
        DroppedOnCollection(dropped);
    }
}

void DeckBuilderDrag::Cancel() {
    card = 0;
    Ghost->Hide();
    for (SceneObject* part :
         {&Ghost->Owner(), &DeckHighlight->Owner(), &CollectionHighlight->Owner(), Reason->Owner().Parent()})
        part->SetActive(false);
}

void DeckBuilderDrag::Describe(Type<DeckBuilderDrag>& type) {
    type.Field("ghost", &DeckBuilderDrag::Ghost).Required();
    type.Field("deckZone", &DeckBuilderDrag::DeckZone).Required();
    type.Field("collectionZone", &DeckBuilderDrag::CollectionZone).Required();
    type.Field("deckHighlight", &DeckBuilderDrag::DeckHighlight).Required();
    type.Field("collectionHighlight", &DeckBuilderDrag::CollectionHighlight).Required();
    type.Field("reason", &DeckBuilderDrag::Reason).Required();
}

void CardDragHandler::OnPotentialDrag(PointerEvent& event) {
    if (ScrollRect* scroll = Scroll()) scroll->OnPotentialDrag(event);
}

void CardDragHandler::OnBeginDrag(PointerEvent& event) {
    event.clickCancelled = true;
    const glm::vec2 way = glm::abs(event.position - event.pressPosition);
    const int card = Card ? Card() : 0;
    DeckBuilderDrag* drag = DeckBuilderDrag::Instance();
    dragsCard = card && drag && way.x > way.y;
    if (dragsCard)
        drag->Begin(From, card, event);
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
    if (!std::exchange(dragsCard, false)) {
        if (ScrollRect* scroll = Scroll()) scroll->OnEndDrag(event);
    } else if (DeckBuilderDrag* drag = DeckBuilderDrag::Instance()) {
        drag->End(event);
    }
}

void CardDragHandler::OnDisabled() {
    if (std::exchange(dragsCard, false) && DeckBuilderDrag::Instance()) DeckBuilderDrag::Instance()->Cancel();
}

void CardDragHandler::Describe(Type<CardDragHandler>& type) { type.Field("from", &CardDragHandler::From); }

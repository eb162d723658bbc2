#pragma once
#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "engine/ui/Pointer.h"

// Look through a graveyard or a deck, four cards at a time. The cards of the page are out of their zone meanwhile; the
// match screen lays them before the camera. One pair for both sides; the buttons belong to the template MatchHud.
class GraveyardListDisplay {
public:
    static inline bool isShowingGraveYard = false;
    static inline CardList displayCard;  // the page, newest first

    static void OnGraveyardClick(OwnerSideEnum side);
    static void CloseGraveyard();
    static bool CanClick(Card card);  // while it is open, only cards of the page answer
};

class DeckListDisplay {
public:
    static inline bool isShowingDeck = false;
    static inline CardList displayCard;  // the page, top card first

    static void ShowDeck(OwnerSideEnum side, Card abilityCard);
    static void CloseDeck();
    static bool CanClick(Card card);
};

// On a graveyard's place on the mat: a click opens it.
class GraveyardArea : public engine::Component {
public:
    int side = 0;
    void OnPointerClick(engine::PointerEvent&) override;
    static void Describe(engine::Type<GraveyardArea>& type);
};

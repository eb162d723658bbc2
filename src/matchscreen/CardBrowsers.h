#pragma once
#include <string>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

// Looks through a pile, four cards at a time, the top card first. The match screen lays the page before the camera; to
// the match its cards stay in the pile.
class CardBrowser {
public:
    static CardBrowser* Open();  // the one that is open, or null
    static bool IsShown(Card card);
    static bool CanClick(Card card) { return !Open() || IsShown(card); }

    std::string Title() const;
    bool HasOlder() const { return first - PAGE >= 0; }
    bool HasNewer() const { return first < Pile().Count() - 1; }
    void ShowOlder();
    void ShowNewer();
    bool CanClose() const;    // by the player
    bool IsChoosing() const;  // the match asks for one of its cards
    void CloseByPlayer();

    static constexpr int PAGE = 4;

private:
    friend class GraveyardListDisplay;
    friend class DeckListDisplay;
    CardBrowser(bool isDeck, bool& isOpen, CardList& page) : isDeck(isDeck), isOpen(isOpen), page(page) {}
    void Show(OwnerSideEnum side);
    void Close();
    void ShowPage(int newest);
    const CardList& Pile() const;

    const bool isDeck;
    bool& isOpen;
    CardList& page;
    OwnerSideEnum side = OwnerSideEnum::Player;
    int first = 0;  // the page's newest
    Card abilityCard;
    engine::Ref<engine::SceneObject> backdrop;
};

class GraveyardListDisplay {
public:
    static inline bool isShowingGraveYard = false;
    static inline CardList displayCard;  // the page, newest first

    static void OnGraveyardClick(OwnerSideEnum side);
    static void CloseGraveyard() { browser.Close(); }

private:
    friend class CardBrowser;
    static CardBrowser browser;
};

// Opened by an ability that lets the player choose a card of a deck.
class DeckListDisplay {
public:
    static inline bool isShowingDeck = false;
    static inline CardList displayCard;  // the page, top card first

    static void ShowDeck(OwnerSideEnum side, Card abilityCard);
    static void CloseDeck();

private:
    friend class CardBrowser;
    static CardBrowser browser;
};

// On a graveyard's place on the mat: a click opens it.
class GraveyardArea : public engine::Component {
public:
    int side = 0;
    void OnPointerClick(engine::PointerEvent&) override;
    static void Describe(engine::Type<GraveyardArea>& type);
};

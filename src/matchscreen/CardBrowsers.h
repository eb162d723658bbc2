#pragma once
#include <string>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

// Looks through a pile, four cards at a time, the top card first. The cards of the page are out of the pile meanwhile,
// and the match screen lays them before the camera. Nobody in the match hears of it, and closing restores the pile.
class CardBrowser {
public:
    static CardBrowser* Open();  // the one that is open, or null

    std::string Title() const;
    bool HasOlder() const { return first - PAGE >= 0; }
    bool HasNewer() const { return first < cards.Count() - 1; }
    void ShowOlder();
    void ShowNewer();
    bool CanClose() const;  // by the player
    // The match asks for one of its cards. What may be chosen glows, though it isn't in the pile while it is shown.
    bool IsChoosing() const { return !choices.IsEmpty(); }
    void ShowChoices() const;
    void CloseByPlayer();

    static constexpr int PAGE = 4;

private:
    friend class GraveyardListDisplay;
    friend class DeckListDisplay;
    CardBrowser(bool isDeck, bool& isOpen, CardList& page) : isDeck(isDeck), isOpen(isOpen), page(page) {}
    void Show(OwnerSideEnum side);
    void Close();
    void ShowPage(int newest);
    CardList& Pile() const;

    const bool isDeck;
    bool& isOpen;
    CardList& page;
    OwnerSideEnum side = OwnerSideEnum::Player;
    CardList cards;  // the whole pile, bottom first
    int first = 0;   // the page's newest
    Card abilityCard;
    CardList choices;
    engine::Ref<engine::SceneObject> backdrop;
};

class GraveyardListDisplay {
public:
    static inline bool isShowingGraveYard = false;
    static inline CardList displayCard;  // the page, newest first

    static void OnGraveyardClick(OwnerSideEnum side) { browser.Show(side); }
    static void CloseGraveyard() { browser.Close(); }
    static bool CanClick(Card card) { return !isShowingGraveYard || displayCard.Contains(card); }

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
    static bool CanClick(Card card) { return !isShowingDeck || displayCard.Contains(card); }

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

#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "cardmodel/CardEnums.h"
#include "session/Tournaments.h"

// The draft of a tournament, apart from its screen. Every seat takes a card from the pack before it, then the packs
// move on to the neighbours; after the sixth pack everybody builds a deck from what he took. The server collects the
// picks and says when they move on.
class TournamentDraftMode : public TournamentDraft {
public:
    enum class StateEnum { chooseLibrary, building, sent };
    static constexpr int PACKS = 6, DECK_SIZE = 30, MOST_COPIES = 4, BUILDING_SECONDS = 180;

    // What the server says of the draft: the packs ("1,2#3&&&4,5#6", a seat each), the seats ("7:Ann#8:Bob#"), and for
    // who comes back into it the present turn with the seconds left ("2#5#20") and his cards ("1,2,3").
    explicit TournamentDraftMode(std::string_view tourInfo);

    void Update(float seconds);
    StateEnum State() const { return state; }
    int Seconds() const;  // left for the pick or the deck
    bool CanPick() const { return state == StateEnum::chooseLibrary && choosingTime > 0; }
    // The client missed a turn, and only the server knows what lies before it now.
    bool IsOutOfStep() const { return isOutOfStep; }
    int CurrentPack() const { return currentPackIndex; }
    int CurrentCard() const { return currentCardIndex; }  // of this pack, as picks are counted
    int CardSelected() const { return cardSelect; }       // the last pick, until the packs move on; 0: none

    struct Entry {
        int card = 0, copies = 0;
    };
    std::vector<Entry> Library() const;  // what can be chosen from: the open pack, or the cards that aren't in the deck
    std::vector<Entry> Chosen() const;   // the picks, or the deck; its hero first
    int ChosenCount() const;

    bool CheckCard(int card) const;   // may be taken now
    int CountUsable(int hero) const;  // cards for his deck
    bool HasEnough(int hero) const { return CountUsable(hero) >= DECK_SIZE - 1; }
    void AddCardToDeck(int card);
    void RemoveCardFromDeck(int card);  // the hero: the whole deck
    void ClearDeck();
    void SendDeck();
    void ChooseRandomDeck();  // fills the deck up and sends it
    const std::vector<int>& Deck() const { return deck; }

    std::string GetRandomPacksString() const override;
    void ChooseLibraryCard(int card, bool report) override;
    void GoToNextTurn(const std::string& picks, int nextPack, int nextCard) override;

private:
    using Cards = std::vector<int>;
    void StartPick(float secondsLeft);
    void StartBuilding(Cards cards, float secondsLeft);
    void KeepDeck() const;
    Cards Left() const;  // of the library: copies that aren't in the deck

    std::vector<std::vector<Cards>> packs;  // by seat: the open one is what lies before it now
    Cards picks, ownLibrary, deck;
    int currentPackIndex = 0, currentCardIndex = 0, cardSelect = 0;
    StateEnum state = StateEnum::chooseLibrary;
    float choosingTime = 0, checkTime = 0;
    bool isOutOfStep = false;
};

// What the player wants to see of his cards while he builds.
struct DraftFilter {
    enum Type { all, allies, abilities, armors, weapons };
    Type type = all;
    int users = 0;  // 0: all; else an entry of Users()
    bool hideUnusable = true;

    struct Group {
        const char* term;
        UsableBy users;
    };
    static const std::vector<Group>& Users(Type type);  // whose cards of that type can be asked for; the first: all
    bool Matches(int card) const;
};

#pragma once
#include <array>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "deckbuilder/DeckBuilderFilters.h"
#include "engine/base/Signal.h"

enum class DeckAddResult { Ok, NoHero, NotOwned, TooManyCopies, WrongClass, AltHeroArtMismatch, IsHero };

// A card of the collection.
struct DeckLibraryEntry {
    const DeckCardInfo* info = nullptr;
    int owned = 0, available = 0;    // copies of the listed prints, and those that aren't in the deck
    int inDeck = 0;                  // of every print
    std::vector<int> ownedVariants;  // the listed prints, as they go into a deck
    DeckAddResult canAdd = DeckAddResult::Ok;
};

// A card of the deck, all prints together.
struct DeckRow {
    const DeckCardInfo* info = nullptr;
    int quantity = 0;
    bool hasFoil = false;
};

struct DeckLoadResult {
    bool heroMissing = false;                  // nothing was loaded
    std::vector<std::pair<int, int>> missing;  // saved ids, as they first occur, and how many copies
    int MissingCount() const;
};

// The deck under construction and the collection that it is built from. It decides what may be added, and knows no
// screen. Cards are counted by exact id, so that foils stay foils; the player mostly means any print of a card.
class DeckBuilderModel {
public:
    static constexpr int MaxCopies = 4;         // of a card, all prints together
    static constexpr int CampaignMinimum = 30;  // with the hero; smaller decks can't be saved
    static constexpr int MultiplayerMinimum = 40;
    static constexpr int CostCurveTop = 6;  // higher costs count there
    static constexpr int MaxNameLength = 32;

    std::string deckName;
    bool everythingUsable = false;  // decks from opened packs: any hero may use any card
    engine::Signal<> changed;       // after every change, once the state is whole

    explicit DeckBuilderModel(const std::vector<int>& library = {});
    void SetLibrary(const std::vector<int>& library);  // an id for each copy

    bool OwnsNothing() const { return owned.empty(); }
    int Owned(int card) const;
    int Available(int card) const;   // copies of that print that aren't in the deck
    int OwnedOfAll(int card) const;  // prints
    int OwnedFoils(int card) const;
    int FoilCount(int card) const;
    int NormalizedCount(int card) const;  // copies in the deck, of all prints
    int Quantity(int card) const;         // of that print
    std::vector<int> OwnedHeroes() const;
    std::vector<int> OwnedCosmetics(CosmeticKind kind) const;
    int BestVariantToAdd(int card) const;  // 0: none is free
    int SubstituteHero(int hero) const;    // any print of him that the player owns, or 0

    int Hero() const { return hero; }
    bool IsDirty() const { return isDirty; }  // changes that aren't saved
    int Count() const;                        // hero and cards
    bool MeetsCampaignMinimum() const { return hero && Count() >= CampaignMinimum; }
    bool MeetsMultiplayerMinimum() const { return hero && Count() >= MultiplayerMinimum; }
    UsableBy HeroUsableBy() const;
    bool HasAllTab() const { return !hero || everythingUsable; }
    int Cosmetic(CosmeticKind kind) const;  // 0: none
    DeckAddResult CanAdd(int card) const;
    std::array<int, CostCurveTop + 1> CostCurve() const;
    std::vector<DeckRow> Rows() const;
    std::vector<int> ToDeckList() const;  // hero, cards, cosmetics: as it is saved and played

    DeckAddResult Add(int card);      // exactly that print, or that cosmetic
    DeckAddResult AddCopy(int card);  // the best print that is free
    bool Remove(int card);
    bool RemoveCopy(int card);
    bool RemoveCosmetic(CosmeticKind kind);
    bool StartNewDeck(int hero);
    void ClearCards();
    void FillFromLibrary();  // with everything, whatever the rules say
    DeckLoadResult Load(const std::vector<int>& deck, const std::string& name);
    void Rename(const std::string& name);
    void MarkUnsaved();
    void MarkSaved();

    using GroupCounts = std::array<int, DeckBuilderFilters::GroupCount>;
    // What the filters leave of the collection. `counts` gets the size of every tab, whichever is open.
    std::vector<DeckLibraryEntry> Library(const DeckBuilderFilters& filters, GroupCounts* counts = nullptr) const;
    int TotalCount(const GroupCounts& counts) const;
    static int TypeOrder(CardTypeEnum type);

private:
    std::optional<DeckBuilderFilters::CardGroup> GroupOf(const DeckCardInfo& card) const;
    bool AltHeroArtMatches(int art) const;
    void Change();

    std::map<int, int> owned, cards;  // by exact id; never a count of 0
    std::map<CosmeticKind, int> cosmetics;
    int hero = 0;
    bool isDirty = false;
};

#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "cardmodel/OrvantaCard.h"

// All cards of one match, by guid, with their scripts. A card keeps its address as long as its match lives; guids
// start at 1. Copying by assignment reuses the memory and the scripts of the older copy, which makes it some ten times
// cheaper than a first copy.
class CardStore {
public:
    // A match of two decks has about 90 cards, the largest campaign decks some 300.
    static constexpr int CAPACITY = 1000;

    CardStore();
    ~CardStore();
    CardStore(const CardStore& other);
    CardStore& operator=(const CardStore& other);

    int Count() const { return static_cast<int>(cards.size()) - 1; }
    Card Add();

    SpecificCard* ScriptOf(int guid) const;
    // The old script lives on until ReleaseOldScripts, because it may be running.
    void SetScript(int guid, std::unique_ptr<SpecificCard> script);
    // Only when no command and no walk over the cards in play is open.
    void ReleaseOldScripts();

    void Rekey(std::uint32_t newKey);
    // Makes theMatch read this store.
    void MakeCurrent();
    std::uint32_t Key() const { return statKey; }

    // Cards made for a moment.
    Card AddTemporary();
    void RemoveTemporary(Card card);
    OrvantaCard& Temporary(int guid);

    std::vector<std::pair<int, std::string>> infoPanels;  // by guid; a copy has none

private:
    void Reserve();

    struct TemporaryPlace {
        OrvantaCard card;
        std::unique_ptr<SpecificCard> script;
        bool used = false;
    };

    // Neither grows past CAPACITY + 1, so neither moves.
    std::vector<OrvantaCard> cards;
    std::vector<std::unique_ptr<SpecificCard>> scripts;
    std::vector<std::unique_ptr<SpecificCard>> oldScripts;
    std::vector<std::unique_ptr<TemporaryPlace>> temporaries;
    std::uint32_t statKey = 0;
};

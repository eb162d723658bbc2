#pragma once

#include <cassert>
#include <cstdint>
#include <vector>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "cardmodel/CurrentMatch.h"
#include "cardmodel/HookMask.h"

struct ScriptClass;

// Where a card in play stands, seen from the side to move, in the order of events. Attached cards follow their host at
// once, so allies and their cards alternate.
enum Place : int {
    ACTIVE_HERO = 1 << 0,
    ACTIVE_HERO_CARDS = 1 << 1,  // the cards attached to it
    ACTIVE_ALLIES = 1 << 2,
    ACTIVE_ALLY_CARDS = 1 << 3,
    ACTIVE_ITEMS = 1 << 4,
    ACTIVE_ITEM_CARDS = 1 << 5,
    LOCATION = 1 << 6,  // the active one
    LOCATION_CARDS = 1 << 7,
    OTHER_HERO = 1 << 8,
    OTHER_HERO_CARDS = 1 << 9,
    OTHER_ALLIES = 1 << 10,
    OTHER_ALLY_CARDS = 1 << 11,
    OTHER_ITEMS = 1 << 12,
    OTHER_ITEM_CARDS = 1 << 13,

    EVERYWHERE = (1 << 14) - 1,
    HEROES = ACTIVE_HERO | OTHER_HERO,
    HERO_CARDS = ACTIVE_HERO_CARDS | OTHER_HERO_CARDS,
    ALLIES = ACTIVE_ALLIES | OTHER_ALLIES,
    ALLY_CARDS = ACTIVE_ALLY_CARDS | OTHER_ALLY_CARDS,
    ITEMS = ACTIVE_ITEMS | OTHER_ITEMS,
    ITEM_CARDS = ACTIVE_ITEM_CARDS | OTHER_ITEM_CARDS,
};

// The cards in play in the order of events, kept by each model and made again when PlayChanged was called.
class PlayOrder {
public:
    struct Entry {
        Card card;
        Card host;  // of an attached card
        int place;
        OwnerSideEnum side;
        HookMask hooks;
    };

    PlayOrder() = default;
    // A copy of a match makes its own.
    PlayOrder(const PlayOrder&) {}
    PlayOrder& operator=(const PlayOrder&) {
        cards.clear();
        madeFor = 0;
        return *this;
    }

    const std::vector<Entry>& Cards() {
        if (madeFor != theMatch.playVersion) Make();
        return cards;
    }
    // The hooks that at least one card in play overrides.
    const HookMask& Hooks() {
        if (madeFor != theMatch.playVersion) Make();
        return hooks;
    }

private:
    void Make();

    std::vector<Entry> cards;
    HookMask hooks;
    std::uint64_t madeFor = 0;
};

// The same cards for a question, which changes nothing: no snapshot is taken. Use both through CardsWith<...>().
class PlayQuery {
public:
    PlayQuery(PlayOrder& order, Hook hook, int places) : order(order), hook(hook), places(places) {
        if (!order.Hooks().Has(hook)) next = order.Cards().size();
    }

    struct End {};
    struct Iterator {
        PlayQuery* query;
        Card card;
        Card operator*() const { return card; }
        Iterator& operator++() {
            card = query->Next();
            return *this;
        }
        bool operator==(End) const { return !card; }
    };
    Iterator begin() { return {this, Next()}; }
    End end() const { return {}; }

private:
    Card Next() {
        assert(startedFor == theMatch.playVersion);
        const std::vector<PlayOrder::Entry>& cards = order.Cards();
        while (next < cards.size()) {
            const PlayOrder::Entry& entry = cards[next++];
            if (entry.place & places && entry.hooks.Has(hook)) return entry.card;
        }
        return Card();
    }

    PlayOrder& order;
    [[maybe_unused]] std::uint64_t startedFor = theMatch.playVersion;
    std::size_t next = 0;
    Hook hook;
    int places;
};

// A walk that tells the cards in play what happens, which may change who is in play.
class PlayWalk {
public:
    PlayWalk(PlayOrder& order, Hook hook, int places) {
        if (order.Hooks().Has(hook)) Open(order, hook, places, CardList());
    }
    // `always` are visited too, though they may not override the hook.
    PlayWalk(PlayOrder& order, Hook hook, int places, const CardList& always) { Open(order, hook, places, always); }
    ~PlayWalk() {
        if (!isEmpty) Close();
    }
    PlayWalk(const PlayWalk&) = delete;
    PlayWalk& operator=(const PlayWalk&) = delete;

    // Walks under way: scripts may be running.
    static int OpenWalks();

    struct End {};
    struct Iterator {
        PlayWalk* walk;
        Card card;
        Card operator*() const { return card; }
        Iterator& operator++() {
            card = walk->Next();
            return *this;
        }
        bool operator==(End) const { return !card; }
    };
    Iterator begin() { return {this, isEmpty ? Card() : Next()}; }
    End end() const { return {}; }

private:
    void Open(PlayOrder& order, Hook hook, int places, const CardList& always);
    Card Next();
    void Close();

    std::uint64_t startedFor = 0;
    std::uint32_t first = 0, next = 0, last = 0;  // places in the stack that all walks share
    bool isEmpty = true;
};

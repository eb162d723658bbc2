#pragma once

#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <stdexcept>
#include <utility>

struct OrvantaCard;

// A card script or a rule met a card that isn't there, or a place past a list's end. It ends the command under way
// and nothing else: the match goes on.
class RuleError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Names one card of the match by its guid. It owns nothing and may be kept anywhere: in a copy of the match the same
// handle means the same card of that copy. No card is `Card{}`; reading through it throws a RuleError.
class Card {
public:
    constexpr Card() = default;
    constexpr explicit Card(int guid) : guid(guid) {}

    OrvantaCard* operator->() const;
    OrvantaCard& operator*() const { return *operator->(); }
    constexpr explicit operator bool() const { return guid != 0; }
    constexpr int Guid() const { return guid; }
    friend constexpr bool operator==(Card, Card) = default;

private:
    std::int32_t guid = 0;
};

// An ordered list of cards. Up to INLINE cards need no memory of their own, and a list that is assigned to keeps its
// memory, so copying a match allocates next to nothing. A walk with `for` stays valid when the list changes under it,
// but then visits by place; walk a copy of the list to visit what it held.
class CardList {
public:
    static constexpr int INLINE = 6;

    CardList() = default;
    CardList(std::initializer_list<Card> cards) {
        for (Card card : cards) Add(card);
    }
    CardList(const CardList& other) { *this = other; }
    CardList(CardList&& other) noexcept { Swap(other); }
    CardList& operator=(const CardList& other) {
        if (this == &other) return *this;
        if (other.count > capacity) Grow(other.count);
        count = other.count;
        if (count) std::memcpy(Data(), other.Data(), count * sizeof(std::int32_t));
        return *this;
    }
    CardList& operator=(CardList&& other) noexcept {
        Swap(other);
        return *this;
    }
    ~CardList() {
        if (capacity > INLINE) delete[] storage.heap;
    }

    int Count() const { return static_cast<int>(count); }
    bool IsEmpty() const { return count == 0; }
    Card operator[](int i) const {
        if (static_cast<std::uint32_t>(i) >= count) ThrowOutside(i);
        return Card(Data()[i]);
    }
    Card First() const { return (*this)[0]; }
    Card Last() const { return (*this)[Count() - 1]; }
    Card FirstOrNone() const { return count ? Card(Data()[0]) : Card(); }

    int IndexOf(Card card) const {
        for (std::uint32_t i = 0; i < count; ++i)
            if (Data()[i] == card.Guid()) return static_cast<int>(i);
        return -1;
    }
    bool Contains(Card card) const { return IndexOf(card) >= 0; }

    void Add(Card card) {
        if (count == capacity) Grow(count + 1);
        Data()[count++] = card.Guid();
    }
    void Add(const CardList& cards) {
        for (Card card : CardList(cards)) Add(card);
    }
    void Insert(int i, Card card) {
        if (static_cast<std::uint32_t>(i) > count) ThrowOutside(i);
        Add(card);
        std::memmove(Data() + i + 1, Data() + i, (count - 1 - i) * sizeof(std::int32_t));
        Data()[i] = card.Guid();
    }
    void RemoveAt(int i) {
        if (static_cast<std::uint32_t>(i) >= count) ThrowOutside(i);
        --count;
        std::memmove(Data() + i, Data() + i + 1, (count - i) * sizeof(std::int32_t));
    }
    // Whether it was there.
    bool Remove(Card card) {
        int i = IndexOf(card);
        if (i < 0) return false;
        RemoveAt(i);
        return true;
    }
    void Clear() { count = 0; }

    friend bool operator==(const CardList& a, const CardList& b) {
        return a.count == b.count && (!a.count || !std::memcmp(a.Data(), b.Data(), a.count * sizeof(std::int32_t)));
    }

    struct End {};
    struct Iterator {
        const CardList* list;
        std::uint32_t i;
        Card operator*() const { return (*list)[static_cast<int>(i)]; }
        Iterator& operator++() {
            ++i;
            return *this;
        }
        bool operator==(End) const { return i >= list->count; }
    };
    Iterator begin() const { return {this, 0}; }
    End end() const { return {}; }

private:
    std::int32_t* Data() { return capacity > INLINE ? storage.heap : storage.inlined; }
    const std::int32_t* Data() const { return capacity > INLINE ? storage.heap : storage.inlined; }
    void Grow(std::uint32_t atLeast);
    void Swap(CardList& other) noexcept {
        std::swap(count, other.count);
        std::swap(capacity, other.capacity);
        std::swap(storage, other.storage);
    }
    [[noreturn]] static void ThrowOutside(int i);

    std::uint32_t count = 0;
    std::uint32_t capacity = INLINE;
    union Storage {
        std::int32_t inlined[INLINE];
        std::int32_t* heap;
    } storage;
};

#pragma once
#include <unordered_map>

namespace engine {

// Keeps what was used lately within a bound: when the younger half is full, the older half is dropped and what is
// still asked for moves over. A value weighs what the caller says.
template <class Key, class Value, class Hash>
class RecentCache {
public:
    explicit RecentCache(size_t bound) : half(bound / 2) {}

    const Value* Find(const Key& key) {
        if (const auto found = young.find(key); found != young.end()) return &found->second.value;
        const auto found = old.find(key);
        if (found == old.end()) return nullptr;
        Entry entry = std::move(found->second);
        old.erase(found);
        return &Add(key, std::move(entry.value), entry.weight);
    }

    const Value& Add(const Key& key, Value value, size_t weight = 1) {
        if (used + weight > half) {
            old = std::move(young);
            young.clear();
            used = 0;
        }
        used += weight;
        return young.insert_or_assign(key, Entry{std::move(value), weight}).first->second.value;
    }

private:
    struct Entry {
        Value value;
        size_t weight;
    };
    std::unordered_map<Key, Entry, Hash> young, old;
    size_t half, used = 0;
};

}  // namespace engine

#include "cardmodel/Card.h"

#include <algorithm>
#include <string>

void CardList::Grow(std::uint32_t atLeast) {
    std::uint32_t newCapacity = std::max(atLeast, 2 * capacity);
    auto* grown = new std::int32_t[newCapacity];
    std::memcpy(grown, Data(), std::min(count, capacity) * sizeof(std::int32_t));
    if (capacity > INLINE) delete[] storage.heap;
    storage.heap = grown;
    capacity = newCapacity;
}

void CardList::ThrowOutside(int i) { throw RuleError("no card at place " + std::to_string(i) + " of the list"); }

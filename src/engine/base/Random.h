#pragma once

#include <cstdint>

namespace engine {

// Random choices that stay on this machine: songs, shakes, shuffled views. Whatever both players of a match
// must agree on comes from the match's own generator instead.
class Random {
public:
    // A whole number from min up to, but without, max; min when the range is empty.
    static int Range(int min, int max);
    // A number from min to max.
    static float Range(float min, float max);
    // A number from 0 to 1.
    static float Value();
    // The same seed gives the same choices.
    static void Seed(std::uint64_t seed);
};

}  // namespace engine

/*
 * Draws from one generator, seeded by the system's random device at first use.
 */
#include "engine/base/Random.h"

#include <random>

namespace engine {
namespace {

std::mt19937_64& Generator() {
    static std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

}  // namespace

int Random::Range(int min, int max) {
    if (max <= min) return min;
    // The distribution includes both ends, hence max - 1.
    return std::uniform_int_distribution(min, max - 1)(Generator());
}

float Random::Range(float min, float max) { return min + (max - min) * Value(); }

// Keeps the top 24 bits, as many as a float holds exactly; dividing by 2^24 - 1 lets 1 itself come
// out.
float Random::Value() { return static_cast<float>(Generator()() >> 40) / static_cast<float>((1 << 24) - 1); }

void Random::Seed(std::uint64_t seed) { Generator().seed(seed); }

}  // namespace engine

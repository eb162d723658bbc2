#pragma once

#include "Picture.h"

// Sound in memory: two channels at 44,100 samples a second.
constexpr int RATE = 44100;

struct Sound {
    std::vector<float> left, right;

    explicit Sound(float seconds) : left(size_t(seconds * RATE)), right(left.size()) {}
    float seconds() const { return float(left.size()) / RATE; }
    void add(size_t at, float l, float r) {
        if (at < left.size()) left[at] += l, right[at] += r;
    }
};

// A hall: the sound comes back softer and darker from many sides.
void reverberate(Sound& sound, float amount, float seconds);
// Brings the loudest moment to `peak` and rounds off what is above it.
void level(Sound& sound, float peak);
void fade(Sound& sound, float in, float out);
void saveOgg(const std::filesystem::path& path, const Sound& sound, float quality, uint32_t serial);

// A filter with a moving corner (state variable; low and band outputs).
struct Filter {
    float low = 0, band = 0;
    float run(float input, float hertz, float resonance) {
        const float f = 2 * std::sin(3.14159265f * std::min(hertz, 9000.f) / RATE);
        low += f * band;
        band += f * (input - low - resonance * band);
        return low;
    }
};

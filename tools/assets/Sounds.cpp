/*
 * Makes the short sound effects by calculation and orders one ogg file for each. bell(), thump()
 * and breath() each mix a wave into a Sound through add(), which places it in time and between
 * left and right. The table pairs every effect's name with its length, hall, peak and a recipe
 * that calls these three or add() itself. orderSounds() turns each entry into an order whose work
 * runs the recipe, then adds the hall, sets the level, fades the end and saves.
 */
#include "Synth.h"
#include "Workshop.h"

#include <cmath>

// The small sounds of play, built from bells, strings of noise and thumps.
namespace {

constexpr float TURN = 6.2831853f;

// The squares of both sides add up to 1.44 at every pan, so a sound keeps its power as it moves.
// Pan must lie within -1 and 1, or a root of a negative number is taken; in the middle each side
// gets about 0.85.
float panned(float pan, bool right) { return std::sqrt(right ? 0.5f + pan * 0.5f : 0.5f - pan * 0.5f) * 1.2f; }

// Calls the wave once per sample and in order, with seconds counted from its own start. thump()
// and breath() depend on this, since their waves carry state from sample to sample.
void add(Sound& sound, float at, float length, float pan, auto wave) {
    const size_t start = size_t(at * RATE), count = size_t(length * RATE);
    for (size_t i = 0; i < count; i++) {
        const float s = wave(float(i) / RATE);
        sound.add(start + i, s * panned(pan, false), s * panned(pan, true));
    }
}

// A struck bell: partials that are not harmonic and fade the sooner the higher they are.
void bell(Sound& sound, float at, float hertz, float length, float loud, float pan = 0, float soft = 0.002f) {
    // Each row holds the pitch as a multiple of the lowest, the loudness, and the part of the
    // length in which it fades to under one hundredth.
    constexpr float PARTIALS[][3] = {
        {1, 1, 1}, {2.0f, 0.55f, 0.7f}, {2.76f, 0.35f, 0.5f}, {4.07f, 0.2f, 0.35f}, {5.4f, 0.12f, 0.22f}};
    for (const auto& [ratio, gain, last] : PARTIALS)
        add(sound, at, length, pan, [=](float t) {
            return loud * gain * std::sin(TURN * hertz * ratio * t) * std::exp(-t * 5 / (length * last)) *
                   std::min(1.f, t / soft);
        });
}

void thump(Sound& sound, float at, float hertz, float length, float loud) {
    float phase = 0;
    add(sound, at, length, 0, [=](float t) mutable {
        phase += TURN * hertz * (1 + 1.6f * std::exp(-t * 38)) / RATE;
        return loud * std::sin(phase) * std::exp(-t * 6 / length) * std::min(1.f, t / 0.003f);
    });
}

// Filtered noise whose colour moves from one pitch to another.
void breath(Sound& sound, float at, float length, float from, float to, float loud, float peak = 0.3f, float pan = 0,
            float resonance = 0.7f) {
    // Two separate noises, one to each side, make the sound wide. Their seeds come from pitches,
    // side and time, so a call gives the same noise each time but differs between sides.
    for (float side : {-0.5f, 0.5f}) {
        Dice dice(uint64_t(from * 7 + to + side * 10 + at * 1000));
        Filter filter;
        float soft = 0;  // takes the hiss off the top
        add(sound, at, length, glm::clamp(pan + side, -1.f, 1.f), [=](float t) mutable {
            // Rises until `peak`, a part of the length between 0 and 1, then falls as a square.
            // With peak 0.2 it is down to a quarter at 0.6 of the length.
            const float u = t / length,
                        shape = u < peak ? smooth(0, peak, u) : std::pow(1 - (u - peak) / (1 - peak), 2.f);
            // The pitch glides by equal ratios, not equal steps: halfway from 1400 to 5200 it is
            // near 2700. Both must be above 0.
            filter.run(dice.between(-1, 1), from * std::pow(to / from, u), resonance);
            soft += 0.45f * (filter.band - soft);
            return loud * 0.7f * soft * shape;
        });
    }
}

// `seconds` is the length without the hall's tail, and `hall` sets both that tail and the strength
// of the echo. `make` is a plain function pointer, so the recipes cannot capture anything.
struct Effect {
    const char* name;
    float seconds, hall, peak;
    void (*make)(Sound&);
};

// The name becomes the file name and the source of the hash given to saveOgg(), so renaming an
// entry changes both.
const Effect EFFECTS[] = {
    {"click", 0.22f, 0.04f, 0.5f,
     [](Sound& s) {
         bell(s, 0, 1180, 0.09f, 0.4f), thump(s, 0, 240, 0.06f, 0.7f), breath(s, 0, 0.025f, 5200, 2600, 0.35f, 0.05f);
     }},
    {"draw", 0.5f, 0.06f, 0.5f,
     [](Sound& s) {
         breath(s, 0, 0.28f, 1400, 5200, 0.8f, 0.55f, -0.2f, 0.9f),
             breath(s, 0.2f, 0.08f, 4200, 1800, 0.7f, 0.1f, 0.2f), thump(s, 0.21f, 190, 0.08f, 0.25f);
     }},
    {"turnstart", 2.2f, 0.28f, 0.7f,
     [](Sound& s) {
         // A note, its fifth and its octave, 0.16 seconds apart; the softer start of 0.006 takes
         // the edge off the strokes.
         bell(s, 0, 392, 1.9f, 0.6f, -0.2f, 0.006f), bell(s, 0.16f, 587.3f, 1.8f, 0.55f, 0.2f, 0.006f),
             bell(s, 0.32f, 784, 1.8f, 0.45f, 0, 0.006f), thump(s, 0, 98, 0.6f, 0.5f);
     }},
    {"cast", 1.6f, 0.25f, 0.7f,
     [](Sound& s) {
         breath(s, 0, 0.9f, 500, 4200, 0.75f, 0.7f, 0, 0.5f);
         // The list holds semitones above 523.25, each a factor of 2 to the power 1/12, so 7 gives
         // about 784. The bells wander from left to right.
         for (int i = 0; i < 7; i++)
             bell(s, 0.12f + 0.055f * float(i),
                  523.25f * std::pow(2.f, float((int[]){0, 4, 7, 11, 14, 16, 19}[i]) / 12), 0.9f, 0.16f,
                  -0.6f + 0.2f * float(i), 0.01f);
         thump(s, 0.5f, 82, 0.5f, 0.6f);
     }},
    {"card land", 0.6f, 0.08f, 0.75f,
     [](Sound& s) {
         thump(s, 0, 105, 0.28f, 1), breath(s, 0, 0.09f, 2600, 700, 0.8f, 0.06f),
             breath(s, 0.03f, 0.3f, 900, 350, 0.25f, 0.2f);
     }},
    {"sacrifice", 2.0f, 0.3f, 0.7f,
     [](Sound& s) {
         breath(s, 0, 1.3f, 2600, 220, 0.8f, 0.25f, 0, 0.45f), bell(s, 0.1f, 220, 1.7f, 0.4f, -0.3f, 0.03f),
             bell(s, 0.1f, 261.6f, 1.7f, 0.35f, 0.3f, 0.03f), thump(s, 0.05f, 65, 0.9f, 0.8f);
     }},
    {"destroyed", 1.6f, 0.2f, 0.85f,
     [](Sound& s) {
         thump(s, 0, 72, 0.7f, 1.1f), breath(s, 0, 0.8f, 1900, 160, 1.2f, 0.04f, 0, 0.8f);
         Dice dice("rubble");
         // Multiplying two random parts crowds the pieces towards the start, so the rubble thins
         // out.
         for (int i = 0; i < 16; i++)
             breath(s, 0.1f + 0.8f * dice.unit() * dice.unit(), 0.07f, dice.between(600, 2400), 400, 0.45f, 0.05f,
                    dice.between(-0.5f, 0.5f));
     }},
    {"ominous", 4.5f, 0.4f, 0.7f,
     [](Sound& s) {
         // The two lowest tones differ by 0.5 hertz and drift against each other once in two
         // seconds, one on each side. The upper two lie about a semitone apart and rub.
         for (auto [hertz, pan] : {std::pair{73.4f, -0.4f}, {73.9f, 0.4f}, {110.f, 0.f}, {116.5f, 0.2f}})
             add(s, 0, 4.2f, pan, [hertz = hertz](float t) {
                 const float swell = smooth(0, 1.6f, t) * smooth(4.2f, 2, t);
                 return 0.3f * swell *
                        (std::sin(TURN * hertz * t) + 0.4f * std::sin(TURN * hertz * 2 * t + std::sin(t * 3)) +
                         0.15f * std::sin(TURN * hertz * 3 * t));
             });
         breath(s, 0.3f, 3.4f, 260, 620, 0.45f, 0.5f, 0, 0.4f), thump(s, 0, 46, 1.4f, 0.9f),
             bell(s, 0.05f, 146.8f, 3, 0.25f, 0, 0.02f);
     }},
    {"reveal", 2.4f, 0.35f, 0.7f,
     [](Sound& s) {
         // The noise is loudest near 0.6 seconds, while the bells come in from 0.5 on.
         breath(s, 0, 0.7f, 700, 6000, 0.6f, 0.85f, 0, 0.6f);
         for (int i = 0; i < 5; i++)
             bell(s, 0.5f + 0.04f * float(i), 440 * std::pow(2.f, float((int[]){0, 4, 7, 12, 16}[i]) / 12), 1.7f, 0.3f,
                  -0.4f + 0.2f * float(i), 0.004f);
     }},
    {"reveal_common", 1.0f, 0.15f, 0.55f,
     [](Sound& s) {
         breath(s, 0, 0.3f, 900, 3800, 0.6f, 0.7f, -0.1f, 0.7f), thump(s, 0.28f, 150, 0.12f, 0.4f);
         bell(s, 0.28f, 440, 0.7f, 0.3f, 0.1f, 0.004f);
     }},
    // Many cards, one after the other, and what was in them.
    {"reveal_all", 3.2f, 0.4f, 0.75f,
     [](Sound& s) {
         for (int i = 0; i < 12; i++)
             breath(s, 0.1f * float(i), 0.14f, 1200 + 180 * float(i), 4600, 0.45f, 0.6f, -0.6f + 0.11f * float(i));
         // The long noise peaks at 1.37 seconds and leads into the thump and chord at 1.4, after
         // the last of the twelve cards has ended at 1.24.
         breath(s, 0.2f, 1.3f, 500, 6500, 0.5f, 0.9f, 0, 0.5f), thump(s, 1.4f, 73, 0.9f, 0.8f);
         for (int i = 0; i < 7; i++)
             bell(s, 1.4f + 0.035f * float(i), 440 * std::pow(2.f, float((int[]){-12, 0, 4, 7, 12, 16, 19}[i]) / 12),
                  1.7f, 0.26f, -0.6f + 0.2f * float(i), 0.004f);
     }},
    {"gold", 1.1f, 0.12f, 0.65f,
     [](Sound& s) {
         Dice dice("coins");
         // The random delay of 0.03 is shorter than the 0.055 between coins, so they stay in order
         // but sound uneven.
         for (int i = 0; i < 9; i++)
             bell(s, 0.055f * float(i) + 0.03f * dice.unit(), dice.between(2300, 4300), dice.between(0.15f, 0.42f),
                  0.3f, dice.between(-0.5f, 0.5f), 0.001f);
     }},
    {"vessarite", 1.9f, 0.32f, 0.65f,
     [](Sound& s) {
         for (int i = 0; i < 6; i++)
             bell(s, 0.07f * float(i), 880 * std::pow(2.f, float((int[]){0, 7, 12, 14, 19, 24}[i]) / 12), 1.2f, 0.3f,
                  -0.5f + 0.2f * float(i), 0.003f);
         breath(s, 0.1f, 0.9f, 3000, 7000, 0.2f, 0.4f, 0, 0.4f);
     }},
    // Blows: a swing, then what it hits with.
    {"sword attack", 1.0f, 0.1f, 0.75f,
     [](Sound& s) {
         // The swing is loudest at about 0.2 seconds, just before the blow at 0.24; moving one
         // means moving the other.
         breath(s, 0, 0.26f, 900, 5200, 0.8f, 0.75f, -0.3f, 0.6f), thump(s, 0.24f, 130, 0.2f, 0.7f);
         for (float hertz : {1720.f, 2480.f}) bell(s, 0.24f, hertz, 0.6f, 0.22f, 0.2f, 0.001f);
     }},
    {"blunt attack", 0.9f, 0.1f, 0.8f,
     [](Sound& s) {
         breath(s, 0, 0.24f, 500, 1800, 0.6f, 0.8f, -0.2f, 0.5f), thump(s, 0.22f, 88, 0.4f, 1.1f),
             breath(s, 0.22f, 0.14f, 1500, 300, 0.9f, 0.04f);
     }},
    {"bow attack", 0.9f, 0.1f, 0.7f,
     [](Sound& s) {
         bell(s, 0, 165, 0.25f, 0.6f, -0.4f, 0.001f), breath(s, 0.03f, 0.3f, 5200, 2200, 0.6f, 0.2f, 0.1f, 0.5f),
             thump(s, 0.32f, 190, 0.12f, 0.8f), breath(s, 0.32f, 0.05f, 3000, 900, 0.7f, 0.05f, 0.3f);
     }},
    {"arcane attack", 1.4f, 0.25f, 0.7f,
     [](Sound& s) {
         breath(s, 0, 0.5f, 600, 5200, 0.6f, 0.7f, 0, 0.3f), thump(s, 0.4f, 78, 0.5f, 0.8f);
         // The pitches are 1, 1.5, 2 and 2.5 times the first, so they melt into one chord.
         for (int i = 0; i < 4; i++)
             bell(s, 0.36f + 0.03f * float(i), 523.3f * (1 + 0.5f * float(i)), 0.8f, 0.25f, -0.3f + 0.2f * float(i));
     }},
    {"electric attack", 1.1f, 0.15f, 0.75f,
     [](Sound& s) {
         Dice dice("sparks");
         for (int i = 0; i < 14; i++)
             breath(s, 0.04f * float(i) * dice.unit() + 0.02f * float(i), 0.04f, dice.between(2500, 6500), 900, 0.8f,
                    0.05f, dice.between(-0.6f, 0.6f));
         thump(s, 0.05f, 62, 0.7f, 0.9f);
     }},
    {"ice attack", 1.3f, 0.2f, 0.7f,
     [](Sound& s) {
         Dice dice("splinters");
         breath(s, 0, 0.35f, 1800, 6500, 0.5f, 0.8f, 0, 0.5f), thump(s, 0.3f, 120, 0.25f, 0.7f);
         for (int i = 0; i < 10; i++)
             bell(s, 0.3f + 0.3f * dice.unit() * dice.unit(), dice.between(2200, 5200), 0.3f, 0.18f,
                  dice.between(-0.6f, 0.6f), 0.001f);
     }},
    {"fire attack", 1.4f, 0.15f, 0.8f,
     [](Sound& s) {
         // The rising and the falling noise are both loudest near 0.3 seconds, where they merge
         // into one burst.
         breath(s, 0, 0.9f, 260, 1500, 1, 0.35f, 0, 0.5f), breath(s, 0.2f, 0.9f, 1800, 300, 0.7f, 0.1f, 0, 0.6f),
             thump(s, 0.22f, 58, 0.6f, 0.9f);
     }},
};

}  // namespace

void orderSounds(Workshop& shop) {
    for (const Effect& effect : EFFECTS)
        shop.order("sounds/" + std::string(effect.name) + ".ogg", "Sounds.cpp", "", [effect](const auto& path) {
            // Three times the hall is added as room for the echo: "ominous" gets 4.5 + 1.2 = 5.7
            // seconds.
            Sound sound(effect.seconds + effect.hall * 3);
            effect.make(sound);
            // The hall comes before the level, so that the peak is set for the sound with its
            // echo, and the fade comes last to bring the tail down to silence.
            reverberate(sound, effect.hall * 0.5f, 0.8f + effect.hall * 3);
            level(sound, effect.peak);
            fade(sound, 0, 0.05f + effect.hall);
            saveOgg(path, sound, 0.5f, hashOf(effect.name));
        });
}

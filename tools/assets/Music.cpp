#include "Synth.h"
#include "Workshop.h"

#include <fluidsynth.h>
#include <algorithm>
#include <memory>
#include <sstream>

// The game's music: short scores for a small orchestra, written by rule and played with a soundfont.
namespace {

enum Instrument {
    HARP,
    STRINGS,
    CHOIR,
    HORN,
    FLUTE,
    CELLO,
    BASS,
    TIMPANI,
    SPICCATO,
    BELLS,
    OBOE,
    TRUMPET,
    VIOLIN,
    DRUMS,
    INSTRUMENTS
};

struct Player {
    int program;
    float volume, pan;  // 0 to 1, left to right
    int centre;         // the key around which it sounds best
};
const Player ORCHESTRA[INSTRUMENTS] = {
    {46, 0.72f, 0.35f, 69}, {48, 0.62f, 0.45f, 64}, {52, 0.5f, 0.55f, 64},  {60, 0.74f, 0.62f, 63},
    {73, 0.7f, 0.42f, 81},  {42, 0.72f, 0.68f, 48}, {43, 0.78f, 0.6f, 36},  {47, 0.9f, 0.5f, 40},
    {45, 0.7f, 0.4f, 62},   {14, 0.5f, 0.7f, 67},   {68, 0.64f, 0.55f, 74}, {56, 0.6f, 0.6f, 69},
    {40, 0.62f, 0.3f, 76},  {116, 0.95f, 0.5f, 45},
};

struct Note {
    float beat, length;
    int key;
    float loud;
    Instrument by;
};

const std::vector<int> MINOR = {0, 2, 3, 5, 7, 8, 10}, DORIAN = {0, 2, 3, 5, 7, 9, 10}, MAJOR = {0, 2, 4, 5, 7, 9, 11};

class Score {
public:
    Score(int tonic, const std::vector<int>& scale, uint32_t seed) : dice(seed), tonic(tonic), scale(scale) {}

    std::vector<Note> notes;
    float now = 0;  // the beat at which the next section begins
    Dice dice;

    static int nearest(int pitch, int centre) { return pitch + 12 * int(std::lround(float(centre - pitch) / 12)); }
    int key(int degree) const {
        const int n = int(scale.size()), octave = degree >= 0 ? degree / n : (degree - n + 1) / n;
        return tonic + 12 * octave + scale[size_t(degree - octave * n)];
    }
    // The dominant borrows the leading note, as minor keys do.
    std::vector<int> chord(int degree) const {
        std::vector<int> keys = {key(degree), key(degree + 2), key(degree + 4)};
        if (degree % 7 == 4 && keys[1] - keys[0] == 3) keys[1]++;
        return keys;
    }
    void play(Instrument by, float beat, float length, int pitch, float loud) {
        notes.push_back({now + beat, length, pitch, loud, by});
    }

    // Held chords whose voices move as little as they can.
    void pad(Instrument by, const std::vector<int>& chords, float bar, int centre, float loud) {
        std::vector<int> voices = {centre - 5, centre, centre + 4, centre + 9};
        for (size_t i = 0; i < chords.size(); i++) {
            const std::vector<int> keys = chord(chords[i]);
            std::vector<int> used;
            for (int& voice : voices) {
                int best = 0, cost = 1000;
                for (int k : keys)
                    for (int octave = -36; octave <= 48; octave += 12) {
                        const int pitch = k + octave, taken = int(std::count(used.begin(), used.end(), pitch));
                        const int price = std::abs(pitch - voice) * 2 + taken * 14 + std::abs(pitch - centre) / 5;
                        if (price < cost) cost = price, best = pitch;
                    }
                voice = best;
                used.push_back(best);
                play(by, float(i) * bar, bar * 1.02f, best, loud);
            }
        }
    }
    void bass(Instrument by, const std::vector<int>& chords, float bar, float loud) {
        for (size_t i = 0; i < chords.size(); i++)
            play(by, float(i) * bar, bar, nearest(key(chords[i]), ORCHESTRA[by].centre), loud);
    }
    // Broken chords: `shape` lists chord notes from low to high, one after another.
    void broken(Instrument by, const std::vector<int>& chords, float bar, int octave, const std::vector<int>& shape,
                float loud) {
        const float step = bar / float(shape.size());
        for (size_t i = 0; i < chords.size(); i++) {
            const std::vector<int> keys = chord(chords[i]);
            for (size_t s = 0; s < shape.size(); s++) {
                if (shape[s] < 0) continue;
                const int pitch = keys[size_t(shape[s] % 3)] + 12 * (shape[s] / 3) + octave;
                play(by, float(i) * bar + float(s) * step, step * (by == HARP ? 3.f : 0.85f), pitch,
                     loud * (s == 0 ? 1.15f : dice.between(0.8f, 0.95f)));
            }
        }
    }
    // A tune in steps of the scale, 0 being the tonic: "4:2 3 2" is the fifth for two beats, then two notes of
    // one beat. "-" rests; "|" only helps the reader. In the dominant's bars the seventh step leads upwards.
    void sing(Instrument by, const std::string& tune, const std::vector<int>& chords, float bar, float loud) {
        const int octave = nearest(key(5), ORCHESTRA[by].centre) - key(5);
        std::istringstream words(tune);
        float beat = 0;
        for (std::string word; words >> word;) {
            if (word == "|") continue;
            const size_t colon = word.find(':');
            const float length = colon == std::string::npos ? 1 : std::stof(word.substr(colon + 1));
            if (word[0] != '-') {
                const int step = std::stoi(word);
                const size_t now = std::min(size_t(beat / bar + 0.01f), chords.size() - 1);
                const bool leads = chords[now] == 4 && step % 7 == 6 && scale[6] == 10;
                const bool strong = std::fmod(beat, bar) < 0.01f;
                play(by, beat, length * 0.98f, key(step) + octave + (leads ? 1 : 0), loud * (strong ? 1.05f : 0.94f));
            }
            beat += length;
        }
    }
    void drums(Instrument by, size_t bars, float bar, const std::vector<float>& hits, int pitch, float loud) {
        const float step = bar / float(hits.size());
        for (size_t i = 0; i < bars; i++)
            for (size_t h = 0; h < hits.size(); h++)
                if (hits[h] > 0)
                    play(by, float(i) * bar + float(h) * step, 0.8f, pitch,
                         loud * hits[h] * dice.between(0.92f, 1.04f));
    }
    void roll(Instrument by, float from, float length, int pitch, float loud) {
        for (float t = 0; t < length; t += 0.125f) play(by, from + t, 0.2f, pitch, loud * (0.25f + 0.75f * t / length));
    }

private:
    int tonic;
    const std::vector<int>& scale;
};

Sound played(const Score& score, float tempo, float tail) {
    const std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> settings(new_fluid_settings(),
                                                                                  delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", RATE);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.5);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    fluid_settings_setint(settings.get(), "synth.reverb.active", 0);
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    const std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> synth(new_fluid_synth(settings.get()),
                                                                         delete_fluid_synth);
    if (fluid_synth_sfload(synth.get(), SOUNDFONT, 1) == FLUID_FAILED)
        throw std::runtime_error("cannot load the soundfont " SOUNDFONT);

    // The drum channel is skipped: these drums are tuned.
    const auto channel = [](int instrument) { return instrument < 9 ? instrument : instrument + 1; };
    for (int i = 0; i < INSTRUMENTS; i++) {
        fluid_synth_program_change(synth.get(), channel(i), ORCHESTRA[i].program);
        fluid_synth_cc(synth.get(), channel(i), 7, int(ORCHESTRA[i].volume * 127));
        fluid_synth_cc(synth.get(), channel(i), 10, int(ORCHESTRA[i].pan * 127));
    }
    struct Event {
        size_t at;
        int channel, key, loud;
    };
    std::vector<Event> events;
    Dice hands(score.notes.size());
    const float beat = 60 / tempo;
    float end = 0;
    for (const Note& note : score.notes) {
        // No orchestra strikes exactly together.
        const float at = std::max(0.f, note.beat * beat + hands.between(-0.008f, 0.012f));
        const int loud = glm::clamp(int(note.loud * 127), 8, 127);
        events.push_back({size_t(at * RATE), channel(note.by), note.key, loud});
        events.push_back({size_t((at + note.length * beat) * RATE), channel(note.by), note.key, 0});
        end = std::max(end, (note.beat + note.length) * beat);
    }
    std::stable_sort(events.begin(), events.end(),
                     [](const Event& a, const Event& b) { return a.at != b.at ? a.at < b.at : a.loud < b.loud; });
    Sound sound(end + tail);
    size_t done = 0;
    const auto render = [&](size_t until) {
        if (until > done)
            fluid_synth_write_float(synth.get(), int(until - done), sound.left.data(), int(done), 1, sound.right.data(),
                                    int(done), 1);
        done = std::max(done, until);
    };
    for (const Event& event : events) {
        render(std::min(event.at, sound.left.size()));
        if (event.loud)
            fluid_synth_noteon(synth.get(), event.channel, event.key, event.loud);
        else
            fluid_synth_noteoff(synth.get(), event.channel, event.key);
    }
    render(sound.left.size());
    return sound;
}

// The login's: a call from afar, and the whole host answers.
Sound mainTheme() {
    Score s(45, MINOR, 31);
    const std::vector<int> call = {0, 5, 2, 4}, march = {0, 5, 2, 6, 3, 0, 5, 4}, crown = {5, 6, 0, 2, 5, 3, 4, 4},
                           end = {5, 6, 0, 0};
    const char *lone = "0 4:3 | 5:2 4 2 | 4:2 2:2 | 4:4",
               *host =
                   "4:1.5 5:0.5 4 2 | 5:2 7 5 | 4:1.5 6:0.5 9:2 | 8:3 6 | 7 5 7:2 | 9:2 7 4 | 5:1.5 7:0.5 9 7 | "
                   "8:2 6:2",
               *banners =
                   "9:1.5 9:0.5 7:2 | 10:2 8:2 | 11:1.5 9:0.5 7 9 | 11:3 9 | 12:2 9 7 | 10:1.5 12:0.5 10:2 | "
                   "11:2 8:2 | 8:4";
    s.pad(STRINGS, call, 4, 60, 0.3f);
    s.sing(HORN, lone, call, 4, 0.66f);
    s.roll(TIMPANI, 12, 4, 40, 0.5f);
    s.now += 16;
    for (int turn = 0; turn < 2; turn++) {
        s.broken(turn ? SPICCATO : HARP, march, 4, 12, {0, 2, 3, 2, 4, 3, 2, 3}, 0.44f);
        s.pad(STRINGS, march, 4, 62, 0.46f);
        s.bass(BASS, march, 4, 0.56f);
        s.sing(turn ? HORN : VIOLIN, host, march, 4, 0.72f);
        if (turn) s.drums(DRUMS, 8, 4, {1, 0, 0, 0.5f, 0.7f, 0, 0.5f, 0}, 45, 0.6f);
        s.now += 32;
        s.broken(SPICCATO, crown, 4, 12, {0, 2, 3, 2, 4, 3, 2, 3}, 0.5f);
        s.pad(STRINGS, crown, 4, 65, 0.58f);
        s.pad(CHOIR, crown, 4, 64, 0.56f);
        s.bass(CELLO, crown, 4, 0.6f);
        s.bass(BASS, crown, 4, 0.64f);
        s.sing(turn ? TRUMPET : HORN, banners, crown, 4, 0.8f);
        s.drums(TIMPANI, 8, 4, {1, 0, 0, 0, 0.6f, 0, 0.4f, 0.5f}, 45, 0.62f);
        s.now += 32;
    }
    s.broken(HARP, end, 4, 12, {0, 1, 2, 3, 4, 3, 2, 1}, 0.46f);
    s.pad(STRINGS, end, 4, 62, 0.4f);
    s.sing(OBOE, "9:2 7:2 | 8:2 10:2 | 9 8 7:2 | 7:4", end, 4, 0.6f);
    return played(s, 84, 4);
}

Sound menuTheme() {
    Score s(50, MINOR, 11);
    const std::vector<int> first = {0, 5, 2, 6, 0, 5, 3, 4}, second = {5, 6, 0, 0, 5, 6, 2, 4}, end = {0, 5, 6, 0};
    const std::vector<int> wave = {0, 1, 2, 3, 4, 3, 2, 1};
    const char *calm = "4:2 2 3 | 2:2 0 1 | 2:2 4 6 | 5 4 3:2 | 4:2 7:2 | 7 6 5:2 | 5:1.5 4:0.5 3:2 | 4:4",
               *proud =
                   "7:1.5 7:0.5 9:2 | 8:1.5 6:0.5 8:2 | 9 8 7:2 | 4:4 | 7:1.5 7:0.5 9:2 | 10:1.5 9:0.5 8:2 | 9 11 9:2 "
                   "| 8:2 6:2";
    s.broken(HARP, {0, 5, 2, 6}, 4, 12, wave, 0.5f);
    s.pad(STRINGS, {0, 5, 2, 6}, 4, 62, 0.35f);
    s.now += 16;
    for (int turn = 0; turn < 2; turn++) {
        s.broken(HARP, first, 4, 12, wave, 0.45f);
        s.pad(STRINGS, first, 4, 62, 0.45f);
        s.bass(BASS, first, 4, 0.5f);
        s.sing(turn ? VIOLIN : OBOE, calm, first, 4, 0.64f);
        s.now += 32;
        s.broken(HARP, second, 4, 12, {0, 2, 4, 2, 3, 5, 4, 2}, 0.42f);
        s.pad(STRINGS, second, 4, 64, 0.6f);
        s.pad(CHOIR, second, 4, 62, 0.5f);
        s.bass(CELLO, second, 4, 0.6f);
        s.bass(BASS, second, 4, 0.6f);
        s.sing(HORN, proud, second, 4, 0.8f);
        if (turn) s.sing(TRUMPET, proud, second, 4, 0.5f);
        s.drums(TIMPANI, 8, 4, {1, 0, 0, 0, 0, 0, 0.5f, 0.6f}, 38, 0.6f);
        s.now += 32;
    }
    s.broken(HARP, end, 4, 12, {0, 1, 2, 3, 4, 5, 4, 3}, 0.42f);
    s.pad(STRINGS, end, 4, 62, 0.4f);
    s.sing(FLUTE, "4:2 2 3 | 2:2 0 1 | 3:2 1:2 | 0:4", end, 4, 0.58f);
    return played(s, 76, 4);
}

Sound menuSecond() {
    Score s(55, DORIAN, 23);
    const std::vector<int> first = {0, 3, 0, 6, 2, 3, 6, 0}, second = {2, 6, 3, 0, 2, 6, 3, 4}, end = {0, 3, 0};
    const char *stroll = "7:2 4 | 5 7 5 | 4:2 2 | 1 3:2 | 4 6 4 | 5:2 7 | 8 7 6 | 7:3",
               *view = "9:2 8 | 8 6:2 | 7 5 7 | 7 4:2 | 4 6 9 | 8:2 6 | 7 5:2 | 8:3";
    for (int turn = 0; turn < 3; turn++) {
        s.broken(HARP, first, 3, 0, {0, 2, 3, 4, 3, 2}, 0.5f);
        s.pad(STRINGS, first, 3, 64, 0.33f);
        s.bass(CELLO, first, 3, 0.42f);
        s.sing(turn == 1 ? OBOE : FLUTE, stroll, first, 3, 0.62f);
        s.now += 24;
        s.broken(HARP, second, 3, 0, {0, 1, 2, 3, 4, 5}, 0.48f);
        s.pad(STRINGS, second, 3, 66, 0.42f);
        if (turn) s.pad(CHOIR, second, 3, 67, 0.36f);
        s.bass(BASS, second, 3, 0.45f);
        s.sing(VIOLIN, view, second, 3, 0.6f);
        s.now += 24;
    }
    s.pad(STRINGS, end, 3, 62, 0.36f);
    s.broken(HARP, end, 3, 0, {0, 2, 3, 4, 5, 6}, 0.42f);
    return played(s, 88, 4);
}

struct Fight {
    int tonic;
    float tempo;
    uint32_t seed;
    std::vector<int> first, second, pause;
    const char *charge, *answer, *breath;
    std::vector<int> ostinato;
    std::vector<float> taiko;
};

const Fight FIGHTS[] = {
    {57,
     118,
     41,
     {0, 0, 5, 6, 0, 0, 3, 4},
     {5, 6, 0, 0, 5, 6, 4, 4},
     {3, 0, 5, 4},
     "4:1.5 4:0.5 7:2 | 6 7 4:2 | 5:1.5 4:0.5 2:2 | 3 4 6:2 | 4:1.5 4:0.5 7:2 | 9 8 7:2 | 10:1.5 9:0.5 7:2 | 8:2 6:2",
     "9:2 7 8 | 8:2 6 7 | 7:1.5 8:0.5 9:2 | 11:3 9 | 9 7 9:2 | 10:1.5 9:0.5 8:2 | 8 9 8:2 | 6:4",
     "5:2 7:2 | 7:2 4:2 | 5:2 2:2 | 1:2 4:2",
     {0, 0, 2, 0, 1, 0, 2, 1},
     {1, 0, 0, 0.6f, 0, 0, 0.8f, 0, 1, 0, 0.5f, 0, 0.7f, 0, 0.6f, 0.5f}},
    {52,
     132,
     53,
     {0, 5, 0, 6, 0, 5, 3, 4},
     {2, 6, 5, 0, 2, 6, 5, 4},
     {5, 3, 0, 4},
     "0 2 4:2 | 5:1.5 4:0.5 2:2 | 4 7 7:2 | 8:1.5 7:0.5 6:2 | 7 9 11:2 | 9:1.5 8:0.5 7:2 | 7 8 10:2 | 8:4",
     "9:2 6:2 | 8:2 6 8 | 7:2 9:2 | 11 9 7:2 | 9:1.5 11:0.5 9:2 | 10:2 8:2 | 9 8 7:2 | 6:2 8:2",
     "7:2 5:2 | 5:2 3:2 | 4:2 2:2 | 1:2 4:2",
     {0, 2, 3, 2, 0, 2, 3, 2},
     {1, 0, 0.5f, 0, 0.8f, 0, 0, 0.6f, 1, 0, 0.5f, 0, 0.8f, 0.5f, 0.6f, 0}},
    {48,
     104,
     67,
     {0, 0, 3, 0, 5, 5, 3, 4},
     {0, 6, 5, 4, 0, 6, 3, 4},
     {0, 5, 3, 4},
     "4:3 5 | 4:2 2:2 | 3:3 5 | 4:4 | 5:2 7:2 | 9:3 8 | 7:2 5:2 | 6:4",
     "7:2 9:2 | 8:2 6:2 | 7:2 5:2 | 6:2 4:2 | 7:2 11:2 | 10:2 8:2 | 10 9 7:2 | 8:4",
     "4:2 7:2 | 7:2 5:2 | 5:2 3:2 | 4:4",
     {0, 1, 2, 1, 0, 1, 3, 1},
     {1, 0, 0, 0, 0.7f, 0, 0, 0.5f, 0.9f, 0, 0, 0.6f, 0.7f, 0, 0.5f, 0}},
};

Sound battle(const Fight& f) {
    Score s(f.tonic, MINOR, f.seed);
    const int drum = Score::nearest(f.tonic, ORCHESTRA[TIMPANI].centre);
    const auto engine = [&](const std::vector<int>& chords, float loud, bool drums) {
        s.broken(SPICCATO, chords, 4, f.tonic < 52 ? 12 : 0, f.ostinato, loud);
        s.broken(CELLO, chords, 4, f.tonic < 52 ? 0 : -12, {0, -1, 0, 0, -1, 0, 0, -1}, loud);
        s.bass(BASS, chords, 4, loud);
        if (!drums) return;
        s.drums(DRUMS, chords.size(), 4, f.taiko, 45, 0.75f);
        s.drums(TIMPANI, chords.size(), 4, {1, 0, 0, 0, 0.6f, 0, 0, 0}, drum, 0.6f);
    };
    engine({0, 0, 5, 6}, 0.5f, false);
    s.roll(TIMPANI, 12, 4, drum, 0.75f);
    s.now += 16;
    for (int turn = 0; turn < 2; turn++) {
        engine(f.first, 0.6f, true);
        s.pad(STRINGS, f.first, 4, 62, 0.45f);
        s.sing(HORN, f.charge, f.first, 4, 0.82f);
        s.now += 32;
        engine(f.second, 0.64f, true);
        s.pad(CHOIR, f.second, 4, 64, 0.56f);
        s.pad(STRINGS, f.second, 4, 66, 0.52f);
        s.sing(turn ? TRUMPET : VIOLIN, f.answer, f.second, 4, 0.74f);
        s.now += 32;
        // A breath before the next wave.
        s.pad(STRINGS, f.pause, 4, 60, 0.4f);
        s.broken(HARP, f.pause, 4, f.tonic < 52 ? 12 : 0, {0, 1, 2, 3, 4, 3, 2, 1}, 0.5f);
        s.sing(OBOE, f.breath, f.pause, 4, 0.6f);
        s.bass(CELLO, f.pause, 4, 0.5f);
        s.roll(DRUMS, 12, 4, 45, 0.6f);
        s.now += 16;
    }
    const std::vector<int> end = {5, 6, 0, 0};
    engine(end, 0.66f, true);
    s.pad(CHOIR, end, 4, 64, 0.6f);
    s.sing(HORN, "9:2 7:2 | 8:2 6:2 | 7:4 | 7:4", end, 4, 0.84f);
    return played(s, f.tempo, 4);
}

Sound victory() {
    Score s(60, MAJOR, 3);
    for (auto [beat, length, degree] : {std::tuple{0.f, 0.5f, 0},
                                        {0.5f, 0.5f, 0},
                                        {1.f, 1.f, 4},
                                        {2.f, 1.5f, 7},
                                        {3.5f, 0.5f, 6},
                                        {4.f, 1.f, 5},
                                        {5.f, 1.f, 7},
                                        {6.f, 2.f, 8},
                                        {8.f, 4.f, 9},
                                        {12.f, 5.f, 7}})
        s.play(TRUMPET, beat, length, s.key(degree), 0.8f), s.play(HORN, beat, length, s.key(degree - 2), 0.72f);
    const std::vector<int> chords = {0, 3, 4, 0, 0};
    s.pad(STRINGS, chords, 4, 64, 0.62f), s.pad(CHOIR, chords, 4, 66, 0.55f), s.bass(BASS, chords, 4, 0.7f),
        s.broken(HARP, chords, 4, 0, {0, 1, 2, 3, 4, 5, 6, 7}, 0.6f);
    s.drums(TIMPANI, 4, 4, {1, 0, 0, 0.5f, 0.8f, 0, 0.6f, 0.6f}, 48, 0.75f), s.play(BELLS, 12, 6, 72, 0.6f);
    return played(s, 112, 4);
}

Sound failure() {
    Score s(50, MINOR, 4);
    const std::vector<int> chords = {0, 5, 3, 4, 0};
    s.pad(STRINGS, chords, 4, 58, 0.5f), s.pad(CHOIR, chords, 4, 60, 0.42f), s.bass(CELLO, chords, 4, 0.6f),
        s.bass(BASS, chords, 4, 0.6f);
    for (auto [beat, length, degree] : {std::tuple{0.f, 3.f, 9},
                                        {3.f, 1.f, 8},
                                        {4.f, 3.f, 7},
                                        {7.f, 1.f, 6},
                                        {8.f, 2.f, 5},
                                        {10.f, 2.f, 3},
                                        {12.f, 4.f, 4},
                                        {16.f, 4.f, 0}})
        s.play(OBOE, beat, length, s.key(degree) + 12, 0.6f), s.play(CELLO, beat, length, s.key(degree), 0.62f);
    s.drums(TIMPANI, 5, 4, {1, 0, 0, 0}, 38, 0.5f), s.play(BELLS, 16, 5, 62, 0.45f);
    return played(s, 72, 4);
}

// The lobby's songs: slower pieces whose tunes are found by rule.
struct Song {
    const char* name;
    int tonic;
    const std::vector<int>& scale;
    float tempo, bar;  // beats
    uint32_t seed;
    std::vector<int> verse, refrain;
    Instrument teller, choir;  // who has the tune
};
const Song SONGS[] = {
    {"Orvanta (rundown)", 50, DORIAN, 92, 4, 101, {0, 3, 0, 6, 0, 3, 6, 0}, {2, 6, 3, 0, 2, 6, 3, 4}, OBOE, HORN},
    {"The Vessarite", 53, MINOR, 70, 4, 112, {0, 5, 3, 4, 0, 5, 6, 0}, {5, 6, 0, 2, 5, 6, 3, 4}, FLUTE, VIOLIN},
    {"Omenreach (Shadowbound)", 48, MINOR, 80, 4, 123, {0, 0, 5, 5, 3, 3, 4, 4}, {0, 5, 2, 6, 0, 5, 3, 4}, CELLO, HORN},
    {"The Vessarite (Reprise)",
     53,
     MINOR,
     62,
     3,
     112,
     {0, 5, 3, 4, 0, 5, 6, 0},
     {5, 6, 0, 2, 5, 6, 3, 4},
     VIOLIN,
     OBOE},
    {"The Scaleforge (Kindlerise) A",
     55,
     DORIAN,
     104,
     4,
     145,
     {0, 6, 3, 0, 0, 6, 3, 4},
     {0, 2, 3, 6, 0, 2, 3, 4},
     HORN,
     TRUMPET},
    {"The Ashes of Zuzud D", 50, MINOR, 66, 3, 156, {0, 3, 5, 4, 0, 3, 6, 0}, {2, 6, 5, 0, 3, 0, 4, 4}, CELLO, VIOLIN},
};

// Each bar begins on a note of its chord, near the one before, and walks in steps towards the next. Its rhythm comes
// back every second bar, and every fourth one rests on its last note.
std::string tuneOver(const std::vector<int>& chords, float bar, int height, Dice& dice) {
    const std::vector<std::vector<float>> rhythms =
        bar == 3 ? std::vector<std::vector<float>>{{2, 1}, {1, 1, 1}, {1.5f, 0.5f, 1}}
                 : std::vector<std::vector<float>>{{2, 1, 1}, {1.5f, 0.5f, 2}, {1, 1, 2}, {3, 1}};
    const std::vector<float> call = dice.pick(rhythms), answer = dice.pick(rhythms);
    const auto toneOf = [&](int chord, float wanted) {
        int best = chord;
        for (int tone : {chord - 7, chord - 5, chord - 3, chord, chord + 2, chord + 4, chord + 7, chord + 9})
            if (std::abs(float(tone) - wanted) < std::abs(float(best) - wanted)) best = tone;
        return best;
    };
    std::vector<int> firsts;
    for (size_t i = 0; i < chords.size(); ++i) {  // up to the sixth bar, and home
        const float arch = 3.5f * std::sin(float(i) / float(chords.size() - 1) * 2.6f);
        firsts.push_back(toneOf(chords[i], float(height) + arch + dice.between(-1.2f, 1.2f)));
    }
    std::ostringstream tune;
    for (size_t i = 0; i < chords.size(); ++i) {
        if (i % 4 == 3) {
            tune << firsts[i] << ':' << bar << " | ";
            continue;
        }
        const std::vector<float>& rhythm = i % 2 ? answer : call;
        const int next = firsts[i + 1];
        int step = firsts[i];
        for (size_t note = 0; note < rhythm.size(); ++note) {
            tune << step << ':' << rhythm[note] << ' ';
            const int left = int(rhythm.size() - note) - 1;
            step += left > 0 && std::abs(next - step) <= left
                        ? (next > step   ? 1
                           : next < step ? -1
                                         : dice.below(2) * 2 - 1)
                        : (next > step ? 1 : -1) * (std::abs(next - step) > 3 ? 2 : 1);
        }
        tune << "| ";
    }
    return tune.str();
}

Sound lobbySong(const Song& song) {
    Score s(song.tonic, song.scale, song.seed);
    Dice dice(song.seed);
    const std::string verse = tuneOver(song.verse, song.bar, 4, dice),
                      refrain = tuneOver(song.refrain, song.bar, 7, dice);
    const std::vector<int> wave = song.bar == 3 ? std::vector{0, 2, 3, 4, 3, 2} : std::vector{0, 2, 3, 4, 5, 4, 3, 2};
    const std::vector<int> opening(song.verse.begin(), song.verse.begin() + 4);
    const int drum = Score::nearest(song.tonic, ORCHESTRA[TIMPANI].centre);
    s.broken(HARP, opening, song.bar, 12, wave, 0.48f);
    s.now += 4 * song.bar;
    for (int turn = 0; turn < 2; turn++) {
        s.broken(HARP, song.verse, song.bar, 12, wave, 0.44f);
        s.pad(STRINGS, song.verse, song.bar, 62, turn ? 0.46f : 0.36f);
        s.bass(turn ? BASS : CELLO, song.verse, song.bar, 0.46f);
        s.sing(song.teller, verse, song.verse, song.bar, 0.66f);
        s.now += 8 * song.bar;
        s.broken(HARP, song.refrain, song.bar, 12, wave, 0.42f);
        s.pad(STRINGS, song.refrain, song.bar, 65, 0.54f), s.pad(CHOIR, song.refrain, song.bar, 64, 0.48f);
        s.bass(BASS, song.refrain, song.bar, 0.56f);
        s.sing(song.choir, refrain, song.refrain, song.bar, 0.74f);
        if (turn) s.drums(TIMPANI, 8, song.bar, {1, 0, 0, 0, 0.5f, 0}, drum, 0.5f);
        s.now += 8 * song.bar;
    }
    s.broken(HARP, {0, 3, 0, 0}, song.bar, 12, wave, 0.4f);
    s.pad(STRINGS, {0, 3, 0, 0}, song.bar, 62, 0.36f);
    return played(s, song.tempo, 4);
}

}  // namespace

void orderMusic(Workshop& shop) {
    const auto tune = [&](const std::string& name, auto compose) {
        shop.order("music/" + name + ".ogg", "Music.cpp", SOUNDFONT, [compose, name](const auto& path) {
            Sound sound = compose();
            reverberate(sound, 0.16f, 2.4f);
            level(sound, 0.86f);
            fade(sound, 0, 3);
            saveOgg(path, sound, 0.5f, hashOf(name));
        });
    };
    tune("MainTheme2023", mainTheme);
    tune("MenuTheme", menuTheme);
    tune("Menu2", menuSecond);
    for (int i = 0; i < 3; i++) tune("Battle" + std::to_string(i + 1), [i] { return battle(FIGHTS[i]); });
    tune("Victory", victory);
    tune("Failure", failure);
    for (const Song& song : SONGS) tune(song.name, [&song] { return lobbySong(song); });
}
